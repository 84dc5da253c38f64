#pragma once
#include "client/ui/state_reporter.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Lets a model drop onto the field, with dust where it lands, and lets a dead one fall. Its animator moves the part
// that the fog hides from outside, so that somebody unseen lands, too.
class CombatantFall : public BaseBehaviour, public StateReporter::IStateFinishedHandler {
public:
    CLASS(CombatantFall, BaseBehaviour)
    FIELDS((Link<SceneObject>) autoDestroingParticles)

    void Init();
    void StartAimation();
    void StartDeadAimation();
    void EndAimation();       // it stands on the ground
    void DestroyParticles();  // it stands there already
    void OnStateFinished(int nameHash) override;

    bool isVisible = false;

private:
    void ShowParticles(bool isShown);
    Animator* animator = nullptr;
};

}
