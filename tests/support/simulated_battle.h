#pragma once
#include <gtest/gtest.h>
#include "base/json/json.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/first_battles.h"
#include "common/data/squad.h"
#include "engine/scenes/resources.h"
#include "server/data.h"

namespace Kestrova::Client {

// A battle on the farmland, with the stand-in server's tables. Nothing happens but what the test lets happen.
class SimulatedBattle : public testing::Test {
protected:
    using CardType = CardInfo::CardType;
    using Lane = BattleInfo::Lane;
    static constexpr auto Player = WarringGroup::Player, Enemy = WarringGroup::Enemy;

    SimulatedBattle() { RecastLib::LoadNavmeshOnDataTutorialShell("arena_1"); }
    ~SimulatedBattle() override { RecastLib::ReleaseShell(); }

    // Step as in BattleSetup
    BattleSimulation& Begin(std::optional<int> step = {}, bool isDirect = false) {
        setup.step = step;
        setup.isTutorialDirectControl = isDirect;
        setup.arena = ArenasList().GetArenaInfoByKey("arena_1");
        setup.cardToSquad = firstBattles->cardToSquad.Copy();
        setup.squadTypes = Table<SquadInfo::SquadType, ImprovementSquadData>("squads");
        setup.tacticalCards = Table<CardType, ImprovementTacticalData>("tactical_cards");
        setup.commanders = Table<CardType, ImprovementGeneralData>("commanders");
        setup.cards = {};
        for (auto& card : FromJson<List<Ref<CardData>>>(Server::ReadData("login/cards.json").dump()))
            setup.cards.Add(card->key, card);
        told.clear();
        state = std::make_unique<GameState>();
        for (auto side : {Player, Enemy}) state->InitPlayerState(New<GameState::Player>(side));
        battle = std::make_unique<BattleSimulation>(setup, *state, [this](auto& call) { Hear(call); });
        return *battle;
    }
    void AddBases() {
        for (auto side : {Player, Enemy}) {
            CardActivationInfoWithPos card(CardType::DeployBase, battle->spawnPoints.GetBaseSpawnPointVector(side), 0);
            battle->squads.AddBaseSquad(*battle->squads.AddSquad(card, side, {.isFindNewPos = false}));
        }
    }
    TutorialSquad& Add(CardType card, Vector2 place, WarringGroup side = Player) {
        return *battle->squads.AddSquad(CardActivationInfoWithPos(card, place, 0), side, {.isFindNewPos = false});
    }
    void Ticks(int count) {
        while (count-- > 0) {
            ++tick;
            battle->Tick();
        }
    }
    // The calls since the last time, with the tick of each: "3 MoveStop {...}"
    std::string Told(const std::string& only = "") {
        std::string text;
        for (auto& line : std::exchange(told, {}))
            if (line.find(only) != line.npos) text += line + "\n";
        return text;
    }

    const Ref<FirstBattles> firstBattles = FromJson<FirstBattles>(Resources::Text("first_battles.json"));
    BattleSetup setup;
    std::unique_ptr<GameState> state;
    std::unique_ptr<BattleSimulation> battle;
    int tick = 0;

private:
    template <class Key, class T> static Map<Key, Ref<T>> Table(const std::string& name) {
        Map<Key, Ref<T>> table;
        for (auto& [key, row] : FromJson<Map<String, Ref<T>>>(Server::ReadData("login/" + name + ".json").dump()))
            table.Add(Parse<Key>(key.Text()), row);
        return table;
    }
    void Hear(const Invocation& call) {
        auto line = std::to_string(tick) + " " + call.methodName.Text();
        told.push_back(call.arguments ? line + " " + ToJson(*call.arguments) : line);
    }
    std::vector<std::string> told;
};

}
