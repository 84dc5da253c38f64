#include "server/battles/written_battle.h"
#include <cmath>
#include "base/json/json.h"
#include "client/arena/simulation/tutorial_combatant.h"
#include "client/rpc/battle_user/arena_objects.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/match_state.h"
#include "client/rpc/battle_user/modifiers.h"
#include "client/rpc/battle_user/squad_control.h"
#include "client/rpc/battle_user/tactical.h"
#include "client/rpc/profile/battle_result.h"
#include "framework/rpc/protocol_registry.h"

namespace Server {

using SquadType = SquadInfo::SquadType;
using UnitType = SquadInfo::UnitType;

constexpr int LandingTicks = 10;  // before which nobody marches or fires

// The client keeps what it is told, so it gets records of its own.
template <class R> static Ref<R> Copy(const R& record) { return FromJson<R>(ToJson(record)); }

static Vector2 PointOf(const Json& json) { return {json.at(0).get<float>(), json.at(1).get<float>()}; }

// From where a side's squads set out on a lane to the enemy's base. There is room for three beside each other.
static std::vector<Vector2> WayOf(BattleInfo::Lane lane, WarringGroup side, int squadId) {
    float middle = lane == BattleInfo::Lane::Left ? -62 : lane == BattleInfo::Lane::Right ? 62 : 0;
    float x = middle + float(squadId / 2 % 3 - 1) * 10;
    float ahead = side == WarringGroup::Player ? 1 : -1;
    return {{x, -84 * ahead}, {x, 84 * ahead}, {x / 4, 96 * ahead}};
}

WrittenBattle::WrittenBattle(const std::string& name)
    : types(FromJson<decltype(types)>(ReadData("login/squads.json").dump())) {
    Json battle = ReadData("battles/" + name + ".json");
    FillIn(battle);
    arena = battle.at("arena").get<std::string>();
    story = battle.at("story");
    auto table = ProtocolRegistry().get("battleUser").methods.get("GetRestoreMatchData").argument;
    Complete(battle.at("begin"));
    CheckNames(battle.at("begin"), table);
    state = As<GetRestoreMatchDataArgs>(ReadRecord(battle.at("begin"), table));
    state->isSpectator = battle.value("isSpectator", false);
    if (state->isSpectator) state->fogOfWarRestoreArgs->isHideFogOfWarForce = true;  // he has no radar
    stageEnd = state->timeTickMatch;
    for (auto& info : state->squads) squads.push_back({.info = info});
}

WrittenBattle::WrittenBattle(int count) : WrittenBattle("quiet") {
    // Those that fire on the march, in rows that pass each other for ever.
    const char* marching[] = {"Rookie", "Rangers", "Motorcycle", "Commandos", "Flamethrowers", "Pathfinders"};
    int columns = int(std::ceil(std::sqrt(count)));
    for (int i = 0; i < count; ++i) {
        float x = -70 + 140 * float(i % columns) / float(columns);
        float y = -60 + 120 * float(i / columns) / float(columns);
        auto side = i % 2 ? WarringGroup::Enemy : WarringGroup::Player;
        Come(side, marching[i % 6], Json::array({0, "", "", {x, y}, {{"combatants", i % 8 + 1}}}));
        auto& squad = squads.back();
        squad.isImmortal = true;
        for (int turn = 0; turn < 100; ++turn) squad.way.push_back({x, y + (turn % 2 ? -25.f : 25.f)});
    }
}

void WrittenBattle::Tell(const char* call, Ref<Record> argument) {
    told.Add(New<Invocation>("battleUser", call, argument));
}

List<Ref<Invocation>> WrittenBattle::Tick() {
    ++tick;
    for (; next < story.size() && story[next].at(0).get<float>() <= float(tick) * TickLength; ++next)
        Happen(Json(story[next]));
    for (auto& squad : squads) {
        if (squad->waitingTimeTicks > 0) {
            --squad->waitingTimeTicks;
            continue;
        }
        Aim(squad);
        March(squad);
        Fire(squad);
    }
    BuryTheDead();
    return std::exchange(told, {});
}

void WrittenBattle::Happen(const Json& line) {
    auto what = line.at(1).get<std::string>();
    WarringGroup side;
    if (TryParse(what, side)) Come(side, line.at(2).get<std::string>(), line);
    else Say(what, line.size() > 2 ? line[2] : Json::object());
}

void WrittenBattle::Come(WarringGroup side, const std::string& type, const Json& line) {
    Squad squad;
    Json given = {{"squadId", ++lastSquadId}, {"squadType", type}};
    for (size_t i = 3; i < line.size(); ++i) {
        if (line[i].is_object()) given.update(line[i]);
        else if (line[i].is_array()) squad.way.push_back(PointOf(line[i]));
        else squad.way = WayOf(Parse<BattleInfo::Lane>(line[i].get<std::string>()), side, lastSquadId);
    }
    given["squadSpawnPosition"] = {{"x", squad.way.at(0).x}, {"y", squad.way[0].y}};
    squad.way.erase(squad.way.begin());
    Complete(given);
    auto data = ReadRecord<SquadSpawnData>(given);
    float sight = types[type]->GetRadiusVisibility(data->squadLvl);
    squad.info = New<SquadRestoreInfo>(data, side, NoPoint, sight, -1);
    Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(Copy(*data), side));
    data->waitingTimeTicks = std::max(data->waitingTimeTicks, LandingTicks);
    if (side == WarringGroup::Player) Tell("UpdateFowRadius", New<UpdateFowRadiusArgs>(data->squadId, sight));
    squads.push_back(squad);
}

