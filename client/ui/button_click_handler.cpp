#include "client/ui/button_click_handler.h"
#include "base/log/log.h"
#include "client/ui/lock_panel.h"
#include "engine/motion/animator.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

void ButtonClickHandler::Init() {
    if (std::exchange(isInit, true)) return;
    originalButton = Get<Button>();
    BuildUp();
    originalButton->tints &= withColor;
    MoveCurrentListeners();
    if (!withListeners) originalButton->onClick.Clear();
    originalButton->onClick.Add(this, &ButtonClickHandler::Click);
}

void ButtonClickHandler::MoveCurrentListeners() {
    for (auto& listener : originalButton->clicks.Items()) {
        if (!listener.target)
            Log::Warning(Format("Target in \"{0}\" onClick  persistent event is null", object->Path()));
        else if (listener.target->Table().FindCall(listener.operation)) ButtonPressed.Add([listener] { listener(); });
        listener.isOn = false;
    }
}

// The button moves even while the game stands still, or the screen would stay locked. One that breathes holds its
// breath.
void ButtonClickHandler::Click() {
    if (!withScale) return ButtonPressed();
    if (press) press->Stop();
    if (auto* breath = Get<Animator>()) breath->rests = true;
    if (_lockPanel) touches = _lockPanel->Hold();
    press = ScaleTo(object, scaleFactor, totalAnimTime / 2, {.isUnstoppable = true, .onComplete = [this] {
        ComeBack();
    }});
    PressedAt(EventTime::AnimationStart);
}

void ButtonClickHandler::ComeBack() {
    press = ScaleTo(object, 1, totalAnimTime / 2, {.isUnstoppable = true, .onComplete = [this] {
        touches = nullptr;
        if (auto* breath = Get<Animator>()) breath->rests = false;
        PressedAt(EventTime::AnimationEnd);
    }});
    PressedAt(EventTime::AnimationMiddle);
}

void ButtonClickHandler::PressedAt(EventTime moment) {
    if (moment == eventTime) ButtonPressed();
}

}
