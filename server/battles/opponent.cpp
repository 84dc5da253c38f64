#include "server/battles/opponent.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_tactical_card.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "common/extensions/random_order.h"

namespace Server {

using Lane = BattleInfo::Lane;

// His points come more slowly, since he never hesitates, and slower still while the player has few trophies.
static int PercentOfRefill(int trophies) { return 120 + std::max(50 - trophies / 4, 0); }

Opponent::Opponent(BattleSimulation& battle, List<Ref<CardData>> table)
    : battle(battle), refill(battle.Tick, [this] { Refill(); }),
      commander(battle.Tick, [this] {
          auto card = this->battle.state.GetPlayer(WarringGroup::Enemy)->commanderCard;
          auto place = this->battle.spawnPoints.GetBaseSpawnPointVector(WarringGroup::Player);  // where it is heard
          this->battle.cards.PlayCommander(CardActivationInfoWithPos(card, place, 0), WarringGroup::Enemy);
      }, true) {
    auto& player = *battle.state.GetPlayer(WarringGroup::Enemy);
    for (auto card : player.deck) deck.Add(table.Find([=](auto& data) { return data->key == card; }));
    int trophies = battle.state.GetPlayer(WarringGroup::Player)->playerBattlePoints;
    refillPeriod = battle.setup.arena->mobilizationPointsRefillPeriod * PercentOfRefill(trophies) / 100;
    refill.Start(refillPeriod);
    commander.Start(int(battle.setup.commanders[player.commanderCard]->cooldown * 10));
    battle.Tick.Add(this, &Opponent::OnTick);
}

int Opponent::Played(CardInfo::CardType card) const { return played.Get(card, 0); }
void Opponent::Hurry() { refillPeriod = refillPeriod * 9 / 10; }

void Opponent::Refill() {
    auto& player = *battle.state.GetPlayer(WarringGroup::Enemy);
    player.mobilizationPoints = std::min(player.mobilizationPoints + 1, battle.setup.arena->mobilizationPointsCap);
    refill.Start(int(float(refillPeriod) * player.refillPeriodModifier));
}

void Opponent::OnTick() {
    auto& points = battle.state.GetPlayer(WarringGroup::Enemy)->mobilizationPoints;
    auto& card = *deck[next % deck.Count()];
    if (points < card.price) return;
    ++next;
    if (!Play(card)) return;
    points -= card.price;
    played.Set(card.key, Played(card.key) + 1);
}

bool Opponent::Play(const CardData& card) {
    auto order = OrderFor(card, WarringGroup::Enemy, battle);
    if (!order) return false;
    if (card.isTactical) battle.cards.PlayTactical(*order, WarringGroup::Enemy);
    else battle.After(card.deployTime * 10, [=, this] { battle.cards.PlaySquad(*order, WarringGroup::Enemy); });
    return true;
}

// Of a side's squads, on the other one's half; or none
static const TutorialSquad* Foremost(WarringGroup side, const BattleSimulation& battle) {
    auto beyond = [=](auto& squad) { return side == WarringGroup::Enemy ? -squad.position.y : squad.position.y; };
    const TutorialSquad* foremost = nullptr;
    for (auto* squad : battle.squads.GetAllSquadsByPlayer(side))
        if (squad->GetVisible() && beyond(*squad) > (foremost ? beyond(*foremost) : 0)) foremost = squad;
    return foremost;
}

// Who comes close to the base is stopped. Else a squad goes where a flag can be taken.
static Lane ChooseLane(WarringGroup side, const BattleSimulation& battle) {
    auto* closest = Foremost(GetEnemyForPlayer(side), battle);
    if (closest) return GetLaneByPointX(closest->position.x, side);
    std::vector<Lane> lanes;
    for (auto lane : {Lane::Left, Lane::Center, Lane::Right}) {
        auto flag = battle.state.GetFlag(GetFlagTypeByLane(lane, side));
        if (flag->playerType != side) lanes.push_back(lane);
    }
    return lanes.empty() ? Lane(Engine::Random::Range(0, 3)) : RandomOf(lanes);
}

Ref<CardActivationInfo> OrderFor(const CardData& card, WarringGroup side, const BattleSimulation& battle) {
    if (!card.isTactical) return New<CardActivationInfo>(card.key, ChooseLane(side, battle));
    bool isStrike = battle.setup.tacticalCards[card.key]->warringGroup == WarringGroup::Enemy;  // of who plays it
    auto* target = Foremost(isStrike ? GetEnemyForPlayer(side) : side, battle);
    if (!target || !TutorialTacticalCard::IsKnown(battle.setup, card.key)) return nullptr;
    return New<CardActivationInfoWithPos>(card.key, target->position, 0);
}

}
