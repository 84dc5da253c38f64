#pragma once
#include <memory>
#include "client/tutorial/tutorial_block.h"

namespace Kestrova::Client {

// Runs the tutorials of a scene. Each scene that has some derives its own controller, which adds them to the list.
class TutorialController : public BaseBehaviour {
public:
    CLASS(TutorialController, BaseBehaviour)
    NEEDS((TriggerSystem*) triggerSystem)

    void OnWake() override;
    void OnBegin() override;
    void OnDestroyed() override;

protected:
    virtual void SetBlocks() {}

    std::vector<std::unique_ptr<TutorialBlock>> tutorialBlocks;

private:
    void CheckTriggers();
};

}
