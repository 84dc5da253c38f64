#include "client/common/global_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/days/daily_quests_controller.h"
#include "client/mainmenu/days/daily_tasks_controller.h"
#include "client/mainmenu/days/daily_timer.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/profile.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "engine/draw/picture.h"
#include "engine/outside/notifications.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct DaysTest : MenuTest {
    DailyController& window = *FindFirst<DailyController>();
    ProfileData& player = *profile->profileData;
    MenuPanelTop& counters = *FindFirst<MenuPanelTop>();

    DaysTest() {  // once the server has told how the days stand
        EXPECT_TRUE(game.Await([this] { return player.dailyTasksProfile != login->dailyTasksProfile; }));
        Asked("");
    }
    void Open() {
        window.Show();
        game.Frames(2);
    }
    static std::string Page() {
        std::string pages;
        for (auto* name : {"Tasks", "Quests", "Bonus"})
            if (FindByPath("Windows/DailyWnd/Root/Panel/Body/" + std::string(name))->Get<Canvas>()->isDrawn) pages += name;
        return pages;
    }
    // What the labels on an object say, with a button that can be pressed in brackets
    static std::string Shown(const SceneObject& object) {
        std::string shown;
        for (auto* text : object.GetAllBelow<Text>()) {
            auto* button = text->object->GetAbove<Button>();
            if (button && button->object != &object && !button->interactable) continue;
            shown += (shown.empty() ? "" : ", ") + text->text.Text();
        }
        return shown;
    }
    static std::string Day(int day) { return Shown(*FindByName("Day" + std::to_string(day))); }
    static bool HasTick(int day) {
        return FindByName("Day" + std::to_string(day))->Find("RewardGotImg")->IsActiveSelf();
    }
    // The rows of a list, from above
    static std::vector<std::string> Rows(const char* list) {
        std::vector<std::string> rows;
        for (auto* row : FindByName(list)->Children())
            if (row->IsActive()) rows.push_back(Shown(*row));
        return rows;
    }
    void TapIn(const char* list, int row, const char* button) {
        std::vector<SceneObject*> rows;
        for (auto* one : FindByName(list)->Children())
            if (one->IsActive()) rows.push_back(one);
        for (auto* one : rows.at(row)->GetAllBelow<Button>())
            if (one->object->name == button) game.Tap(*one->object);
        game.Pass(0.3f);
    }
    void TellTasks() {
        game.Get<Profile>()->OnUpdateDailyTasks(New<UpdateDailyTasksArgs>(player.dailyTasksProfile));
    }
    bool Heard(const char* request) { return game.Await([=, this] { return Asked(request) > 0; }); }
};

TEST_F(DaysTest, ABonusThatWaitsOpensTheWindowOnce) {
    auto& global = *game.Get<GlobalController>();
    global.SetShowBonusReward(false);
    FindFirst<DailyBonusController>()->Init();
    EXPECT_TRUE(window.isShowing);
    EXPECT_EQ(Page(), "Bonus");
    window.Hide();
    FindFirst<DailyBonusController>()->Init();
    EXPECT_FALSE(window.isShowing);
}

TEST_F(DaysTest, TheDaysShowWhatTheyBringAndWhen) {
    Open();
    EXPECT_EQ(Page(), "Bonus");
    EXPECT_TRUE(HasTick(1));
    EXPECT_EQ(Day(1), "x50");
    EXPECT_EQ(Day(2), "Claim, Day 2, x5");
    EXPECT_EQ(Day(3), "Day 3, x10, 01h:46m") << "the next one comes at midnight";
    EXPECT_EQ(Day(7), "Day 7, x1");
    auto notice = Notifications::Status(10009);
    EXPECT_FALSE(notice.IsNullOrEmpty());
}

