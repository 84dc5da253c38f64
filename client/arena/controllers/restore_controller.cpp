#include "client/arena/controllers/restore_controller.h"
#include <set>
#include "base/log/log.h"
#include "base/values/or_empty.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/gameplay_environment_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/controllers/sudden_death_controller.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/panel_fog_of_war.h"
#include "client/arena/ui/victory_panel.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/motion/moves.h"
#include "engine/objects/life.h"
#include "framework/rpc/time_client_rpc.h"

namespace Kestrova::Client {

constexpr float TimeForAnswer = 30;  // seconds

void RestoreController::OnEnabled() {
    Hear(_battleUser->OnGetRestoreMatchData, &RestoreController::Restore);
    Hear(_battleUser->OnNullGameController, &RestoreController::NullGameController);
    Hear(_core->onApplicationPause, &RestoreController::OnPause);
}

void RestoreController::GetRestoreMatchDataInStart() {
    _awaited = Awaited::AtStart;
    GiveUpLater();
}

// A server that says nothing of a match has none. Without a line nobody can say anything, and the next login asks again.
void RestoreController::GiveUpLater() {
    Stop(_patience);
    _patience = Start(_time->GiveUpAfter(TimeForAnswer, [this] {
        if (_clientRpcController->isLogin) NullGameController();
    }));
}

void RestoreController::GetRestoreMatchDataInBattle() {
    _analyticsController->SendAppReconnectionEvent("restore_battle", "restore_start");
    if (_awaited != Awaited::AtStart) _awaited = Awaited::AfterLostLine;
    GiveUpLater();
    _playerController->isBattle = false;  // until the answer, which wouldn't know of a card played now
    _playerController->SendReadyGetRestoreData();
}

// The first battles know their state themselves, and a match that has its result is none any longer to the server.
void RestoreController::OnPause(bool isPaused) {
    if (isPaused || _globalController->isMainTutorialActive || !_arenaLoader->isLoadNavmesh) return;
    if (_awaited == Awaited::AtStart)
        return Log::Debug("[RestoreController] Tried to restore match in battle, but it is still in start restoration");
    if (_awaited != Awaited::Nothing) return _playerController->SendReadyGetRestoreData();
    GetRestoreMatchDataInBattle();
    _awaited = Awaited::AfterPause;
}

// Also Nothing if the match's result was on the way, which is shown.
RestoreController::Awaited RestoreController::TakeAnswer() {
    auto awaited = std::exchange(_awaited, Awaited::Nothing);
    if (awaited != Awaited::Nothing) _globalController->isRestoreMode = false;
    return awaited == Awaited::AtStart || _arenaLoader->isLoadNavmesh ? awaited : Awaited::Nothing;
}

void RestoreController::NullGameController() {
    if (TakeAnswer() == Awaited::Nothing) return;
    Log::Debug("[RestoreController][NullGameController] game match is not exist");
    isMatchGone = true;
    _globalController->RestartGame();
}

// Whatever the server leaves out only stays as it is.
void RestoreController::Restore(Ref<GetRestoreMatchDataArgs> match) {
    auto awaited = TakeAnswer();
    if (awaited == Awaited::Nothing) return;
    auto restore = [&](const char* what, auto step) { Life::Guard(what, *this, [&] { (this->*step)(*match); }); };
    ArenaLoader::isWithBot = bool(match->setBotNameArgs);
    if (match->setBotNameArgs) _profileController->SetBotDifficultyName(match->setBotNameArgs);
    restore("The match's points", &RestoreController::RestorePoints);
    Life::Guard("The match's cards", *this, [&] {
        _prefabsController->PrepareDecks(match->setParametersArgs->deckPlayer, match->setParametersArgs->deckEnemy);
    });
    restore("The match's hand", &RestoreController::RestoreHand);
    if (awaited == Awaited::AfterLostLine)  // the server tells a new line how fast they are
        for (auto& squad : _squadsController->squads)
            if (squad) squad->squadModifier.speedModifier = 0;
    restore("The match's squads", &RestoreController::RestoreSquads);
    _profileController->SetStreak(match->strick);
    restore("The match's flags", &RestoreController::RestoreFlags);
    restore("The match's clock", &RestoreController::RestoreClock);
    restore("The match's score", &RestoreController::RestoreScore);
    if (match->gameplayEnvironmentArgs) _gameplayEnvironmentController->Restore(*match->gameplayEnvironmentArgs);
    if (match->fogOfWarRestoreArgs) _panelFogOfWar->RestoreFogOfWarPanel(match->fogOfWarRestoreArgs);

    ShowField();
    if (awaited != Awaited::AfterPause) OnStartMatch();
    if (awaited == Awaited::AtStart) return;
    OnRestoreBattle(match);
    _analyticsController->SendAppReconnectionEvent("restore_battle", "restore_finish");
}

void RestoreController::ShowField() {
    if (loading) Fade(loading.Get(), 0, 0.2f, {.onComplete = [this] { Destroy(loading->object); }});
}

void RestoreController::RestorePoints(const GetRestoreMatchDataArgs& match) {
    auto& settings = *match.setParametersArgs;
    auto& begin = *match.setInitialDataArgs;
    auto& now = *match.updateMobilPointsArgs;
    auto& player = *_playerController;
    player.OnSetTickLength(settings.tickLength);
    player.OnSetInitialAndCapMobilPoints(begin.initial, begin.cap);
    player.OnUpdateMobilPoints(now.mobilizationPoints, now.timeToRefill, now.timerValue, now.modifier);
    auto& hand = *_bottomPanelView;
    hand.SetWaveTime(settings.waveLength);
    hand.SetMobilPointsInitial(begin.initial, begin.cap);
    hand.SetMobilPoints(now.mobilizationPoints, now.timeToRefill, now.timerValue, now.modifier);
    hand.SetWaveNumber(settings.waveCounter);
    _victoryPanel->OnUpdateMobilPoints(now.mobilizationPoints, now.timeToRefill, now.timerValue, now.modifier);
}

void RestoreController::RestoreHand(const GetRestoreMatchDataArgs& match) {
    auto& hand = *_bottomPanelView;
    hand.ReleaseCards();
    hand.AddCommanderCard(match.commanderCard);
    hand.ShowPanel();
    _victoryPanel->ShowPanel();
    hand.AddCardsToHand(match.cardsInHand, match.updateMobilPointsArgs->timerValue);
    if (!hand.cardCommanderVisualizer)
        return Log::Warning("[RestoreController] Not found cardCommanderVisualizer in _bottomPanelView");
    hand.cardCommanderVisualizer->RestoreFill(match.commanderCardRestoreArgs->currentTicksCardCommander);
}

void RestoreController::RestoreSquads(const GetRestoreMatchDataArgs& match) {
    auto& field = *_squadsController;
    std::set<int> known;
    for (auto& info : match.squads) Life::Guard("A squad of the match", *this, [&] {
        known.insert(info->squadData->squadId);
        RestoreSquad(*info);
    });
    for (auto& squad : std::vector(field.squads))
        if (squad && !known.contains(squad->squadId)) field.DestroySquad(squad->squadId);
    for (auto& info : match.squads)
        if (info->squadData) field.CombatantShot(info->squadData->squadId, info->targetInBattle);  // or at nobody
}

void RestoreController::RestoreSquad(const SquadRestoreInfo& info) {
    auto& field = *_squadsController;
    auto& data = *info.squadData;
    bool isOwn = info.player == WarringGroup::Player;
    auto* known = field.GetSquadById(data.squadId);
    bool wasSeen = isOwn || (known && known->isVisible);
    auto* squad = field.CreateSquad(info.squadData, info.player);
    if (data.isInvisible) squad->SetCombatantInvisibleMaterial();
    else squad->SetCombatantNormalMaterial();
    if (!isOwn && !data.isVisible) field.OnNotifySquadIsLost(data.squadId);
    else if (!wasSeen) field.OnNotifySquadIsSeen(data.squadId);
    if (info.targetPoint == NoPoint) field.MoveStop(data.squadId, data.squadSpawnPosition);
    else field.MoveToPoint(data.squadId, info.targetPoint);
    if (isOwn) field.OnUpdateFowRadius(data.squadId, info.visibilityRadius);

    auto phantoms = OrEmpty(data.squadPhantomCombatants);
    auto isPhantom = [&](int id) { return phantoms.FindIndex([&](auto& one) { return one->id == id; }) >= 0; };
    if (!phantoms.IsEmpty()) squad->SquadPhantomDestroyed();
    // Who has fallen meanwhile; here it may have been others before, since the server only says that somebody falls.
    int fallen = -data.squadCombatants.Count() - phantoms.Count();
    squad->ForAlive([&](Combatant&) { ++fallen; });
    squad->ForAlive([&](Combatant& one) {
        auto now = data.squadCombatants.Find([&](auto& other) { return other->id == one.thisId; });
        if (!now && !isPhantom(one.thisId) && fallen-- > 0) return squad->DestroyCombatant(one);
        if (now) one.SetCurrentHp(now->currentHp);
        one.DestroyParticles();
    });
    squad->squadAttackController->isAttackEnabled = data.isAttackEnabled;
    if (data.isAttackEnabled) squad->squadAttackController->CheckSelfDamagePercent();
}

void RestoreController::RestoreFlags(const GetRestoreMatchDataArgs& match) {
    for (auto& flag : std::vector(_flagsController->flags)) {
        if (!flag) continue;
        auto isIts = [&](auto& capture) { return capture->flagType == flag->flagType; };
        if (auto capture = match.flagCapturingRestoreArgs.Find(isIts)) flag->OnFlagCapturingRestore(capture);
        if (auto* place = match.flagPosition.Find(NameOf(flag->flagType))) {
            flag->object->SetWorldPosition({place->x, flag->object->WorldPosition().y, place->y});
            flag->SetActiveFlag(true);
        } else {
            _flagsController->RemoveFlag(flag);
            Destroy(flag->object);
        }
    }
}

void RestoreController::RestoreClock(const GetRestoreMatchDataArgs& match) {
    _arenaTimer->Stop();
    _arenaTimer->GameStart(match.timeTickMatch);
    _arenaTimer->SetTimesAndStage(match.timeTickMatchByStage, match.matchStage);
    auto stage = New<GetMatchAddTimeArgs>(match.timeTickMatch, match.matchStage);
    _arenaTimer->OnGetMatchAddTime(stage);
    _suddenDeathController->OnGetMatchAddTime(stage);
}

void RestoreController::RestoreScore(const GetRestoreMatchDataArgs& match) {
    auto& score = *_victoryPanel;
    auto& who = *match.setParametersArgs;
    score.SetPlayer(who.namePlayer, who.playerNameMode, who.clanNamePlayer, who.battlePointsPlayer,
                    who.clanBadgeTypePlayer);
    _playerController->OnSetEnemy(who.nameEnemy, who.enemyNameMode, who.clanNameEnemy, who.battlePointsEnemy,
                                  who.clanBadgeTypeEnemy);
    score.SetEnemy(who.nameEnemy, who.enemyNameMode, who.clanNameEnemy, who.battlePointsEnemy, who.clanBadgeTypeEnemy);
    score.SetEnemyCardCommander(who.enemyCardCommanderType);
    score.SetPlayerCardCommander(match.commanderCard);
    OnSetEnemyCardCommander(who.enemyCardCommanderType);
    if (!ArenaLoader::IsEvent()) return;  // only these are won by points
    score.SetInitialVictoryPoints(match.setInitialDataArgs->points);
    score.UpdateValues(match.updateVictoryPointsArgs->player, match.updateVictoryPointsArgs->enemy);
}

}
