#include "base/text/number.h"
#include "engine/values/random.h"
#include "server/battle.h"

// An open battle: the opponent plays his deck, squads take flags, and whoever's base stands better at the end has won.

namespace Server {

using FlagType = BattleInfo::FlagType;
using Lane = BattleInfo::Lane;

constexpr float FlagReach = 22;
constexpr int TicksToTakeFlag = 40, TicksToPoint = 45;

void Battle::Decide() {
    Look();
    PlayForOpponent();
    for (auto flag : {FlagType::Left, FlagType::Center, FlagType::Right}) TakeFlag(flag);
    Judge();
}

// The player sees what one of his squads sees.
void Battle::Look() {
    for (auto& squad : squads) {
        if (squad.info->player != WarringGroup::Enemy || squad->squadType == SquadInfo::SquadType::Base) continue;
        bool isSeen = std::ranges::any_of(squads, [&](auto& other) {
            return other.info->player == WarringGroup::Player &&
                   Distance(other->squadSpawnPosition, squad->squadSpawnPosition) <= other.info->visibilityRadius;
        });
        if (std::exchange(squad->isVisible, isSeen) != isSeen)
            Say(isSeen ? "NotifySquadIsSeen" : "NotifySquadIsLost", {{"squadId", squad->squadId}});
    }
}

// He pays for his cards as the player does, but waits longer for the points, since he never hesitates.
void Battle::PlayForOpponent() {
    if (tick % TicksToPoint == 0) ++opponentPoints;
    auto data = DataOf(opponentPile.front());
    if (data->price > opponentPoints) return;
    opponentPoints -= data->price;
    opponentPile.push_back(data->key);
    opponentPile.pop_front();
    auto lane = Lane(Engine::Random::Range(0, 3));
    Later(float(data->deployTime), {"Enemy", squadsOfCards[NameOf(data->key)].Text(), NameOf(lane),
                                    {{"isVisible", false}}});
}

void Battle::TakeFlag(FlagType type) {
    auto& flag = flags[type];
    auto name = NameOf(type);
    bool isNear[2] = {};
    for (auto& squad : squads)
        isNear[int(squad.info->player)] |= Distance(squad->squadSpawnPosition, state->flagPosition[name]) <= FlagReach;
    auto taker = isNear[0] == isNear[1] ? WarringGroup::None : isNear[0] ? WarringGroup::Player : WarringGroup::Enemy;
    if (taker == flag.owner) taker = WarringGroup::None;
    if (taker == flag.taker) {
        if (taker == WarringGroup::None || ++flag.ticks < TicksToTakeFlag) return;
        flag = {.owner = taker};
        Say("FlagCaptured", {{"flagType", name}, {"warringGroup", NameOf(taker)},
                             {"nation", taker == WarringGroup::Player ? "USA" : "Germany"}});
        return;
    }
    if (flag.taker != WarringGroup::None) Say("FlagStopCapturingChange", {{"flagType", name}});
    flag = {.owner = flag.owner, .taker = taker};
    if (taker != WarringGroup::None)
        Say("FlagCapturing", {{"flagType", name}, {"seconds", TicksToTakeFlag * TickLength},
                              {"warringGroup", NameOf(taker)}});
}

void Battle::Judge() {
    float left[2] = {};  // of each base
    for (auto& squad : squads)
        if (squad->squadType == SquadInfo::SquadType::Base)
            left[int(squad.info->player)] = squad->squadCombatants[0]->currentHp;
    bool isFallen = left[0] <= 0 || left[1] <= 0;
    if (!isFallen && tick < stageEnd) return;
    int medals[2] = {1, 1};
    for (auto& [type, flag] : flags)
        if (flag.owner != WarringGroup::None) ++medals[int(flag.owner)];
    bool isWin = left[0] > left[1], isLoss = left[0] < left[1];
    int streak = isWin ? std::max(state->strick, 0) + 1 : isLoss ? std::min(state->strick, 0) - 1 : state->strick;
    Say("profile.GameResult", {
        {"gameResults", isWin ? "Win" : isLoss ? "Lose" : "Draw"},
        {"gameResultsType", isFallen ? "DestroyBase" : "CaptureFlags"},
        {"chestType", isWin ? "Soldier" : "None"}, {"ammo", isWin ? 18 : 4},
        {"battlePoints", isWin ? 28 : isLoss ? -14 : 0},
        {"playerMedals", isWin ? std::min(medals[0], 3) : 0}, {"enemyMedals", isLoss ? std::min(medals[1], 3) : 0},
        {"arenaName", arena.Text()}, {"arenaKey", ToNumber<int>(arena.Text().substr(6)).value_or(1)},
        {"strick", streak}, {"battleType", "MainBattle"}});
}

}
