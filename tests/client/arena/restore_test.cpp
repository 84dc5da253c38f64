#include "client/arena/controllers/restore_controller.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/battleparts/squad_movement_controller.h"
#include "client/arena/battleparts/squad_visualizer.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/ui/arena_timer.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/arena/ui/victory_panel.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/rpc/battle_user/combat.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/battle_user/tactical.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"
#include "common/utils.h"
#include "engine/effects/particle_system.h"
#include "engine/space/camera.h"
#include "engine/window/screen.h"
#include "framework/core.h"
#include "server/battles/written_battle.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;

// A written battle that this test plays to the real scene, or only to itself while the line is cut.
class RestoredMatch : public ArenaTest {
protected:
    void SetUp() override {
        server.Answer("profile.readyGetRestoreData", "[]");
        profile->playerData->completedStepBattleTutorial = 2;
        game.Get<GlobalController>()->isRestoreMode = true;
        Enter("arena_1");
    }

    void Enter(const char* arena) {
        ArenaTest::Enter(arena);
        restore = FindFirst<RestoreController>();
        restore->OnStartMatch.Add([this] { ++started; });
        Asked();
    }
    void Tell(const char* call, Ref<Record> argument) {
        Utils::RpcSendOnClient(*calls, *New<Invocation>("battleUser", call, argument));
    }
    void Restore() { Tell("GetRestoreMatchData", battle.Snapshot()); }
    void Play(float seconds, bool isCut = false) {
        for (int i = 0; i < seconds * 10; ++i) {
            auto calls = battle.Tick();
            if (!isCut)
                for (auto& call : calls)
                    if (call->componentId == "battleUser") Tell(call->methodName.Text().c_str(), call->arguments);
            game.Pass(0.1f);
        }
    }
    void Return() { game.Get<Core>()->onApplicationPause(false); }
    int Asked() {  // since the last time
        game.Get<ClientRpcController>()->Send("battleUser", "sendEmoji", New<SendEmojiArgs>(""));
        ++marks;
        EXPECT_TRUE(game.Await([this] { return server.Await("battleUser.sendEmoji", marks, 0); }));
        int times = 0;
        for (auto& request : server.TakeRequests()) times += request.find("readyGetRestoreData") != request.npos;
        return times;
    }
    Squad* Of(SquadType type) {
        for (auto& squad : field->squads)
            if (squad && squad->squadType == type) return squad;
        return nullptr;
    }

    Server::WrittenBattle battle{"short"};
    RestoreController* restore = nullptr;
    int started = 0, marks = 0;
};

TEST_F(RestoredMatch, Begins) {
    EXPECT_EQ(CountShown("Loading"), 1);
    Restore();
    game.Pass(1);
    EXPECT_EQ(CountShown("Loading"), 0);
    auto& hand = *FindFirst<BottomPanelView>();
    EXPECT_EQ(hand.mobilePoints, 5);
    EXPECT_EQ(hand.GetListActiveCard().size(), 4u);
    EXPECT_TRUE(hand.cardCommanderVisualizer);
    EXPECT_EQ(FindFirst<VictoryPanel>()->enemy->playerName->text, "Marsh");
    EXPECT_EQ(FindFirst<PlayerController>()->enemyName, "Marsh");
    EXPECT_EQ(FindFirst<ArenaTimer>()->Get<Text>()->text, "2:59");
    EXPECT_EQ(FindFirst<FlagsController>()->flags.size(), 5u);
    EXPECT_TRUE(FindFirst<FlagsController>()->GetFlagByType(BattleInfo::FlagType::Center)->IsActive());
    EXPECT_EQ(field->squads.size(), 2u);
    EXPECT_EQ(started, 1);
    EXPECT_FALSE(game.Get<GlobalController>()->isRestoreMode);
    Restore();
    EXPECT_EQ(started, 1) << "nobody has asked for it";
}

