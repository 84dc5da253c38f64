#include "client/arena/ui/card_visualizer.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_target_view.h"
#include "client/arena/ui/ui_handler.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/lock_panel.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client::Arena {

constexpr float PulseScale = 1.2f, PulseTime = 0.2f, ReturnTime = 0.15f;
constexpr Color Cheaper(0, 1, 0), Usual(1, 1, 1);

void CardVisualizer::OnEnabled() { Hear(_playerController->UpdateMobilPoints, &CardVisualizer::UpdateMobilPoints); }

void CardVisualizer::Init(Ref<CardData> info, int timeToRefill, int currentTick) {
    cardInfo = info;
    backImage->picture = _referencesContainers->cardContainer->GetCardBack(info->key);
    if (auto* outline = _prefabsController->GetTargetObjectByType(info->key)) Scenes::Copy(*outline, target);
    ShowPrice();
    UpdateMobilPoints(_playerController->state.mobilPoints, timeToRefill, currentTick);
}

int CardVisualizer::Price() const {
    return int(std::max(0.f, cardInfo->price - _bottomPanelView->GetCardPriceModifier(cardInfo->key)));
}

bool CardVisualizer::IsPaid() const { return isCommander || _playerController->state.mobilPoints >= Price(); }

void CardVisualizer::Pay() {
    if (!isCommander) _playerController->state.mobilPoints -= Price();
}

void CardVisualizer::UpdateMobilPoints(int points, int timeToRefill, int currentTick) {
    if (!cardInfo || isDragging || isCommander) return;
    if (timeToRefill == 0) timeToRefill = _playerController->timeToRefill;
    int price = Price();
    canBePlayed = points >= price;
    SetGrey(!canBePlayed);
    timerLeftImageSprite->object->SetActive(!canBePlayed);
    if (canBePlayed) return;
    if (_bottomPanelView->touchedCard == this) _bottomPanelView->UnChooseCard();
    SetScale(1);
    float refilled = timeToRefill > 0 ? float(currentTick) / timeToRefill : 0;
    FillTimer((points + refilled) / price,
              PlayerController::tickLength * ((float(price) - points) * timeToRefill - currentTick));
}

void CardVisualizer::FillTimer(float from, float seconds) {
    Tween::StopAll(timerLeftImageMask);
    timerLeftImageMask->fill = from;
    if (seconds > 0) Tween::To(timerLeftImageMask.Get(), timerLeftImageMask->fill, 1.f, seconds);
}

void CardVisualizer::SetGrey(bool isGrey) {
    for (auto* image : object->GetAllBelow<Image>(true))
        if (image != timerLeftImageMask && image != timerLeftImageSprite)
            image->material = isGrey ? materialGrayScale : nullptr;
}

void CardVisualizer::ShowPrice() {
    auto& commander = _bottomPanelView->generalModification;
    auto name = NameOf(cardInfo->key);
    int price = Price();
    bool isCheaper = price != cardInfo->price || (commander && commander->GetPriceCardModification(name) != 0);
    auto color = isCheaper ? Cheaper : Usual;
    auto text = std::to_string(price);
    if (priceText->text == text) return void(priceText->color = color);
    priceText->text = text;
    auto* badge = priceText->object->Parent();
    Tween::StopAll(badge);
    Sequence(badge).Then(ScaleTo(badge, PulseScale, PulseTime)).Then(ScaleTo(badge, 1, PulseTime))
        .Call([label = priceText, color] { label->color = color; }).Start();
}

void CardVisualizer::SetScale(float scale) {
    _startScale = scale;
    ChangeScale(0);
}

void CardVisualizer::ChangeScale(float more) {
    float scale = _startScale + more;
    object->SetLocalScale({scale, scale, 1});
}

void CardVisualizer::SetShown(bool isShown) {
    auto* group = Get<GroupFader>();
    group->opacity = isShown;
    group->catchesHits = isShown;
}

