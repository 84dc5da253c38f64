#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/rpc/battle_user/squad_control.h"

namespace Kestrova::Client {

void TutorialSquadsController::OnSquadEndDrag(Ref<SquadEndDragArgs> order) {
    if (auto& battle = _tutorialArenaLoader->battle)
        battle->squads.OnSquadEndDrag(order->squadId, order->squadMovePosition);
}

void TutorialSquadsController::SquadDoubleTouch(int squadId) {
    if (auto& battle = _tutorialArenaLoader->battle) battle->squads.SquadDoubleTouch(squadId);
}

}
