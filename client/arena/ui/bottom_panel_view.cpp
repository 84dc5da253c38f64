#include "client/arena/ui/bottom_panel_view.h"
#include "base/log/log.h"
#include "client/arena/controllers/effects_controller.h"
#include "client/arena/effects/pred_general_effect_anim.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/card_info_popup.h"
#include "client/arena/ui/new_card_view.h"
#include "client/arena/ui/small_card_view.h"
#include "client/arena/ui/ui_handler.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/cards.h"
#include "common/clamped.h"
#include "common/lists/cards_list.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void BottomPanelView::OnWake() {
    BuildUp();
    _cardList->Init(_cardDataListController->cardData);
    cardsInHandList.assign(content.Count(), CardType::None);
    if (_predGeneralEffectAnim) _predGeneralEffectAnim->Init();
}

void BottomPanelView::OnEnabled() {
    Hear(_battleUser->OnSetWaveTime, &BottomPanelView::SetWaveTime);
    Hear(_battleUser->OnSetInitialAndCapMobilPoints, &BottomPanelView::SetMobilPointsInitial);
    Hear(_battleUser->OnUpdateWaveNumber, &BottomPanelView::SetWaveNumber);
    Hear(_battleUser->OnUpdateMobilPoints, &BottomPanelView::SetMobilPoints);
    Hear(_battleUser->OnAddCardsToHand, &BottomPanelView::AddCardsToHand);
    Hear(_battleUser->OnAddCommanderCard, &BottomPanelView::AddCommanderCard);
    Hear(_battleUser->OnPlayCommanderCard, &BottomPanelView::PlayCommanderCard);
    Hear(_battleUser->OnAddCardToDeploy, &BottomPanelView::AddCardToDeploy);
    Hear(_battleUser->OnAddPredictCards, &BottomPanelView::AddPredictCards);
    Hear(_battleUser->OnRemoveCardFromHand, [this](auto args) { RemoveCardFromHand(args->card); });
    Hear(_battleUser->OnAddCardPriceModifier, &BottomPanelView::AddCardPriceModifier);
    Hear(_uiHandler->ShowLanes, [this](bool isShown) { lanePanelObject->SetActive(isShown); });
    Hear(_uiHandler->ShowTargetDropZone, [this](bool isShown) { targetDropZoneObject->SetActive(isShown); });
    Hear(_uiHandler->ShowArenaDropZone, [this](bool isShown) { targetDropArea->SetActive(isShown); });
    Hear(_uiHandler->ShowTargetDropBuildingZone, [this](bool isShown) { targetDropBuildingZone->SetActive(isShown); });
}

Ref<CardData> BottomPanelView::DataOf(CardType card) const {
    auto data = _cardList->cardList.Get(card);
    if (!data) Log::Warning("[BottomPanelView] unknown card " + NameOf(card));
    return data;
}

void BottomPanelView::AddCardsToHand(List<CardType> cards, int currentTick) {
    Log::Debug("[BottomPanelView] AddCardsToHand " + std::to_string(cards.Count()));
    for (auto type : cards) {
        auto data = DataOf(type);
        if (!data) continue;
        data = New<CardData>(*data);
        if (generalModification)
            data->price = Clamped(int64_t(data->price) - generalModification->GetPriceCardModification(NameOf(type)));
        auto* card = Scenes::Copy(cardPrefab->Top(), TakePlace(type))->Get<Arena::CardVisualizer>();
        card->object->name += NameOf(type);
        card->Init(data, _timeToRefill, currentTick);
    }
    AnimReadyToPlay(_isFullMana);
}

// Where the card was announced, else the first free place, else the first.
SceneObject* BottomPanelView::TakePlace(CardType card) {
    for (int i = 0; i < content.Count(); ++i) {
        auto* announced = content[i]->GetBelow<NewCardView>();
        if (!announced || announced->GetCardType() != card) continue;
        Destroy(announced->object);
        cardsInHandList[i] = card;
        return content[i];
    }
    auto free = std::find(cardsInHandList.begin(), cardsInHandList.end(), CardType::None);
    if (free == cardsInHandList.end()) free = cardsInHandList.begin();
    *free = card;
    return content[int(free - cardsInHandList.begin())];
}

void BottomPanelView::AddPredictCards(List<CardType> cards, int timeToWave) {
    auto data = cards.IsEmpty() ? nullptr : DataOf(cards[cards.Count() - 1]);
    if (!data) return;
    Scenes::Copy(cardPredictPrefab->Top(), TakePlace(data->key))->Get<NewCardView>()->Init(data, timeToWave);
}

