#include <algorithm>
#include <cmath>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/ground.h"
#include "client/arena/simulation/sides.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

using Squads = TutorialSquads::Squads;

TutorialTacticalArtilleryAttack::TutorialTacticalArtilleryAttack(
    const PlayedTacticalCard& played, Vector2 place, int ticksOfFlight)
    : TutorialTacticalCard(played) {
    PlayTacticalCard({place});
    bool isShotDown = ticksOfFlight && battle.squads.GetDestroyPlane(played.side);
    if (!isShotDown) battle.After(int(played.data->delayTime * 10) + ticksOfFlight, [=, this] { SendDamage(place); });
}

TutorialTacticalFleetStrike::TutorialTacticalFleetStrike(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played),
      area(battle, place, played.data->radiusAction, AtCardLevel(&TacticalDifferences::actionTime),
           GetEnemyForPlayer(played.side), *this),
      timerDamage(battle.Tick, [this] { SelfDamage(); }, true) {
    constexpr float SecondsOfHits = 1.4f;
    timerDamage.Start(10);
    battle.After(int(played.data->delayTime * 10), [=, this] { SendDamageWithTimeDelay(place); });
    battle.After(int((played.data->delayTime + SecondsOfHits) * 10), [this] {
        area.StartLifetime();
        timerDamage.Start(10);
    });
    PlayTacticalCard({place});
}

// Each hit takes at least 1, as long as the damage lasts; they share the rest.
void TutorialTacticalFleetStrike::SendDamageWithTimeDelay(Vector2 place) {
    constexpr int Ticks[] = {1, 7, 10, 12, 13, 14}, Count = std::size(Ticks);
    float all = AtCardLevel(&TacticalDifferences::damageAttackZone);
    int hits = std::clamp(int(std::ceil(all)), 0, Count);
    float damage = 1 + (all - float(hits)) / Count;
    for (int i = 0; i < hits; ++i) battle.After(Ticks[i], [=, this] { SendDamageToClient(place, damage); });
}

TutorialTacticalMines::TutorialTacticalMines(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalCard(played) {
    battle.After(int(played.data->delayTime * 10), [=, this] {
        int count = AtCardLevel(&TacticalDifferences::quantity);
        for (int i = 0; i < count; ++i)
            battle.environment.CreateMineObject(
                played.side, place + TutorialCombatant::PlaceOf(i, count) * played.data->radiusAction,
                AtCardLevel(&TacticalDifferences::damageAttackZone), played.data->target);
    });
}

Squads TutorialTacticalAimedCard::Targets(Vector2 place) const {
    auto squads = battle.squads.GetSquadsInRadius(place, played.data->radiusAction, played.side);
    std::erase_if(squads, [this](auto* squad) { return !played.data->target.Contains(squad->type); });
    return squads;
}

void TutorialTacticalAimedCard::Hit(const Squads& squads) {
    battle.squads.Strike(squads, AtCardLevel(&TacticalDifferences::damageAttackZone), played.data->GetIgnoreArmor());
}

TutorialTacticalHeadShot::TutorialTacticalHeadShot(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalAimedCard(played) {
    float time = played.data->delayTime;
    auto squads = Targets(place);
    if (squads.empty()) {
        battle.Tell("SendTacticalHeadShotPos", New<SendTacticalHeadShotPosArgs>(place, time, played.side));
        return;
    }
    auto* victim = *std::ranges::min_element(squads, {}, [=](auto* one) { return Distance(one->position, place); });
    battle.Tell("SendTacticalHeadShotSquad",
                New<SendTacticalHeadShotSquadArgs>(victim->squadId, time, played.side));
    battle.After(int(time * 10), [=, this] { Hit({victim}); });
}

TutorialTacticalChemicalAttack::TutorialTacticalChemicalAttack(const PlayedTacticalCard& played, Vector2 place)
    : TutorialTacticalAimedCard(played) {
    constexpr int TicksOfFlight = 5;  // of the shell that brings it
    PlayTacticalCard({place});
    int delay = int(played.data->delayTime * 10) + TicksOfFlight;
    int ticks = int(played.data->GetActionTime(played.level) * 10);
    for (int tick = 0; tick < ticks; tick += 10) battle.After(delay + tick, [=, this] {
        if (auto squads = Targets(place); !squads.empty()) Hit(squads);
    });
}

void TutorialTacticalFleetStrike::OnSquadEnter(const Squads& squads) {
    squadsForDamage.clear();
    for (auto* squad : squads)
        if (played.data->target.Contains(squad->type)) squadsForDamage.push_back(squad);
}

void TutorialTacticalFleetStrike::SelfDamage() {
    battle.squads.Burn(squadsForDamage, AtCardLevel(&TacticalDifferences::damageAttackZone) *
                                        AtCardLevel(&TacticalDifferences::percentReduction) / 100);
}

}
