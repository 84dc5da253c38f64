#include "client/mainmenu/days/daily_controller.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_quests_controller.h"
#include "client/mainmenu/days/daily_tabs_color.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

void DailyController::OnEnabled() {
    if (_deckController)
        Hear(_deckController->deckControllerReference->nationGroup->OnShowEmoji, &DailyController::Hide);
}

void DailyController::OnBegin() {
    if (btnDaily) SetActiveButton(!_globalController->isMainTutorialActive);
}

void DailyController::Show() {
    if (_dailyBonusController->IsRewardAvailable()) ShowBonus();
    else if (_dailyTasksController->IsRewardAvailable() || !_dailyQuestsController->IsRewardAvailable()) ShowTasks();
    else ShowQuests();
    Open();
}

void DailyController::ShowBonusForced() {
    ShowBonus();
    Open();
}

void DailyController::Open() {
    ShowLine();
    _analyticsController->SendWindow("daily", "opened");
}

void DailyController::ShowTasks() { ShowPanel(0, "daily_tasks"); }
void DailyController::ShowQuests() { ShowPanel(1, "daily_quests"); }
void DailyController::ShowBonus() {
    ShowPanel(2, "daily_bonus");
    _dailyBonusController->InitElements();
}

void DailyController::ShowPanel(int indexPanel, const char* name) {
    for (int i = 0; i < panels.Count(); ++i) {
        bool isActive = panels[i]->isDrawn = panels[i]->isTouched = i == indexPanel;
        if (isActive) buttons[i]->SetButtonToActive(dailyButtonsActive);
        else buttons[i]->SetButtonToNotActive(dailyButtonsNotActive);
    }
    _analyticsController->SendWindow(name, "click");
}

void DailyController::Hide() {
    _globalController->SetShowBonusReward(true);
    WindowBehaviour::Hide();
}

}