// All that a type of squad is at its level.
Ref<SquadSpawnData> WrittenBattle::NewSquad(const std::string& name, int level, int combatants) {
    auto& type = *types[name];
    auto data = New<SquadSpawnData>();
    data->squadType = Parse<SquadType>(name);
    data->squadLvl = level;
    data->sizeRadius = type.sizeRadius;
    data->speed = type.GetSpeed(level);
    data->armor = type.GetArmor(level);
    data->damage = type.GetDamageAttack(level);
    data->damageForce = type.GetDamageAttackForce(level);
    data->attackDelay = type.GetAttackDelay(level);
    data->attackRadiusMin = type.GetRadiusAttackMin(level);
    data->attackRadius = type.GetRadiusAttack(level);
    data->splashRadius = type.GetSplash(level);
    data->isHeavy = type.GetIsHeavy(level);
    data->powerDownArmor = type.GetPowerDownArmor(level);
    data->isVisible = true;
    data->waitingTimeTicks = type.GetWaitingTimeTicks();
    data->selfDamagePercent = type.GetSelfDamagePercent(level);
    data->unitType = type.GetUnitType();
    data->ignoreArmor = type.GetIgnoreArmor();
    int count = combatants ? combatants : type.combatantsCount;
    for (int i = 0; i < count; ++i)
        data->squadCombatants.Add(New<CombatantSpawnData>(
            i, data->squadType, TutorialCombatant::PlaceOf(i, count) * type.sizeRadius, type.GetHp(level),
            type.GetHp(level)));
    return data;
}

// Puts numbers in the place of squads' names, and the table's values into squads.
void WrittenBattle::Complete(Json& json) {
    if (json.is_string()) {
        auto text = json.get<std::string>();
        if (text.starts_with("#")) json = NumberOf(text.substr(1));
    } else if (json.is_array()) {
        for (auto& item : json) Complete(item);
    } else if (json.is_object()) {
        Json result = Json::object();
        for (auto& [key, value] : json.items()) {
            Complete(value);
            result[key.starts_with("#") ? std::to_string(NumberOf(key.substr(1))) : key] = value;
        }
        if (result.contains("squadType") && result.contains("squadId")) {
            int combatants = result.value("combatants", 0);
            result.erase("combatants");
            auto squad = NewSquad(result["squadType"].get<std::string>(), result.value("squadLvl", 0), combatants);
            Json whole = Json::parse(ToJson(*squad));
            whole.update(result);
            result = whole;
        }
        json = result;
    }
}

// The number of the squad that came last of this type, or of this side.
int WrittenBattle::NumberOf(const std::string& name) const {
    WarringGroup side;
    SquadType type;
    bool isSide = TryParse(name, side);
    if (!isSide) type = Parse<SquadType>(name);
    for (size_t i = squads.size(); i-- > 0;) {
        auto& squad = *squads[i].info;
        bool canMove = squad.squadData->speed > 0;
        if (isSide ? squad.player == side && canMove : squad.squadData->squadType == type)
            return squad.squadData->squadId;
    }
    throw FormatException(Format("after {0} seconds there is no {1}", float(tick) * TickLength, name));
}

void WrittenBattle::Say(const std::string& call, Json json) {
    size_t dot = call.find('.');
    auto component = dot == call.npos ? "battleUser" : call.substr(0, dot), name = call.substr(dot + 1);
    auto table = ProtocolRegistry().get(component).methods.get(name).argument;
    Complete(json);
    CheckNames(json, table);
    auto argument = ReadRecord(json, table);
    told.Add(New<Invocation>(component, name, argument));
    FollowSquads(argument);
    FollowMatch(argument);
}

// What a call of the story changes in the state that Snapshot tells.
void WrittenBattle::FollowSquads(Ref<Record> told) {
    if (auto order = As<MoveToPointArgs>(told)) {
        if (auto* squad = Find(order->squadId)) squad->way = {order->point}, squad->isMoving = false;
    } else if (auto end = As<SquadDestroyArgs>(told)) {
        Remove(end->squadId);
    } else if (auto change = As<ReplaceSquadWithNewArgs>(told)) {
        if (auto* old = Find(change->oldSquadId)) old->info->squadData = Copy(*change->data);
    } else if (auto splash = As<SendSquadDamageSplashArgs>(told)) {
        AddHp(splash->squadId, [&](auto&) { return -splash->damage; });
    } else if (auto rocket = As<InfantryOperationsArgs>(told)) {
        AddHp(rocket->squadDamagedBase, [&](auto&) { return -rocket->damage; });
    } else if (auto mass = As<MassDamageArgs>(told)) {
        AddHp(mass->squadIdList, [&](auto& one) { return -one.maxHp * mass->damagePercent / 100; });
    } else if (auto part = As<HealPercentArgs>(told)) {
        AddHp(part->squadsList, [&](auto& one) { return one.maxHp * part->percentHeal / 100; });
    } else if (auto points = As<HealArgs>(told)) {
        AddHp(points->squadsList, [&](auto&) { return points->healCount; });
    } else if (auto sight = As<UpdateFowRadiusArgs>(told)) {
        if (auto* squad = Find(sight->squadId)) squad->info->visibilityRadius = sight->radius;
    }
}

