#include "client/offers/offer_special_window.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "common/content/references_containers.h"
#include "common/data/offer.h"
#include "common/strings.h"

namespace Kestrova::Client {

void OfferSpecialWindow::OnEnabled() {
    Hear(_profile->OnBuyOfferPromoSuccessfully, [this](auto) { if (isShowing) Hide(); });
}

OfferContents OfferSpecialWindow::ContentsOf(const OfferRewardElement& reward) {
    OfferContents contents{.dogtags = reward.dogtags, .ammo = reward.ammo};
    for (auto& cards : reward.powerCards) contents.cards.Set(NameOf(cards->rarity), cards->count);
    if (!reward.rewardChests.IsNull() && !reward.rewardChests.IsEmpty()) {
        auto& chest = *reward.rewardChests.First();
        contents.chests = {chest.chestType};
        contents.chestCount = chest.count;
        contents.chestName = OfferChest::Title(chest.chestType);
    }
    return contents;
}

void OfferSpecialWindow::Show(String offerId, Ref<OfferRewardElement> reward, std::function<void(String)> actionClose) {
    auto look = _referencesContainers->offersContainer->Item(offerId);
    if (!look) return Log::Warning("[OfferSpecialWindow][Show] Not found promo {0}", offerId);
    _offerId = offerId;
    _actionClose = std::move(actionClose);
    auto kind = offerId.Text().substr(0, std::max(int(offerId.Text().size()) - 2, 0));  // without the promo's number
    offerImg->picture = look->offerSprite;
    titleText->text = Strings::Get("str_promo_title_" + kind);
    descriptionText->text = Strings::Get("str_promo_desc_" + kind);
    lot->Init(ContentsOf(*reward));
    ShowLine();
    _analyticsController->SendWindow("offer", "opened");
}

void OfferSpecialWindow::Close() {
    Hide();
    if (auto then = std::exchange(_actionClose, nullptr)) then(_offerId);
}

}
