#pragma once
#include "client/offers/offer_window.h"
#include "common/data/chest.h"
#include "common/data/common_chest_info.h"
#include "common/data/offer.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// What the chest of a pack is good for, and which cards are sure to be in it
class ProductInfo : public BaseBehaviour {
public:
    CLASS(ProductInfo, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) chestIcon,
        (Link<Text>) headerText,
        (Link<Text>) infoText,
        (Link<Text>) rareCardCountText,
        (Link<Text>) epicCardCountText)

    void InitChestInfo(ChestType chestType, const CommonChestInfo& chestInfo);
};

// Explains what lies in a pack of a sale offer, one thing below the other.
class OfferSaleInfoWindow : public OfferWindow {
public:
    CLASS(OfferSaleInfoWindow, OfferWindow)
    FIELDS(
        (Link<Text>) labelHeader,
        (Link<SceneObject>) goldInfoObj,
        (Link<SceneObject>) cardInfoObj,
        (Link<SceneObject>) ammoInfoObj,
        (Link<ProductInfo>) chestInfoObj)

    void SetHeader(const String& text) { labelHeader->text = text; }
    void Rebuild(OfferSaleInfo::IconGoldType goldType, OfferSaleInfo::IconAmmoType ammoType, ChestType chestType,
                 bool needCard, const CommonChestInfo& chestInfo);
};

}
