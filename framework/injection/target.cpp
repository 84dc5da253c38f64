#include "framework/injection/target.h"
#include "engine/scenes/scenes.h"

namespace Vantrel {

void* Target::Value() {
    if (!isCreated) CreateValue();
    return found.gone && *found.gone ? nullptr : found.object;
}

void Target::CreateValue() {
    ResetValue();
    if (isKept) {
        isCreated = true;
        Scenes::onUnloaded.Add(this, &Target::ResetValue);
    }
    found = seek();
}

void Target::ResetValue() {
    if (std::exchange(isCreated, false)) Scenes::onUnloaded.Remove(this, &Target::ResetValue);
    found = {};
}

}
