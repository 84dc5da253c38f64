#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "base/log/log.h"
#include "client/arena/controllers/arena_loader.h"
#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/flag_object.h"
#include "client/arena/simulation/player_fog_of_war_controller.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/first_battles.h"
#include "client/arena/tutorial/other_match.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/panel_fog_of_war.h"
#include "client/arena/ui/victory_panel.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/tutorial/tutorial_block.h"
#include "client/ui/game_timer.h"
#include "common/triggers/trigger_system.h"
#include "common/utils.h"
#include "framework/rpc/rpc_client_factory.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;
using Step = TutorialTriggersList;

constexpr auto Player = WarringGroup::Player, Enemy = WarringGroup::Enemy;
constexpr const char* ArenaKey = "arena_1";

void TutorialArenaLoader::OnWake() {
    ArenaLoader::arenaName = ArenaKey;
    ArenaLoader::arenaSide = BattleInfo::ArenaSide::Front;
    Log::Debug("[TutorialArenaLoader] {0}", ArenaKey);
    BuildUp();
    _arenasList->currentArenaKey = ArenaKey;
    _globalController->isMainTutorialActive = true;
    otherMatch = std::make_shared<OtherMatch>(_rpcClientFactory->components, *_profile);
}

// Outside, only a player without a name is still in the tutorial.
void TutorialArenaLoader::OnDestroyed() {
    otherMatch = nullptr;
    _globalController->isMainTutorialActive = _triggerSystem->GetBoolValue(is_name_player_end) == false;
}

void TutorialArenaLoader::OnEnabled() {
    Hear(_gameTimer->Tick, &TutorialArenaLoader::OnTick);
    Hear(_battleUser->OnUpdateMobilPoints, [this](int points, int, int, float) { mobPointsNumber = points; });
    Hear(_battleUser->OnSetDeckCards,
         [this](auto deck, auto deckEnemy) { _prefabsController->PrepareDecks(deck, deckEnemy); });
    Hear(_profile->OnGameResult, [this](auto args) { GameFinished(args->gameResults, args->gameResultsType); });
}

void TutorialArenaLoader::OnBegin() {
    if (!_profileController->profileData) return;  // nobody has logged in who could play
    battle = std::make_shared<BattleSimulation>(Setup(), *_gameState, [this](const Invocation& call) {
        if (call.componentId == "profile") Utils::RpcSendOnClient(*_profile, call);
        else Utils::RpcSendOnClient(*_battleUser, call);
    });
    AddPlayers();
    auto& setup = battle->setup;
    battle->playerPoints = &battle->Make<PlayerPointsController>(*battle, _firstBattles->Hand(*setup.step));
    if (setup.step > 0) battle->playerFogOfWar = &battle->Make<PlayerFogOfWarController>(*battle);
    battle->Tell("SetInitialData", New<SetInitialDataArgs>(
        setup.arena->mobilizationPointsStart, setup.arena->mobilizationPointsCap, 0.f));
    StartMatch();
    battle->flags.Init();
    battle->flags.OnSquadOfFlag.Add([this](FlagObject& flag) {
        if (currentStepBattle == 0 && flag.PlayerType() == Player)
            _triggerSystem->SetBoolParameter(is_arena_universal, true);
    });
    InitTriggerSystem();
}

BattleSetup TutorialArenaLoader::Setup() const {
    BattleSetup setup;
    setup.arena = _arenasList->GetCurrentArenaInfo();
    setup.step = _profileController->GetStepBattleTutorial();
    setup.isTutorialDirectControl = _globalController->isTutorialDirectControl;
    setup.tickLength = _gameTimer->tickLength;
    setup.cardToSquad = _firstBattles->cardToSquad;
    for (auto& card : _cardDataListController->cardData) setup.cards.Add(card->key, card);
    setup.squadTypes = _improvementSquadListController->improvementSquadList;
    setup.tacticalCards = _improvementTacticalListController->improvementTacticalList;
    setup.commanders = _improvementGeneralListController->improvementGeneralList;
    return setup;
}

