#pragma once
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ButtonColor;
class ShopTimer;

// A page of the battle screen whose battles have a deck of their own. A few are free, and come back with time; some
// pages sell more for dog tags.
//
// It opens once, and only on the current screen: a finger that drags the battle screen in may let it go again, and
// nobody would close what the page has begun.
class BattlePage : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(BattlePage, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class SearchMatchController>) _searchMatchController,
        (Reference<class ShopController>) _shopController)
    FIELDS(
        (Link<ButtonColor>) playBtn,
        (Link<ButtonColor>) deckBtn,
        (Link<Text>) nationText,
        (Link<Text>) battlesText,        // "1/3": how many are used up
        (Link<SceneObject>) battlesCounter,
        (Link<SceneObject>) dogTagIcon,  // with the price, in place of the counter
        (Link<Text>) dogTagPrice,
        (Link<ShopTimer>) resetTimer)    // until a free battle comes back

    void PreOpen() override;
    void PostOpen() override;
    void PostClose() override;

    void OnWake() override { BuildUp(); }

protected:
    virtual void Open() = 0;
    virtual void Close() {}
    bool IsOpen() const { return _isOpen; }

    void ShowNation();  // for which the player fights
    void ShowPlayable(bool isPlayable);
    void ShowBattles(int left);
    void ShowBattles(int left, int price);  // of the next one when none is left; 0: there are no more
    void ShowReset(int64_t end);
    void HideReset();
    // Down to a moment in milliseconds since 1970. One that has passed is over at once.
    void Count(ShopTimer& timer, int64_t end);

    // Into a battle, for dog tags if none is left.
    using Search = void (SearchMatchController::*)();
    void Play(Search search, int left, int price, const char* mode, const char* source);

private:
    void OfferDogTags(int price);

    bool _isOpen = false;
};

}
