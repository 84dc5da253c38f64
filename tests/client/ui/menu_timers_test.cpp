#include "client/ui/menu_timers.h"
#include <gtest/gtest.h>
#include "client/common/localisation/strings_initializer.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "common/strings.h"
#include "engine/scenes/find.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/ui/text.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

struct MenuTimersTest : testing::Test {
    struct Started : FreshCore {
        Started() { Start<Profile, StringsInitializer>(); }
    } game;
    ShopTimer* timer = nullptr;
    int ends = 0;

    void SetUp() override {
        game.Content("scenes/test", R"(
Canvas: Canvas
    Shop: ShopTimer + Text
    Sale: ShopTimerWithText textId=str_test + Text
    Event: EventTimer timerIconString=@ + Text
    Next: EventNextTimer + Text
)");
        Strings::Instance().SetString("en", "str_test", "New cards in {0}");
        Scenes::Load("test");
        game.Frames(2);
        timer = FindFirst<ShopTimer>();
        timer->OnTimerEnd.Add([this] { ++ends; });
    }
    int64_t In(double seconds) const { return game.time.now.UnixSeconds() * 1000 + int64_t(seconds * 1000); }
    void Start(CommonMainMenuTimer& one, double seconds) { one.StartTimer(TimeSpan::FromSeconds(seconds), In(seconds)); }
    void Pass(double seconds, bool alsoOnServer = true) {
        if (alsoOnServer) game.time.now = game.time.now + TimeSpan::FromSeconds(seconds);
        Clock::Skip(seconds - 1);
        game.Pass(1);
    }
};

TEST_F(MenuTimersTest, ShowTheTwoLargestUnits) {
    struct { int64_t seconds; const char* text; } cases[] = {
        {150 * 86400, "150d:00h"}, {2 * 86400 + 5 * 3600, "02d:05h"}, {86400 + 1800, "01d:00h"},
        {5 * 3600 + 7 * 60, "05h:07m"}, {3620, "01h:00m"}, {3599, "59m:59s"}, {0, "00m:00s"}, {-5, "00m:00s"}};
    for (auto& one : cases) EXPECT_EQ(timer->GetTimerString(TimeSpan::FromSeconds(one.seconds)), one.text);

    Start(*FindByName("Sale")->Get<ShopTimerWithText>(), 90);
    EXPECT_EQ(FindByName("Sale")->Get<Text>()->text, "New cards in 01m:30s");
    Start(*FindFirst<EventTimer>(), 90);
    EXPECT_EQ(FindByName("Event")->Get<Text>()->text, "@ 01m:30s");
    Start(*FindFirst<EventNextTimer>(), 90);
    EXPECT_EQ(FindByName("Next")->Get<Text>()->text, "Starts in  01m:30s");
}

TEST_F(MenuTimersTest, ChangeTheMoreOftenTheLessIsLeft) {
    struct { double seconds; const char *soon, *later; } cases[] = {
        {2 * 86400 + 5, "02d:00h", "02d:00h"}, {86400 + 5, "01d:00h", "23h:59m"}, {5 * 3600 + 5, "05h:00m", "04h:59m"},
        {3600 + 5, "59m:59s", "59m:34s"}};
    for (auto& one : cases) {
        Start(*timer, one.seconds);
        game.Pass(5.6f);
        EXPECT_EQ(timer->TextTime(), one.soon);
        game.Pass(25);
        EXPECT_EQ(timer->TextTime(), one.later);
    }
}

TEST_F(MenuTimersTest, EndWithTheServersClock) {
    Start(*timer, 100.5);
    Pass(50);
    EXPECT_EQ(timer->TextTime(), "00m:50s");
    Pass(60, false);  // it counted too fast
    EXPECT_EQ(timer->TextTime(), "00m:49s");
    EXPECT_EQ(ends, 0);
    Pass(50);
    EXPECT_EQ(timer->TextTime(), "00m:00s");
    Pass(50);
    EXPECT_EQ(ends, 1);
}

TEST_F(MenuTimersTest, ThatWereHiddenMissNothing) {
    Start(*timer, 100);
    timer->object->SetActive(false);
    Pass(40);
    timer->object->SetActive(true);
    EXPECT_EQ(timer->TextTime(), "01m:00s");
    timer->object->SetActive(false);
    Pass(80);
    EXPECT_EQ(ends, 0);
    timer->object->SetActive(true);
    game.Frames(2);
    EXPECT_EQ(ends, 1);
}

TEST_F(MenuTimersTest, FollowTheAnswerToTheMenusReturn) {
    auto answer = [this](int64_t left) {
        game.Get<Profile>()->OnSetRestoreMainMenuData(
            New<SetRestoreMainMenuDataArgs>(game.time.now.UnixSeconds() + 100 - left));
    };
    answer(7);
    EXPECT_EQ(timer->TextTime(), "") << "nobody started it";
    Start(*timer, 100);
    answer(7);
    EXPECT_EQ(timer->TextTime(), "00m:07s");
    timer->Stop();
    answer(3);
    EXPECT_EQ(timer->TextTime(), "00m:07s");
}

TEST_F(MenuTimersTest, KnowHowLongTheDeviceHasSlept) {
    Start(*timer, 100);
    game.time.CorrectTime(70);
    game.time.now = game.time.now + TimeSpan::FromSeconds(70);
    EXPECT_EQ(timer->TextTime(), "00m:30s");
    game.time.CorrectTime(-1);  // as most answers of the server
    EXPECT_EQ(timer->TextTime(), "00m:30s");
    game.time.CorrectTime(70);
    game.time.now = game.time.now + TimeSpan::FromSeconds(70);
    game.Frames(2);
    EXPECT_EQ(ends, 1);
}

// Whoever asks the server for the next end each time, and gets one that lies in the past.
TEST_F(MenuTimersTest, NeverEndTwiceWithinASecond) {
    timer->OnTimerEnd.Add([this] { Start(*timer, -10); });
    Start(*timer, -10);
    game.Frames(2);
    EXPECT_EQ(ends, 1) << "the first time at once";
    game.Pass(3);
    EXPECT_TRUE(ends == 3 || ends == 4) << ends;
}

// The server may answer that a moment is still left.
TEST_F(MenuTimersTest, EndOnTimeHoweverSoonThatIs) {
    Start(*timer, -10);
    game.Frames(2);
    Start(*timer, 0.4);
    game.Pass(0.6f);
    EXPECT_EQ(ends, 2);
}

}