void TutorialArenaLoader::AddPlayers() {
    auto& profile = *_profileController->profileData;
    auto player = New<GameState::Player>(Player, profile.cards, profile.decks, profile.name, profile.battlePoints);
    if (profile.InClan()) {  // by the lesson of direct control he may be
        player->playerClan = profile.clan->clanData->name;
        player->clanBadgeType = profile.clan->clanData->badgeType;
    }
    player->deck = player->playerDecks.GetSelectedDeck().Copy();
    player->commanderCard = player->playerDecks.GetCommanderNameFromSelectedDeck(battle->setup.cards);
    auto coach = New<GameState::Player>(Enemy, nullptr, nullptr, "Coach", 1, "Tolvane", ClanInfo::BadgeType::Badge_1);
    coach->playerDecks.selectedDeckNation = CardInfo::Nation::Germany;
    for (auto& side : {player, coach}) {
        side->mobilizationPoints = battle->setup.arena->mobilizationPointsStart;
        _gameState->InitPlayerState(side);
    }
}

void TutorialArenaLoader::AddBase(WarringGroup side) {
    auto place = battle->spawnPoints.GetBaseSpawnPointVector(side);
    CardActivationInfoWithPos card(CardInfo::CardType::DeployBase, place, 0);
    auto& base = battle->squads.AddNeededSquad(card, side, {.isFindNewPos = false});
    if (side == Player) {
        auto &player = *_gameState->GetPlayer(Player), &enemy = *_gameState->GetPlayer(Enemy);
        battle->Tell("SetParameters", New<SetParametersArgs>(
            _gameTimer->tickLength, 0, 0, base.spawnData, List<Ref<SquadSpawnData>>(),
            player.playerName, New<PlayerNameMode>(), player.playerBattlePoints, player.playerClan,
            player.clanBadgeType, player.deck,
            enemy.playerName, New<PlayerNameMode>(), enemy.playerBattlePoints, enemy.playerClan, enemy.clanBadgeType,
            CardInfo::CardType::CommanderInfantryOperations, enemy.deck));
        battle->squads.UpdateFowRadius(base.squadId, base.radiusVisibility);
    }
    battle->squads.AddBaseSquad(base);
}

void TutorialArenaLoader::StartMatch() {
    AddBase(Player);
    AddBase(Enemy);
    battle->playerPoints->OnMatchStarted();
    matchStatus = MatchGameStatus::Playing;
}

void TutorialArenaLoader::SetFlags(std::initializer_list<TriggerBoolParameters> flags, bool value) {
    for (auto flag : flags) _triggerSystem->SetBoolParameter(flag, value);
}

void TutorialArenaLoader::InitTriggerSystem() {
    currentStepBattle = _profileController->GetStepBattleTutorial();
    // The guide of the first two shows the hand of cards when he has spoken, if he is there.
    auto guide = currentStepBattle == -1 ? "tutorial_arena_start" : "tutorial_arena_step_1";
    if (currentStepBattle == 1 || (currentStepBattle < 1 && !_triggerSystem->HasBlock(guide)))
        TutorialBlock::SlidePanels(*_bottomPanelView, *_victoryPanel);
    if (currentStepBattle == -1) {
        SetFlags({is_arena_greeting, is_arena_base, is_player_not_active, is_deploy_first, is_deploy_second,
                  is_check_wait_message_in_game}, false);
    } else if (currentStepBattle == 0) {
        SetFlags({is_arena_mobpanel}, true);
        SetFlags({is_player_not_active_1, is_player_not_active_in_game, is_check_wait_message,
                  is_check_wait_message_in_game, is_deploy_rookie, is_arena_universal}, false);
        _analyticsController->SendTutorial(Step::tutorial_arena_start_1);
    } else if (currentStepBattle == 1) {
        SetFlags({is_check_wait_message, is_check_wait_message_in_game, is_player_not_active_2,
                  is_player_not_active_in_game_2, is_arena_fogofwar_button_start,
                  is_arena_fogofwar_button_end, is_arena_take_general, is_arena_use_general}, false);
        if (auto& commander = _bottomPanelView->cardCommanderVisualizer) commander->CommanderSetNotActive();
        _analyticsController->SendTutorial(Step::tutorial_arena_start_2);
    } else _analyticsController->SendTutorial(Step::None);
}

// Looks for the end first, so that nobody moves any more once the match is over, or a lesson has stopped the clock.
void TutorialArenaLoader::OnTick() {
    OnTickArenaLoader();
    if (matchStatus != MatchGameStatus::Playing || !_gameTimer->IsRunning()) return;
    battle->Tick();
    battle->squads.TellBaseHealth();
}

