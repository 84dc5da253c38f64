#include "client/cheater/cheater_events.h"
#include "client/cheater/typed_number.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

// What was typed, or 0 if that is no number above it
static int Positive(const InputField& field) { return std::max(TypedNumber<int>(field).value_or(0), 0); }

void CheaterRaid::AddBattles(int sign) {
    _clientRpcController->Send("cheater", "cheaterAddRaidBattle", New<CheaterAddRaidBattleArgs>(sign));
    _raidProfileController->CheaterAddRaidBattle(sign);
}

void CheaterRaid::SetRestRaidBattlesTimes() {
    int time = Positive(*inpSetTimer);
    if (!time) return;
    _clientRpcController->Send("cheater", "cheaterSetResetRaidBattleTime", New<CheaterSetResetRaidBattleTimeArgs>(time));
    _raidProfileController->CheaterSetResetBattleTimers(time);
}

void CheaterRaid::SkipRaidStage() {
    _clientRpcController->Send("cheater", "cheaterSkipStageRaid");
    _raidProfileController->CheaterSkipRaidStage();
}

void CheaterRaid::SkipRaidNoReward() {
    _clientRpcController->Send("cheater", "cheaterSkipRaidNoReward");
    _raidProfileController->CheaterSkipRaidNoReward();
}

void CheaterRaid::SkipRaidWithReward() {
    _clientRpcController->Send("cheater", "cheaterSkipRaidWithReward");
    _raidProfileController->CheaterSkipRaidWithReward();
}

void CheaterTreasure::AddBattles(int sign) {
    _clientRpcController->Send("cheater", "cheaterAddTreasureBattle", New<CheaterAddTreasureBattleArgs>(sign));
    _treasureProfileController->CheaterAddTreasureBattle(sign);
}

void CheaterTreasure::SetRestTreasureBattlesTimes() {
    int time = Positive(*inpSetTimer);
    if (!time) return;
    _clientRpcController->Send("cheater", "cheaterSetResetTreasureBattleTime",
                               New<CheaterSetResetTreasureBattleTimeArgs>(time));
    _treasureProfileController->CheaterSetResetBattleTimers(time);
}

void CheaterTreasure::SkipTreasureNoReward() {
    _clientRpcController->Send("cheater", "cheaterSkipTreasureNoReward");
    _treasureProfileController->CheaterSkipTreasureNoReward();
}

void CheaterTreasure::SkipTreasureWithReward() {
    _clientRpcController->Send("cheater", "cheaterSkipTreasureWithReward");
    _treasureProfileController->CheaterSkipTreasureWithReward();
}

void CheaterTreasure::AddAmmo() {
    int ammo = Positive(*inpAddAmmo);
    if (!ammo) return;
    _clientRpcController->Send("cheater", "cheaterAddAmmoTreasure", New<CheaterAddAmmoTreasureArgs>(ammo));
    _treasureProfileController->CheaterAddAmmoTreasure(ammo);
}

void CheaterClanWar::OnEnabled() {
    auto& player = *_profileController->profileData;
    bool isInWar = player.InClan() && player.OwnWar();
    txtInfluencePoints->text =
        isInWar ? String(Format("Influence points: {0}", player.GetInfluencePoints())) : "No clan war";
}

void CheaterClanWar::AddInfluencePoints(int sign) {
    int points = sign * Positive(*infInfluencePoints);
    if (!points) return;
    _clientRpcController->Send("cheater", "cheaterAddInfluencePoints", New<CheaterAddInfluencePointsArgs>(points));
    _profileController->AddInfluencePoints(points);
    OnEnabled();
}

void CheaterClanWar::SetTimer() {
    int time = Positive(*infSetTimer);
    if (!time) return;
    _clientRpcController->Send("cheater", "cheaterSetTimerClanBattles", New<CheaterSetTimerClanBattlesArgs>(time));
    _profileController->SetClanBattlesTime(time);
}

void CheaterClanWar::AddCountBattels(int sign) {
    int battles = sign * Positive(*infClanWarCount);
    if (!battles) return;
    _clientRpcController->Send("cheater", "cheaterAddClanBattles", New<CheaterAddClanBattlesArgs>(battles));
    _profileController->AddClanBattles(battles);
}

void CheaterArenasChallengeTime::OnEnabled() {
    Hear(_profile->OnGetArenaChallengeTime, [this](auto args) { SetEndArenasChallengeTime(args->arenasChallengeTime); });
    _clientRpcController->Send("profile", "getArenaChallengeTime");
}

void CheaterArenasChallengeTime::SetEndArenasChallengeTime(int64_t endArenasChallengeTime) {
    auto left = _time->Until(endArenasChallengeTime);
    if (left >= TimeSpan()) endArenasChallengeTimer->StartTimer(left, endArenasChallengeTime);
}

}
