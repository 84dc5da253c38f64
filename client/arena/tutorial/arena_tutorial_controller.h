#pragma once
#include "client/tutorial/tutorial_controller.h"

namespace Kestrova::Client {

// Leads a new player through the first battles, with a lesson for each.
class ArenaTutorialController : public TutorialController {
public:
    CLASS(ArenaTutorialController, TutorialController)
    static constexpr int order = 1000;  // last, once the battle has cleared the flags of an earlier one
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (Reference<class EventSystemController>) _eventSystem,
        (Reference<class TutorialAIController>) _tutorialAIController,
        (Reference<class TutorialPanel>) _tutorialPanel)

    void EventSystemSetActive(bool value);  // whether the scene feels touches

    // The first battles wait until the player has done what they ask for.
    void OnCardAtLane();
    void OnCommanderCalled();

protected:
    void SetBlocks() override;

private:
    bool IsOver(TutorialTriggersList lesson) const;
};

// Where the player learns to lead a squad by hand.
class ArenaTutorialDirectControlController : public ArenaTutorialController {
public:
    CLASS(ArenaTutorialDirectControlController, ArenaTutorialController)

protected:
    void SetBlocks() override;
};

}
