#include "client/common/notifications/notification_controller.h"
#include <gtest/gtest.h>
#include "base/values/date_time.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/triggers/trigger_system.h"
#include "engine/frame/frame.h"
#include "engine/outside/notifications.h"
#include "engine/outside/recorder.h"
#include "engine/time/clock.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

class NotificationControllerTest : public testing::Test {
protected:
    struct Started : FreshCore {
        Started() { Start<NotificationController>(); }
    };

    void SetUp() override { Begin(); }
    void Begin() {
        game.Get<ProfileController>()->profileData = New<ProfileData>();
        game.Frames(1);
        TakeNotes();
    }
    void AcceptInvitation() {
        auto profiles = game.Get<ProfileController>();
        profiles->playerData->notificationSubscriberData->shouldAsk = false;
        game.Get<NotificationController>()->RegisterNotifications();
    }

    // "10002 in 300" for what was scheduled, "no 10002" and "nothing" for what was cancelled.
    std::string TakeNotes() {
        std::string notes;
        for (auto& note : Recorder::TakeNotes()) {
            long long ticks = 0;
            int id = 0;
            if (std::sscanf(note.c_str(), "notifications: schedule %d on default at %lld", &id, &ticks) == 2)
                notes += Format("{0} in {1} ", id, (ticks - Clock::LocalTicks() + 1000) / TimeSpan::PerSecond);
            else if (std::sscanf(note.c_str(), "notifications: cancel %d", &id) == 1) notes += Format("no {0} ", id);
            else if (note == "notifications: cancel all") notes += "nothing ";
        }
        return notes;
    }
    std::string Leave() {
        Frame::Leave();
        auto notes = TakeNotes();
        Frame::Return();
        return notes + TakeNotes();
    }

    int changes = 0;
    Started game;
};

}

TEST_F(NotificationControllerTest, AsksNobodyWhoHasNotAccepted) {
    game.Get<GlobalController>()->isNotSingleActiveChest = true;
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_name_player_end, false);
    game.Get<NotificationController>()->Check();
    EXPECT_EQ(TakeNotes(), "nothing ");
    EXPECT_EQ(Leave(), "");
    AcceptInvitation();
    EXPECT_EQ(Leave(), "10002 in 300 10003 in 300 ");
}

TEST_F(NotificationControllerTest, CallsThePlayerBack) {
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_name_player_end, true);
    AcceptInvitation();
    game.Get<NotificationController>()->Check();
    EXPECT_EQ(TakeNotes(), "nothing 10000 in 259200 10001 in 1800 ");

    game.Restart<NotificationController>();
    Begin();
    game.Get<NotificationController>()->Check();
    EXPECT_EQ(TakeNotes(), "no 10000 10000 in 259200 ") << "three days from the last start, one greeting for ever";

    EXPECT_EQ(Leave(), "") << "no chest waits, the tutorial is over";
    game.Get<GlobalController>()->isNotSingleActiveChest = true;
    Frame::Quit();
    EXPECT_EQ(TakeNotes(), "10002 in 300 ");
}

TEST_F(NotificationControllerTest, LeavesTheDevelopersOwnNotices) {
    AcceptInvitation();
    auto notifications = game.Get<NotificationController>();
    notifications->CheaterFixTime();
    notifications->Send("tutorial_not_end", "now", 5, true);
    EXPECT_EQ(TakeNotes(), "10003 in 5 ");
    EXPECT_EQ(Leave(), "");
    auto list = notifications->GetDeviceNotificationList();
    EXPECT_TRUE(list.Contains("tutorial_not_end 10003 Status: Scheduled\n"));
    EXPECT_TRUE(list.EndsWith("chest_glory 10022 Status: Unavailable\n"));
}

TEST_F(NotificationControllerTest, EachHasItsPicturesAndItsWholeText) {
    AcceptInvitation();
    game.Get<NotificationController>()->Send("daily_task", "A new task", 60);
    auto note = Recorder::TakeNotes().back();
    EXPECT_TRUE(note.ends_with("\"\" A new task notify_icon_small notify_icon_large as big text")) << note;
}

TEST_F(NotificationControllerTest, SeesWhenTheSystemForbidsThem) {
    game.Get<NotificationController>()->OnNotificationChangeState.Add([this] { ++changes; });
    game.Frames(2);
    EXPECT_EQ(changes, 0);
    Notifications::isAllowed = false;
    game.Frames(3);
    EXPECT_EQ(changes, 1);
}

}
