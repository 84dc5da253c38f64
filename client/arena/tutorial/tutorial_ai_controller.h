#pragma once
#include "client/arena/simulation/tutorial_ai_block.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The opponent in the first battles, which run on the device.
class TutorialAIController : public BaseBehaviour {
public:
    CLASS(TutorialAIController, BaseBehaviour)
    NEEDS((Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    virtual void Run() { Begin(&TutorialAIBlock::OfStep); }  // begins what he does in this battle
    std::shared_ptr<TutorialAIBlock> block;  // which is this; none before

    void OnWake() override { BuildUp(); }
    void OnDisabled() override { if (block) block->Disable(); }

protected:
    void Begin(TutorialAIBlock* (*choose)(BattleSimulation&));
};

// Where the player learns to lead a squad by hand, he begins by himself.
class TutorialAIDirectControlController : public TutorialAIController {
public:
    CLASS(TutorialAIDirectControlController, TutorialAIController)
    void Run() override { Begin(&TutorialAIBlock::OfDirectControl); }
    void OnBegin() override { Run(); }
};

}
