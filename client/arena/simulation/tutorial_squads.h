#pragma once
#include <optional>
#include <vector>
#include "base/values/event.h"
#include "common/data/squad.h"

namespace Kestrova::Client {

class BattleSimulation;
class TutorialSquad;

// How a squad comes.
struct SquadArrival {
    int cardLevel = 0;
    bool isSendSquad = true;     // an enemy's squad is announced at once; the player's by whoever plays his card
    bool isActive = true;        // else somebody wakes it later
    bool isFindNewPos = true;    // makes room if its place is taken
    bool isSeen = false;         // by its opponent, from the first moment on
    std::optional<int> squadId = {};  // one that was reserved
};

// All squads of a simulated battle: brings them in, and knows who stands where.
class TutorialSquads {
public:
    using Squads = std::vector<TutorialSquad*>;

    explicit TutorialSquads(BattleSimulation& battle) : battle(battle) {}

    // The squad of a card, on the card's point or lane. None, and a line in the log, if the card brings none.
    // The caller gives it its first order, says how far it sees (UpdateFowRadius) and ends with its OnCreateEnd.
    TutorialSquad* AddSquad(const CardActivationInfo& card, WarringGroup side, SquadArrival arrival = {});
    TutorialSquad& AddNeededSquad(const CardActivationInfo& card, WarringGroup side, SquadArrival arrival);  // or throws
    int ReserveId() { return squadsCounter++; }  // for a squad that is announced before it comes
    void AddBaseSquad(TutorialSquad& squad);
    void RemoveSquad(TutorialSquad& squad);

    // In order of arrival. A squad is there until its last combatant falls.
    Squads squadsList;
    Squads baseSquads;  // stay in here when they have fallen
    Event<TutorialSquad&> OnAddSquadPlayer;
    Event<TutorialSquad&> OnSquadFallen;

    TutorialSquad* GetSquad(int squadId) const;  // or none
    TutorialSquad* GetBase(WarringGroup side) const;  // also a fallen one; none before the match begins
    Squads GetSquadsInRadius(Vector2 center, float radius, WarringGroup excludePlayerType) const;
    Squads GetAllSquadsByPlayer(WarringGroup side) const;
    Squads GetAllEnemySquadsByPlayer(WarringGroup side) const;  // those of nobody, too
    // Those at which it can fire, the nearest first; and that one, or none.
    Squads GetEnemySquadsInROF(const TutorialSquad& squad) const;
    TutorialSquad* GetNearestEnemySquadsInROF(const TutorialSquad& squad) const;
    bool IsTargetInRange(const TutorialSquad& squad, const TutorialSquad& target) const;
    bool GetDestroyPlane(WarringGroup side) const;  // an airship of somebody else brings down this side's planes

    bool IsCollisionWithOtherSquad(int squadId, Vector2 point, float radius) const;
    // Near the target, or NoPoint. With an owner rather before it, as he sees it, than behind.
    Vector2 GetFreePosition(int squadId, Vector2 target, float radius, WarringGroup owner = WarringGroup::None) const;

    void Strike(const Squads& squads, float damage, bool ignoresArmor = false);  // every combatant of them
    void Burn(const Squads& squads, float damage);  // the same, but the battle scene hears of it afterwards
    void AddDamagePercent(CardInfo::CardType cause, const Squads& squads, float percent);  // a negative one takes it back

    // Messages for the battle scene. It only hears what the player can see: the enemy's squads, by their own side.
    void TellDamage(const Squads& squads, float damage, bool ignoresArmor = false);  // without doing any
    void UpdateFowRadius(int squadId, float radius);
    void NotifySquadIsSeen(WarringGroup squadSide, int squadId);
    void NotifySquadIsLost(WarringGroup squadSide, int squadId);
    void TellBaseHealth();  // on the screen, bases lose nothing but what they are told

    // The player's orders
    void OnSquadEndDrag(int squadId, Vector2 point);
    void SquadDoubleTouch(int squadId);

private:
    BattleSimulation& battle;
    int squadsCounter = 0;
    float toldHealth[2] = {};  // of the bases
};

}
