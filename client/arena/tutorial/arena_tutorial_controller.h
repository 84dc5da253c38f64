#pragma once
#include "client/tutorial/tutorial_controller.h"

namespace Kestrova::Client {

class EventSystemController;

// Leads a new player through the first battles, with a lesson for each.
class ArenaTutorialController : public TutorialController {
public:
    CLASS(ArenaTutorialController, TutorialController)
    static constexpr int order = 1000;  // last, once the battle has cleared the flags of an earlier one
    NEEDS((Reference<EventSystemController>) _eventSystem)

    bool isTutorialFirstSquad = false;     // has been deployed in this battle
    void EventSystemSetActive(bool value);  // whether the scene feels touches

protected:
    void SetBlocks() override;
};

// Where the player learns to lead a squad by hand.
class ArenaTutorialDirectControlController : public ArenaTutorialController {
public:
    CLASS(ArenaTutorialDirectControlController, ArenaTutorialController)

protected:
    void SetBlocks() override;
};

}
