#include "client/tutorial/tutorial_panel.h"

namespace Kestrova::Client {

TutorialBuilder::TutorialBuilder(TutorialPanel* panel, bool isMirrored)
    : tutorialPanel(panel), isMirrored(isMirrored) {}

void TutorialBuilder::Show() { tutorialPanel->EnqueueBuilder(this); }
void TutorialBuilder::Clear() { *this = TutorialBuilder(tutorialPanel, isMirrored); }

}
