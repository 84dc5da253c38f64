#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"

namespace Kestrova::Client {

void TutorialAIController::Begin(TutorialAIBlock* (*choose)(BattleSimulation&)) {
    auto battle = _tutorialArenaLoader ? _tutorialArenaLoader->battle : nullptr;
    auto* script = battle ? choose(*battle) : nullptr;
    if (!script) return;
    block = {battle, script};
    block->Run();
}

}
