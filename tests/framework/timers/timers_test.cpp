#include "base/json/json.h"
#include "engine/time/clock.h"
#include "framework/data/data_records.h"
#include "framework/timers/time_manager.h"
#include "framework/timers/timer_manager.h"
#include "tests/support/fresh_core.h"

namespace Vantrel {

TEST(TimeManager, CountsWholeSeconds) {
    struct Owner {
        TimeManager manager;
        std::string ended;
        void End(String token) { ended += token.Text() + " "; }
        void EndLate(String) { manager.Stop(), ended += "late"; }
        void Fail(String) { throw OperationException("no"); }
    } owner;
    FreshCore game;
    auto& [manager, ended] = owner;
    manager.AddTimerHandler(&owner, &Owner::End, "end");
    manager.AddTimerHandler(&owner, &Owner::End, "another name");
    EXPECT_EQ(manager.GetTimerHandlerName(&owner, &Owner::End), "end");
    EXPECT_THROW(manager.AddTimerHandler(&owner, &Owner::Fail, "end"), KeyException);
    EXPECT_FALSE(manager.ScheduleTimer("a", TimeType::GAME, 2, &owner, &Owner::Fail));  // it isn't registered
    EXPECT_TRUE(manager.ScheduleTimer("a", TimeType::GAME, 2, &owner, &Owner::End));
    EXPECT_FALSE(manager.ScheduleTimer("a", TimeType::GAME, 5, &owner, &Owner::End));
    manager.StartWatch("w", TimeType::GLOBAL);
    auto run = [&](int frames) {
        while (frames-- > 0) game.Frames(1, 0.25f), manager.Update();
    };
    run(4);
    EXPECT_EQ(manager.GetWatchTime("w"), 0);  // exactly one second is not yet more than one
    run(4);
    EXPECT_EQ(ended, "");
    run(1);
    EXPECT_EQ(ended, "a ");
    EXPECT_EQ(manager.GetWatchTime("w"), 2);

    manager.ScheduleTimer("b", TimeType::GAME, 0, &owner, &Owner::End);
    manager.PauseTimer("b", true);
    run(3);
    EXPECT_TRUE(manager.RemoveTimerHandler(&owner, &Owner::End));
    manager.PauseTimer("b", false);
    run(1);
    EXPECT_EQ(manager.GetTimerRemainingTime("b"), 0);  // waits for a handler
    manager.AddTimerHandler(&owner, &Owner::EndLate, "end");
    run(1);
    EXPECT_EQ(ended, "a late");
    EXPECT_EQ(manager.GetWatchTime("w"), -1);

    manager.AddTimerHandler(&owner, &Owner::Fail, "fails");
    manager.ScheduleTimer("c", TimeType::GAME, 0, &owner, &Owner::Fail);
    manager.ScheduleTimer("d", TimeType::GAME, 9, &owner, &Owner::Fail);
    run(1);
    EXPECT_EQ(manager.GetTimerRemainingTime("c"), -1);
    EXPECT_EQ(manager.GetTimerRemainingTime("d"), 9);  // one that fails takes no other along
}

TEST(TimeManager, WhoeverComesAfterADestroyedOwnerTakesItsName) {
    struct Owner : Mortal {
        void End(String token) { ended = token; }
        String ended;
    };
    FreshCore game;
    TimeManager manager;
    auto gone = std::make_unique<Owner>();
    manager.AddTimerHandler(gone.get(), &Owner::End, "end");
    gone = nullptr;
    Owner next;
    EXPECT_FALSE(manager.ScheduleTimer("a", TimeType::GAME, 0, &next, &Owner::End)) << "it isn't registered";
    manager.AddTimerHandler(&next, &Owner::End, "end");
    manager.ScheduleTimer("a", TimeType::GAME, 0, &next, &Owner::End);
    game.Frames(1, 0.25f);
    manager.Update();
    EXPECT_EQ(next.ended, "a");
}

TEST(TimeManager, ItsTimersGoIntoATree) {
    auto timer = New<Timer>(5, true, TimeType::SESSION_GAME, "end");
    timer->secondsLeftFraction = -0.5f;
    auto tree = MakeDataFromObject(timer);
    EXPECT_EQ(tree->ToJsonString(), R"({"secondsLeft":5,"isPaused":true,"type":"SESSION_GAME","handlerName":"end"})");
    tree->Remove("isPaused");
    auto back = MakeObjectFromData<Ref<Timer>>(tree);
    EXPECT_EQ(back->type, TimeType::SESSION_GAME);
    EXPECT_EQ(back->secondsLeft, 5);
    EXPECT_FALSE(back->isPaused);
    EXPECT_EQ(back->secondsLeftFraction, 0);
}

TEST(TimerManager, EndsByTheServersClock) {
    FreshCore game;
    game.Start<>();
    auto* manager = game.Get<TimerManager>();
    EXPECT_NE(manager, game.Get<TimerManager>());
    std::string ended;
    manager->Start();
    auto minute = manager->CreateTimer(TimeSpan::FromSeconds(60), [&] { ended += "minute "; });
    Ref<TimerData> second = manager->CreateTimer(TimeSpan::FromSeconds(50), [&] { ended += "never "; });
    manager->CreateTimer(TimeSpan(), [&] { ended += "now ", manager->RemoveTimer(second); });
    game.time.now = game.time.now + TimeSpan::FromSeconds(45);
    game.Frames(1);
    EXPECT_EQ(ended, "now ");
    EXPECT_EQ(minute->Progress(), 0.25);

    auto stored = FromJson<TimerData>(ToJson(minute));
    manager->Clear();
    manager->RestoreTimer(stored, [&] { ended += "stored "; });
    EXPECT_THROW(manager->RestoreTimer(stored, [] {}), KeyException);
    game.time.now = game.time.now + TimeSpan::FromSeconds(15);
    game.Frames(2);
    EXPECT_EQ(ended, "now stored ");
    EXPECT_TRUE(stored->handled);
}

}
