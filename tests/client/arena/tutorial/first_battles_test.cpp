#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/player_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/tutorial/tutorial_squads_controller.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/data/tutorials.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/space/camera.h"
#include "engine/time/clock.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

class FirstBattlesTest : public SessionTest {
protected:
    void Enter(int step, const char* scene = "arena_tutorial") {
        game.Get<ProfileController>()->SetStepBattleTutorial(step);
        Scenes::Load(scene);
        Until([=] { return Scenes::ActiveName() == scene; });
        Pass(0.5f);
        loader = FindFirst<TutorialArenaLoader>();
    }
    void DestroyBase(WarringGroup side) {
        for (auto* base : loader->battle->squads.baseSquads)
            if (base->playerType == side) base->TakeDamage(1e6f);
        Pass(0.3f);
    }
    void Finger(WindowEvent::Kind kind, Vector2 place) {
        auto point = Camera::Main()->ToScreen({place.x, 0, place.y});
        Fingers::Take({.kind = kind, .place = {point.x, point.y}});
        Pass(0.05f);
    }
    std::optional<bool> Flag(TriggerBoolParameters flag) { return game.Get<TriggerSystem>()->GetBoolValue(flag); }

    TutorialArenaLoader* loader = nullptr;
};

TEST_F(FirstBattlesTest, AreWonByTheEnemysBase) {
    EnterMenu();
    Set(TriggerBoolParameters::is_completed_step_0, false);
    Enter(-1);
    EXPECT_TRUE(game.Get<GlobalController>()->isMainTutorialActive);
    auto& squads = FindFirst<SquadsController>()->squads;
    EXPECT_EQ(squads.size(), 2);
    FindFirst<PlayerController>()->ActivateCardAtLane(CardInfo::CardType::DeployRookie, BattleInfo::Lane::Left);
    Pass(3);
    EXPECT_EQ(squads.size(), 3);

    DestroyBase(WarringGroup::Player);
    EXPECT_EQ(game.Get<ProfileController>()->GetStepBattleTutorial(), -1);
    Enter(-1);
    DestroyBase(WarringGroup::Enemy);
    EXPECT_EQ(game.Get<ProfileController>()->GetStepBattleTutorial(), 0);
    EXPECT_EQ(Flag(TriggerBoolParameters::is_completed_step_0), true);
    Scenes::Load("main_menu");
    Pass(1);
    EXPECT_FALSE(game.Get<GlobalController>()->isMainTutorialActive);
}

TEST_F(FirstBattlesTest, ASquadThatIsGoneIsHeldNoLonger) {
    EnterMenu();
    Enter(-1);
    FindFirst<PlayerController>()->ActivateCardAtLane(CardInfo::CardType::DeployRookie, BattleInfo::Lane::Left);
    Pass(3);
    auto* squad = FindFirst<SquadsController>()->squads.back().Get();
    auto place = squad->centerSquad->WorldPosition();
    Finger(WindowEvent::FingerDown, {place.x, place.z});
    auto* controller = FindFirst<TutorialSquadsController>();
    EXPECT_TRUE(controller->isSquadControl);
    game.Get<BattleUser>()->OnSquadDestroy(squad->squadId);
    Pass(4);
    EXPECT_FALSE(controller->isSquadControl);
}

TEST_F(FirstBattlesTest, ACardHitsWhoIsSeenUnderTheFinger) {
    using enum CardInfo::CardType;
    EnterMenu();
    Enter(-1);
    auto& victim = loader->battle->squads.AddNeededSquad(CardActivationInfoWithPos(DeployPanzerTank, {30, -50}, 0),
                                                         WarringGroup::Enemy, {.isActive = false});
    auto* calls = game.Get<BattleUser>();
    calls->OnAddCardsToHand({TacticalHeadShot}, 0);
    calls->OnUpdateMobilPoints(10, 30, 0, 0);
    loader->battle->state.GetPlayer(WarringGroup::Player)->mobilizationPoints = 10;
    Pass(1);
    ASSERT_TRUE(FindFirst<SquadsController>()->GetSquadById(victim.squadId)->isVisible);
    Arena::CardVisualizer* card = nullptr;
    for (auto* one : FindAll<Arena::CardVisualizer>())
        if (one->cardInfo->key == TacticalHeadShot) card = one;
    ASSERT_TRUE(card);
    auto from = card->object->WorldPosition();
    Fingers::Take({.kind = WindowEvent::FingerDown, .place = {from.x, from.y}});
    Pass(0.05f);
    for (float x : {0.f, 15.f, victim.position.x}) Finger(WindowEvent::FingerMoved, {x, victim.position.y});
    Finger(WindowEvent::FingerUp, victim.position);
    float before = victim.combatants[0].hp;
    Pass(3);
    EXPECT_LT(victim.combatants[0].hp, before);
}

