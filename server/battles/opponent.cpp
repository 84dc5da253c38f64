#include "server/battles/opponent.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "engine/values/random.h"

namespace Server {

using Lane = BattleInfo::Lane;

constexpr auto Enemy = WarringGroup::Enemy;

Opponent::Opponent(BattleSimulation& battle, List<Ref<CardData>> table)
    : battle(battle), refill(battle.Tick, [this] {
          auto& points = this->battle.state.GetPlayer(Enemy)->mobilizationPoints;
          points = std::min(points + 1, this->battle.setup.arena->mobilizationPointsCap);
      }, true) {
    for (auto card : battle.state.GetPlayer(Enemy)->deck)
        deck.Add(table.Find([=](auto& data) { return data->key == card; }));
    refill.Start(battle.setup.arena->mobilizationPointsRefillPeriod * 6 / 5);  // since he never hesitates
    battle.Tick.Add(this, &Opponent::OnTick);
}

int Opponent::Played(CardInfo::CardType card) const {
    int place = deck.FindIndex([=](auto& data) { return data->key == card; });
    return (played + deck.Count() - 1 - place) / deck.Count();
}

void Opponent::OnTick() {
    auto& points = battle.state.GetPlayer(Enemy)->mobilizationPoints;
    auto& card = *deck[played % deck.Count()];
    if (points < card.price) return;
    points -= card.price;
    ++played;
    battle.After(card.deployTime * 10, [this, order = CardActivationInfo(card.key, ChooseLane())] {
        battle.cards.PlaySquad(order, Enemy);
    });
}

// He stops whoever has come closest to his base, and else goes where a flag can be taken.
Lane Opponent::ChooseLane() const {
    const TutorialSquad* closest = nullptr;
    for (auto* squad : battle.squads.GetAllSquadsByPlayer(WarringGroup::Player))
        if (squad->GetVisible() && squad->position.y > (closest ? closest->position.y : 0)) closest = squad;
    if (closest) return GetLaneByPointX(closest->position.x, Enemy);
    std::vector<Lane> lanes;
    for (auto lane : {Lane::Left, Lane::Center, Lane::Right})
        if (battle.state.GetFlag(GetFlagTypeByLane(lane, Enemy))->playerType != Enemy) lanes.push_back(lane);
    return lanes.empty() ? Lane(Engine::Random::Range(0, 3)) : lanes[Engine::Random::Range(0, int(lanes.size()))];
}

}
