#pragma once
#include <memory>
#include <optional>
#include <vector>
#include "client/arena/simulation/game_state.h"
#include "client/arena/simulation/gameplay_environment_list.h"
#include "client/arena/simulation/match_rules.h"
#include "client/arena/simulation/played_cards.h"
#include "client/arena/simulation/spawn_points_controller.h"
#include "client/arena/simulation/tick_timer.h"
#include "client/arena/simulation/tutorial_flags_controller.h"
#include "client/arena/simulation/tutorial_squads.h"
#include "common/data/general_improvement.h"
#include "common/data/squad_improvement.h"
#include "common/data/tactical_improvement.h"
#include "framework/rpc/invocation.h"

namespace Kestrova::Client {

class PlayerFogOfWarController;
class PlayerPointsController;

// What is to be simulated.
struct BattleSetup {
    Ref<ArenaInfo> arena;
    // Of the first battles: the last one that was won, counted like completedStepBattleTutorial. None in a match with
    // ordinary rules.
    std::optional<int> step;
    bool isTutorialDirectControl = false;
    float tickLength = 0.1f;  // seconds

    // The tables of the game
    Map<CardInfo::CardType, SquadInfo::SquadType> cardToSquad;
    Map<CardInfo::CardType, Ref<CardData>> cards;
    Map<SquadInfo::SquadType, Ref<ImprovementSquadData>> squadTypes;
    Map<CardInfo::CardType, Ref<ImprovementTacticalData>> tacticalCards;
    Map<CardInfo::CardType, Ref<ImprovementGeneralData>> commanders;
};

// A battle by the rules: any match, or one of the first battles of a new player (match_rules.h says what those do
// otherwise). It needs the arena's walking mesh, and somebody who calls Tick ten times a second:
//
//     BattleSimulation battle(setup, state, [&](auto& call) { Utils::RpcSendOnClient(*battleUser, call); });
//     battle.squads.AddSquad(CardActivationInfo(CardType::DeployRookie, Lane::Left), WarringGroup::Player);
//     battle.Tick();
//
// All that takes part hears Tick in the order in which it was made. Who is made in a tick runs from the next one on;
// who leaves in one still runs in it.
class BattleSimulation {
public:
    using Listener = std::function<void(const Invocation& call)>;  // of battleUser, or of profile

    BattleSimulation(BattleSetup setup, GameState& state, Listener listener)
        : setup(std::move(setup)), state(state), listener(std::move(listener)) {}
    BattleSimulation(const BattleSimulation&) = delete;

    Event<> Tick;
    const BattleSetup setup;
    GameState& state;
    const std::unique_ptr<const MatchRules> rules = MatchRules::Of(*this);

    // Tells the battle scene what has happened, as the server would: Tell("MoveStop", New<MoveStopArgs>(…)). It has
    // reacted when this returns.
    void Tell(String call, Ref<Record> argument = nullptr, String component = "battleUser") {
        listener({component, call, argument});
    }

    // Cards, squads, timers and the like live as long as the battle, so all of them may point to each other.
    template <class T, class... Args> T& Make(Args&&... args) {
        auto object = std::make_shared<T>(std::forward<Args>(args)...);
        made.push_back(object);
        return *object;
    }
    void After(int ticks, std::function<void()> action) { Make<TickTimer>(Tick, std::move(action)).Start(ticks); }

private:
    Listener listener;
    std::vector<std::shared_ptr<void>> made;

public:
    SpawnPointsController spawnPoints{setup.arena};
    PlayedCards cards{*this};
    TutorialSquads squads{*this};
    TutorialFlagsController flags{*this};
    GameplayEnvironmentList environment{*this};
    // Those of the player, made by whoever starts the match. His opponent has none.
    PlayerPointsController* playerPoints = nullptr;
    PlayerFogOfWarController* playerFogOfWar = nullptr;
};

}
