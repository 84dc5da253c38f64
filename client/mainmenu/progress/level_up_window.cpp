#include "client/mainmenu/progress/level_up_window.h"
#include "base/text/format.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/offers/menu_offers.h"
#include "client/ui/lock_panel.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

constexpr int FirstLevelWithTournament = 7;  // counted from 0
constexpr int LevelBeforeBattlePass = 2;     // its announcement tells of this level's reward

void LevelUpMetric::ShowWithDelay(float delay, float oldValue, float newValue) {
    StopAllRoutines();  // of the level before
    object->SetActive(oldValue > 0 || newValue > 0);
    content->SetActive(false);
    if (object->IsActiveSelf()) DoAfterDelay(delay, [=, this] { Show(oldValue, newValue); });
}

void LevelUpMetric::Show(float oldValue, float newValue) {
    content->SetActive(true);
    addText->text = Format("+{0:0.#}", newValue - oldValue);
    Sequence(object).Then(ScaleTo(object, 1.1f, 0.5f)).Then(ScaleTo(object, 1, 0.5f)).Start();
    Start(ShowMetric(oldValue, newValue));
}

Routine LevelUpMetric::ShowMetric(float was, float now) {
    constexpr int Steps = 4;
    description->text = Format("{0:0.#}", was);
    for (int step = 0; step < Steps; ++step) {
        co_await Seconds(0.1f);
        description->text = Format("{0:0.#}", was + (now - was) * step / Steps);
    }
    description->text = Format("{0:0.#}", now);
}

void LevelUpWindow::OnEnabled() {
    Hear(_profileController->OnLevelUp, &LevelUpWindow::OnLevelUp);
    Hear(_pointsFly->OnCompletePointsFlight, &LevelUpWindow::ShowDeferred);
    Hear(_lockPanel->OnClicked, &LevelUpWindow::ShowDeferred);
}

// Its experience may be about to fly to the top bar, over which the window lies.
void LevelUpWindow::OnLevelUp(int newLevel) {
    _deferred = newLevel;
    if (_upgradeWindow->isShowing) return;
    DoAfterDelay(0.01f, [this] { if (!_pointsFly->IsExperienceFlying()) ShowDeferred(); });
}

void LevelUpWindow::ShowDeferred() {
    if (int level = std::exchange(_deferred, -1); level >= 0) Show(level);
}

void LevelUpWindow::Show(int newLevel) {
    _curLevel = newLevel;
    SetRootActive(true);
    level->text = std::to_string(newLevel + 1);
    levelAnimator->SetTrigger("show");
    bool hasTournament = newLevel >= FirstLevelWithTournament;
    tournament->object->SetActive(hasTournament);
    if (hasTournament) tournament->SetTrigger("show");
    SetMetrics(newLevel);
    Show();
    _audioManager->PlaySound("menu_level_up");
}

void LevelUpWindow::SetMetrics(int newLevel) {
    if (newLevel < 1) return;
    auto show = [=, this](SquadInfo::SquadType type, List<Link<LevelUpMetric>>& metrics) {
        auto& squad = *_squads->improvementSquadList[type];
        int row = 0;
        for (auto value : {&ImprovementSquadData::GetHp, &ImprovementSquadData::GetArmor,
                           &ImprovementSquadData::GetDamageAttack}) {
            metrics[row]->ShowWithDelay(row * metricAnimDelay, (squad.*value)(newLevel - 1), (squad.*value)(newLevel));
            ++row;
        }
    };
    show(SquadInfo::SquadType::Base, baseMetrics);
    show(SquadInfo::SquadType::Universal, universalMetrics);
}

void LevelUpWindow::Close() {
    Hide();
    _menuOffers->CheckOfferBattlePass(_curLevel);
}

void LevelUpWindow::Hide() {
    if (!isShowing) return;
    WindowBehaviour::Hide();
    if (_curLevel != LevelBeforeBattlePass) _detailsWindow->PresentLevelReward(_curLevel + 1);
}

}
