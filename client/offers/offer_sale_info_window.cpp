#include "client/offers/offer_sale_info_window.h"
#include "base/values/or_empty.h"
#include "client/offers/offer_chest.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ProductInfo::InitChestInfo(ChestType chestType, const CommonChestInfo& chestInfo) {
    BuildUp();  // it may still be hidden
    auto name = NameOf(chestType);
    auto special = _referencesContainers->iconResourcesMenu->GetSpecialCrateInfo(name);
    chestIcon->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(name);
    headerText->text = special ? OfferChest::Title(chestType) : "";
    infoText->text = special ? Strings::Get("str_crate_choose_special_info_" + special->nameId + "_description") : "";
    auto sure = OrEmpty(chestInfo.necessaryDrop);
    rareCardCountText->text = "x" + std::to_string(sure.Get("Rare"));
    epicCardCountText->text = "x" + std::to_string(sure.Get("Epic"));
}

void OfferSaleInfoWindow::Rebuild(OfferSaleInfo::IconGoldType goldType, OfferSaleInfo::IconAmmoType ammoType,
                                  ChestType chestType, bool needCard, const CommonChestInfo& chestInfo) {
    goldInfoObj->SetActive(goldType != OfferSaleInfo::IconGoldType::None);
    cardInfoObj->SetActive(needCard);
    ammoInfoObj->SetActive(ammoType != OfferSaleInfo::IconAmmoType::None);
    chestInfoObj->object->SetActive(chestType != ChestType::None);
    if (chestType != ChestType::None) chestInfoObj->InitChestInfo(chestType, chestInfo);
}

}
