#include "client/offers/offer_lot.h"
#include <cmath>
#include "base/text/format.h"

namespace Kestrova::Client {

String OfferAmount::SeparateDigitsStr(String digits) {
    std::string text = digits.Text();
    for (int i = int(text.size()) - 3; i > 0; i -= 3) text.insert(i, 1, ' ');
    return text;
}

void OfferAmount::Show(int amount, const Picture* picture) {
    object->SetActive(amount > 0);
    if (picture) icon->picture = picture;
    count->text = "x" + SeparateDigitsStr(std::to_string(amount));
}

void OfferLot::Init(const OfferContents& contents) {
    if (labelName) labelName->text = contents.name;
    if (dogtags) dogtags->Show(contents.dogtags, contents.dogtagsIcon);
    if (ammo) ammo->Show(contents.ammo, contents.ammoIcon);
    auto show = [&](const Link<OfferAmount>& cards, const char* rarity) {
        if (cards) cards->Show(contents.cards.IsNull() ? 0 : contents.cards.Get(rarity));
    };
    show(cardCommon, "Common");
    show(cardRare, "Rare");
    show(cardEpic, "Epic");
    show(cardLegendary, "Legendary");
    for (int i = 0; i < chests.Count(); ++i) {
        bool isThere = !contents.chests.IsNull() && i < contents.chests.Count();
        chests[i]->Init(isThere ? contents.chests[i] : ChestType::None, contents.chestCount);
    }
    if (iconPack) {
        iconPack->object->SetActive(contents.picture);
        iconPack->picture = contents.picture;
    }
    if (sale) {
        sale->SetActive(contents.saleRatio > 0);
        if (contents.saleRatio > 0)
            saleLabel->text = Format("-{0}%", int(std::nearbyint(100 - 100 / contents.saleRatio)));
    }
    if (bestChoice) bestChoice->SetActive(contents.isBestChoice);
}

}
