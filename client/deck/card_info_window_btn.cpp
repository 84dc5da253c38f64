#include "client/deck/card_info_window_btn.h"

namespace Kestrova::Client {

void CardInfoWindowBtnFoundNotUse::ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade,
                                           Ref<UpgradePriceForMetric> price) {
    buttons.HideBtn(CardBtnType::use);
    if (itsUpgrade == UpgradeStateCard::maxLevel) return buttons.HideBtn(CardBtnType::upgarde);
    auto& upgrade = static_cast<CardBtnUpgrade&>(buttons.ShowBtn(CardBtnType::upgarde, price));
    if (itsUpgrade == UpgradeStateCard::canUpgrade) upgrade.SetNotGreyMaterial();
    else upgrade.SetGreyMaterial();
}

void CardInfoWindowBtnFoundUse::ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade,
                                        Ref<UpgradePriceForMetric> price) {
    CardInfoWindowBtnFoundNotUse::ShowBtn(buttons, itsUpgrade, price);
    buttons.ShowBtn(CardBtnType::use);
}

void CardInfoWindowBtnNotFound::ShowBtn(CardBtnReference& buttons, UpgradeStateCard, Ref<UpgradePriceForMetric>) {
    buttons.HideBtn(CardBtnType::use);
    buttons.HideBtn(CardBtnType::upgarde);
}

}
