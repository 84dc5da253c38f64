#include "client/init/privacy_policy.h"
#include <gtest/gtest.h>
#include "client/common/localisation/strings_initializer.h"
#include "common/triggers/trigger_system.h"
#include "engine/outside/recorder.h"
#include "engine/scenes/find.h"
#include "engine/ui/button.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

struct PrivacyPolicyTest : testing::Test {
    FreshCore game;

    void Launch() {
        game.Restart<StringsInitializer, TriggerSystem>();
        game.TakeLog();
        Recorder::TakeNotes();
        Scenes::Load("init");
        game.Frames(150);
    }
    bool Asks() { return FindByName("Accept"); }
    bool Connects() { return game.TakeLog().find("ConnectToServer") != std::string::npos; }
    void Press(const char* button) {
        FindByName(button)->Get<Button>()->Click();
        game.Frames(6);  // the button yields first
    }
    bool Told(const std::string& part) {
        bool isTold = false;
        for (auto& note : Recorder::TakeNotes()) isTold |= note.find(part) != std::string::npos;
        return isTold;
    }
};

TEST_F(PrivacyPolicyTest, IsAskedUntilThePlayerAccepts) {
    Launch();
    EXPECT_TRUE(Asks());
    Press("Terms");
    EXPECT_TRUE(Told("/terms"));
    Press("Privacy");
    EXPECT_TRUE(Told("/privacy"));
    EXPECT_TRUE(Asks());
    EXPECT_FALSE(Connects());

    Launch();
    EXPECT_TRUE(Asks());
    Press("Accept");
    EXPECT_TRUE(Connects());
    Press("Accept");  // while it fades out
    EXPECT_FALSE(Connects());
    game.Frames(50);
    EXPECT_EQ(FindFirst<TutorialPanel>()->currentBuilder, nullptr);

    Launch();
    EXPECT_FALSE(Asks());
    EXPECT_TRUE(Connects());
}

}
