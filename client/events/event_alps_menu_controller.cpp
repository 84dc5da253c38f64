#include "client/events/event_alps_menu_controller.h"
#include "client/events/event_controller.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/popup_window.h"
#include "common/strings.h"
#include "engine/motion/animator.h"
#include "engine/ui/layout.h"

namespace Kestrova::Client {

void EventAlpsStageElement::Init(int stage, bool isAttack, bool isRetry, bool isChest, bool isDone) {
    notActiveNumberTxt->text = activeNumberTxt->text = std::to_string(stage + 1);
    activeObj->SetActive(isAttack || isRetry);
    notActiveObj->SetActive(!isAttack && !isRetry);
    doneObj->SetActive(isDone);
    if (chestObject) chestObject->SetActive(isChest);
}

void EventAlpsMenuController::OnWake() {
    BuildUp();
    scrollView->onScroll.Add([this](Vector2) { OnScrollChanged(); });
}

void EventAlpsMenuController::Init(const PlayerEventProfileFixed& event, const List<Ref<RewardElement>>& rewardList,
                                   TimeSpan left, int64_t end) {
    BuildUp();
    _currentStage = event.currentStage;
    auto& states = event.eventRewardStateList;
    bool isFailed = states[_currentStage]->state == EventRewardState::Failed, isRetry = isFailed && _currentStage > 0;
    int count = std::min(rewardList.Count(), states.Count());
    auto hasChest = [&](int i) {
        return i < count && rewardList[i]->chests && states[i]->state != EventRewardState::Taken;
    };
    for (int i = 0; i < stageElements.Count(); ++i) {
        bool isCurrent = i == _currentStage, isNewBeginning = isRetry && i == 0;
        stageElements[i]->Init(i, (isCurrent && !isRetry) || isNewBeginning, isCurrent && isRetry, hasChest(i),
                               i < _currentStage);
        stageElements[i]->activeObj->Get<Animator>()->SetEnabled(isCurrent);
    }
    retryPrice->text = std::to_string(event.tryEventCost);
    SetPlayBtn(isRetry);
    eventTimer->StartTimer(left, end);
    SnapTo(_currentStage);
}

void EventAlpsMenuController::SetPlayBtn(bool isRetry) {
    _stageToPlay = isRetry ? 0 : _currentStage;
    stageRetryButton->SetActive(isRetry);
    stagePlayButton->SetActive(true);
    if (isRetry) SnapBtnToStage(*stageRetryButton, _currentStage);
    SnapBtnToStage(*stagePlayButton, _stageToPlay);
}

void EventAlpsMenuController::SnapBtnToStage(SceneObject& button, int stageIndex) {
    if (stageIndex >= stageElements.Count()) return button.SetActive(false);
    button.rectangle->anchoredPosition = stageElements[stageIndex]->object->rectangle->anchoredPosition + playBtnOffset;
}

// Brings the pass to the middle, as far as the way reaches.
void EventAlpsMenuController::SnapTo(int stageIndex) {
    auto& way = *scrollView->content;
    Layout::Rebuild(*object);
    float view = way.Parent()->rectangle->Size().y, range = way.rectangle->Size().y - view;
    float middle = stageElements[stageIndex]->object->rectangle->anchoredPosition.y;
    if (range > 0) scrollView->SetPosition({0, (middle - view / 2) / range});
    OnScrollChanged();
}

// 1 below the view, -1 above it
int EventAlpsMenuController::StageElementRelativeToViewport() const {
    if (_currentStage >= stageElements.Count()) return 0;
    auto& way = *scrollView->content;
    auto& stage = *stageElements[_currentStage]->object->rectangle;
    float view = way.Parent()->rectangle->Size().y;
    float bottom = scrollView->Position().y * std::max(way.rectangle->Size().y - view, 0.f);
    float top = stage.anchoredPosition.y + stage.Size().y / 2;
    return top < bottom ? 1 : top > bottom + view ? -1 : 0;
}

void EventAlpsMenuController::OnScrollChanged() {
    int side = StageElementRelativeToViewport();
    upperArrow->SetActive(side < 0);
    bottomArrow->SetActive(side > 0);
}

void EventAlpsMenuController::Play() { _eventController->TryPlayAlpsEvent(_stageToPlay); }
void EventAlpsMenuController::Retry() { _eventController->TryPlayAlpsEvent(_currentStage); }

void EventAlpsMenuController::ShowPopupAlpsInfo() {
    _popupWindow->Show(Strings::Get("str_event_alps_info"), alpsInfo, PopupWindow::Position::Left, nullptr);
}

}
