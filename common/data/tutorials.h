#pragma once
#include "common/data/tutorial.h"

namespace Kestrova::Client {

MESSAGE(TutorialData,
    (int) battlePointsToStart,
    (int) rewardAmmo);

MESSAGE(TutorialParams, (Ref<TutorialData>) tutorialData);

// The player's tutorials of the menu, by the name of their TutorialType.
struct TutorialProfileFixed : Record {
    RECORD(TutorialProfileFixed, (Map<String, TutorialInfo::TutorialState>) allTutorials)

    TutorialInfo::TutorialState GetTutorialState(String tutorialType) const {
        return allTutorials.Get(tutorialType, TutorialInfo::TutorialState::None);
    }
    bool ContainsTutorialType(String tutorialType) const { return allTutorials.Contains(tutorialType); }
    void AddTutorial(String tutorialType);
    void RemoveTutorial(String tutorialType) { allTutorials.Remove(tutorialType); }
    void ChangeTutorialState(String tutorialType, TutorialInfo::TutorialState state);  // of a listed one
};

}
