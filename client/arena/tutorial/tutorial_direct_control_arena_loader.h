#pragma once
#include "client/arena/tutorial/tutorial_arena_loader.h"

namespace Vantrel { class Storage; }

namespace Kestrova::Client {

// The battle in which the player leads a gun by hand against a tank. Whoever loses the gun has lost.
class TutorialDirectControlArenaLoader : public TutorialArenaLoader {
public:
    CLASS(TutorialDirectControlArenaLoader, TutorialArenaLoader)
    NEEDS((class ClientRpcController*) _clientRpcController, (Storage*) _storage)

    // Under this key the device remembers who has won, until he gets his reward: the server may not have heard of it.
    static constexpr const char* winner = "direct_control_winner";

    void OnDestroyed() override;

protected:
    void StartMatch() override;
    void InitTriggerSystem() override {}
    void OnTickArenaLoader() override;
    void GameFinished(GameResults result, GameResultsType type) override;
};

}
