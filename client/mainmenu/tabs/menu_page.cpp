#include "client/mainmenu/tabs/menu_page.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_unlocks.h"

namespace Kestrova::Client {

void MenuPage::OnWake() {
    BuildUp();
    _profileController->OnLevelUp.Add(this, &MenuPage::OpenAnew);
}

void MenuPage::PreOpen() {
    if (_pager->IsCurrent(*object)) PostOpen();
}

void MenuPage::PostOpen() {
    if (!std::exchange(_isOpen, true)) Open();
}

void MenuPage::PostClose() {
    if (std::exchange(_isOpen, false)) Close();
}

bool MenuPage::IsLocked() const { return !_menuUnlocks->IsOpen(_unlock); }

// The profile knows the new level in a moment.
void MenuPage::OpenAnew() {
    if (_isOpen && IsLocked()) DoAfterDelay(0.1f, [this] { if (_isOpen) Open(); });
}

}
