#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/gameplay_environment_objects.h"
#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "server/battles/online_battle.h"
#include "server/data.h"

namespace Server {

constexpr Vector2 FlagBesideBase = {-34, 12};  // as the player sees his own

static bool IsSpeed(const Ref<Invocation>& call) { return call->methodName == "SpeedModifier"; }

Ref<GetRestoreMatchDataArgs> OnlineBattle::Snapshot() {
    told.RemoveAll([](auto& call) { return !IsSpeed(call); });  // it says all that
    auto &player = *state.GetPlayer(WarringGroup::Player), &enemy = *state.GetPlayer(WarringGroup::Enemy);
    auto& points = *simulation.playerPoints;
    auto& fog = *simulation.playerFogOfWar;
    auto& arena = *simulation.setup.arena;
    auto match = New<GetRestoreMatchDataArgs>();
    match->cardsInHand = player.hand.Copy();
    match->commanderCard = player.commanderCard;
    match->commanderCardRestoreArgs = New<CommanderCardRestoreArgs>(simulation.cards.CommanderRests());
    match->setParametersArgs = New<SetParametersArgs>(
        TickLength, WaveLength, 1 + tick / WaveLength, nullptr, List<Ref<SquadSpawnData>>(),
        player.playerName, New<PlayerNameMode>(), player.playerBattlePoints, player.playerClan, player.clanBadgeType,
        player.deck,
        enemy.playerName, New<PlayerNameMode>(), enemy.playerBattlePoints, enemy.playerClan, enemy.clanBadgeType,
        enemy.commanderCard, enemy.deck);
    match->setInitialDataArgs = New<SetInitialDataArgs>(
        arena.mobilizationPointsStart, points.mobilPointsCap, MatchKind::VictoryPoints);
    match->updateMobilPointsArgs = New<UpdateMobilPointsArgs>(
        player.mobilizationPoints, points.RefillPeriod(), points.GetCurrentTick(), points.refillPeriodModifier);
    match->updateVictoryPointsArgs = New<UpdateVictoryPointsArgs>(MatchKind::VictoryPoints, MatchKind::VictoryPoints);
    match->squads = Squads();
    match->flagCapturingRestoreArgs = Flags();
    for (auto& [type, place] : simulation.flags.flagsPositions) match->flagPosition.Add(NameOf(type), place);
    match->flagPosition["MainPlayer"] = match->flagPosition["MainPlayer"] + FlagBesideBase;
    match->flagPosition["MainEnemy"] = match->flagPosition["MainEnemy"] - FlagBesideBase;
    match->gameplayEnvironmentArgs = Things();
    match->setBotNameArgs = New<SetBotNameArgs>(arenaNumber, 1, enemy.playerDecks.selectedDeckNation);
    match->strick = plan->streak;
    match->newServerTime = Now() / 1000;
    match->fogOfWarRestoreArgs = New<FogOfWarRestoreArgs>(
        fog.isShowFogOfWar, fog.GetCoolDownFogOfWar(), fog.currentCoolDownFogOfWarTick, fog.isHideFogOfWarForce);
    kind->Restore(*this, *match);
    return match;
}

// As they were announced, but where they stand now, and with what they have left.
List<Ref<SquadRestoreInfo>> OnlineBattle::Squads() {
    List<Ref<SquadRestoreInfo>> squads;
    for (auto* squad : simulation.squads.squadsList) {
        auto data = New<SquadSpawnData>(*squad->spawnData);
        data->squadSpawnPosition = squad->position;
        data->isVisible = squad->GetVisible();
        data->isAttackEnabled = squad->CanFire();
        data->waitingTimeTicks = squad->isActive ? 0 : squad->waitingTimeTicks;
        data->squadCombatants = {};
        for (auto* one : squad->GetAliveCombatants())
            data->squadCombatants.Add(
                New<CombatantSpawnData>(one->id, squad->squadType, one->offset, one->hp, one->maxHp));
        auto& walk = squad->squadMovementController;
        auto* target = squad->squadAttackController.target;
        squads.Add(New<SquadRestoreInfo>(data, squad->playerType, walk.isMoving ? walk.targetPoint : NoPoint,
                                         squad->optics, target ? target->squadId : -1));
    }
    return squads;
}

void OnlineBattle::RepeatSpeeds() {
    told.RemoveAll(IsSpeed);
    for (auto* squad : simulation.squads.squadsList)
        if (float faster = squad->squadModifier.speedModifier) squad->TellSpeed(100 * faster / squad->speed);
}

List<Ref<FlagCapturingRestoreArgs>> OnlineBattle::Flags() {
    List<Ref<FlagCapturingRestoreArgs>> flags;
    for (auto* flag : simulation.flags.flagObjects) {
        flags.Add(flag->Capture());
        flag->TellHalt();
    }
    return flags;
}

Ref<GameplayEnvironmentArgs> OnlineBattle::Things() {
    auto things = New<GameplayEnvironmentArgs>();
    for (auto* kit : simulation.environment.aidKitObjects)
        if (kit->playerType == WarringGroup::Player)
            things->aidKits.Add(New<AidKitCreateArgs>(kit->position, kit->aidKitId));
    for (auto* flame : simulation.environment.flameObjects)
        things->flame.Add(New<FlameObjectCreateArgs>(flame->position, flame->SecondsLeft(), float(flame->radius)));
    for (auto* mine : simulation.environment.mineObjects)
        if (mine->playerType == WarringGroup::Player)
            things->mines.Add(New<MineObjectCreateArgs>(mine->position, mine->mineId));
    return things;
}

}
