#include "client/ui/stepper.h"
#include "client/ui/button_click_handler.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void Stepper::OnWake() {
    less->Init();
    more->Init();
    less->ButtonPressed.Add([this] { StepTo(number - step); });
    more->ButtonPressed.Add([this] { StepTo(number + step); });
    Set(number);
}

void Stepper::Set(int newNumber) {
    number = newNumber;
    value->text = std::to_string(number);
    less->SetInteractable(number > lowest);
    more->SetInteractable(number < highest);
}

void Stepper::StepTo(int next) {
    if ((notBelow && next < notBelow->number) || (notAbove && next > notAbove->number)) return;
    Set(next);
    OnChange();
}

}