TEST_F(DaysTest, OfALongBonusOneSeesTheWeek) {
    using enum DailyBonusRewardState;
    auto first = player.dailyBonusProfile->dailyBonusRewardList[0]->reward;
    server.Answer("profile.getBonusReward", R"([["profile", "GetRewardAmmo", {"ammoCount": "$index"}]])");
    int asked = -1;
    game.Get<Profile>()->OnGetRewardAmmo.Add([&](int day) { asked = day; });
    struct { int days, taken; bool waits; const char* week; int asked; } cases[] = {
        {3, 1, true, "+ take:Day 2 soon:Day 3 ", 1},
        {10, 6, true, "+ + + + + + take:Day 7 ", 6},
        {10, 7, false, "soon:Day 8 Day 9 Day 10 ", -1},
        {10, 8, true, "+ take:Day 9 soon:Day 10 ", 8},
        {28, 28, false, "+ + + + + + + ", -1},
        {0, 0, false, "", -1}};
    for (auto& c : cases) {
        auto& days = player.dailyBonusProfile->dailyBonusRewardList;
        days = {};
        for (int i = 0; i < c.days; ++i)
            days.Add(New<DailyBonusRewardProfile2>(i < c.taken ? Taken : i == c.taken && c.waits ? Unlocked : Locked, first));
        window.ShowBonus();
        window.WindowBehaviour::Show();
        game.Pass(0.3f);
        std::string week;
        SceneObject* take = nullptr;
        for (int place = 1; place <= 7; ++place) {
            auto* day = FindByName("Day" + std::to_string(place));
            if (!day) continue;
            if (day->Find("CurrentDayBack")->IsActiveSelf()) {
                take = day->Find("CurrentDayBack/Take");
                week += "take:";
            }
            if (day->Find("DailyTimer")->IsActiveSelf()) week += "soon:";
            week += HasTick(place) ? "+ " : day->Find("RewardDayText")->Get<Text>()->text.Text() + " ";
        }
        EXPECT_EQ(week, c.week) << c.days << " days";
        asked = -1;
        if (take) game.Tap(*take);
        EXPECT_TRUE(!take || game.Await([&] { return asked >= 0; }));
        EXPECT_EQ(asked, c.asked);
        window.Hide();
    }
}

// A chest of a later version, and one whose contents this version can't read
TEST_F(DaysTest, ABonusThatOnlyALaterVersionKnowsLooksLikeAGift) {
    auto& days = player.dailyBonusProfile->dailyBonusRewardList;
    days[0]->reward = nullptr;
    days[1]->reward = New<DailyQuestsReward>(0, 0, nullptr, New<DailyRewardChests>(ChestType::None, 2));
    window.ShowBonus();
    Open();
    for (auto* day : {"Day1", "Day2"})
        EXPECT_EQ(FindByName(day)->Find("RewardIco")->Get<Image>()->picture, FindPicture("pass_gift")) << day;
}

TEST_F(DaysTest, ABonusIsTakenOnce) {
    Open();
    int dogTags = player.dogTags;
    game.Tap(*FindByPath("Windows/DailyWnd/Root/Panel/Body/Bonus/Day2/CurrentDayBack/Take"));
    game.Pass(0.3f);
    EXPECT_EQ(player.dailyBonusProfile->dailyBonusRewardList[1]->rewardState, DailyBonusRewardState::Taken);
    EXPECT_TRUE(game.Await([&] { return player.dogTags == dogTags + 5; }));
    FindFirst<OpenCrateWindow>()->HideOpenCrateWindow();
    EXPECT_TRUE(HasTick(2));
    EXPECT_EQ(Asked("getBonusReward"), 1);

    FindFirst<DailyBonusController>()->GetReward(1);  // he can't see any way to it
    EXPECT_TRUE(Heard("sendUpdateDailyBonus")) << "refused, it asks how things are";
    EXPECT_EQ(player.dogTags, dogTags + 5);
}

