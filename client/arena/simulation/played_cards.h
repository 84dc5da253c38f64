#pragma once
#include <optional>
#include "client/arena/simulation/tick_timer.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// Plays cards: the player pays for his, waits until it deploys, and then it does what it can.
class PlayedCards {
public:
    explicit PlayedCards(BattleSimulation& battle);

    // Of the player's hand, on a lane or a point. Nothing happens if he can't pay for it.
    void Activate(Ref<CardActivationInfo> card);
    // At once and for nothing, by either side. A card that nobody has taught what to do does nothing.
    void PlaySquad(const CardActivationInfo& card, WarringGroup side, std::optional<int> level = {});  // or the card's
    void PlayTactical(const CardActivationInfo& card, WarringGroup side);
    bool PlayCommander(const CardActivationInfo& card, WarringGroup side);  // whether he can do anything

    void Disable();  // from now on cards that wait to be deployed stay where they are

    // The player's squad is on the field, but has no order yet.
    Event<TutorialSquad&, const CardActivationInfo&> OnPlaySquad;

    int CommanderRests() const { return std::max(commanderTimer.timerValue, 0); }  // ticks left, for the player's

private:
    void OnTick();
    void Play(const CardActivationInfo& card);

    BattleSimulation& battle;
    TickTimer commanderTimer;
};

}
