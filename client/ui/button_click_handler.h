#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lets the button on its object yield to the finger, and tells of the click at a chosen moment of that. Nothing else
// can be touched meanwhile. What the content file lists as the button's clicks is called then, too.
class ButtonClickHandler : public BaseBehaviour {
public:
    CLASS(ButtonClickHandler, BaseBehaviour)
    MEMBER_PLAIN_ENUM(EventTime, AnimationStart, AnimationMiddle, AnimationEnd)
    NEEDS((Reference<class LockAdditionalPanel>) _lockPanel)
    FIELDS(
        (bool, true) withScale,       // it moves at all
        (float, 0.2f) totalAnimTime,  // seconds
        (float, 0.9f) scaleFactor,    // how small it gets
        (bool, true) withColor,       // it darkens while pressed
        (bool, true) withListeners,   // those of the plain button's onClick stay
        (EventTime, EventTime::AnimationMiddle) eventTime)

    Event<> ButtonPressed;

    void Init();  // when it wakes, or earlier if somebody needs it
    void Click();
    bool IsInteractable() const { return originalButton->interactable; }
    void SetInteractable(bool value) { originalButton->interactable = value; }

    Link<Button> originalButton;

    void OnWake() override { Init(); }

private:
    void MoveCurrentListeners();
    void ComeBack();
    void PressedAt(EventTime moment);

    bool isInit = false;
    Ref<Tween> press;
    std::shared_ptr<void> touches;  // while it moves
};

}
