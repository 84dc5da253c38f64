#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"

namespace Engine {
class Button;
class Text;
}

namespace Kestrova::Client {

// A number that the player changes by two arrows, in equal steps. It may be bound by the number of another.
class Stepper : public BaseBehaviour {
public:
    CLASS(Stepper, BaseBehaviour)
    FIELDS(
        (int) number,  // to change it while running, call Set
        (int) lowest,
        (int) highest,
        (int, 1) step,
        (Link<Stepper>) notBelow,
        (Link<Stepper>) notAbove,
        (Link<Text>) value,
        (Link<Button>) prev,
        (Link<Button>) next)

    void Set(int newNumber);

    void OnWake() override;

private:
    void StepBy(int change);
};

}