// Also when it is folded while he plays
TEST_F(RestoredMatch, IsSeenWholeOnEveryPhone) {
    Restore();
    game.Pass(1);
    constexpr float RingOfFlag = 22;
    for (float height : {1920.f, 2000.f, 2640.f, 2340.f, 2160.f, 1440.f}) {
        Screen::size = {1080, height};
        game.Frames(1);
        auto expectSeen = [&](Vector3 place, const std::string& what) {
            bool isSeen = place.x >= 0 && place.y >= 0 && place.x <= 1080 && place.y <= height;
            EXPECT_TRUE(isSeen) << what << " at " << place.x << "," << place.y << " of " << height;
        };
        for (auto* name : {"Commander", "Place4", "Player", "Enemy", "Leave"}) {
            auto& one = *FindByName(name);
            auto low = one.rectangle->Low(), high = one.rectangle->High();
            expectSeen(one.World().At({low.x, low.y, 0}), name);
            expectSeen(one.World().At({high.x, high.y, 0}), name);
        }
        for (auto& flag : FindFirst<FlagsController>()->flags)
            for (float side : {-RingOfFlag, RingOfFlag})
                expectSeen(Camera::Main()->ToScreen(flag->object->WorldPosition() + Vector3{side, 0, 0}), "a flag");
    }
}

// As on a device that never left
TEST_F(RestoredMatch, GoesOnAfterACutLine) {
    Restore();
    Play(7);
    auto* rookies = Of(SquadType::Rookie);
    auto* motorcycle = Of(SquadType::Motorcycle);
    ASSERT_TRUE(rookies && motorcycle);
    rookies->AddSpeedModifier(50);
    Play(9, true);
    auto snapshot = battle.Snapshot();
    for (auto& info : snapshot->squads) {
        auto& data = *info->squadData;
        if (data.squadType != SquadType::Motorcycle) continue;
        data.isVisible = false;
        data.isAttackEnabled = false;
    }
    restore->GetRestoreMatchDataInBattle();
    EXPECT_FALSE(FindFirst<PlayerController>()->isBattle) << "a card played now would come back";
    Tell("GetRestoreMatchData", snapshot);
    EXPECT_TRUE(FindFirst<PlayerController>()->isBattle);
    EXPECT_EQ(rookies->squadModifier.speedModifier, 0) << "the server tells it next";
    std::map<int, int> standing;
    for (auto& squad : field->squads) squad->ForAlive([&](Combatant&) { ++standing[squad->squadId]; });
    ASSERT_EQ(field->squads.size(), size_t(snapshot->squads.Count()));
    for (auto& info : snapshot->squads) {
        auto& data = *info->squadData;
        auto* squad = field->GetSquadById(data.squadId);
        ASSERT_TRUE(squad);
        EXPECT_EQ(standing[data.squadId], data.squadCombatants.Count()) << NameOf(data.squadType);
        EXPECT_EQ(squad->GetMainCombatant()->currentHp, data.squadCombatants[0]->currentHp) << NameOf(data.squadType);
        EXPECT_EQ(squad->squadMovementController->isMoving, info->targetPoint.x > -10000) << NameOf(data.squadType);
        EXPECT_EQ(squad->squadAttackController->GetTarget() != nullptr, info->targetInBattle >= 0);
        auto& one = *squad->GetMainCombatant();
        auto place = one.object->WorldPosition() - one.offSet;
        EXPECT_LT(std::hypot(place.x - data.squadSpawnPosition.x, place.z - data.squadSpawnPosition.y), 0.1f);
    }
    if (auto* hidden = Of(SquadType::Motorcycle)) {
        EXPECT_FALSE(hidden->isVisible);
        EXPECT_FALSE(hidden->squadAttackController->isAttackEnabled);
    }
    EXPECT_EQ(started, 2);
}

