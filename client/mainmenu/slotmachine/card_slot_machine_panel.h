#pragma once
#include "common/base_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class Mark;

// The way to the card slot machine: how many battles it still takes, or that it is ready.
class CardSlotMachinePanel : public BaseBehaviour {
public:
    CLASS(CardSlotMachinePanel, BaseBehaviour)
    NEEDS(
        (class CardSlotMachineParamsController*) _cardSlotMachineParamsController,
        (class ProfileController*) _profileController)
    FIELDS(
        (Link<SceneObject>) activeObj,  // the button
        (Link<Text>) txtbattleCount,
        (Link<Text>) txtbattleReady,
        (Link<Mark>) mark)

    void UpdateState();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
};

}
