#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ClientRpcController;
class GlobalController;
class PlayerController;
class TutorialSquadsController;

// Sends the player's orders to his squads.
class InputController : public BaseBehaviour {
public:
    CLASS(InputController, BaseBehaviour)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (Reference<TutorialSquadsController>) _tutorialSquadsController,
        (Reference<PlayerController>) _playerController)

    void SquadEndDragHandler(Vector2 movePosition, int squadId);
    void SquadDoubleTouchHandler(int squadId);
    void OnWake() override { BuildUp(); }
};

}
