#include "client/offers/offer_starter_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/offers/offer_lists.h"
#include "common/strings.h"

namespace Kestrova::Client {

void OfferStarterWindow::Show(String source) {
    Source = source;
    ShowLine();
    ShowWndAnim();
    ShowPack(*general, OfferStarterInfo::OfferType::General);
    ShowPack(*captain, OfferStarterInfo::OfferType::Captain);
    _analyticsController->SendWindow("offer", "opened");
}

void OfferStarterWindow::ShowPack(OfferLot& lot, OfferStarterInfo::OfferType type) {
    auto pack = _offerStarterParamsList->GetData(type);
    lot.object->SetActive(bool(pack));
    if (!pack) return;
    OfferContents contents{.name = Strings::Get(pack->packNameId)};
    if (auto chest = pack->chestData) {
        contents.ammo = chest->ammo;
        contents.cards = chest->necessarilyDrop;
        if (chest->dogTagsData && chest->dogTagsData->limitsMinMax)
            contents.dogtags = chest->dogTagsData->limitsMinMax->max;
    }
    lot.Init(contents);
}

}
