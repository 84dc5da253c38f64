#pragma once
#include "common/base_behaviour.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// How much the player pays counts less with each week in which he doesn't. This looks again every few minutes.
class MenuPayerRank : public BaseBehaviour {
public:
    CLASS(MenuPayerRank, BaseBehaviour)
    NEEDS((class ProfileController*) _profileController, (Time*) _time)

    void CheckRankPayer();

    void OnWake() override { BuildUp(); }
    void OnBegin() override;

private:
    Routine SyncRankPayer();
};

}
