#include "client/arena/simulation/tutorial_ai_block.h"
#include <algorithm>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/cards.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

// The scene hears of such a squad twice, and keeps the first.
void TutorialAIBlock::TryToPlaySpawnCard(const CardActivationInfo& card, bool isMove, std::optional<Vector2> goal,
                                         List<Vector2> detour) {
    auto* squad = battle.squads.AddSquad(card, Enemy);
    if (!squad) return;
    battle.Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad->spawnData, Enemy));
    if (isMove) squad->MoveTo(goal ? *goal : battle.spawnPoints.GetMovePointVector(card.lane, Enemy), detour);
}

void TutorialAIBlock::TryToPlayTacticalCard(const CardActivationInfo& card) {
    Log::Debug("[TutorialAIBlock][TryToPlayTacticalCard] {0}", NameOf(card.cardType));
    battle.cards.PlayTactical(card, Enemy);
}

BattleInfo::Lane TutorialAIBlock::GetRandomLane() { return Lane(Random::Range(0, int(Lane::None))); }

Vector2 TutorialAIBlock::PlayersBase() const { return battle.spawnPoints.GetBaseSpawnPointVector(Player); }

namespace {

// The first battle: rookies come one lane after the other.
class TutorialAIBlockStep0 : public TutorialAIBlock {
public:
    using TutorialAIBlock::TutorialAIBlock;
    void Run() override {
        TutorialAIBlock::Run();
        battle.After(15, [this] { DeploySquad(Lane::Center); });
    }

private:
    void DeploySquad(Lane lane) {
        TryToPlaySpawnCard({CardType::DeployRookie, lane}, true, PlayersBase());
        auto next = lane == Lane::Center ? Lane::Right : lane == Lane::Right ? Lane::Left : Lane::Center;
        battle.After(85, [=, this] { DeploySquad(next); });
    }
};

// The second: tanks first, and then an answer to each squad that the player gets for a flag.
class TutorialAIBlockStep1 : public TutorialAIBlock {
public:
    using TutorialAIBlock::TutorialAIBlock;
    void Run() override {
        TutorialAIBlock::Run();
        battle.squads.OnAddSquadPlayer.Add(this, &TutorialAIBlockStep1::OnAddSquadPlayer);
        battle.After(80, [this] {
            TryToPlaySpawnCard({CardType::DeployTwoShermans, Lane::Center}, true, PlayersBase());
            battle.After(70, [this] { DeploySquad(0); });
        });
    }
    void Disable() override { battle.squads.OnAddSquadPlayer.Remove(this, &TutorialAIBlockStep1::OnAddSquadPlayer); }

private:
    void OnAddSquadPlayer(TutorialSquad& squad) {
        if (squad.squadType == SquadType::Universal) unanswered.push_back(squad.squadId);
    }
    void DeploySquad(int turn) {
        constexpr CardType order[] = {CardType::DeployDivisionGun, CardType::DeployBrowningMan, CardType::DeployRookie};
        auto lane = Lane::Center;
        auto goal = battle.flags.GetFlagPosByLane(lane, Enemy);
        if (auto* target = TakeUnanswered()) {
            lane = GetLaneByPointX(target->position.x, Enemy);
            goal = target->position;
        }
        TryToPlaySpawnCard({order[turn], lane}, true, goal);
        battle.After(80, [=, this] { DeploySquad((turn + 1) % 3); });
    }
    const TutorialSquad* TakeUnanswered() {
        for (int id : unanswered) {
            auto* squad = battle.squads.GetSquad(id);
            if (!squad) continue;  // it has fallen
            std::erase(unanswered, id);
            return squad;
        }
        return nullptr;
    }

    std::vector<int> unanswered;  // by their numbers
};

// The third: he wants the flags, and has artillery against whoever comes too close to his base. His tanks come as soon
// as he can pay for them.
class TutorialAIBlockStep2 : public TutorialAIBlock {
public:
    using TutorialAIBlock::TutorialAIBlock;
    void Run() override {
        TutorialAIBlock::Run();
        mobilPointsTimer.Start(battle.setup.arena->mobilizationPointsRefillPeriod);
        battle.After(220, [this] { isDeployPlaneAssaultAvailable = true; });
        battle.After(100, [this] { isDeployFleetStrikeAvailable = true; });
        battle.After(100, [this] { DeploySquad(1); });
        battle.Tick.Add(this, &TutorialAIBlockStep2::OnTick);
    }

private:
    void DeploySquad(int turn) {
        struct Deploy { CardType card; Lane lane; int delay; };
        constexpr Deploy order[] = {{CardType::DeployRookie, Lane::Center, 100},
                                    {CardType::DeployDivisionGun, Lane::Center, 150},
                                    {CardType::DeployBrowningMan, Lane::Center, 200},
                                    {CardType::DeployRookie, Lane::Left, 180}};
        auto [card, lane, _] = order[turn];
        TryToPlaySpawnCard({card, lane}, true, battle.flags.GetFlagPosByLane(lane, Enemy));
        int next = (turn + 1) % 4;
        battle.After(order[next].delay, [=, this] { DeploySquad(next); });
    }

