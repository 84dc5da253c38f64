#include "client/arena/controllers/input_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/common/global_controller.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/client_rpc_controller.h"

namespace Kestrova::Client {

void InputController::SquadEndDragHandler(Vector2 movePosition, int squadId) {
    if (!_playerController->isBattle) return;
    auto order = New<SquadEndDragArgs>(squadId, movePosition);
    if (_globalController->isMainTutorialActive) _tutorialSquadsController->OnSquadEndDrag(order);
    else _clientRpcController->Send("battleUser", "squadEndDrag", order);
}

void InputController::SquadDoubleTouchHandler(int squadId) {
    if (_globalController->isMainTutorialActive) _tutorialSquadsController->SquadDoubleTouch(squadId);
    else _clientRpcController->Send("battleUser", "squadDoubleTouch", New<SquadDoubleTouchArgs>(squadId));
}

}
