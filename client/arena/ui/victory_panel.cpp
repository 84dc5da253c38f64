#include "client/arena/ui/victory_panel.h"
#include <cmath>
#include <limits>
#include "base/text/format.h"
#include "client/arena/ui/arena_timer.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr float TIME_TO_VICTORY_APPROACHING = 30;     // seconds
constexpr float PERCENT_TO_VICTORY_UNCLEAR = 0.05f;  // of the points at the beginning
constexpr float SecondsBetweenUpdates = 2;
constexpr float MusicBars = 3.75f;

void BattlePlayerView::Take(const BattlePlayerView& other) {
    icon->picture = other.icon->picture;
    clan->text = other.clan->text;
}

void VictoryPanel::OnWake() {
    BuildUp();
    if (_globalController->isMainTutorialActive) timerImage->SetActive(false);
}

void VictoryPanel::OnEnabled() {
    Hear(_battleUser->OnSetInitialVictoryPoints, &VictoryPanel::SetInitialVictoryPoints);
    Hear(_battleUser->OnUpdateVictoryPoints, &VictoryPanel::UpdateValues);
    Hear(_battleUser->OnSetPlayer, &VictoryPanel::SetPlayer);
    Hear(_battleUser->OnSetEnemy, &VictoryPanel::SetEnemy);
    Hear(_battleUser->OnAddCommanderCard, &VictoryPanel::SetPlayerCardCommander);
    Hear(_battleUser->OnSetEnemyCardCommander, &VictoryPanel::SetEnemyCardCommander);
    Hear(_battleUser->OnUpdateMobilPoints, &VictoryPanel::OnUpdateMobilPoints);
    // These battles have something else to show there.
    Hear(_battleUser->OnInitTimeReward, &VictoryPanel::HidePanel);
    Hear(_battleUser->OnInitTreasureBattleData, &VictoryPanel::HidePanel);
}

void VictoryPanel::SetInitialVictoryPoints(float points) {
    _initialVictoryPoints = _lastPlayerVictoryPoints = _lastEnemyVictoryPoints = points;
    for (auto& side : {player, enemy}) side->bar->SetActive(points > 0);
}

void VictoryPanel::UpdateValues(float playerPoints, float enemyPoints) {
    CheckVictoryApproaching(playerPoints, enemyPoints);
    CheckLossApproaching(WarringGroup::Player, playerPoints);
    CheckLossApproaching(WarringGroup::Enemy, enemyPoints);
    _lastPlayerVictoryPoints = playerPoints;
    _lastEnemyVictoryPoints = enemyPoints;
    if (_initialVictoryPoints <= 0) return;  // a match without a score
    player->fill->fill = 1 - enemyPoints / _initialVictoryPoints;
    enemy->fill->fill = 1 - playerPoints / _initialVictoryPoints;
}

void VictoryPanel::CheckVictoryApproaching(float playerPoints, float enemyPoints) {
    if (!_globalController->isMainTutorialActive)
        _audioManager->PlayMusicOnMarker(Music(playerPoints, enemyPoints), MusicBars, true);
}

const char* VictoryPanel::Music(float playerPoints, float enemyPoints) const {
    constexpr auto usual = "battle_music_1", canWin = "battle_music_1_can_win", canLose = "battle_music_1_can_lose";
    auto timeToZero = [](float last, float now) {
        float rate = (last - now) / SecondsBetweenUpdates;
        return rate > 0 ? now / rate : std::numeric_limits<float>::infinity();
    };
    float playerTime = timeToZero(_lastPlayerVictoryPoints, playerPoints);
    float enemyTime = timeToZero(_lastEnemyVictoryPoints, enemyPoints);
    bool isUnclear = std::abs(playerPoints - enemyPoints) < _initialVictoryPoints * PERCENT_TO_VICTORY_UNCLEAR;
    float soon = TIME_TO_VICTORY_APPROACHING;
    if (enemyTime < soon && enemyTime < playerTime) return playerTime < soon && isUnclear ? canLose : canWin;
    if (playerTime < soon && playerTime < enemyTime) return canLose;
    if (!_arenaTimer || _arenaTimer->GetAllMatchTime() - _arenaTimer->GetTimeMatch() > 29) return usual;
    if (enemyTime < playerTime) return isUnclear ? canLose : canWin;
    return playerTime < enemyTime ? canLose : usual;
}

void VictoryPanel::CheckLossApproaching(WarringGroup side, float points) {
    auto winner = side == WarringGroup::Player ? WarringGroup::Enemy : WarringGroup::Player;
    if (points < 10) {
        if (_arenaTimer) _arenaTimer->CallEnding(side);
        VictoryBecameAlmostZero(winner);
    } else if (points < 20) VictoryEnding(winner);
}

WarringGroup VictoryPanel::GetLosing() const {
    return player->fill->fill >= enemy->fill->fill ? WarringGroup::Enemy : WarringGroup::Player;
}

Color VictoryPanel::NameColor(const Ref<PlayerNameMode>& mode) const {
    return mode && _profileController->IsGoldPlayerName(mode) ? colorNameGold : colorNameDefault;
}

void VictoryPanel::SetPlayer(String name, Ref<PlayerNameMode> mode, String clan, int battlePoints,
                             ClanInfo::BadgeType badge) {
    ShowSide(*player, name, mode, clan, battlePoints, badge);
    player->playerName->color = NameColor(mode);
}

void VictoryPanel::SetEnemy(String name, Ref<PlayerNameMode> mode, String clan, int battlePoints,
                            ClanInfo::BadgeType badge) {
    ShowSide(*enemy, name, mode, clan, battlePoints, badge);
}

void VictoryPanel::ShowSide(BattleSideView& side, const String& name, Ref<PlayerNameMode> mode, const String& clan,
                            int battlePoints, ClanInfo::BadgeType badge) {
    side.playerName->text = name;
    side.nameMode = mode;
    side.clan->text = clan.IsNullOrEmpty() ? Strings::Get("str_player_no_clan") : clan;
    side.clanIcon->object->SetActive(!clan.IsNullOrEmpty());
    side.clanIcon->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(badge));
    side.battlePoints->text = std::to_string(battlePoints);
}

void VictoryPanel::ShowCommander(BattleSideView& side, CardInfo::CardType card) {
    if (card == CardInfo::CardType::None) card = CardInfo::CardType::CommanderInfantryOperations;
    if (auto look = _referencesContainers->generalEffectContainer->Item(card)) side.icon->picture = look->imageMiniIcon;
}

// Shows how much faster points come than usual: the modifier shortens the time for each.
void VictoryPanel::OnUpdateMobilPoints(int, int, int, float modifier) {
    if (modifier == _pointsModifier || modifier <= 0) return;
    if (_pointsModifier == 1) pointsBoostAnimator->Play("mana_rate_start");
    else if (modifier == 1) pointsBoostAnimator->Play("mana_rate_end");
    _pointsModifier = modifier;
    float factor = 1 / modifier, whole = std::trunc(factor);
    bool isWhole = whole > 0 && std::fmod(factor, whole) < 0.1f;
    pointsBoostText->text = Format(isWhole ? "x{0:0}" : "x{0:0.0}", isWhole ? whole : factor);
}

}
