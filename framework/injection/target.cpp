#include "framework/injection/target.h"
#include "engine/scenes/scenes.h"

namespace Vantrel {

void* Target::Value() {
    if (!isSought) {
        isSought = true;
        Scenes::onUnloaded.Add(this, &Target::Forget);
        found = seek();
    }
    return found.gone && *found.gone ? nullptr : found.object;
}

void Target::Forget() {
    Scenes::onUnloaded.Remove(this, &Target::Forget);
    isSought = false;
    found = {};
}

}
