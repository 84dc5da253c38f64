#include "client/tutorial/test_block.h"
#include "client/tutorial/tutorial_controller.h"
#include "client/tutorial/tutorial_object_container.h"
#include "client/ui/lock_panel.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/find.h"
#include "framework/injection/catalogue.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client::TestBlockTest {

struct Tried : TutorialController {
    CLASS(Tried, TutorialController)
    void SetBlocks() override { tutorialBlocks.push_back(std::make_unique<TestBlock>()); }
};
CATALOGUE(TestBlockTest) { Component<Tried>(); }

TEST(TestBlock, GoesThroughTheScreensOfATutorial) {
    FreshCore game;
    game.Start<TutorialPanel, LockPanel, TriggerSystem>();
    game.Content("scenes/tried", R"(
Game: Canvas
    Field: Image + Button
Guide use=widgets/tutorial_panel
Lock: LockPanel
Steps: Tried
)");
    Scenes::Load("tried");
    game.Frames(2);
    auto& triggers = *game.Get<TriggerSystem>();
    auto& panel = *FindFirst<TutorialPanel>();
    triggers.SetBoolParameter(TriggerBoolParameters::test_bool, true);
    for (auto* words : {"Test tutorial 1", "Test tutorial 2"}) {
        EXPECT_FALSE(triggers.IsTriggerDisposed("tutorial_block_test_2"));
        game.Pass(1.5f);
        ASSERT_TRUE(panel.isShowing);
        EXPECT_EQ(panel.currentBuilder->textPopup, words);
        game.Tap(*panel.object);
        game.Pass(1);
    }
    EXPECT_FALSE(panel.isShowing);
    EXPECT_TRUE(triggers.IsTriggerDisposed("tutorial_block_test_2"));
}

TEST(TutorialObjectContainer, FindsWhatLiesBelowItByItsOwnName) {
    FreshCore game;
    game.Content("scenes/named", R"(
Deck: TutorialObjectContainer
    Old: TutorialObject name=card
    Row
        New: TutorialObject name=card
        Nameless: TutorialObject
)");
    game.TakeLog();
    Scenes::Load("named");
    game.Frames(2);
    auto& deck = *FindFirst<TutorialObjectContainer>();
    EXPECT_EQ(deck.GetObject("card")->name, "New");
    EXPECT_EQ(deck.GetObject<TutorialObject>("card")->name, "card");
    EXPECT_FALSE(deck.GetObject("chest"));
    EXPECT_NE(game.TakeLog().find("Trying to register tutorial object"), std::string::npos);
}

}