TEST_F(RestoredMatch, EndsWhatIsStillOnItsWay) {
    Restore();
    auto announce = [&] {
        List<Ref<CombatantSpawnData>> soldiers = {New<CombatantSpawnData>(0, SquadType::RangersTrio, Vector2(), 1.f, 1.f)};
        calls->OnPlayTacticalSquadCardAtPos(New<PlayTacticalSquadCardAtPosArgs>(
            CardInfo::CardType::TacticalRangersLanding, 71, soldiers, WarringGroup::Player, Vector2{10, 0}));
        auto flag = New<FlagCapturedArgs>();
        flag->warringGroup = WarringGroup::Player;
        flag->squadSpawnData = SquadOf(72, SquadType::Universal);
        flag->delaySpawn = 25;
        calls->OnFlagCaptured(flag, false);
        game.Pass(2.2f);
        EXPECT_TRUE(FindByName("combatant_0_RangersTrio"));
    };
    auto dropped = [&] {
        game.Pass(1);
        return field->GetSquadById(72);
    };
    announce();
    restore->GetRestoreMatchDataInBattle();
    Restore();
    EXPECT_FALSE(FindByName("combatant_0_RangersTrio"));
    EXPECT_FALSE(dropped());
    announce();
    calls->OnSquadDestroy(72);
    EXPECT_FALSE(dropped());
    announce();
    game.Get<Profile>()->OnGameResult(New<GameResultArgs>());
    EXPECT_FALSE(dropped());
}

// The server says that somebody falls, not who.
TEST_F(RestoredMatch, LosesNobodyMoreIfOthersHaveFallenThere) {
    Restore();
    auto data = SquadOf(71, SquadType::Rookie);
    for (int id : {1, 2}) data->squadCombatants.Add(New<CombatantSpawnData>(id, SquadType::Rookie, Vector2(), 100.f, 100.f));
    calls->OnPlaySpawnCard(New<SquadSpawnData>(*data), WarringGroup::Player);
    auto& squad = *field->GetSquadById(71);
    auto standing = [&] {
        int count = 0;
        squad.ForAlive([&](Combatant&) { ++count; });
        return count;
    };
    calls->OnCombatantDestroy(71);
    auto snapshot = battle.Snapshot();
    for (int left : {2, 1}) {
        data->squadCombatants = data->squadCombatants.Copy();
        data->squadCombatants.RemoveAt(left);  // the last one
        snapshot->squads.Add(New<SquadRestoreInfo>(data, WarringGroup::Player, Vector2{-10000, -10000}, 30.f, -1));
        restore->GetRestoreMatchDataInBattle();
        Tell("GetRestoreMatchData", snapshot);
        EXPECT_EQ(standing(), left);
    }
}

// What the server told while the game was away arrives when it comes back.
TEST_F(RestoredMatch, KeepsTheSpeedOfSquadsAfterAPause) {
    Restore();
    Play(7);
    auto* rookies = Of(SquadType::Rookie);
    rookies->AddSpeedModifier(50);
    Return();
    Restore();
    EXPECT_GT(rookies->squadModifier.speedModifier, 0);
}

TEST_F(RestoredMatch, MarksOnlyEnemiesWhoHaveComeIntoSight) {
    Restore();
    auto snapshot = battle.Snapshot();
    for (auto [id, side] : {std::pair(71, WarringGroup::Player), std::pair(72, WarringGroup::Enemy)}) {
        auto data = SquadOf(id, SquadType::Rookie);
        calls->OnPlaySpawnCard(New<SquadSpawnData>(*data), side);
        data->isVisible = true;
        snapshot->squads.Add(New<SquadRestoreInfo>(data, side, Vector2{-10000, -10000}, 30.f, -1));
    }
    for (int fresh : {1, 0}) {
        game.Pass(3);
        restore->GetRestoreMatchDataInBattle();
        calls->OnNotifySquadIsSeen(72);
        EXPECT_EQ(CountShown("Marker"), 0) << "he may be elsewhere by now";
        Tell("GetRestoreMatchData", snapshot);
        EXPECT_EQ(CountShown("Marker"), fresh);
    }
}

