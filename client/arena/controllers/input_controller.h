#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Sends the player's orders to his squads.
class InputController : public BaseBehaviour {
public:
    CLASS(InputController, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (Reference<class TutorialSquadsController>) _tutorialSquadsController,
        (Reference<class PlayerController>) _playerController)

    void SquadEndDragHandler(Vector2 movePosition, int squadId);
    void SquadDoubleTouchHandler(int squadId);
    void OnWake() override { BuildUp(); }
};

}
