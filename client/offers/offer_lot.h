#pragma once
#include "client/offers/offer_chest.h"
#include "common/data/reward.h"

namespace Kestrova::Client {

// What an offer or one of its packs holds.
struct OfferContents {
    String name;  // the text itself
    int dogtags = 0;
    int ammo = 0;
    Map<String, int> cards;  // by rarity
    List<ChestType> chests;
    int chestCount = 1;      // of each
    String chestName;        // the text itself
    const Picture* picture = nullptr;  // the card that the offer is about, or what takes the place of chests
    const Picture* dogtagsIcon = nullptr;  // in place of the usual one
    const Picture* ammoIcon = nullptr;
    bool areDogtagsApart = false;  // "x 12500", however the lot writes amounts
    bool isAmmoApart = false;
    bool areCardsApart = false;
    float saleRatio = 0;     // how many times its price it is worth
    bool isBestChoice = false;
    Color frameColor = {0, 0, 0, 0};  // around the card that the offer is about
};

// A picture with an amount, which is there only if there is one.
class OfferAmount : public Component {
public:
    CLASS(OfferAmount, Component)
    FIELDS((Link<Image>) icon, (Link<Text>) count)

    void Show(int amount, const String& text, const Picture* picture);  // none leaves the icon as it is
    static String SeparateDigitsStr(String digits);  // "1 234 567"
};

// Shows all that there is in an offer, or in one of several packs. Each part of it may be absent.
class OfferLot : public BaseBehaviour {
public:
    CLASS(OfferLot, BaseBehaviour)
    FIELDS(
        (bool, true) hasX,       // "x5"
        (bool, true) isGrouped,  // "12 500"
        (Link<Text>) labelName,
        (Link<OfferAmount>) dogtags,
        (Link<OfferAmount>) ammo,
        (Link<OfferAmount>) cardCommon,
        (Link<OfferAmount>) cardRare,
        (Link<OfferAmount>) cardEpic,
        (Link<OfferAmount>) cardLegendary,
        (List<Link<OfferChest>>) chests,
        (Link<Text>) labelChest,
        (Link<Image>) iconPack,
        (Link<Image>) frameImage,
        (Link<SceneObject>) sale,
        (Link<Text>) saleLabel,
        (Link<SceneObject>) bestChoice)

    void Init(const OfferContents& contents);

private:
    void Show(const Link<OfferAmount>& part, int amount, bool isApart, const Picture* picture = nullptr) const;
};

}
