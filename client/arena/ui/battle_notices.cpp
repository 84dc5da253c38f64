#include "client/arena/ui/battle_notices.h"
#include "base/log/log.h"
#include "client/arena/controllers/player_controller.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

void BattleWarningWindow::Show(WarringGroup group) {
    Log::Debug("Show(WarringGroup group) {0}", group);
    warnigPlayer->SetActive(group == WarringGroup::Player);
    warnigEnemy->SetActive(group != WarringGroup::Player);
    Show();
}

void VictoryWarningPanel::ShowEffect(const char* trigger) {
    Show();
    Get<Animator>()->SetTrigger(trigger);
}

void VictoryWarningPanel::StopEffects() {
    Get<Animator>()->Play("Default");
    Hide();
}

std::optional<Vector3> FlagsToMedalsWindow::GetStartMedalPosition(int totalMedalsCount, int medalIndex) const {
    if (totalMedalsCount < 1 || totalMedalsCount > startMedalsParents.Count()) return {};
    auto* place = startMedalsParents[totalMedalsCount - 1]->Child(medalIndex);
    return place ? std::optional(place->WorldPosition()) : std::nullopt;
}

void FlagsToMedalsWindow::ShowEffect(GameResults result) {
    winEffect->SetActive(result == GameResults::Win);
    loseEffect->SetActive(result == GameResults::Lose);
}

void StartPanel::OnStartClicked() {
    Hide();
    _playerController->StartGameWithBot();
}

}
