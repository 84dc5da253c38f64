#include "client/common/menu/tutorials.h"

namespace Kestrova::Client {

using State = TutorialInfo::TutorialState;

void TutorialProfileFixed::AddTutorial(String tutorialType) {
    if (!ContainsTutorialType(tutorialType)) allTutorials.Add(tutorialType, State::ShowDontPlay);
}

void TutorialProfileFixed::ChangeTutorialState(String tutorialType, State state) {
    if (ContainsTutorialType(tutorialType)) allTutorials.Set(tutorialType, state);
}

}
