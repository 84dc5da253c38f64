// Who wins how often: whole matches by the rules, against a player who plays what he can pay for, where it is needed
// most. Whoever changes a rule or a squad's values sees here what becomes of the game.
//
//     match_bench       50 matches a line, or as many as it is told
#include <cstdio>
#include <ctime>
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/profile/battle_result.h"
#include "engine/values/random.h"
#include "server/battles/watched_battle.h"
#include "server/player.h"

using namespace Server;

static void PrintMatches(int count, const std::string& name, const Player& player, BattleType type) {
    int results[4] = {}, fallen = 0, ticks = 0;
    float health = 0;
    std::clock_t spent = 0;
    for (int i = 0; i < count; ++i) {
        Engine::Random::Seed(i);
        OnlineBattle battle(MatchKind::Plan(player, type));
        while (!battle.IsOver()) {
            if (ticks++ % 10 == 0) PlayHand(battle);
            auto begin = std::clock();
            auto calls = battle.Tick();
            spent += std::clock() - begin;
            for (auto& call : calls)
                if (auto end = As<GameResultArgs>(call->arguments)) ++results[int(end->gameResults)];
        }
        fallen += battle.IsBaseFallen();
        for (auto side : {WarringGroup::Player, WarringGroup::Enemy})
            health += battle.Health(side) / battle.Base(side).hp * 50 / float(count);
    }
    std::printf("%-22s %4d %5d %5d %12d %9.0f%% %8.0f s %8.0f ms\n", name.c_str(), results[int(GameResults::Win)],
                results[int(GameResults::Draw)], results[int(GameResults::Lose)], fallen, health, ticks * 0.1 / count,
                6e6 * double(spent) / CLOCKS_PER_SEC / ticks);
}

int main(int argumentCount, char** arguments) {
    int count = argumentCount > 1 ? std::atoi(arguments[1]) : 50;
    std::printf("%d matches each            won drawn  lost bases fallen  left of them  length  10 minutes take\n",
                count);
    for (std::string name : {"regular", "veteran"})
        PrintMatches(count, name, *Player::Load(name), BattleType::MainBattle);

    // Raids open with the fifth level. There, as in the Alps, the stages are to get harder.
    auto player = Player::Load("regular");
    player->experience = player->expForLevelList[4];
    Map<String, Ref<RaidCardsInHand>> hands;
    hands.Add("USA", New<RaidCardsInHand>(player->decks["USA"]->decksList[0]->cards));
    player->raid->raidDeck.Set(player->raid->raidId, New<RaidDeckFixed>(CardInfo::Nation::USA, hands));
    for (int& stage = player->raid->raidStage = 0; stage < 6; ++stage)
        PrintMatches(count, "raid, stage " + std::to_string(stage + 1), *player, BattleType::RaidBattle);
    auto& event = player->playerEventProfile;
    while (event->eventInfo->eventId != "Alps") {
        event->eventInfo->timeUpdateEvent = 0;
        player->Answer({"profile", "updateEvent", nullptr});
    }
    for (int& stage = player->soughtStage = 0; stage < 5; ++stage)
        PrintMatches(count, "Alps, stage " + std::to_string(stage + 1), *player, BattleType::EventBattle);
}