TEST_F(DaysTest, AWeekThatBeginsWhileTheLastChestIsOpenIsAWholeOne) {
    using enum DailyBonusRewardState;
    Open();
    auto& crates = *FindFirst<OpenCrateWindow>();
    auto days = player.dailyBonusProfile->dailyBonusRewardList;
    for (auto& day : days) day->rewardState = Taken;
    days[6]->rewardState = Unlocked;
    server.Answer("profile.getBonusReward", R"([["profile", "GetRewardChest", {"chestType": "Soldier"}]])");
    FindFirst<DailyBonusController>()->GetReward(6);
    EXPECT_TRUE(game.Await([&] { return crates.isShowing; }));
    EXPECT_EQ(days[6]->rewardState, Taken);

    for (auto& day : days) day->rewardState = Locked;
    days[0]->rewardState = Unlocked;
    game.Get<Profile>()->OnUpdateDailyBonus(New<UpdateDailyBonusArgs>(player.dailyBonusProfile));
    crates.Hide();
    EXPECT_EQ(days[6]->rewardState, Locked);
    EXPECT_FALSE(HasTick(7));
}

TEST_F(DaysTest, ADayWithoutAChestGetsItsTickWhenThePageIsLaidOutAnew) {
    auto& calls = *game.Get<Profile>();
    Open();
    FindFirst<DailyBonusController>()->GetReward(1);
    player.dailyBonusProfile->dailyBonusRewardList[1]->rewardState = DailyBonusRewardState::Unlocked;
    calls.OnUpdateDailyBonus(New<UpdateDailyBonusArgs>(player.dailyBonusProfile));  // as it was before he asked
    calls.OnGetRewardAmmo(5);
    EXPECT_EQ(Day(2), "x5") << "he can't take it again";
    EXPECT_FALSE(HasTick(2));
    window.ShowBonus();
    EXPECT_TRUE(HasTick(2));
}

// Whichever kind of answer comes, the next chest is none of its business.
TEST_F(DaysTest, ABonusListensForOneAnswer) {
    auto& calls = *game.Get<Profile>();
    auto& crates = *FindFirst<OpenCrateWindow>();
    auto& bonus = *FindFirst<DailyBonusController>();
    bonus.GetReward(1);
    calls.OnGetRewardAmmo(5);
    calls.OnGetRewardChest(ChestType::Soldier, New<LootFromChestData>(), MailSourceType::None);
    EXPECT_FALSE(crates.isShowing);

    LoseLine();
    bonus.GetReward(2);
    EXPECT_EQ(player.dailyBonusProfile->dailyBonusRewardList[2]->rewardState, DailyBonusRewardState::Locked)
        << "nothing was sent";
}

TEST_F(DaysTest, WithoutANextDayNothingCountsDown) {
    auto days = player.dailyBonusProfile->dailyBonusRewardList;
    for (auto state : {DailyBonusRewardState::Taken, DailyBonusRewardState::Locked}) {
        for (auto& day : days) day->rewardState = state;
        Open();
        window.ShowBonus();
        for (int i = 1; i <= 7; ++i) EXPECT_TRUE(HasTick(i)) << i;
        EXPECT_EQ(Day(3), "x10");
        window.Hide();
    }
}

TEST_F(DaysTest, TasksPayOnceAndCountForTheMainOne) {
    player.dailyBonusProfile->dailyBonusRewardList[1]->rewardState = DailyBonusRewardState::Taken;
    Open();
    EXPECT_EQ(Page(), "Tasks");
    auto rows = Rows("TaskList");
    ASSERT_EQ(rows.size(), 4u);
    EXPECT_EQ(rows[0], "Win battles, 1/2, x 40, x 10");
    EXPECT_EQ(rows[1], "Open a free chest, 1/1, x 20, x 5, Claim");
    EXPECT_EQ(rows[3], "Present taken, An epic card as a present");

    int ammo = player.ammo;
    TapIn("TaskList", 1, "ClaimBtn");
    EXPECT_TRUE(game.Await([&] { return player.ammo == ammo + 20; }));
    EXPECT_EQ(counters.ammoText->text, std::to_string(ammo)) << "it is still flying";
    game.Pass(3);
    EXPECT_EQ(counters.ammoText->text, std::to_string(ammo + 20));
    EXPECT_EQ(Rows("TaskList")[1], "Task done, Open a free chest");
    EXPECT_TRUE(player.dailyTasksProfile->tasks[2]->isTaken);
    EXPECT_EQ(Shown(*FindByName("MainTask")).substr(0, 23), "Do the day's tasks, 2/3");
    EXPECT_EQ(Asked("tryGetRewardTask"), 1);

    player.dailyTasksProfile->tasks[0]->currentActions = 3;
    Call(R"(["profile", "UpdateDailyTasksElement", {"taskId": "open_chests", "actions": 2}])");
    EXPECT_EQ(Rows("TaskList")[2], "Open chests, 2/2, x 30, x 10, Claim");
}