void BottomPanelView::RemoveCardFromHand(CardType type) {
    if (touchedCard && touchedCard->cardInfo->key == type) UnChooseCard();
    for (auto* card : Cards()) {
        if (card->cardInfo->key != type) continue;
        std::replace(cardsInHandList.begin(), cardsInHandList.end(), type, CardType::None);
        Log::Debug("cardview found");
        ResetCardPriceModifier(type);
        if (card->cardInfo->isCommander) return Log::Debug("cardview isCommander");
        card->BeforeDestroy();
        Log::Debug("cardview destroyed");
        return Destroy(card->object);
    }
}

void BottomPanelView::ReleaseCards() {
    Log::Debug("[BottomPanelView] ReleaseCards");
    UnChooseCard();
    for (auto* card : Cards()) card->BeforeDestroy();
    for (auto& place : content)
        for (auto* card : place->Children()) Destroy(card);
    cardsInHandList.assign(content.Count(), CardType::None);
}

void BottomPanelView::AddCommanderCard(CardType commander) {
    if (_profileController->playerData->completedStepBattleTutorial < 1) return;
    ReleaseCardCommander();
    if (commanderLockObject) commanderLockObject->SetActive(commander == CardType::None);
    auto data = commander == CardType::None ? nullptr : DataOf(commander);
    if (!data) return;
    auto* card = Scenes::Copy(cardPrefabCommander->Top(), commanderCardContainer)->Get<CardCommanderVisualizer>();
    cardCommanderVisualizer = card;
    generalModification = std::make_unique<GeneralModification>(
        _cardToSquadController, _improvementSquadListController,
        _improvementGeneralListController->GetImprovementGeneralData(commander));
    card->Init(New<CardData>(*data), _timeToRefill, 0);
}

void BottomPanelView::ReleaseCardCommander() {
    if (cardCommanderVisualizer) Destroy(cardCommanderVisualizer->object);
}

void BottomPanelView::SpectatorCardCommander() {
    if (cardCommanderVisualizer) cardCommanderVisualizer->RestoreFill();
}

void BottomPanelView::PlayCommanderCard(CardType commander, Vector2 pos, WarringGroup side) {
    _effectVisualizer->ShowSingleEffect(commander, 0, pos, side);
}

void BottomPanelView::AddCardToDeploy(Ref<CardDeployInfo> info) {
    auto lane = info->data->lane;
    if (lane == BattleInfo::Lane::None) return;
    const Link<SceneObject>* lanes[] = {&leftLaneContainer, &centerLaneContainer, &rightLaneContainer};
    (*lanes[int(lane)])->Child(0)->Get<SmallCardView>()->Init(info);
    _audioManager->PlaySound("battle_add_card_to_deploy");
}

std::vector<Arena::CardVisualizer*> BottomPanelView::Cards() const {
    std::vector<Arena::CardVisualizer*> cards;
    for (auto& place : content)
        for (auto* card : place->GetAllBelow<Arena::CardVisualizer>()) cards.push_back(card);
    return cards;
}

std::vector<Arena::CardVisualizer*> BottomPanelView::GetListActiveCard() const {
    auto cards = Cards();
    std::erase_if(cards, [](Arena::CardVisualizer* card) { return !card->canBePlayed; });
    return cards;
}

bool BottomPanelView::IsAnyZoneActive() const {
    return targetDropArea->IsActive() || targetDropZoneObject->IsActive() || lanePanelObject->IsActive();
}

void BottomPanelView::ShowCards(bool areShown) {
    for (auto* card : areShown ? Cards() : GetListActiveCard()) card->SetShown(areShown);
}

void BottomPanelView::AnimReadyToPlay(bool isReady) {
    for (auto* card : Cards()) card->AnimReadyToPlay(isReady);
}

void BottomPanelView::OnDownCard(Arena::CardVisualizer& card) {
    if (touchedCard != &card) UnChooseCard();
    touchedCard = &card;
    auto* place = card.object->Parent();
    place->SetOrder(place->Parent()->ChildCount());  // it lies over the others, also on its way back
    OnChooseCard(&card);
}

void BottomPanelView::ChooseCard(Arena::CardVisualizer& card) {
    if (selectedCard == &card) return UnChooseCard();
    selectedCard = &card;
}

void BottomPanelView::UnChooseCard() {
    if (touchedCard) touchedCard->EndDragHandlerForce();
}

void BottomPanelView::OnTakeCard(Arena::CardVisualizer& card) {
    takenCard = &card;
    if (_isFullMana) card.AnimReadyToPlay(false);
}

void BottomPanelView::OnPutCard(Arena::CardVisualizer& card, bool isPlayed) {
    bool wasTaken = takenCard == &card;
    touchedCard = selectedCard = takenCard = nullptr;
    isPointerOnArena = false;
    _cardInfoPopup->Hide();
    OnUnChooseCard(&card);
    if (isPlayed) std::replace(cardsInHandList.begin(), cardsInHandList.end(), card.cardInfo->key, CardType::None);
    else if (wasTaken) ShowPointsOn(card);
}

}
