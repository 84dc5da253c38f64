#include "client/mainmenu/marks/mark.h"
#include "client/common/profile/profile_controller.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void Mark::OnWake() {
    BuildUp();
    markRed->SetActive(false);
    if (markGreen) markGreen->SetActive(false);
}

// Without a profile, as in a preview of the menu, nothing can wait. With a new one the badge stays until it has counted,
// for which some have to ask the server.
void Mark::OnEnabled() {
    if (!_profileController->profileData) return;
    Listen();
    CheckMarks();
}

void Mark::ShowRed(int count) {
    bool isRed = count > 0;
    markRed->SetActive(isRed);
    markRedText->text = std::to_string(count);
    if (markGreen) markGreen->SetActive(false);
    if (std::exchange(_isRed, isRed) != isRed) _profileController->SetMarkRed(isRed, indexButton);
}

void Mark::ShowGreen(int count) {
    ShowRed(0);
    markGreen->SetActive(count > 0);
    markGreenText->text = std::to_string(count);
}

}
