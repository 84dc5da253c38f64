#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The opponent in the first battles, which run on the device.
class TutorialAIController : public BaseBehaviour {
public:
    CLASS(TutorialAIController, BaseBehaviour)
    NEEDS((Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    virtual void Run();  // begins what he does in this battle
    void OnWake() override { BuildUp(); }
};

// Where the player learns to lead a squad by hand, he begins by himself.
class TutorialAIDirectControlController : public TutorialAIController {
public:
    CLASS(TutorialAIDirectControlController, TutorialAIController)
    void Run() override;
    void OnBegin() override { Run(); }
};

}
