#pragma once
#include "client/arena/simulation/tutorial_squads.h"
#include "common/data/tactical_improvement.h"

namespace Kestrova::Client {

struct BattleSetup;

// Who plays what, and how well.
struct PlayedTacticalCard {
    BattleSimulation& battle;
    CardInfo::CardType type;
    WarringGroup side;
    Ref<ImprovementTacticalData> data;
    int level;
};

// A tactical card at work, from the moment it is played until its effect is over. tutorial_tactical_cards.h has all
// kinds.
class TutorialTacticalCard {
public:
    using Squads = TutorialSquads::Squads;

    // Some cards are played at a point, others on a lane. One without a kind does nothing.
    static void Play(const PlayedTacticalCard& played, const CardActivationInfo& card);
    static bool IsKnown(const BattleSetup& setup, CardInfo::CardType type);

    // Of the area that a card watches
    virtual void OnSquadEnter(const Squads&) {}
    virtual void OnSquadLeave(const Squads&) {}
    virtual void OnTimerEnd(const Squads&) {}  // with those who are in it still

protected:
    explicit TutorialTacticalCard(const PlayedTacticalCard& played) : played(played), battle(played.battle) {}
    TutorialTacticalCard(const TutorialTacticalCard&) = delete;
    ~TutorialTacticalCard() = default;

    void PlayTacticalCard(List<Vector2> places);  // tells the battle scene, which shows the card
    void SendDamageToClient(Vector2 center, float damage);  // to everybody else in the card's radius
    void SendDamage(Vector2 center) { SendDamageToClient(center, played.data->GetDamageAttackZone(played.level)); }
    void SendDamageHalf(Vector2 center) {
        SendDamageToClient(center, played.data->GetDamageAttackZone(played.level) / 2);
    }
    template <class T> T AtCardLevel(List<T> TacticalDifferences::*values) const {
        return AtLevel(played.level, played.data->tacticalDifferences, values);
    }

    const PlayedTacticalCard played;
    BattleSimulation& battle;
};

List<int> IdsOf(const TutorialSquads::Squads& squads);
TutorialSquads::Squads Without(const TutorialSquads::Squads& all, const TutorialSquads::Squads& others);

}
