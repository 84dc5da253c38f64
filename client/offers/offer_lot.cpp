#include "client/offers/offer_lot.h"
#include <cmath>
#include "base/text/format.h"
#include "base/values/or_empty.h"

namespace Kestrova::Client {

String OfferAmount::SeparateDigitsStr(String digits) {
    std::string text = digits.Text();
    for (int i = int(text.size()) - 3; i > 0; i -= 3) text.insert(i, 1, ' ');
    return text;
}

void OfferAmount::Show(int amount, const String& text, const Picture* picture) {
    object->SetActive(amount > 0);
    if (picture) icon->picture = picture;
    count->text = text;
}

void OfferLot::Show(const Link<OfferAmount>& part, int amount, bool isApart, const Picture* picture) const {
    if (!part) return;
    String digits = std::to_string(amount);
    auto own = (hasX ? "x" : "") + (isGrouped ? OfferAmount::SeparateDigitsStr(digits) : digits);
    part->Show(amount, isApart ? "x " + digits : own, picture);
}

void OfferLot::Init(const OfferContents& contents) {
    if (labelName) labelName->text = contents.name;
    Show(dogtags, contents.dogtags, contents.areDogtagsApart, contents.dogtagsIcon);
    Show(ammo, contents.ammo, contents.isAmmoApart, contents.ammoIcon);
    auto cards = OrEmpty(contents.cards);
    Show(cardCommon, cards.Get("Common"), contents.areCardsApart);
    Show(cardRare, cards.Get("Rare"), contents.areCardsApart);
    Show(cardEpic, cards.Get("Epic"), contents.areCardsApart);
    Show(cardLegendary, cards.Get("Legendary"), contents.areCardsApart);
    for (int i = 0; i < chests.Count(); ++i) {
        bool isThere = i < contents.chests.Count();
        chests[i]->Init(isThere ? contents.chests[i] : ChestType::None, contents.chestCount);
    }
    if (labelChest) {
        labelChest->object->SetActive(!contents.chestName.IsNullOrEmpty());
        labelChest->text = contents.chestName;
    }
    if (iconPack) {
        iconPack->object->SetActive(contents.picture);
        iconPack->picture = contents.picture;
    }
    if (frameImage) frameImage->color = contents.frameColor;
    if (sale) {
        sale->SetActive(contents.saleRatio > 0);
        if (contents.saleRatio > 0)
            saleLabel->text = Format("-{0}%", int(std::nearbyint(100 - 100 / contents.saleRatio)));
    }
    if (bestChoice) bestChoice->SetActive(contents.isBestChoice);
}

}
