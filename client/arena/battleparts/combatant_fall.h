#pragma once
#include "client/ui/state_reporter.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Lets a model drop onto the field, with dust where it lands, and lets a dead one fall.
class CombatantFall : public BaseBehaviour, public StateReporter::IStateFinishedHandler {
public:
    CLASS(CombatantFall, BaseBehaviour)
    FIELDS((Link<Animator>) animator, (Link<SceneObject>) autoDestroingParticles)

    void Init();
    void StartAimation();
    void StartDeadAimation();
    void EndAimation() { if (animator) animator->SetEnabled(false); }
    void DestroyParticles();  // it stands there already
    void OnStateFinished(int nameHash) override;

    bool isVisible = false;

private:
    void ShowParticles(bool isShown);
};

}
