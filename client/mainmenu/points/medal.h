#pragma once
#include "client/ui/points.h"
#include "client/ui/state_reporter.h"
#include "engine/effects/particle_system.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// A medal, which shines where it arrives before it goes back.
class Medal : public Points, public StateReporter::IStateExitHandler {
public:
    CLASS(Medal, Points)
    FIELDS((Link<Animator>) _animator, (Link<ParticleSystem>) _fx)

    void ShowEndFlyAnimation(Action onComplete) override {
        _onComplete = onComplete;
        _animator->SetTrigger("Show");
        _fx->Play();
    }
    void OnStateExited(int nameHash) override {
        if (nameHash == Animator::Hash("CompleteFlight") && _onComplete) std::exchange(_onComplete, nullptr)();
    }

private:
    Action _onComplete;
};

}
