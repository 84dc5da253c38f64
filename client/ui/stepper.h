#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class ButtonClickHandler;

// A number that the player changes by two arrows, in equal steps. It may be bound by the number of another.
class Stepper : public BaseBehaviour {
public:
    CLASS(Stepper, BaseBehaviour)
    FIELDS(
        (int) number,
        (int) lowest,
        (int) highest,
        (int, 1) step,
        (Link<Stepper>) notBelow,
        (Link<Stepper>) notAbove,
        (Link<Text>) value,
        (Link<ButtonClickHandler>) less,
        (Link<ButtonClickHandler>) more)

    Event<> OnChange;  // by the player

    void Set(int newNumber);

    void OnWake() override;

private:
    void StepTo(int next);
};

}