// They are played on the device.
TEST_F(FirstBattlesTest, GoOnWhateverBecomesOfTheLine) {
    EnterMenu();
    for (auto* scene : {"arena_tutorial", "arena_tutorial_direct_control"}) {
        Enter(1, scene);
        auto battle = loader->battle;
        Frame::Leave();
        Clock::Skip(600);
        Frame::Return();
        Cut();
        UntilConnected();
        Pass(2);
        EXPECT_EQ(Scenes::ActiveName(), scene);
        EXPECT_EQ(FindFirst<TutorialArenaLoader>()->battle, battle);
        EXPECT_TRUE(game.Get<GlobalController>()->isMainTutorialActive);
        EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
        EXPECT_EQ(Notice(), "");
    }
}

// A match that the player has left may go on, and end.
TEST_F(FirstBattlesTest, HearNothingOfAnotherMatch) {
    EnterMenu();
    for (bool isDirect : {false, true}) {
        game.Get<GlobalController>()->isTutorialDirectControl = isDirect;
        Enter(1, isDirect ? "arena_tutorial_direct_control" : "arena_tutorial");
        int& ammo = game.Get<ProfileController>()->profileData->ammo;
        int before = ammo;
        auto squads = FindFirst<SquadsController>()->squads.size();
        server->Call(R"([
            ["battleUser", "PlaySpawnCard", {"data": {"squadId": 900, "squadType": "Rookie"}, "warringGroup": "Enemy"}],
            ["profile", "GameResult", {"gameResults": "Win", "ammo": 70, "battleType": "MainBattle"}]])");
        Until([&] { return ammo == before + 70; });
        Pass(1);
        EXPECT_EQ(FindFirst<SquadsController>()->squads.size(), squads);
        EXPECT_TRUE(loader->IsPlaying());
        EXPECT_TRUE(FindFirst<PlayerController>()->isBattle);
        DestroyBase(WarringGroup::Enemy);
        EXPECT_FALSE(FindFirst<PlayerController>()->isBattle);
        Scenes::Load("main_menu");
        Pass(1);
    }
}

TEST_F(FirstBattlesTest, TheGunDecidesTheLessonOfDirectControl) {
    EnterMenu();
    auto state = [this] {
        return game.Get<ProfileController>()->profileData->tutorialProfile->GetTutorialState("DirectControl");
    };
    auto enter = [this] {
        game.Get<GlobalController>()->isTutorialDirectControl = true;
        Enter(2, "arena_tutorial_direct_control");
    };
    enter();
    auto& gun = *loader->battle->squads.squadsList[2];
    auto place = gun.position;
    Pass(4);
    EXPECT_EQ(gun.position, place);
    for (bool losesBase : {true, false}) {
        if (losesBase) DestroyBase(WarringGroup::Player);
        else loader->battle->squads.squadsList[2]->TakeDamage(1e6f);
        Pass(0.3f);
        EXPECT_NE(state(), TutorialInfo::TutorialState::Played);
        Scenes::Load("main_menu");
        Pass(1);
        enter();
    }
    Pass(4);
    auto& battle = *loader->battle;
    auto enemys = battle.spawnPoints.GetBaseSpawnPointVector(WarringGroup::Enemy);
    Finger(WindowEvent::FingerDown, place);
    Finger(WindowEvent::FingerMoved, enemys);
    Finger(WindowEvent::FingerUp, enemys);
    for (int tick = 0; tick < 450 && loader->IsPlaying(); ++tick) {
        battle.Tick();
        loader->ForceCallOnTick();
    }
    EXPECT_EQ(state(), TutorialInfo::TutorialState::Played);
    Await("profile.setTutorialDirectControlToPlayed");
}

TEST_F(FirstBattlesTest, ALessonWonOnADeadLineIsPaid) {
    EnterMenu();
    game.Get<GlobalController>()->isTutorialDirectControl = true;
    Enter(2, "arena_tutorial_direct_control");
    server->Lose({"profile.setTutorialDirectControlToPlayed"}, false);
    DestroyBase(WarringGroup::Enemy);
    Cut();
    UntilConnected();
    Scenes::Load("main_menu");
    Pass(1);
    int& ammo = game.Get<ProfileController>()->profileData->ammo;
    int before = ammo;
    CallByName(*FindFirst<MenuTutorialDirectControlWindow>(), "ClaimReward");
    Until([&] { return ammo > before; });
}

}
