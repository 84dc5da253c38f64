#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/victory_panel.h"
#include "client/tutorial/tutorial_controller.h"
#include "client/ui/game_timer.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "framework/injection/catalogue.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::TutorialControllerTest {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

std::string heard;
bool waits = false, isPatient = false;

// Its second step becomes ready when the first is over.
struct Chest : TutorialBlock {
    Chest() : TutorialBlock("tutorial_first_chest", {tutorial_first_chest_0, tutorial_first_chest_1},
                            is_first_chest_start, is_first_chest_end) {}
    void Run(TutorialTriggersList step) override {
        if (step == tutorial_first_chest_1) {
            heard += "open ";
            return triggerSystem->SetBoolParameter(is_first_chest_end, true);
        }
        heard += "point ";
        if (!waits) return triggerSystem->NotifyEventHappened(TriggerEvents::first_chest);
        DoAfterDelay(0, [] { heard += "later "; });
        DoAfterDelay(0.1f, [] { heard += "much later "; });
        heard += "now ";
    }
};

struct Emoji : TutorialBlock {
    Emoji() : TutorialBlock("tutorial_emoji", {tutorial_emoji_0}, {}, {}) {}
    void Run(TutorialTriggersList) override { heard += "emoji "; }
    bool DisposesItself(TutorialTriggersList) const override { return isPatient; }
};

struct Guide : TutorialController {
    CLASS(Guide, TutorialController)
    void SetBlocks() override {
        tutorialBlocks.push_back(std::make_unique<Chest>());
        tutorialBlocks.push_back(std::make_unique<Emoji>());
    }
};
CATALOGUE(TutorialControllerTest) { Component<Guide>(); }

constexpr const char* triggers = R"({
    "isActive": true,
    "events": ["first_chest"],
    "blocks": [
        {"key": "tutorial_first_chest", "isActive": true, "triggers": [
            {"key": "tutorial_first_chest_0", "conditionsSequence": [
                {"type": "BoolValue", "valueKey": "is_first_chest_start", "boolValue": true}]},
            {"key": "tutorial_first_chest_1", "conditionsSequence": [
                {"type": "TriggerDisposed", "valueKey": "tutorial_first_chest_0"},
                {"type": "Event", "valueKey": "first_chest"}]}]},
        {"key": "tutorial_emoji", "isActive": true, "triggers": [
            {"key": "tutorial_emoji_0", "conditionsSequence": [
                {"type": "BoolValue", "valueKey": "is_first_chest_start", "boolValue": true}]}]}],
    "boolValues": [{"key": "is_first_chest_start", "resetOnStart": false},
                   {"key": "is_first_chest_end", "resetOnStart": false}]
})";

struct TutorialControllerTest : testing::Test {
    struct Started : FreshCore {
        Started() {
            Content("triggers.json", triggers);
            Content("scenes/guided", "Guide: Guide");
            Content("scenes/other", "Nothing");
            Start<TriggerSystem>();
            Enter("guided");
        }
        void Enter(const char* scene) {
            Scenes::Load(scene);
            Frames(2);
        }
        void Set(TriggerBoolParameters flag) { Get<TriggerSystem>()->SetBoolParameter(flag, true); }
    } game;
    void SetUp() override {
        waits = isPatient = false;
        heard = "";
    }
    std::string Heard() { return std::exchange(heard, ""); }
};

// What the tutorials of the battles ask of their block.
TEST(TutorialBlock, StopsTheBattle) {
    struct InBattle : TutorialBlock {
        InBattle() : TutorialBlock("tutorial_arena_start", {tutorial_arena_greeting}, {}, {}) {}
        void Run(TutorialTriggersList) override {}
        using TutorialBlock::PauseGamePlay, TutorialBlock::ShowPanels;
    } block;
    FreshCore game;
    game.Start<GameTimer, BottomPanelView, VictoryPanel, TriggerSystem>();
    game.Content("scenes/battle", R"(
Timer: GameTimer
Canvas: Canvas
    Hand at=0,80 size=600,200: EdgePanel waits + BottomPanelView rectTransformPanel=.
        + BottomPanelView leftLaneContainer=Left centerLaneContainer=Center rightLaneContainer=Right
        Left
            Card
        Center
        Right
    Points at=0,-50 size=600,100: EdgePanel waits + VictoryPanel rectTransformPanel=.
Lock: LockPanel)");
    Scenes::Load("battle");
    game.Frames(2);
    block.Init();
    auto* timer = FindFirst<GameTimer>();
    timer->StartTimer();
    block.ShowPanels();
    auto pause = block.PauseGamePlay();
    timer->StartTimer();  // as who closes a message does
    game.Frames(50);
    EXPECT_EQ(timer->tickCounter, 0);
    EXPECT_FALSE(FindByName("Card"));
    EXPECT_EQ(FindByName("Points")->LocalPosition().y, 50);
    pause = nullptr;
    game.Frames(50);
    EXPECT_GT(timer->tickCounter, 0);
    EXPECT_EQ(FindByName("Points")->LocalPosition().y, -50);
    EXPECT_EQ(FindByName("Hand")->LocalPosition().y, 80);
}

TEST_F(TutorialControllerTest, EachStepTakesItsTurnOnce) {
    EXPECT_EQ(Heard(), "");
    game.Set(is_first_chest_start);
    EXPECT_EQ(Heard(), "point open emoji ");
    game.Set(is_first_chest_start);
    game.Get<TriggerSystem>()->NotifyEventHappened(TriggerEvents::first_chest);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TutorialControllerTest, AStepThatWaitsFirstKeepsItsTrigger) {
    isPatient = true;
    game.Set(is_first_chest_start);
    auto& triggers = *game.Get<TriggerSystem>();
    EXPECT_TRUE(triggers.IsTriggerReady("tutorial_emoji_0"));
    Heard();
    triggers.DisposeTrigger("tutorial_emoji_0");
    game.Set(is_first_chest_end);
    EXPECT_EQ(Heard(), "");
}

TEST_F(TutorialControllerTest, WhatWasLeftHalfDoneBeginsAgain) {
    waits = true;
    game.Set(is_first_chest_start);
    EXPECT_EQ(Heard(), "point now emoji ");
    game.Enter("other");
    EXPECT_EQ(Heard(), "");  // what waited ended with its scene
    game.Restart<TriggerSystem>();
    game.Enter("guided");
    EXPECT_EQ(Heard(), "point now later ");
    game.Frames(10);
    EXPECT_EQ(Heard(), "much later ");

    game.Set(is_first_chest_end);
    game.Restart<TriggerSystem>();
    game.Enter("guided");
    game.Get<TriggerSystem>()->NotifyEventHappened(TriggerEvents::first_chest);
    EXPECT_EQ(Heard(), "");
}

}
