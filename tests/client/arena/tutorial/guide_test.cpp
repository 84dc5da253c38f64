#include "client/arena/simulation/battle_simulation.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/steps.h"
#include "client/tutorial/tutorial_panel.h"
#include "engine/input/pointer.h"
#include "server/device.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;

// A new player with his finger on the screen.
class GuideTest : public SessionTest {
protected:
    // The same steps as for the program's --do.
    void Do(const std::string& steps) {
        auto routine = Play(ReadSteps(steps), [](auto) {});
        for (bool goesOn = routine.Step(); goesOn; Pass(0.02f))
            if (routine.IsDue(false)) goesOn = routine.Step();
    }
    void EnterFirstBattle() {
        Accept();
        LoadInit();
        Until([&] { return bool(game.Get<ProfileController>()->profileData); });
        Pass(3);
        ASSERT_EQ(Scenes::ActiveName(), "arena_tutorial");
    }
    void Enter(int step) {  // a later one
        EnterMenu();
        game.Get<ProfileController>()->SetStepBattleTutorial(step);
        Do("tap PlayBtn; wait 3");
        ASSERT_EQ(Scenes::ActiveName(), "arena_tutorial");
    }
    int Step() { return game.Get<ProfileController>()->GetStepBattleTutorial(); }
    static TutorialArenaLoader& Battle() { return *FindFirst<TutorialArenaLoader>(); }

    // Plays a card whenever he can, until the battle is over.
    void FightOn() {
        for (int turn = 0; turn < 200 && Battle().IsPlaying(); ++turn) {
            auto cards = FindFirst<BottomPanelView>()->GetListActiveCard();
            bool isFree = Pointers::areOn && !FindFirst<TutorialPanel>()->isShowing;
            if (isFree && !cards.empty()) Do("drag " + cards[0]->object->name.Text() + " 0,-40");
            Pass(1);
        }
        ASSERT_FALSE(Battle().IsPlaying());
    }
};

TEST_F(GuideTest, LeadsToTheThirdVictory) {
    EnterFirstBattle();
    Do("tap InteractionZone; tap InteractionZone; drag InteractionZone 0,-40; wait 6; drag InteractionZone 0,-40");
    FightOn();
    EXPECT_EQ(Step(), 0);
    Do("tap Ok; wait 2; tap PlayBtn; wait 2; tap Tutorial/Panel; drag HandCardDeployRookie 0,-40; wait 4");
    FightOn();
    EXPECT_EQ(Step(), 1);
    FightOn();
    EXPECT_EQ(Step(), 2);
}

}