TEST_F(DaysTest, ATaskLeadsToWhereItIsDone) {
    struct { const char* task; int screen, tab; } cases[] = {
        {"play_raid", 2, 2}, {"win_battle", 2, 0}, {"open_free_chests", 0, 0}};
    for (auto& one : cases) {
        auto& tasks = player.dailyTasksProfile->tasks;
        tasks = {tasks[0], tasks[1]};
        tasks[1]->task->taskId = one.task;
        TellTasks();
        window.ShowTasks();
        window.WindowBehaviour::Show();
        game.Pass(0.6f);
        for (auto* row : FindByName("TaskList")->Children())
            if (row->IsActive()) game.Tap(*row);
        game.Pass(1);
        EXPECT_FALSE(window.isShowing) << one.task;
        EXPECT_EQ(FindFirst<HorizontalScrollSnap>()->CurrentScreen(), one.screen) << one.task;
        if (one.screen != 2) continue;
        EXPECT_EQ(FindFirst<PanelBattleTabs>()->currentBtnIndex, one.tab) << one.task;
    }
}

// An answer that still tells of the past may not bring the next request at once.
TEST_F(DaysTest, NewTasksAreAskedForWhenTheirTimeHasCome) {
    auto& countdown = *FindByName("DailyWnd")->GetBelow<DailyTasksController>()->newTasksTimer;
    int ends = 0;
    countdown.OnTimerEnd.Add([&] { ++ends; });
    auto tellEnd = [&](int64_t left) {
        player.dailyTasksProfile->timeUpdate = (game.time.now.UnixSeconds() + left) * 1000;
        TellTasks();
        game.Frames(2);
    };
    for (int i = 0; i < 3; ++i) tellEnd(100);
    EXPECT_EQ(ends, 0);
    EXPECT_FALSE(Notifications::Status(10008).IsNullOrEmpty());
    game.time.now = game.time.now + TimeSpan::FromSeconds(101);
    game.Frames(2);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(Heard("sendUpdateDailyTasks"));
    for (int i = 0; i < 10; ++i) tellEnd(-5);
    EXPECT_LE(ends, 2);
}

TEST_F(DaysTest, QuestsPayDogTagsThatAreCountedWhenTheyLand) {
    window.ShowQuests();
    window.WindowBehaviour::Show();
    game.Pass(0.3f);
    EXPECT_EQ(Rows("QuestList")[0], "Upgrade cards, 10/10, x 10, Claim") << "first comes what can be taken";
    int dogTags = player.dogTags;
    TapIn("QuestList", 0, "ClaimBtn");
    EXPECT_TRUE(game.Await([&] { return player.dogTags == dogTags + 10; }));
    EXPECT_EQ(counters.dogTagsText->text, std::to_string(dogTags));
    game.Pass(3);
    EXPECT_EQ(counters.dogTagsText->text, std::to_string(dogTags + 10));
    EXPECT_EQ(Rows("QuestList")[0], "Upgrade cards, 10/20, x 10");
    EXPECT_EQ(player.dailyQuestsProfile->questsList[0]->actionsCountCurrent, 2);
}

}
