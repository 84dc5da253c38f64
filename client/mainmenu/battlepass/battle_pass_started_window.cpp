#include "client/mainmenu/battlepass/battle_pass_started_window.h"
#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/road/battle_points_details_window.h"

namespace Kestrova::Client {

constexpr int LevelOfBattlePass = 3;  // whose reward waits until the player has heard of the pass that comes with it

// What follows opens first, so that no window of the queue comes over it.
void BattlePassStartedWindow::ShowBattlePassWnd() {
    _battlePassWindow->Show();
    Hide();
    _battlePassWindow->ShowBattePassScrollAnim();
    _battlePassWindow->onCloseAction.Add(this, &BattlePassStartedWindow::PresentLevelReward);
}

void BattlePassStartedWindow::PresentLevelReward() {
    if (_menuUnlocks->Level() == LevelOfBattlePass) _detailsWindow->PresentLevelReward(LevelOfBattlePass);
}

}