void TutorialArenaLoader::OnTickArenaLoader() {
    if (matchStatus == MatchGameStatus::Playing && !CheckDestroyBase()) CheckIdlePlayer();
}

bool TutorialArenaLoader::CheckDestroyBase() {
    for (auto* base : battle->squads.baseSquads) {
        if (!base->GetIsDestroyed()) continue;
        Log::Debug("[CheckDestroyBase] {0}", NameOf(base->playerType));
        ReceivingRewardsForPlayers(base->playerType == Player ? GameResults::Lose : GameResults::Win,
                                   GameResultsType::DestroyBase);
        return true;
    }
    return false;
}

void TutorialArenaLoader::ReceivingRewardsForPlayers(GameResults result, GameResultsType type) {
    matchStatus = MatchGameStatus::Finished;
    _gameTimer->StopTimer();
    bool hasWon = result == GameResults::Win, isDirect = battle->setup.isTutorialDirectControl;
    auto reward = New<GameResultArgs>();
    reward->gameResults = result;
    reward->gameResultsType = type;
    reward->chestType = hasWon && !isDirect ? ChestType::Tutorial : ChestType::None;
    reward->battleType = BattleType::None;
    reward->eventName = reward->arenaName = "";
    if (hasWon) reward->ammo = isDirect ? _tutorialParamsController->tutorialParams->tutorialData->rewardAmmo : 5;
    Log::Debug("[TutorialArenaLoader] ReceivingRewardsForPlayers, sendGameResultTutorial ");
    battle->Tell("GameResult", reward, "profile");
    if (!hasWon || isDirect) return;
    auto chest = New<ChestSlot>();
    chest->timeToOpen = -1;
    chest->arena = chest->openCost = 1;
    chest->totalTime = 3;
    battle->Tell("AddChest", New<AddChestArgs>(chest), "profile");
}

void TutorialArenaLoader::GameFinished(GameResults result, GameResultsType) {
    struct Battle { TriggerBoolParameters completed; Step won, lost; const char* event; };
    static constexpr Battle battles[] = {
        {is_completed_step_0, Step::tutorial_completed_step_0, Step::tutorial_lose_step_0, "Tutorial_06_BattleEnd1"},
        {is_completed_step_1, Step::tutorial_completed_step_1, Step::tutorial_lose_step_1, "Tutorial_17_BattleEnd2"},
        {is_completed_step_2, Step::tutorial_completed_step_2, Step::tutorial_lose_step_2, "Tutorial_29_BattleEnd3"},
        {is_completed_step_2, Step::None, Step::None, ""}};  // played again and lost
    bool hasWon = result == GameResults::Win;
    int number = _profileController->GetStepBattleTutorial() + 1;
    if (hasWon) number = std::min(number, 2);
    auto& battle = battles[number];
    if (hasWon) {
        _squadsController->EndOrders();
        _profileController->SetStepBattleTutorial(number);
        _triggerSystem->SetBoolParameter(battle.completed, true);
    }
    auto player = _gameState->GetPlayer(Player);
    _analyticsController->SendTutorial(hasWon ? battle.won : battle.lost);
    _analyticsController->SendTutorialWithParamToProductAnalytics(
        battle.event, {{"Cards", _battleReports->GetUseCardsCount()},
                       {"FlagTanks", std::to_string(player ? player->countCapturedFlag : 0)},
                       {"Result", hasWon ? "Win" : "Lose"}});
}

void TutorialArenaLoader::HideFogOfWar() {
    if (battle && battle->playerFogOfWar) battle->playerFogOfWar->HideFogOfWar();
}

void TutorialArenaLoader::RestoreFogOfWarPanel() {
    auto& fog = *battle->playerFogOfWar;
    fog.OnMatchStarted();
    auto args = New<FogOfWarRestoreArgs>();
    args->isShowFogOfWar = fog.isShowFogOfWar;
    args->coolDownFogOfWar = fog.GetCoolDownFogOfWar();
    args->currentCoolDownFogOfWarTick = fog.currentCoolDownFogOfWarTick;
    args->isHideFogOfWarForce = fog.isHideFogOfWarForce;
    _tutorialPanelFogOfWar->RestoreFogOfWarPanel(args);
}

}
