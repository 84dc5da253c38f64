#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/player_points_controller.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_commander_visualizer.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/offers/offer_starter_controller.h"
#include "client/offers/offer_starter_window.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/game_timer.h"
#include "common/data/starter_offer.h"
#include "engine/input/fingers.h"
#include "engine/window/screen.h"
#include "tests/support/newcomer_test.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;

class GuideTest : public NewcomerTest {
protected:
    void AwaitBattle() {
        Until([] { return Scenes::ActiveName() == "arena_tutorial"; });
        battle = FindFirst<TutorialArenaLoader>();
    }
    void EnterFirstBattle() {
        Accept();
        LoadInit();
        Until([&] { return bool(game.Get<ProfileController>()->profileData); });
        Pass(3);
        AwaitBattle();
    }
    // The menu's guide leads there. Whoever only waits is reminded of it.
    void EnterNextBattle() {
        Do("wait-for PlayBtn");
        Follow([] { return Scenes::ActiveName() == "arena_tutorial"; });
        AwaitBattle();
        Pass(2);
    }
    void Enter(int step) {
        game.Get<ProfileController>()->SetStepBattleTutorial(step);
        Set(TriggerBoolParameters::is_completed_step_1, step > 0);
        Scenes::Load("arena_tutorial");
        Pass(0.1f);
        AwaitBattle();
        Pass(2);
    }
    void PassUntil(const std::function<bool()>& isSo) {  // while the game's time goes on
        for (int turn = 0; turn < 100 && !isSo(); ++turn) Pass(0.5f);
        ASSERT_TRUE(isSo());
    }
    int Step() { return game.Get<ProfileController>()->GetStepBattleTutorial(); }

    // Answers whatever the guide says, and plays a card whenever he can.
    void FightOn() {
        auto* panel = FindFirst<TutorialPanel>();
        for (int turn = 0; turn < 300 && battle->IsPlaying(); ++turn) {
            Pass(0.5f);
            if (FindFirst<LockPanel>()->isLock) continue;
            auto cards = FindFirst<BottomPanelView>()->GetListActiveCard();
            if (panel->isShowing) {
                auto screen = panel->currentBuilder;
                if (screen->closeOnClick) Do("tap Tutorial/Panel");
                else if (screen->target && screen->interactionZone.mode == InteractionZoneMode::Click)
                    game.Tap(*screen->target);
                else if (screen->interactionZone.mode == InteractionZoneMode::Click) Do("tap InteractionZone");
                else {
                    auto& hand = screen->handAnimation.points;
                    EXPECT_TRUE(!hand.empty() && hand.back().y > hand[0].y) << "it shows the way onto the field";
                    Do("drag InteractionZone 0,-40");
                }
            } else if (!cards.empty()) {
                Do("drag " + cards[0]->object->name.Text() + " 0,-40");
            }
        }
        ASSERT_FALSE(battle->IsPlaying());
    }
    void Force(TutorialTriggersList lesson) { game.Get<TriggerSystem>()->ForceTriggerReady(NameOf(lesson)); }

    TutorialArenaLoader* battle = nullptr;
};

// From the first start to the chest of the first match
TEST_F(GuideTest, LeadsThroughTheFirstHour) {
    EnterFirstBattle();
    FightOn();
    EXPECT_EQ(Step(), 0);
    for (int step : {1, 2}) {
        Do("tap Body/Ok");
        EnterNextBattle();
        FightOn();
        EXPECT_EQ(Step(), step);
    }
    EXPECT_TRUE(game.Get<TriggerSystem>()->IsTriggerDisposed("tutorial_arena_fogofwar_button"));
    Do("tap Body/Ok; wait-for PlayBtn");
    Follow([] { return FindFirst<ChangeNameWindow>()->isShowing; });
    Do("wait 1; tap InteractionZone; type Hawk");
    Follow([this] { return !game.Get<GlobalController>()->isMainTutorialActive; });
    auto& profile = *game.Get<ProfileController>();
    Until([&] { return profile.profileData->name == "Hawk"; });

    Follow(Is(is_free_chest_end));
    Do("wait 1; tap BattleButton");
    Follow(Is(is_daily_end));
    Settle();
    Pass(1);
    EXPECT_FALSE(FindFirst<OfferStarterWindow>()->isShowing) << "it can't be bought here";
    profile.profileData->offerStarterProfile->offerStarterState = OfferStarterInfo::OfferStarterState::DontShow;
    FindFirst<OfferStarterController>()->CheckActivateOffer();
    Await("profile.offerStarterProfileSetShow");
    Settle();
    Pass(1);
    EXPECT_TRUE(FindFirst<OfferStarterWindow>()->isShowing);

    Do("back; wait 1; tap PlayBtn");
    PassUntil([] { return Scenes::ActiveName() == "arena" && FindFirst<BottomPanelView>(); });
    Pass(5);
    game.Get<ClientRpcController>()->Send("cheater", "cheaterWin", New<CheaterWinArgs>(""));
    PassUntil([] { return FindFirst<ChestRewardPanel>()->isShowing; });
    Do("tap Body/Ok; wait-for PlayBtn");
    EXPECT_GT(profile.profileData->battlePoints, 1);
    EXPECT_EQ(profile.profileData->GetUserStatistic(UserStatisticType::MaxBattlePoints), profile.profileData->battlePoints);
    EXPECT_NE(FindFirst<MenuChestController>()->slots[0]->GetSlotState(), ChestSlotElement::SlotStates::Empty);
}

