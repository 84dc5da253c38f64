#include "client/deck/screen/power_cards_deck_panel.h"
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/shop/powercards_exchange_window.h"

namespace Kestrova::Client {

void PowerCardsDeckPanel::OnEnabled() {
    Hear(_profileController->OnChangePowerCard, &PowerCardsDeckPanel::OnChangePowerCard);
    for (auto* text : {&txtCommon, &txtRare, &txtEpic, &txtLegendary}) (*text)->text = "0";
    if (auto& profile = _profileController->profileData)
        for (auto& [rarity, count] : profile->powerCards) ChangePowerCards(rarity, count);
}

Text* PowerCardsDeckPanel::TextOf(CardInfo::CardRarity cardRarity) const {
    switch (cardRarity) {
        case CardInfo::CardRarity::Common: return txtCommon;
        case CardInfo::CardRarity::Rare: return txtRare;
        case CardInfo::CardRarity::Epic: return txtEpic;
        case CardInfo::CardRarity::Legendary: return txtLegendary;
        default: return nullptr;
    }
}

void PowerCardsDeckPanel::ChangePowerCards(CardInfo::CardRarity cardRarity, int cardCount) {
    if (auto* text = TextOf(cardRarity)) return void(text->text = std::to_string(cardCount));
    Log::Error("[PowerCardsDeckPanel]<ChangePowerCards>: нет ссылки на объект txt для рарности карты " +
               NameOf(cardRarity));
}

void PowerCardsDeckPanel::OnChangePowerCard(CardInfo::CardRarity cardRarity, int) {
    ChangePowerCards(cardRarity, _profileController->profileData->GetPowerCards(cardRarity));
}

void PowerCardsDeckPanel::OnInfoButtonClick() { _powercardsExchangeWindow->Show(); }

}
