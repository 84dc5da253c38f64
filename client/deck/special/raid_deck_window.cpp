#include "client/deck/special/raid_deck_window.h"
#include "base/text/lower_case.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/raids_deck_checker.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/deck/panel_comander.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/raid_user/messages.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void RaidDeckWindow::ShowWnd() {
    if (auto raid = _profileController->profileData->raidProfile) Show(raid->raidId, raid->raidStage);
}

void RaidDeckWindow::Show(String raidId, int raidStage) {
    _raidId = raidId;
    _raidStage = std::min(raidStage, _raidParamsList->raidParams->raids[raidId]->raidStagesReward.Count() - 1);
    _raidProfileController->TryAddRaidDeck(raidId);
    ShowHands(_profileController->profileData->raidProfile->raidDeck[raidId]->currentNation);
}

DeckWindow::Cards RaidDeckWindow::HandOf(Nation nation) {
    auto& hands = _profileController->profileData->raidProfile->raidDeck[_raidId]->cardsInHandByNation;
    hands.AddIfMissed(nation, New<RaidCardsInHand>());
    return hands[nation]->cardsInHand;
}

void RaidDeckWindow::ShowCardsOf(Nation nation) {
    Cards store, notFound, unlocksAt;
    auto rented = _profileController->RentedCardOutsideDeck();
    for (auto& look : _referencesContainers->cardContainer->cardContainerData) {
        auto card = _cardDataListController->GetCardByType(look->cardType);
        if (!card || card->rankPlayerToOpenCard < 0 || card->nation != nation) continue;
        if (!card->isCommander && !_raidsDeckChecker->CheckCard(_raidId, card->key)) continue;
        bool isOwned = _profileController->profileData->cards.Contains(card->key) && card->key != rented;
        bool isLocked = _profileController->GetArenaNumber() < card->rankPlayerToOpenCard;
        (isOwned ? store : isLocked ? unlocksAt : notFound).Add(card->key);
    }
    DeckWindow::Show(store, HandOf(nation), notFound, unlocksAt);
}

void RaidDeckWindow::SaveNation() {
    _profileController->profileData->raidProfile->raidDeck[_raidId]->currentNation = _currentNation;
    _clientRpcController->Send("raidUser", "setNewNationRaidBattle", New<SetNewNationRaidBattleArgs>(_currentNation));
}

void RaidDeckWindow::SaveNewDeck(Cards cardsInHand, CardType newCardInDeck, CardType oldCardInDeck) {
    _clientRpcController->Send("raidUser", "setNewCardsInHandRaidBattle", New<SetNewCardsInHandRaidBattleArgs>(
        _currentNation, cardsInHand, newCardInDeck, oldCardInDeck));
}

void RaidDeckWindow::SetPanelCommander(CardType) {
    auto id = LowerCase(_raidId.Text());
    panelComander->SetTitleGeneral(Strings::Get("str_raid_item_tittle_" + id));
    panelComander->SetNameGeneral(Strings::Get("str_raid_item_tittle_" + id + "_stage_" + std::to_string(_raidStage + 1)));
    panelComander->SetDescriptionGeneral(Strings::Get("str_raid_deck_item_description_" + id));
}

void RaidDeckWindow::SetCorrectCardsInHand(String raidId, Nation nation) {
    Cards hand;
    auto commander = CardType::None;
    for (auto& [type, owned] : _profileController->profileData->cards) {
        auto card = _cardDataListController->GetCardByType(type);
        bool isAllowed = card && card->nation == nation && _raidsDeckChecker->CheckCard(raidId, type);
        if (!isAllowed || type == _profileController->RentedCardType()) continue;
        if (!card->isCommander && hand.Count() < _globalController->maxSlots - 1) hand.Add(type);
        if (card->isCommander && commander == CardType::None) commander = type;
    }
    if (commander != CardType::None) hand.Add(commander);
    _raidProfileController->TryAddRaidDeck(raidId);
    _raidId = raidId;
    _currentNation = nation;
    HandOf(nation).Clear();
    HandOf(nation).AddRange(hand);
    SaveNewDeck(hand, CardType::None, CardType::None);
}

}
