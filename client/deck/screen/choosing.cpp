// All that can be read about a card.
#include "base/log/log.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_can_choose.h"
#include "client/deck/metrics/metric_window.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/decks.h"

namespace Kestrova::Client {

void DeckController::SeeNewCard(CardType cardType) {
    if (!_profileController->profileData->cards[cardType]->cardIsNew) return;
    _profileController->SetIsNewFalse(cardType);
    SetNewPanel(cardType);
    _clientRpcController->Send("profile", "sendCardIsNewFalse", New<SendCardIsNewFalseArgs>(cardType));
}

void DeckController::SetNewPanel(CardType cardType) {
    Found(cardType)->cardVisualizer->SetNewMarkVisible(_profileController->profileData->cards[cardType]->cardIsNew);
}

void DeckController::OnShowCardInfo(CardType cardType, Ref<ICardInfoWindowBtn> buttons, bool showExpToUpgrade) {
    auto owned = showExpToUpgrade ? _profileController->profileData->cards.Get(cardType) : nullptr;
    if (_hasMoved) CreateCardsAndSetVisualParams();  // soon after the menu's start, some are missing or empty
    auto* card = FindCard(cardType);
    if (!card) return;  // it can't be had
    auto& look = *Hub().tempCardVisualizer;
    look.SetVisualizer(*card->cardVisualizer);
    look.SetUpgradeVisible(Found(cardType));
    look.SetBackBlackActive(Found(cardType));
    _cardInfoWindow->Show(Hub(), cardType, card->generalEffect,
                          owned ? CanUpgrade(cardType) : UpgradeStateCard::canNotUpgrade, owned, buttons);
    _clickUpgrade = false;
}

void DeckController::ShowGeneralEffect(CardType commander) {
    if (commander == CardType::None) return Log::Debug("У карты нет эффекта генерала");
    auto card = DataOf(commander);
    if (!card) return Log::Debug("Такой карты нет в сторе");
    _metricWindow->Show(card, _profileController->profileData->GetCardLevel(commander), CanUpgrade(commander),
                        *_cardInfoWindow->generalPassiveEffectMetric->object);
}

void DeckController::ShowMetricWindow(Ref<CardData> cardInfo, int cardLevel, UpgradeStateCard isNeedUpgrade,
                                      const Metric& row, String nameWindow) {
    _metricWindow->Show(cardInfo, cardLevel, isNeedUpgrade, row, nameWindow);
}

}
