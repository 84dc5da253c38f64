#pragma once
#include "client/mainmenu/tabs/menu_page.h"
#include "common/data/card.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class ButtonColor;
class ShopTimer;

// A page of the battle screen whose battles have a deck of their own. A few are free, and come back with time; some
// pages sell more for dog tags.
class BattlePage : public MenuPage {
public:
    CLASS(BattlePage, MenuPage)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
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

protected:
    using MenuPage::MenuPage;

    void ShowNation();
    virtual CardInfo::Nation FightingNation() const;  // of the deck that the player takes along
    void ShowPlayable(bool isPlayable);
    void ShowBattles(int left);
    void ShowBattles(int left, int price);  // of the next one when none is left; -1: there are no more
    void ShowReset(int64_t end);
    void HideReset();
    // Down to a moment in milliseconds since 1970. One that has passed is over at once.
    void Count(ShopTimer& timer, int64_t end);

    // Into a battle, for dog tags if none is left.
    using Search = void (SearchMatchController::*)();
    void Play(Search search, int left, int price, const char* mode, const char* source);
    virtual void OpenShop();  // for whoever lacks the dog tags

private:
    void OfferDogTags(int price);
};

}
