#include "client/ui/window_behaviour.h"
#include "client/ui/window_line_controller.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float PopTime = 0.4f;

void WindowBehaviour::Init() {
    BuildUp();
    groupFader = Get<GroupFader>();
    if (groupFader) groupFader->SetShown(false);  // some fill themselves before they show, and may fail at it
    _windowRoot = object->Find("Root");
    _mainBackObj = object->Find("Root/Panel");
    if (auto* shade = object->Find("Root/Shade")) {
        _blackFadeBack = shade->Get<GroupFader>();
        _blackFadeButton = shade->Get<Button>();
    }
    SetRootActive(false);
    SetBackFadeBtnActive(false);
}

void WindowBehaviour::ShowWnd() {
    if (!groupFader) Init();
    BecomeWhole();
    SetRootActive(true);
    if (groupFader) {
        if (_showHideUseFade) Fade(groupFader.Get(), 1, _fadeTime, {.delay = _fadeDelay, .isUnstoppable = true});
        else groupFader->opacity = 1;
        groupFader->isInteractable = groupFader->catchesHits = true;
    }
    isShowing = true;
    // The tap that opened the window may not close it.
    _backOpening = DoAfterDelay(_fadeTime, [this] { SetBackFadeBtnActive(true); });
    if (_windowLineController) _windowLineController->SetShownWindow(this);
    if (popsUpLater) ShowWndAnim();
}

void WindowBehaviour::ShowLine() {
    if (_windowLineController) _windowLineController->TryShowWindow(this);
}

void WindowBehaviour::Hide() {
    if (!isShowing) return;
    StopFading();
    if (groupFader) groupFader->isInteractable = groupFader->catchesHits = false;
    if (groupFader && _showHideUseFade) {
        Fade(groupFader.Get(), 0, _fadeTime, {.isUnstoppable = true, .onComplete = [this] { SetRootActive(false); }});
    } else {
        if (groupFader) groupFader->opacity = 0;
        SetRootActive(false);
    }
    SetBackFadeBtnActive(false);
    isShowing = false;
    if (_windowLineController) _windowLineController->HideWindow(this);
    OnHideWindow();
}

void WindowBehaviour::ShowWndAnim() {
    popsUpLater = !isShowing;  // it still waits for others to close
    if (popsUpLater) return;
    if (_mainBackObj) _mainBackObj->SetLocalScale({});
    if (_blackFadeBack) _blackFadeBack->opacity = 0;
    PopTo(1, Ease::OutBack, nullptr);
}

void WindowBehaviour::HideWndAnim() {
    Stop(_backOpening);
    SetBackFadeBtnActive(false);
    PopTo(0, Ease::InBack, [this] { Hide(); });
}

void WindowBehaviour::PopTo(float size, Ease ease, std::function<void()> onComplete) {
    if (_blackFadeBack) Fade(_blackFadeBack.Get(), size, PopTime);
    if (_mainBackObj) ScaleTo(_mainBackObj, size, PopTime, {.ease = ease, .onComplete = onComplete});
    else if (onComplete) onComplete();
}

void WindowBehaviour::StopFading() {
    Stop(_backOpening);
    if (groupFader) Tween::StopAll(groupFader);
}

// A window that is shown again while it still goes away stays, and one that had shrunk has its size again.
void WindowBehaviour::BecomeWhole() {
    StopFading();
    if (_mainBackObj) {
        Tween::StopAll(_mainBackObj);
        _mainBackObj->SetLocalScale({1, 1, 1});
    }
    if (_blackFadeBack) {
        Tween::StopAll(_blackFadeBack);
        _blackFadeBack->opacity = 1;
    }
}

void WindowBehaviour::RemoveFromShownList() {
    if (_windowLineController) _windowLineController->RemoveShownWindow(this);
}

void WindowBehaviour::SetRootActive(bool isActive) {
    if (_windowRoot) _windowRoot->SetActive(isActive);
}

void WindowBehaviour::SetBackFadeBtnActive(bool isActive) {
    if (_blackFadeButton) _blackFadeButton->interactable = isActive;
}

}
