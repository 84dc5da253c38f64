#include "client/cheater/cheater_cards.h"
#include "base/log/log.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/cheater/typed_number.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/content/references_containers.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

// Which no player has
constexpr CardType Buildings[] = {
    CardType::DeployBase, CardType::DeployWatchtower, CardType::DeployUniversal, CardType::DeployT92_HMC,
    CardType::DeployMachineGunBunker, CardType::DeployHealTent, CardType::DeployGunBunker};
// Which no hand can hold
constexpr CardType NotForHands[] = {
    CardType::DeployBarrack, CardType::DeployFactoryMobilPoints, CardType::DeployRookieSingle, CardType::DeployZeppelin,
    CardType::DeployGarage};

static bool Contains(std::span<const CardType> types, CardType type) {
    return std::ranges::find(types, type) != types.end();
}
static bool IsCommander(CardType type) { return String(NameOf(type)).Contains("Commander"); }

CheaterBtnCard& CheaterCardWindow::AddCard(CardType type, SceneObject& list) {
    auto* copy = Scenes::Copy(*card->object, &list)->Get<CheaterBtnCard>();
    copy->object->name = "card_" + std::string(NameOf(type));
    copy->object->SetActive(true);
    copy->cardType = type;
    auto look = _referencesContainers->cardContainer->GetCardContainerData(type);
    copy->picture->picture = look ? look->cardBack : nullptr;
    copy->SetCardName(copy->picture->picture ? "" : NameOf(type));
    copy->Get<Button>()->onClick.Add([this, copy = Link(copy)] { ClickCard(copy); });
    return *copy;
}

void CheaterCardWindow::ClickCard(CheaterBtnCard* clicked) {
    if (_currentClickedCard) _currentClickedCard->Get<Button>()->interactable = true;
    _currentClickedCard = clicked;
    clicked->Get<Button>()->interactable = false;
}

void CheaterCardWindow::Clear(SceneObject& list) {
    for (auto* child : list.Children()) Destroy(child);
}

void CheaterChoiceCards::OnEnabled() {
    Clear(*contentInHand);
    Clear(*contentAllCards);
    btnInHands->interactable = btnInAll->interactable = false;
    auto hand = _changedDeck.IsNull() ? _profileController->profileData->GetCurrentDeck() : _changedDeck;
    auto isOffered = [](CardType type) { return !Contains(Buildings, type) && !Contains(NotForHands, type); };
    for (auto type : hand)
        if (isOffered(type)) AddCard(type, *contentInHand);
    for (auto& one : _cardDataListController->cardData)
        if (isOffered(one->key) && !hand.Contains(one->key)) AddCard(one->key, *contentAllCards);
}

void CheaterChoiceCards::ClickCard(CheaterBtnCard* clicked) {
    CheaterCardWindow::ClickCard(clicked);
    btnInAll->interactable = clicked->object->Parent() == contentInHand;
    btnInHands->interactable = !btnInAll->interactable;
}

void CheaterChoiceCards::MoveTo(SceneObject& list) {
    btnInHands->interactable = btnInAll->interactable = false;
    if (!_currentClickedCard) return;
    _currentClickedCard->Get<Button>()->interactable = true;
    _currentClickedCard->object->SetParent(&list);
    _currentClickedCard->object->SetOrder(0);
}

void CheaterChoiceCards::Move(int places) {
    if (_currentClickedCard) _currentClickedCard->object->SetOrder(_currentClickedCard->object->Order() + places);
}

List<CardType> CheaterChoiceCards::Hand(List<CardType> chosen) {
    constexpr int Full = 9;
    List<CardType> hand;
    for (int i = 0; i < std::min(chosen.Count(), Full); ++i) hand.Add(chosen[i]);
    if (chosen.Count() <= Full || hand.FindIndex(IsCommander) >= 0) return hand;
    if (int place = chosen.FindIndex(IsCommander); place >= 0) hand[Full - 1] = chosen[place];
    return hand;
}

void CheaterChoiceCards::Save() {
    _bottomPanelView->ReleaseCards();
    _bottomPanelView->ReleaseCardCommander();
    List<CardType> chosen;
    for (auto* one : contentInHand->Children()) chosen.Add(one->Get<CheaterBtnCard>()->cardType);
    _changedDeck = Hand(chosen);
    _clientRpcController->Send("cheater", "cheaterUpdateCardsOnDeck",
                               New<CheaterUpdateCardsOnDeckArgs>("", _changedDeck.Copy()));
    Hide();
}

void CheaterAddCardsByPiece::OnEnabled() {
    Clear(*contentCards);
    for (auto& one : _cardDataListController->cardData)
        if (!Contains(Buildings, one->key) && one->rankPlayerToOpenCard >= 0)
            AddCard(one->key, *contentCards).SetCardName(NameOf(one->key));
    inputCountCard->SetValue("1");
    btnAdd->interactable = false;
    currentCardImage->object->SetActive(false);
}

void CheaterAddCardsByPiece::ClickCard(CheaterBtnCard* clicked) {
    CheaterCardWindow::ClickCard(clicked);
    currentCardImage->picture = clicked->picture->picture;
    currentCardImage->object->SetActive(true);
    btnAdd->interactable = true;
}

void CheaterAddCardsByPiece::Add() {
    auto count = TypedNumber<int>(*inputCountCard);
    if (!count || !_currentClickedCard) return;
    Log::Debug("cardType {0} - {1}", _currentClickedCard->cardType, *count);
    _clientRpcController->Send("cheater", "cheaterAddCardsByPiece",
                               New<CheaterAddCardsByPieceArgs>(_currentClickedCard->cardType, *count));
}

void CheaterPowerCards::AddPowerCard(CardInfo::CardRarity rarity) {
    int number = TypedNumber<int>(*count).value_or(0);
    log->text = number ? "" : "Поле не может быть пустым или ровнятся 0";
    if (!number) return;
    _profileController->AddPowerCardToProfile(rarity, number);
    _clientRpcController->Send("cheater", "cheaterAddPowerCardToProfile",
                               New<CheaterAddPowerCardToProfileArgs>(rarity, number));
}

void CheaterCardCrafting::OnAddShards() {
    auto count = TypedNumber<int>(*inputShardsCount);
    if (!count) return;
    _clientRpcController->Send("cheater", "cheaterAddCardCraftingShards", New<CheaterAddCardCraftingShardsArgs>(*count));
    _profileController->AddCardCraftingShards(*count);
    Hide();
}

}
