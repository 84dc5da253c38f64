#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Image; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ChestTimer;
class Profile;
class ProfileController;
class ReferencesContainers;

// A place of the battle screen for a won chest: what stands there, and how long it still takes to open.
class ChestSlotElement : public BaseBehaviour {
public:
    CLASS(ChestSlotElement, BaseBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (Profile*) _profile,
        (Time*) _time,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS((int) slotNumber, (Link<SceneObject>) empty, (Link<Image>) chest, (Link<ChestTimer>) chestTimer)

    void Init();  // shows what the profile says

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
};

}
