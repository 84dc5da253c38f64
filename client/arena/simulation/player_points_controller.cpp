#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/match_state.h"

namespace Kestrova::Client {

// In ticks
constexpr int UntilNextCard = 30;
constexpr int UntilNextCardIsShown = 3;

PlayerPointsController::PlayerPointsController(BattleSimulation& battle, const HandOrder& hand)
    : mobilPointsCap(battle.setup.arena->mobilizationPointsCap),
      player(battle.state.GetPlayer(WarringGroup::Player)),
      refillPeriodModifier(player->refillPeriodModifier),
      battle(battle),
      mobilPointsTimer(battle.Tick, [this] { Refill(); }),
      startCards(hand.startCards),
      cardsOrder(hand.cardsOrder.Copy()) {}

void PlayerPointsController::OnMatchStarted() {
    battle.Tell("AddCommanderCard", New<AddCommanderCardArgs>(player->commanderCard));
    mobilPointsTimer.Start(battle.rules->RefillPeriod());
    Deal(startCards);
}

void PlayerPointsController::Deal(List<CardInfo::CardType> cards) {
    player->hand.AddRange(cards);
    battle.Tell("AddCardsToHand", New<AddCardsToHandArgs>(cards, GetCurrentTick()));
}

// Full, it rests until a card is played.
void PlayerPointsController::Refill() {
    if (player->mobilizationPoints >= mobilPointsCap) return;
    ++player->mobilizationPoints;
    mobilPointsTimer.Reset();
    OnUpdateMobilePoints();
}

void PlayerPointsController::OnPlayCard(CardInfo::CardType played) {
    cardsOrder.Add(played);
    List<CardInfo::CardType> next = {cardsOrder.First()};
    cardsOrder.RemoveAt(0);
    battle.After(UntilNextCard, [=, this] { Deal(next); });
    battle.After(UntilNextCardIsShown, [=, this] {
        battle.Tell("AddPredictCards", New<AddPredictCardsArgs>(next, UntilNextCard));
    });
}

void PlayerPointsController::OnUpdateMobilePoints() {
    battle.rules->SetPace(mobilPointsTimer, refillPeriodModifier);
    battle.Tell("UpdateMobilPoints", New<UpdateMobilPointsArgs>(
        player->mobilizationPoints, RefillPeriod(), GetCurrentTick(), refillPeriodModifier));
}

int PlayerPointsController::GetCurrentTick() const {
    return int(float(mobilPointsTimer.GetCurrentTick()) * mobilPointsTimer.tickMultiplier);
}

}
