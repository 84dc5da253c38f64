#include "client/arena/simulation/tutorial_tactical_card.h"
#include <algorithm>
#include <map>
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/simulation/tutorial_tactical_cards.h"
#include "client/rpc/battle_user/tactical.h"

namespace Kestrova::Client {

template <class Card> static void AtPoint(const PlayedTacticalCard& played, const CardActivationInfo& card) {
    if (auto* onPoint = dynamic_cast<const CardActivationInfoWithPos*>(&card))
        played.battle.Make<Card>(played, onPoint->pos);
}

template <class Card> static void OnLane(const PlayedTacticalCard& played, const CardActivationInfo& card) {
    if (!dynamic_cast<const CardActivationInfoWithPos*>(&card)) played.battle.Make<Card>(played, card.lane);
}

static void Gas(const PlayedTacticalCard& played, const CardActivationInfo& card) {
    if (played.battle.rules->AreasMixUpSides()) AtPoint<TutorialTacticalSmokes>(played, card);
    else AtPoint<TutorialTacticalChemicalAttack>(played, card);
}

using PlayKind = void (*)(const PlayedTacticalCard&, const CardActivationInfo&);

// Whatever brings a squad needs no kind of its own.
static PlayKind KindOf(const BattleSetup& setup, CardInfo::CardType type) {
    using enum CardInfo::CardType;
    static const std::map<CardInfo::CardType, PlayKind> kinds = {
        {TacticalFlares, OnLane<TutorialTacticalFlare>},
        {TacticalArtilleryAttack, AtPoint<TutorialTacticalArtilleryAttack>},
        {TacticalCharge, AtPoint<TutorialTacticalCharge>},
        {TacticalPlaneAssault, AtPoint<TutorialTacticalPlaneAssault>},
        {TacticalSmokes, AtPoint<TutorialTacticalSmokes>},
        {TacticalChemicalAttack, Gas},
        {TacticalAirSupport, AtPoint<TutorialTacticalAirSupport>},
        {TacticalFleetStrike, AtPoint<TutorialTacticalFleetStrike>},
        {TacticalBlizkrig, AtPoint<TutorialTacticalBlizkrig>},
        {TacticalMines, AtPoint<TutorialTacticalMines>},
        {TacticalHeadShot, AtPoint<TutorialTacticalHeadShot>}};
    if (auto kind = kinds.find(type); kind != kinds.end()) return kind->second;
    return setup.cardToSquad.Contains(type) ? AtPoint<TutorialTacticalLanding> : nullptr;
}

bool TutorialTacticalCard::IsKnown(const BattleSetup& setup, CardInfo::CardType type) { return KindOf(setup, type); }

void TutorialTacticalCard::Play(const PlayedTacticalCard& played, const CardActivationInfo& card) {
    if (auto play = KindOf(played.battle.setup, played.type)) play(played, card);
}

void TutorialTacticalCard::PlayTacticalCard(List<Vector2> places) {
    battle.Tell("PlayTacticalCardWithPosList",
                New<PlayTacticalCardWithPosListArgs>(played.type, places, played.level, played.side));
}

void TutorialTacticalCard::SendDamageToClient(Vector2 center, float damage) {
    battle.squads.Strike(battle.squads.GetSquadsInRadius(center, played.data->radiusAction, played.side), damage);
}

List<int> IdsOf(const TutorialSquads::Squads& squads) {
    List<int> ids;
    for (auto* squad : squads) ids.Add(squad->squadId);
    return ids;
}

TutorialSquads::Squads Without(const TutorialSquads::Squads& all, const TutorialSquads::Squads& others) {
    TutorialSquads::Squads rest;
    std::ranges::copy_if(all, std::back_inserter(rest), [&](auto* one) { return !std::ranges::count(others, one); });
    return rest;
}

}
