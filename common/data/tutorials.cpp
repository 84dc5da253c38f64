#include "common/data/tutorials.h"

namespace Kestrova::Client {

using TutorialState = TutorialInfo::TutorialState;

void TutorialProfileFixed::AddTutorial(String tutorialType) {
    if (!ContainsTutorialType(tutorialType)) allTutorials.Add(tutorialType, TutorialState::ShowDontPlay);
}

void TutorialProfileFixed::ChangeTutorialState(String tutorialType, TutorialState state) {
    if (ContainsTutorialType(tutorialType)) allTutorials.Set(tutorialType, state);
}

}