TEST_F(RestoredMatch, LandsASquadWhoseOrdersAreThereAlready) {
    Restore();
    auto flag = New<FlagCapturedArgs>();
    flag->warringGroup = WarringGroup::Enemy;
    flag->squadSpawnData = SquadOf(72, SquadType::Universal);
    flag->delaySpawn = 25;
    calls->OnFlagCaptured(flag, false);
    calls->OnMoveToPoint(New<MoveToPointArgs>(71, Vector2{10, 0}));
    EXPECT_FALSE(field->GetSquadById(72));
    calls->OnSetSquadAttackEnabled(New<SetSquadAttackEnabledArgs>(72));
    calls->OnMoveToPoint(New<MoveToPointArgs>(72, Vector2{10, 0}));
    auto* squad = field->GetSquadById(72);
    ASSERT_TRUE(squad);
    EXPECT_TRUE(squad->squadAttackController->isAttackEnabled && squad->squadMovementController->isMoving);
    game.Pass(3);
    EXPECT_EQ(field->squads.size(), 3u);
}

TEST_F(RestoredMatch, LandsASquadThatIsThereAlreadyOnlyOnce) {
    Restore();
    for (int times = 0; times < 2; ++times) calls->OnNotifySquadIsSeen(72);
    auto flag = New<FlagCapturedArgs>();
    flag->warringGroup = WarringGroup::Enemy;
    flag->squadSpawnData = SquadOf(72, SquadType::Universal);
    flag->delaySpawn = 10;
    flag->radiusVisibility = 55;
    calls->OnFlagCaptured(flag, false);
    calls->OnPlaySpawnCard(SquadOf(72, SquadType::Universal), WarringGroup::Enemy);
    game.Pass(1.1f);
    EXPECT_EQ(field->squads.size(), 3u);
    EXPECT_EQ(field->GetSquadById(72)->fowRadius, 55);
    EXPECT_TRUE(field->GetSquadById(72)->isVisible);
}

TEST_F(RestoredMatch, ShowsWhichVehicleHasBegunToBurn) {
    Restore();
    calls->OnPlaySpawnCard(SquadOf(71, SquadType::RocketVehicle), WarringGroup::Player);
    auto& squad = *field->GetSquadById(71);
    squad.squadVisualizer->PointerDownHandler();
    squad.squadVisualizer->BeginDragHandler({});
    auto data = SquadOf(71, SquadType::RocketVehicle);
    data->squadCombatants = {};
    data->squadPhantomCombatants = {New<PhantomCombatantSpawnData>(0, SquadType::RocketVehicle, Vector2(), 100.f)};
    auto snapshot = battle.Snapshot();
    snapshot->squads.Add(New<SquadRestoreInfo>(data, WarringGroup::Player, Vector2{-10000, -10000}, 30.f, -1));
    for (int times = 0; times < 2; ++times) {
        restore->GetRestoreMatchDataInBattle();
        Tell("GetRestoreMatchData", snapshot);
        EXPECT_TRUE(squad.isPhantomDestroy);
        auto effects = squad.GetMainCombatant()->GetVisibleObject()->GetAllBelow<ParticleSystem>();
        EXPECT_EQ(std::ranges::count_if(effects, &ParticleSystem::IsPlaying), 1);
        EXPECT_FALSE(squad.squadVisualizer->thisBadge->IsActive()) << "nobody leads it any longer";
        EXPECT_FALSE(squad.squadVisualizer->isDragTarget);
    }
}

TEST_F(RestoredMatch, TakesACardOffTheFinger) {
    Restore();
    auto& hand = *FindFirst<BottomPanelView>();
    auto* card = hand.GetListActiveCard()[0];
    hand.OnDownCard(*card);
    card->ShowLine();
    card->BeginDragHandler({500, 900});
    EXPECT_TRUE(hand.lanePanelObject->IsActive());
    restore->GetRestoreMatchDataInBattle();
    Restore();
    game.Frames(2);
    EXPECT_FALSE(hand.lanePanelObject->IsActive());
    EXPECT_EQ(FindAll<Arena::CardVisualizer>().size(), 5u) << "with the commander";
}

