#pragma once
#include "client/arena/simulation/game_state.h"
#include "client/arena/simulation/tick_timer.h"

namespace Kestrova::Client {

class BattleSimulation;

// The cards of a battle in the order in which they come.
MESSAGE(HandOrder, (List<CardInfo::CardType>) startCards, (List<CardInfo::CardType>) cardsOrder);

// Deals the player's cards and refills his mobilisation points.
class PlayerPointsController {
public:
    PlayerPointsController(BattleSimulation& battle, const HandOrder& hand);

    void OnMatchStarted();                       // once both bases stand
    void OnPlayCard(CardInfo::CardType played);  // it joins the queue, and the next card comes
    void OnUpdateMobilePoints();                 // after each change of the points or the modifier
    void ResetTimer() { mobilPointsTimer.Reset(); }
    int RefillPeriod() const { return mobilPointsTimer.timerLength; }  // ticks for the next point …
    int GetCurrentTick() const;                                       // … and those that have passed

    const int mobilPointsCap;
    const Ref<GameState::Player> player;
    float& refillPeriodModifier;  // his

private:
    void Refill();
    void Deal(List<CardInfo::CardType> cards);

    BattleSimulation& battle;
    TickTimer mobilPointsTimer;
    List<CardInfo::CardType> startCards, cardsOrder;
};

}