void WrittenBattle::FollowMatch(Ref<Record> told) {
    auto& things = *state->gameplayEnvironmentArgs;
    if (auto kit = As<AidKitCreateArgs>(told)) {
        things.aidKits.Add(kit);
    } else if (auto used = As<HealByAidKitArgs>(told)) {
        things.aidKits.RemoveAll([&](auto& kit) { return kit->aidKitId == used->aidKitId; });
    } else if (auto mine = As<MineObjectCreateArgs>(told)) {
        things.mines.Add(mine);
    } else if (auto blast = As<DamageByMineArgs>(told)) {
        things.mines.RemoveAll([&](auto& mine) { return mine->mineId == blast->mineId; });
    } else if (auto flag = As<FlagCapturedArgs>(told)) {
        state->flagCapturingRestoreArgs.RemoveAll([&](auto& other) { return other->flagType == flag->flagType; });
        state->flagCapturingRestoreArgs.Add(New<FlagCapturingRestoreArgs>(
            flag->flagType, 1.f, 1.f, false, flag->warringGroup, flag->nation, flag->warringGroup));
        if (!flag->squadSpawnData || flag->destroyPlane) return;
        auto dropped = Copy(*flag->squadSpawnData);
        dropped->waitingTimeTicks += LandingTicks + flag->delaySpawn;
        squads.push_back(
            {.info = New<SquadRestoreInfo>(dropped, flag->warringGroup, NoPoint, flag->radiusVisibility, -1)});
    } else if (auto points = As<UpdateMobilPointsArgs>(told)) {
        state->updateMobilPointsArgs = points;
    } else if (auto victory = As<UpdateVictoryPointsArgs>(told)) {
        state->updateVictoryPointsArgs = victory;
    } else if (auto added = As<AddCardsToHandArgs>(told)) {
        state->cardsInHand.AddRange(added->cards);
    } else if (auto played = As<RemoveCardFromHandArgs>(told)) {
        state->cardsInHand.Remove(played->card);
    } else if (auto recharge = As<SetBtnFogOfWarTimeArgs>(told)) {
        state->fogOfWarRestoreArgs->coolDownFogOfWar = recharge->timeTicks;
        state->fogOfWarRestoreArgs->currentCoolDownFogOfWarTick = 0;
    } else if (auto fog = As<SetShowFogOfWarArgs>(told)) {
        state->fogOfWarRestoreArgs->isShowFogOfWar = fog->isShowFogOfWar;
    } else if (auto spectators = As<UpdateSpectatorsCountArgs>(told)) {
        state->spectatorsCount = spectators->count;
    } else if (auto stage = As<GetMatchAddTimeArgs>(told)) {
        state->matchStage = stage->matchStage;
        stageEnd = tick + stage->time;
    } else if (As<GameResultArgs>(told) || As<FinishBattleArgs>(told)) {
        isOver = true;
    }
}

void WrittenBattle::AddHp(const List<int>& squadIds, const std::function<float(const CombatantSpawnData&)>& gain) {
    for (int id : squadIds)
        if (auto* squad = Find(id))
            for (auto& one : (*squad)->squadCombatants)
                one->currentHp = std::clamp(one->currentHp + gain(*one), 1.f, one->maxHp);
}

void WrittenBattle::Take(const Invocation& request) {
    if (state->isSpectator) return;
    if (auto order = As<SquadEndDragArgs>(request.arguments)) {
        if (auto* squad = Find(order->squadId)) squad->way = {order->squadMovePosition}, squad->isMoving = false;
    } else if (auto halt = As<SquadDoubleTouchArgs>(request.arguments)) {
        if (auto* squad = Find(halt->squadId)) squad->way.clear();
    }
}

void WrittenBattle::Remove(int squadId) {
    std::erase_if(squads, [&](auto& squad) { return squad->squadId == squadId; });
}

WrittenBattle::Squad* WrittenBattle::Find(int squadId) {
    auto squad = std::ranges::find(squads, squadId, [](auto& squad) { return squad->squadId; });
    return squad == squads.end() ? nullptr : &*squad;
}

Ref<GetRestoreMatchDataArgs> WrittenBattle::Snapshot() {
    auto snapshot = New<GetRestoreMatchDataArgs>(*state);
    snapshot->squads = {};
    for (auto& squad : squads) snapshot->squads.Add(squad.info);
    snapshot->timeTickMatch = std::max(stageEnd - tick, 0);
    snapshot->newServerTime = Now() / 1000;
    return Copy(*snapshot);
}

}
