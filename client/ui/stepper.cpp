#include "client/ui/stepper.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void Stepper::OnWake() {
    prev->onClick.Add([this] { StepBy(-step); });
    next->onClick.Add([this] { StepBy(step); });
    Set(number);
}

void Stepper::Set(int newNumber) {
    number = newNumber;
    value->text = std::to_string(number);
    prev->interactable = number > lowest;
    next->interactable = number < highest;
}

void Stepper::StepBy(int change) {
    int wanted = std::clamp(number + change, lowest, highest);
    if ((notBelow && wanted < notBelow->number) || (notAbove && wanted > notAbove->number)) return;
    Set(wanted);
}

}
