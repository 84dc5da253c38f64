#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Canvas; }

namespace Kestrova::Client {

class DailyTabsColor;

// What each day brings: tasks, quests and a bonus, each on a panel of its own with a controller beside this one. The
// window opens by itself when a bonus waits, but only until the player has closed it once.
class DailyController : public WindowBehaviour {
public:
    CLASS(DailyController, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (Reference<class DailyTasksController>) _dailyTasksController,
        (Reference<class DailyQuestsController>) _dailyQuestsController,
        (Reference<class DailyBonusController>) _dailyBonusController,
        (Reference<class DeckController>) _deckController)
    FIELDS(
        (List<Link<DailyTabsColor>>) buttons,  // tasks, quests, bonus
        (List<Link<Canvas>>) panels,           // in the same order
        (Link<SceneObject>) dailyButtonsActive,
        (Link<SceneObject>) dailyButtonsNotActive,
        (Link<SceneObject>) btnDaily)          // opens the window from the menu
    CALLS(ShowTasks, ShowQuests, ShowBonus)

    void Show() override;    // with the panel on which a reward waits
    void ShowBonusForced();  // in its turn
    void ShowTasks();
    void ShowQuests();
    void ShowBonus();
    void Hide() override;
    void SetActiveButton(bool isActive) { btnDaily->SetActive(isActive); }

    void OnEnabled() override;
    void OnBegin() override;

private:
    void ShowPanel(int indexPanel, const char* name);
    void Open();
};

}
