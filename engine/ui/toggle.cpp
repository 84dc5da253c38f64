#include "engine/ui/toggle.h"
#include "engine/scenes/find.h"

namespace Engine {

void Toggle::OnWake() {
    if (mark) mark->SetActive(isOn);
}

void Toggle::Set(bool on) {
    if (isOn == on || (!on && IsOnlyOneOn())) return;
    isOn = on;
    if (mark) mark->SetActive(on);
    if (on && group)
        for (Link<Toggle> other : FindAll<Toggle>())
            if (other && other != this && other->group == group) other->Set(false);
    onChange(on);
}

bool Toggle::IsOnlyOneOn() const {
    if (!group || group->allowsNone) return false;
    for (auto* other : FindAll<Toggle>())
        if (other != this && other->group == group && other->isOn) return false;
    return true;
}

void Toggle::OnPointerClick(PointerEvent*) {
    if (CanBeUsed()) Set(!isOn);
}

}
