#include "client/common/localisation/strings_getter.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

struct StringsGetterTest : SceneTest {
    void SetUp() override {
        SceneTest::SetUp();
        Strings::Instance().SetString("en", "greeting", "Hello, {0}!");
        Strings::Instance().SetString("en", "bye", "Bye!");
        Strings::Instance().SetLocale("en");
    }
    void TearDown() override {
        Strings::Instance().Clear();
        SceneTest::TearDown();
    }
};

TEST_F(StringsGetterTest, WritesIntoTheLabelOnItsObject) {
    Show("Loud size=100,50: Text + StringsGetter textId=bye needUpper\n"
         "Late size=100,50: Text text=... + StringsGetter textId=bye updateOnStart=no\n"
         "Alone: StringsGetter textId=bye");
    auto* loud = Get<StringsGetter>("Loud");
    EXPECT_EQ(Get<Text>("Loud")->text, "BYE!");
    EXPECT_EQ(Get<Text>("Late")->text, "...");
    loud->SetNewText("greeting", "Anna");
    EXPECT_EQ(Get<Text>("Loud")->text, "HELLO, ANNA!");
    loud->SetNewTextWithoutId("greeting");
    EXPECT_EQ(Get<Text>("Loud")->text, "GREETING");
    Get<StringsGetter>("Alone")->SetNewTextWithoutId("nowhere");
}

}
