#include "client/cheater/cheater_pages.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

CheaterPlace CheaterScroll::Place() const {
    String scene = Scenes::ActiveName();
    bool isFirst = _profileController->playerData->completedStepBattleTutorial <= 1;
    if (scene.Contains("main_menu")) return isFirst ? CheaterPlace::FirstMenu : CheaterPlace::Menu;
    if (!scene.Contains("arena")) return CheaterPlace::Elsewhere;
    if (isFirst) return CheaterPlace::FirstBattle;
    return _globalController->isTutorialDirectControl ? CheaterPlace::DirectControl : CheaterPlace::Battle;
}

void CheaterScroll::OnWake() {
    BuildUp();
    CheaterPlace here = Place();
    for (auto* part : object->GetAllBelow<CheaterPart>(true)) part->object->SetActive(part->in.Contains(here));
    for (int i = 0; i < pages.Count(); ++i) {
        auto* toggle = toggles[i].Get();
        auto* part = pages[i]->Get<CheaterPart>();
        if (part && !part->in.Contains(here)) {
            toggle->object->SetActive(false);
            continue;
        }
        int screen = int(_here.size());
        toggle->onChange.Add([=, this](bool isOn) { if (isOn) GoToScreen(screen); });
        _here.emplace_back(pages[i].Get(), toggle);
    }
    GoToScreen(0);
}

void CheaterScroll::GoToScreen(int screen) {
    if (screen < 0 || screen >= int(_here.size())) return;
    currentScreen = screen;
    for (int i = 0; i < int(_here.size()); ++i) _here[i].first->SetActive(i == screen);
    next->interactable = screen + 1 < int(_here.size());
    previous->interactable = screen > 0;
    _here[screen].second->Set(true);
}

}
