#pragma once
#include "client/tutorial/tutorial_block.h"

namespace Kestrova::Client {

// Tries out the tutorial's screens. Add it to the blocks of a scene, and set test_bool to begin it.
class TestBlock : public TutorialBlock {
public:
    TestBlock() : TutorialBlock("tutorial_block_test", {}, {}, {}) {}

protected:
    bool LogsInit() const override { return false; }
    void CheckTriggersImpl() override;
    bool IsStartedImpl() const override;
    bool IsFinishedImpl() const override;
    void Dispose() override;
    void Rollback() override;
    void Run(TutorialTriggersList) override {}

private:
    void ShowPopup();
    void ShowArrow();
};

}
