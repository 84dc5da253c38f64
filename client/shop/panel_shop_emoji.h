#pragma once
#include "common/base_behaviour.h"
#include "common/content/emoji_container.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ShopTimer;

// The shop's pack of emoji: on one day of the week, one that the player doesn't have yet. It stays the same until he has
// bought it. Without one the block isn't there.
class PanelShopEmoji : public BaseBehaviour {
public:
    CLASS(PanelShopEmoji, BaseBehaviour)
    NEEDS(
        (class EmojiPacksListController*) _emojiPacksListController,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (class ShopList*) _shopList,
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (Reference<class ShopController>) _shopController)
    FIELDS(
        (Link<SceneObject>) panelObj,  // all that is to be seen
        (Link<ShopTimer>) cooldownTimer,
        (List<Link<Image>>) packRectList,
        (Link<Text>) priceText,
        (Ref<EmojiContainer>) emojiContainer,
        (List<String>) excludedEmojiPrefixes)  // packs that are never on sale
    CALLS(TryBuyPack)

    void Init();
    // The packs that the player may still buy.
    List<String> GetAllowPackList(bool isCheater);
    String GetNewId(List<String> allowBuyList);
    void ShowPanel();
    void SetActivePanel(bool isActive);
    void TryBuyPack();
    void ShowNextPackCheater();  // for developers: on any day, and also those that are never on sale

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    std::vector<String> EmojiOf(const String& packId) const;  // none for a pack of a later version
    void BuyPackSuccess(String idPack, List<String> idSmileList);

    String _idBuyPack;
    int _packPrice = 0;
};

}
