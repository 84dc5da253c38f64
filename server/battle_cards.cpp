#include "base/json/json.h"
#include "client/rpc/profile/login_snapshot.h"
#include "server/battle.h"

// What the player's cards do: enough to see what has become of each. The rules of a real match are richer.

namespace Server {

using CardType = CardInfo::CardType;

constexpr int SecondsToNextCard = 3, CardsInHand = 4;
constexpr int Shells = 4;
constexpr float CommanderReach = 30;
constexpr float MiddleOfLane[] = {-62, 0, 62};

void Battle::Seat(const GetProfileServerArgs& player) {
    if (isOpen) arena = player.arenaKey;
    auto nation = NameOf(player.currentNation);
    auto decks = player.decks.Get(nation);
    int chosen = player.nationCurrentDeck.Get(nation);
    if (!decks || chosen >= decks->decksList.Count()) return;
    auto& match = *state->setParametersArgs;
    match.namePlayer = player.playerName;
    match.battlePointsPlayer = player.battlePoints;
    match.deckPlayer = decks->decksList[chosen]->cards.Copy();

    state->commanderCard = CardType::None;
    state->cardsInHand.Clear();
    pile.clear();
    for (auto card : match.deckPlayer) {
        if (auto own = player.cards.Get(NameOf(card))) levels[card] = own->cardLevel;
        if (DataOf(card)->isCommander) state->commanderCard = card;
        else if (state->cardsInHand.Count() < CardsInHand) state->cardsInHand.Add(card);
        else pile.push_back(card);
    }
}

Ref<CardData> Battle::DataOf(CardType card) const {
    return cards.Find([=](auto& data) { return data->key == card; });
}

// It becomes a line of the story.
void Battle::Later(float seconds, Json line) {
    float at = float(tick) * TickLength + seconds;
    line.insert(line.begin(), at);
    auto follows = [=](auto& other) { return other.at(0).template get<float>() > at; };
    story.insert(std::find_if(story.begin() + long(next), story.end(), follows), std::move(line));
}

void Battle::SetPoints(int points) {
    auto& now = *state->updateMobilPointsArgs;
    Say("UpdateMobilPoints", {{"mobilizationPoints", points}, {"timeToRefill", now.timeToRefill},
                              {"timerValue", now.timerValue}, {"modifier", now.modifier}});
}

void Battle::Refill() {
    auto& rest = state->commanderCardRestoreArgs->currentTicksCardCommander;
    rest = std::max(rest - 1, 0);
    auto& fog = *state->fogOfWarRestoreArgs;
    fog.currentCoolDownFogOfWarTick = std::min(fog.currentCoolDownFogOfWarTick + 1, fog.coolDownFogOfWar);
    auto& waves = *state->setParametersArgs;
    if (tick % waves.waveLength == 0) Say("UpdateWaveNumber", {{"num", ++waves.waveCounter}});
    auto& now = *state->updateMobilPointsArgs;
    if (now.mobilizationPoints >= state->setInitialDataArgs->cap || ++now.timerValue < now.timeToRefill) return;
    now.timerValue = 0;
    SetPoints(now.mobilizationPoints + 1);
}

void Battle::Play(CardType card, BattleInfo::Lane lane) {
    Play(card, {MiddleOfLane[int(lane)], 0}, NameOf(lane));
}

void Battle::Play(CardType card, Vector2 place) { Play(card, place, Json::array({place.x, place.y})); }

// Whatever can't be paid, or isn't in his hand, the server leaves alone.
void Battle::Play(CardType card, Vector2 place, const Json& way) {
    if (card == state->commanderCard) return CallCommander(place);
    auto data = DataOf(card);
    int points = state->updateMobilPointsArgs->mobilizationPoints;
    if (!data || !state->cardsInHand.Contains(card) || data->price > points) return;
    Say("RemoveCardFromHand", {{"card", NameOf(card)}});
    SetPoints(points - data->price);
    Draw(card);

    auto squad = data->isTactical ? data->deploySquadKey : squadsOfCards.Get(NameOf(card));
    if (squad.IsNullOrEmpty()) return Strike(card, place);
    if (data->isTactical) return Land(card, squad.Text(), place);
    if (way.is_string()) Say("AddCardToDeploy", {{"deployInfo", {
        {"data", {{"cardType", NameOf(card)}, {"lane", way}}}, {"tickCount", data->deployTime * 10}}}});
    Later(float(data->deployTime), {"Player", squad.Text(), way, {{"squadLvl", levels[card]}}});
}

// The next one of his deck, which begins anew at its end.
void Battle::Draw(CardType played) {
    pile.push_back(played);
    auto drawn = Json::array({NameOf(pile.front())});
    pile.pop_front();
    Say("AddPredictCards", {{"cardList", drawn}, {"timeToWave", SecondsToNextCard * 10}});
    Later(SecondsToNextCard, {"AddCardsToHand", {{"cards", drawn}, {"currentTick", 0}}});
}

// A squad that comes by air, or a building that is put up: it can be seen on its way.
void Battle::Land(CardType card, const std::string& squad, Vector2 place) {
    int id = ++lastSquadId;
    auto combatants = Json::array();
    auto landed = NewSquad(squad, levels[card], 0);
    for (auto& one : landed->squadCombatants) combatants.push_back(Json::parse(ToJson(*one)));
    Say("PlayTacticalSquadCardAtPos", {{"cardType", NameOf(card)}, {"squadId", id}, {"warringGroup", "Player"},
                                       {"squadCombatants", combatants}, {"pos", {{"x", place.x}, {"y", place.y}}}});
    auto effect = tacticals.Get(NameOf(card));
    Later(effect ? effect->delayTime : 1,
          {"Player", squad, Json::array({place.x, place.y}), {{"squadId", id}, {"squadLvl", levels[card]}}});
}

void Battle::Strike(CardType card, Vector2 place) {
    auto effect = tacticals.Get(NameOf(card));
    if (!effect) return;
    auto details = effect->tacticalDifferences;
    int count = card == CardType::TacticalArtilleryAttack ? Shells : 1;
    if (details && !details->quantity.IsEmpty()) count = details->quantity[0];
    auto spots = Json::array();
    for (int i = 0; i < count; ++i) {
        float angle = 2.4f * float(i), distance = effect->radiusAction * 0.7f * std::sqrt(float(i) / float(count));
        spots.push_back({{"x", place.x + distance * std::sin(angle)}, {"y", place.y + distance * std::cos(angle)}});
    }
    Say("PlayTacticalCardWithPosList",
        {{"cardType", NameOf(card)}, {"cardLevel", levels[card]}, {"warringGroup", "Player"}, {"posList", spots}});
    Hurt(place, effect->radiusAction, effect->GetDamageAttackZone(levels[card]), effect->delayTime);
}

void Battle::CallCommander(Vector2 place) {
    auto& rest = state->commanderCardRestoreArgs->currentTicksCardCommander;
    auto effect = commanders.Get(NameOf(state->commanderCard));
    if (rest > 0 || !effect) return;
    rest = int(effect->cooldown / TickLength);
    Say("PlayCommanderCard", {{"commander", NameOf(state->commanderCard)}, {"warringGroup", "Player"},
                              {"pos", {{"x", place.x}, {"y", place.y}}}});
    float damage = float(effect->GetDamageAttackZone(levels[state->commanderCard]));
    auto isTheirBase = [](auto& squad) {
        return squad.info->player == WarringGroup::Enemy && squad->squadType == SquadInfo::SquadType::Base;
    };
    auto base = std::ranges::find_if(squads, isTheirBase);
    bool isRocket = state->commanderCard == CardType::CommanderInfantryOperations && base != squads.end();
    if (!isRocket) Hurt(place, CommanderReach, damage, effect->delayTime);
    else Later(effect->delayTime, {"InfantryOperations", {{"squadDamagedBase", Json::array({(*base)->squadId})},
                                                          {"damage", damage}}});
    Later(effect->cooldown, {"SendCommanderRefill"});
}

void Battle::Hurt(Vector2 place, float radius, float damage, float delay) {
    if (damage <= 0) return;
    auto hit = Json::array();
    for (auto& squad : squads)
        if (squad.info->player == WarringGroup::Enemy && Distance(squad->squadSpawnPosition, place) <= radius)
            hit.push_back(squad->squadId);
    if (!hit.empty()) Later(delay, {"SendSquadDamageSplash", {{"squadId", hit}, {"damage", damage}}});
}

// For a few seconds the player sees the whole field.
void Battle::HideFog() {
    constexpr int Seconds = 5, Recharge = 20, WholeField = 400;
    auto& fog = *state->fogOfWarRestoreArgs;
    if (!fog.isShowFogOfWar || fog.currentCoolDownFogOfWarTick < fog.coolDownFogOfWar) return;
    auto see = [](int radius) { return Json{{"squadId", 1}, {"radius", radius}}; };
    Say("SetBtnFogOfWarTime", {{"timeTicks", Recharge * 10}});
    Say("SetShowFogOfWar", {{"isShowFogOfWar", false}});
    Say("UpdateFowRadius", see(WholeField));
    Later(Seconds, {"UpdateFowRadius", see(80)});
    Later(Seconds, {"SetShowFogOfWar", {{"isShowFogOfWar", true}}});
    Later(Recharge, {"ChargeBtnFogOfWar"});
}

void Battle::ShowEmoji(const String& emoji) {
    Say("ShowEmoji", {{"emojiId", emoji.Text()}, {"warringGroup", "Player"}});
}

}
