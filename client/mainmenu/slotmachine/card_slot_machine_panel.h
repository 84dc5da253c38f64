#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

class Mark;

// The way to the card slot machine: how many battles it still takes, or that it is ready. Here its streak ends, too,
// since that empties the machine.
class CardSlotMachinePanel : public BaseBehaviour {
public:
    CLASS(CardSlotMachinePanel, BaseBehaviour)
    NEEDS(
        (class CardSlotMachineParamsController*) _cardSlotMachineParamsController,
        (class ProfileController*) _profileController,
        (Time*) _time,
        (Reference<class CardSlotMachineWindow>) _window)
    FIELDS(
        (Link<SceneObject>) activeObj,  // the button
        (Link<Text>) txtbattleCount,
        (Link<Text>) txtbattleReady,
        (Link<Mark>) mark)

    void UpdateState();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    Routine EndStreak();

    RoutineHandle _streak = 0;  // while one runs
};

}
