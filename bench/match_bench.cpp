// Whole matches by the rules, against a player who plays what he can pay for: how long they take, and who wins.
#include <chrono>
#include <cstdio>
#include "client/arena/controllers/recast_lib.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/profile/battle_result.h"
#include "engine/values/random.h"
#include "server/battles/online_battle.h"
#include "server/player.h"

using namespace Server;
using Lane = BattleInfo::Lane;

static Lane ChooseLane(const GetRestoreMatchDataArgs& match) {
    float closest = 0;
    Lane lane = Lane(Engine::Random::Range(0, 3));
    for (auto& squad : match.squads) {
        auto place = squad->squadData->squadSpawnPosition;
        if (squad->player != WarringGroup::Enemy || !squad->squadData->isVisible || place.y >= closest) continue;
        closest = place.y;
        lane = place.x < -26 ? Lane::Left : place.x > 26 ? Lane::Right : Lane::Center;
    }
    return lane;
}

// At what can be seen, if the card is for a point.
static void Play(OnlineBattle& battle) {
    auto match = battle.Snapshot();
    if (match->cardsInHand.IsEmpty()) return;
    auto card = match->cardsInHand[Engine::Random::Range(0, match->cardsInHand.Count())];
    if (!NameOf(card).starts_with("Tactical")) {
        auto order = New<CardActivationInfo>(card, ChooseLane(*match));
        return battle.Take({"battleUser", "activateCardAtLane", New<ActivateCardAtLaneArgs>(order, "")});
    }
    auto target = match->squads.Find([](auto& squad) {
        return squad->player == WarringGroup::Enemy && squad->squadData->isVisible && squad->squadData->speed > 0;
    });
    if (!target) return;
    auto order = New<CardActivationInfoWithPos>(card, target->squadData->squadSpawnPosition, 0);
    battle.Take({"battleUser", "activateCardAtPos", New<ActivateCardAtPosArgs>(order, "")});
}

int main() {
    constexpr int Matches = 40;
    RecastLib::LoadNavmeshOnDataShell("arena_1");
    for (std::string name : {"regular", "veteran"}) {
        auto player = Player::Load(name);
        int results[3] = {}, fallen = 0, ticks = 0;
        std::chrono::duration<double, std::milli> spent{};
        for (int i = 0; i < Matches; ++i) {
            Engine::Random::Seed(i);
            OnlineBattle battle(MatchKind::Plan(*player, BattleType::MainBattle));
            for (int tick = 0; !battle.IsOver(); ++tick, ++ticks) {
                if (tick % 10 == 0) Play(battle);
                auto begin = std::chrono::steady_clock::now();
                auto calls = battle.Tick();
                spent += std::chrono::steady_clock::now() - begin;
                for (auto& call : calls)
                    if (auto end = As<GameResultArgs>(call->arguments)) {
                        ++results[int(end->gameResults)];
                        fallen += end->gameResultsType == GameResultsType::DestroyBase;
                    }
            }
        }
        std::printf("%s: %d won, %d lost, %d drawn, %d by a fallen base; %.0f s a match; ten minutes in %.0f ms\n",
                    name.c_str(), results[0], results[1], results[2], fallen, ticks * 0.1 / Matches,
                    spent.count() / ticks * 6000);
    }
}
