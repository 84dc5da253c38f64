#include "client/arena/tutorial/tutorial_ai_controller.h"
#include "client/arena/simulation/tutorial_ai_block.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"

namespace Kestrova::Client {

void TutorialAIController::Run() {
    auto battle = _tutorialArenaLoader ? _tutorialArenaLoader->battle : nullptr;
    if (auto* script = battle ? TutorialAIBlock::OfStep(*battle) : nullptr) script->Run();
}

void TutorialAIDirectControlController::Run() {
    if (auto& battle = _tutorialArenaLoader->battle) TutorialAIBlock::OfDirectControl(*battle)->Run();
}

}
