#include "client/ui/window_behaviour.h"
#include "client/ui/window_line_controller.h"
#include "engine/motion/moves.h"
#include "engine/time/clock.h"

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
    shadeBefore = TakePlace();
    if (groupFader) {
        groupFader->opacity = _showHideUseFade ? std::max(groupFader->opacity, shadeBefore) : 1;
        if (_showHideUseFade) Fade(groupFader.Get(), 1, _fadeTime, {.isUnstoppable = true});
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
    closedIn = Clock::FrameCount();
    if (_windowLineController) {
        if (HasShadedPanel()) _windowLineController->lastClosed = this;
        _windowLineController->HideWindow(this);
    }
    OnHideWindow();
}

// Of the window that has just closed, nothing is seen from now on. Returns how dark its shade still was: this one's
// begins there, so that the screen behind them neither flashes nor darkens twice.
float WindowBehaviour::TakePlace() {
    auto* before = _windowLineController ? _windowLineController->lastClosed.Get() : nullptr;
    if (!before || before->isShowing || !HasShadedPanel()) return 0;
    float opacity = before->closedIn == Clock::FrameCount() ? 1 : before->groupFader->opacity;
    if (before != this) {
        before->StopFading();
        before->groupFader->opacity = 0;
        before->SetRootActive(false);
    }
    return opacity * before->_blackFadeBack->opacity;
}

void WindowBehaviour::ShowWndAnim() {
    popsUpLater = !isShowing;  // it still waits for others to close
    if (popsUpLater) return;
    if (_mainBackObj) _mainBackObj->SetLocalScale({});
    if (_blackFadeBack) _blackFadeBack->opacity = shadeBefore;
    PopTo(1, 1, Ease::OutBack, nullptr);
}

void WindowBehaviour::HideWndAnim() {
    Stop(_backOpening);
    SetBackFadeBtnActive(false);
    bool isFollowed = _windowLineController && _windowLineController->WillFollow(this);
    PopTo(0, isFollowed, Ease::InBack, [this] { Hide(); });
}

void WindowBehaviour::PopTo(float size, float shade, Ease ease, std::function<void()> onComplete) {
    if (_blackFadeBack) Fade(_blackFadeBack.Get(), shade, PopTime);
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