TEST_F(RestoredMatch, IsAskedForByWhoComesBackUnlessThatWouldThrowHimOut) {
    Return();
    EXPECT_EQ(Asked(), 0) << "the first answer is still to come";
    Restore();
    Reported();
    Return();
    EXPECT_EQ(Asked(), 1);
    Restore();
    EXPECT_EQ(Reported(), Lines({"game_reconnection restore_battle restore_start",
                                 "game_reconnection restore_battle restore_finish"}));
    EXPECT_EQ(started, 1) << "it is the same match";
    game.Get<GlobalController>()->isMainTutorialActive = true;
    Return();
    EXPECT_EQ(Asked(), 0);
    game.Get<GlobalController>()->isMainTutorialActive = false;
    game.Get<Profile>()->OnGameResult(New<GameResultArgs>());
    Return();
    EXPECT_EQ(Asked(), 0) << "the match is over";
}

TEST_F(RestoredMatch, ThatNobodyKnowsAnyLongerLeadsToTheStart) {
    Restore();
    Tell("NullGameController", nullptr);
    game.Frames(2);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
    restore->GetRestoreMatchDataInBattle();
    Tell("NullGameController", nullptr);
    game.Frames(2);
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_TRUE(std::exchange(RestoreController::isMatchGone, false));
}

TEST_F(RestoredMatch, OfWhichTheServerSaysNothingLeadsToTheStart) {
    game.Pass(20);
    restore->GetRestoreMatchDataInBattle();  // on a new line, which has its own time
    game.Pass(20);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
    game.Pass(11);
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_TRUE(std::exchange(RestoreController::isMatchGone, false));
}

TEST_F(RestoredMatch, WhoseResultComesFirstShowsIt) {
    Restore();
    Return();
    game.Get<Profile>()->OnGameResult(New<GameResultArgs>());
    Tell("NullGameController", nullptr);
    game.Frames(2);
    EXPECT_EQ(Scenes::ActiveName(), "arena");
    restore->GetRestoreMatchDataInBattle();
    Restore();
    EXPECT_EQ(started, 1) << "what was on its way comes too late";
}

TEST_F(RestoredMatch, IsPlayedAlsoOnAnArenaThatThisVersionDoesNotKnow) {
    game.Get<GlobalController>()->isRestoreMode = true;
    Enter("arena_99");
    Restore();
    Play(20);
    EXPECT_TRUE(FindFirst<PlayerController>()->isBattle);
    EXPECT_GT(FindFirst<SquadsController>()->squads.size(), 2u);
}

TEST_F(RestoredMatch, HasItsScoreInEvents) {
    game.Get<GlobalController>()->isRestoreMode = true;
    Enter("arena_event_rates_1");
    auto snapshot = battle.Snapshot();
    snapshot->updateVictoryPointsArgs = New<UpdateVictoryPointsArgs>(100.f, 75.f);
    Tell("GetRestoreMatchData", snapshot);
    EXPECT_EQ(FindFirst<VictoryPanel>()->player->fill->fill, 0.25f);
}

TEST_F(RestoredMatch, LeavesOutWhatTheServerForgot) {
    auto snapshot = battle.Snapshot();
    snapshot->setInitialDataArgs = nullptr;
    snapshot->commanderCardRestoreArgs = nullptr;
    snapshot->gameplayEnvironmentArgs = nullptr;
    snapshot->fogOfWarRestoreArgs = nullptr;
    snapshot->squads.Insert(0, New<SquadRestoreInfo>());
    game.TakeLog();
    Tell("GetRestoreMatchData", snapshot);
    EXPECT_NE(game.TakeLog().find("The match's points"), std::string::npos);
    EXPECT_EQ(field->squads.size(), 2u);
    EXPECT_EQ(started, 1);
}

}