void CardVisualizer::ShowLine() {
    bool isAimed = cardInfo->isUsesTarget;
    bool hasRadius = isAimed && _cardController->GetActionRadius(cardInfo->key);
    bool isBuilding = hasRadius && _cardController->IsBuilding(cardInfo->key);
    _uiHandler->ShowLanes(!isAimed);
    _uiHandler->ShowTargetDropZone(hasRadius && !isBuilding);
    _uiHandler->ShowArenaDropZone(isAimed && !hasRadius);
    _uiHandler->ShowTargetDropBuildingZone(isBuilding);
}

void CardVisualizer::HideLine() {
    if (!cardInfo->isUsesTarget) return _uiHandler->ShowLanes(false);
    _uiHandler->ShowTargetDropZone(false);
    _uiHandler->ShowArenaDropZone(false);
    _uiHandler->ShowTargetDropBuildingZone(false);
}

void CardVisualizer::BeginDragHandler(Vector2 pointer) {
    if (_bottomPanelView->takenCard || !canBePlayed || !_playerController->isBattle) return;
    isDragging = _cardController->isDrag = true;
    _bottomPanelView->OnTakeCard(*this);
    if (_tutorialPanel) _tutorialPanel->Active(false);
    Tween::StopAll(dragTransform);
    _parentTransform = dragTransform->Parent();
    dragTransform->SetParent(_prefabsController->canvas);
    dragTransform->SetLocalScale({1, 1, 1});
    dragTransform->Get<GroupFader>()->catchesHits = false;  // the zone below feels the finger
    if (cardFlare) cardFlare->SetActive(true);
    ChangeToUI();
    if (_bottomPanelView->isPointerOnArena) ChangeToArena();
    DragHandler(pointer);
}

void CardVisualizer::DragHandler(Vector2 pointer) {
    if (!isDragging) return;
    if (_lockPanel && _lockPanel->isLock) return EndDragHandler();
    dragTransform->SetWorldPosition({pointer.x, pointer.y, 0});
    _cardTargetView->OnDrag(pointer);
}

void CardVisualizer::EndDrag(bool isPlayed) {
    ChangeToUI();
    HideLine();
    ChangeScale(0);
    if (std::exchange(isDragging, false)) {
        _cardController->isDrag = false;
        if (cardFlare) cardFlare->SetActive(false);
        if (isCommander) cardContentRoot->SetActive(false);  // his own card never left
        dragTransform->SetParent(_parentTransform, true);
        MoveAnchored(dragTransform, {}, ReturnTime, {.isUnstoppable = true});  // also when a lesson stops the battle
        dragTransform->Get<GroupFader>()->catchesHits = true;
    }
    if (_tutorialPanel) _tutorialPanel->Active(true);
    _bottomPanelView->OnPutCard(*this, isPlayed);
}

void CardVisualizer::ChangeToArena() {
    auto radius = _cardController->GetActionRadius(cardInfo->key);
    if (!isDragging || !cardInfo->isUsesTarget || !radius) return;
    auto& commander = _bottomPanelView->generalModification;
    _cardTargetView->Show(*radius + (commander ? commander->GetRadiusActionModification() : 0));
    if (*radius <= 0 && !target->ChildCount()) return;  // nobody sees such a circle, so the card stays
    cardContentRoot->SetActive(false);
    target->SetActive(true);
}

void CardVisualizer::ChangeToUI() {
    if (!isDragging) return;
    _cardTargetView->Hide();
    cardContentRoot->SetActive(true);
    target->SetActive(false);
}

void CardVisualizer::PlayCard() {
    EndDrag(true);
    if (isCommander) return CommanderSetNotActive();
    BeforeDestroy();
    Destroy(object);
}

void CardVisualizer::BeforeDestroy() {
    if (!cardFade || cardInfo->isTactical || isCommander) return;
    ObjectPool::Take(cardFade->Top(), _prefabsController->canvas)->SetWorldPosition(object->WorldPosition());
}

}
