#include <algorithm>
#include "base/log/log.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

// Shows the enemy's squads near one flare. Where two of them overlap, each takes its own light away: the other one
// notices, and shows the squad again.
class TutorialFlareFogReviewer {
public:
    TutorialFlareFogReviewer(BattleSimulation& battle, WarringGroup side, Vector2 place, float radius)
        : battle(battle), side(side), place(place), radius(radius) {
        battle.Tick.Add(this, &TutorialFlareFogReviewer::CheckLOS);
    }
    void SetOverrideFalse() {
        battle.Tick.Remove(this, &TutorialFlareFogReviewer::CheckLOS);
        for (auto* squad : enemyInSight) Lose(*squad);
    }

private:
    void CheckLOS() {
        auto now = battle.squads.GetSquadsInRadius(place, radius, side);
        for (auto* squad : std::exchange(enemyInSight, now))
            if (!std::ranges::count(now, squad)) Lose(*squad);
        for (auto* squad : now)
            if (squad->OverrideVisibleEnable(true))
                battle.squads.NotifySquadIsSeen(GetEnemyForPlayer(side), squad->squadId);
    }
    void Lose(TutorialSquad& squad) {
        squad.OverrideVisibleDisable();
        if (!squad.GetVisible()) battle.squads.NotifySquadIsLost(GetEnemyForPlayer(side), squad.squadId);
    }

    BattleSimulation& battle;
    const WarringGroup side;
    const Vector2 place;
    const float radius;
    TutorialSquads::Squads enemyInSight;
};

TutorialTacticalFlare::TutorialTacticalFlare(const PlayedTacticalCard& played, BattleInfo::Lane lane)
    : TutorialTacticalCard(played) {
    using enum BattleInfo::Lane;
    Log::Debug("[TutorialTacticalFlare] constructor");
    Log::Debug("[InitFlareObject]");
    Log::Debug("[DeployFlares] lane {0}", lane);
    constexpr int Count = 4;
    bool isPlayers = played.side == WarringGroup::Player;
    float x = lane == Left ? -40 : lane == Right ? 40 : 0, y = 0;
    List<Vector2> places;
    for (int i = 0; i < Count; ++i) {
        places.Add({x + Random::Range(-10.f, 30.f), y});
        y += Random::Range(30.f, 45.f) * (isPlayers ? 1 : -1);
    }
    if (isPlayers) {
        Log::Debug("send PlayTacticalCardWithPosList ");
        PlayTacticalCard(places);
    }
    // They light up one after the other, shine from the last one on, and go out in turn.
    constexpr int TicksBetween = 2;
    int shining = int(played.data->GetActionTime(played.level) * 10) + (2 * Count - 1) * TicksBetween;
    battle.After(0, [=, this] {
        std::vector<TutorialFlareFogReviewer*> flares;
        for (auto place : places)
            flares.push_back(
                &battle.Make<TutorialFlareFogReviewer>(battle, played.side, place, played.data->radiusAction));
        battle.After(shining, [=] {  // all at once, or one would still find whom another has just lost
            for (auto* flare : flares) flare->SetOverrideFalse();
        });
    });
}

}