    void ActivateCardHandler() {
        constexpr int Price = 7;
        if (!queued || mobilizationPoints < Price) return;
        mobilizationPoints -= Price;
        if (!mobilPointsTimer.isPlaying) HandleMobilPoints();
        auto card = std::exchange(queued, nullptr);
        if (card->lane == Lane::None) card->lane = GetRandomLane();
        TryToPlaySpawnCard(*card, true);
    }
    void HandleMobilPoints() {
        if (mobilizationPoints >= battle.setup.arena->mobilizationPointsCap) return;
        ++mobilizationPoints;
        mobilPointsTimer.Reset();
    }

    // The threat is a squad that the player got for a flag.
    void OnTick() {
        ActivateCardHandler();
        auto players = battle.squads.GetAllSquadsByPlayer(Player);
        auto universal = std::ranges::find(players, SquadType::Universal, &TutorialSquad::squadType);
        auto* threat = universal == players.end() ? nullptr : *universal;
        auto base = battle.spawnPoints.GetBaseSpawnPointVector(Enemy);
        bool isBaseInReach = threat && Distance(threat->position, base) <= threat->radiusAttack;
        auto isWithThreat = [=](auto* squad) {
            return isBaseInReach && Distance(squad->position, threat->position) <= 20;
        };
        if (isDeployPlaneAssaultAvailable) {
            auto* target = FindTarget(players, isWithThreat);
            if (!target) target = FindTarget(players, [this](auto* squad) { return TakesFlag(*squad); });
            if (target) Strike(target->position, isDeployPlaneAssaultAvailable, 400);
        }
        if (isDeployFleetStrikeAvailable && threat) {
            auto tanks = std::ranges::find_if(players, [=](auto* squad) {
                return squad->squadType == SquadType::TwoShermans && isWithThreat(squad);
            });
            Strike((tanks == players.end() ? threat : *tanks)->position, isDeployFleetStrikeAvailable, 500);
        }
    }

    template <class Test> static const TutorialSquad* FindTarget(const TutorialSquads::Squads& players, Test test) {
        constexpr SquadType targets[] = {SquadType::Rookie, SquadType::Rangers, SquadType::DivisionGun,
                                         SquadType::BrowningMan};
        for (auto* squad : players)
            if (std::ranges::count(targets, squad->squadType) && test(squad)) return squad;
        return nullptr;
    }
    bool TakesFlag(const TutorialSquad& squad) const {
        return std::ranges::any_of(battle.flags.flagObjects, [&](auto* flag) {
            return battle.state.GetFlag(flag->flagType)->capturingPlayerType == Player &&
                   Distance(squad.position, flag->position) <= FlagObject::capturingRadius;
        });
    }
    void Strike(Vector2 place, bool& isAvailable, int cooldown) {
        isAvailable = false;
        battle.After(cooldown, [&isAvailable] { isAvailable = true; });
        TryToPlayTacticalCard(CardActivationInfoWithPos(CardType::TacticalArtilleryAttack, place, 0));
    }

    int mobilizationPoints = 7;
    TickTimer mobilPointsTimer{battle.Tick, [this] { HandleMobilPoints(); }};
    Ref<CardActivationInfo> queued = New<CardActivationInfo>(CardType::DeployTwoShermans, Lane::Right);
    bool isDeployPlaneAssaultAvailable = false, isDeployFleetStrikeAvailable = false;
};

class TutorialAIBlockDirectControl : public TutorialAIBlock {
public:
    using TutorialAIBlock::TutorialAIBlock;
    void Run() override {
        TutorialAIBlock::Run();
        battle.After(120, [this] {
            TryToPlaySpawnCard({CardType::DeployTigerTank, Lane::Center}, true, PlayersBase());
        });
    }
};

}

TutorialAIBlock* TutorialAIBlock::OfStep(BattleSimulation& battle) {
    switch (*battle.setup.step) {
        case -1: return &battle.Make<TutorialAIBlockStep0>(battle);
        case 0: return &battle.Make<TutorialAIBlockStep1>(battle);
        case 1: return &battle.Make<TutorialAIBlockStep2>(battle);
        default: return nullptr;
    }
}

TutorialAIBlock* TutorialAIBlock::OfDirectControl(BattleSimulation& battle) {
    return &battle.Make<TutorialAIBlockDirectControl>(battle);
}

}