// He may be short of what a lesson asks for.
TEST_F(GuideTest, LetsGoWhenThereIsNothingToShow) {
    using enum TutorialTriggersList;
    auto takeAllPoints = [this] {
        battle->battle->state.GetPlayer(WarringGroup::Player)->mobilizationPoints = 0;
        battle->battle->playerPoints->OnUpdateMobilePoints();
    };
    auto expectFree = [this] {
        Pass(3);
        EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
        EXPECT_TRUE(FindFirst<GameTimer>()->IsRunning());
        EXPECT_FALSE(FindFirst<TutorialPanel>()->isShowing);
    };
    EnterMenu();
    Enter(0);
    Do("tap Tutorial/Panel; wait 2");
    takeAllPoints();
    for (auto lesson : {tutorial_arena_step_1_player_not_active_before_game, tutorial_arena_universal}) {
        Force(lesson);
        expectFree();
    }
    Enter(1);
    takeAllPoints();
    Force(tutorial_arena_step_2_player_not_active_before_game);
    expectFree();
    Destroy(FindFirst<BottomPanelView>()->cardCommanderVisualizer->object);
    Force(tutorial_arena_commandercard);
    expectFree();
}

// Its button is the only way on, and the lesson catches all touches but its own.
TEST_F(GuideTest, ANoticeOfTheNetworkLiesOverTheLesson) {
    EnterFirstBattle();
    Do("wait-for InteractionZone");
    FindFirst<NetNotificationWnd>()->Show("error_host_unreachable", true);
    Do("tap ButtonOk");
    PassUntil([] { return Scenes::ActiveName() == "init"; });
}

// His squad may begin the next lesson, and two at once would lock each other's screen for ever.
TEST_F(GuideTest, PromptsNobodyWhoseSquadIsOnItsWay) {
    // After so many idle ticks a prompt would come, and ask for another card.
    auto fightWithPromptAtArrival = [this](int patience, const std::string& card) {
        Do("drag HandCard" + card + " 0,-40");
        auto& player = *battle->battle->state.GetPlayer(WarringGroup::Player);
        player.mobilizationPoints = 10;
        battle->battle->playerPoints->OnUpdateMobilePoints();
        battle->tickPlayerNotActiveBeforeGame = battle->tickPlayerNotActiveInGame =
            patience - player.deploy.First()->tickCount;
        FightOn();
    };
    EnterFirstBattle();
    Do("tap InteractionZone; tap InteractionZone; wait 2; drag InteractionZone 0,-40; wait 4");
    fightWithPromptAtArrival(60, "DeployBrowningMan");
    Enter(0);
    Do("tap Tutorial/Panel; wait 2");
    fightWithPromptAtArrival(30, "DeployDivisionGun");
    EXPECT_FALSE(Is(is_player_not_active_1)());
    Enter(1);
    fightWithPromptAtArrival(40, "DeployRookie");
    EXPECT_FALSE(Is(is_player_not_active_2)());
}

// His finger may begin to drag the card that the guide is about to ask for.
TEST_F(GuideTest, ALessonsCardCanBeDraggedWhereverItWas) {
    EnterMenu();
    for (bool isLetGo : {false, true}) {
        SCOPED_TRACE(isLetGo);
        Screen::size = {1080, isLetGo ? 2640.f : 1920.f};
        Enter(0);
        Do("tap Tutorial/Panel; wait 2");
        auto* card = FindByName("HandCardDeployRookie");
        auto from = OnScreen(*card), away = from + Vector2{0, 700};
        auto touch = [this](WindowEvent::Kind kind, Vector2 place) {
            Fingers::Take({.kind = kind, .place = place});
            Pass(0.02f);
        };
        touch(WindowEvent::FingerDown, from);
        if (isLetGo) {
            for (auto place : {from + Vector2{0, 90}, away, from + Vector2{0, 90}}) touch(WindowEvent::FingerMoved, place);
            touch(WindowEvent::FingerUp, from + Vector2{0, 90});
        }
        Force(TutorialTriggersList::tutorial_arena_step_1_player_not_active_before_game);
        Pass(0.5f);
        if (!isLetGo) touch(WindowEvent::FingerMoved, away);
        Pass(1);
        if (!isLetGo) touch(WindowEvent::FingerUp, away);
        EXPECT_FALSE(FindFirst<GameTimer>()->IsRunning());
        Do("wait 1; drag InteractionZone 0,-40; wait 1");
        EXPECT_TRUE(FindFirst<GameTimer>()->IsRunning());
    }
}

// The prompt for an idle player may come in the tick in which a flag's squad does.
TEST_F(GuideTest, TwoLessonsAtOnceComeOneAfterTheOther) {
    using enum TutorialTriggersList;
    EnterMenu();
    Enter(0);
    Do("tap Tutorial/Panel; wait 2");
    CardActivationInfo card(CardInfo::CardType::DeployUniversal, BattleInfo::Lane::Center);
    auto& squad = *battle->battle->squads.AddSquad(card, WarringGroup::Player);
    battle->battle->Tell("PlaySpawnCard", New<PlaySpawnCardArgs>(squad.spawnData, WarringGroup::Player));
    Force(tutorial_arena_step_1_player_not_active_in_game);
    Force(tutorial_arena_universal);
    FightOn();
}

// Whoever has lost, or has left in the middle, hears it all again.
TEST_F(GuideTest, BeginsAnewWithTheBattle) {
    EnterFirstBattle();
    Do("tap InteractionZone; tap InteractionZone; wait 2; drag InteractionZone 0,-40; wait 4");
    battle->battle->squads.baseSquads[0]->TakeDamage(1e6f);
    Do("tap Body/Ok; wait 2");
    AwaitBattle();
    Do("tap InteractionZone; tap InteractionZone; wait 2; drag InteractionZone 0,-40");
    Start();  // he ends the program
    EnterFirstBattle();
    Do("tap InteractionZone; tap InteractionZone; wait 2; drag InteractionZone 0,-40");
    FightOn();
    EXPECT_EQ(Step(), 0);
}

}
