#include "client/ads/ads_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/daily_chest.h"
#include "client/mainmenu/chests/daily_chest_timer.h"
#include "client/mainmenu/chests/glory_chest.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/tutorial_chest_logic.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/notices/notification_subscriber_window.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "common/data/daily.h"
#include "engine/outside/notifications.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"
#include "tests/support/newcomer_test.h"

namespace Kestrova::Client {

using States = ChestSlotElement::SlotStates;

struct ChestsTest : MenuTest {
    MenuChestController* chests = FindFirst<MenuChestController>();
    UnlockCrateWindow* window = FindFirst<UnlockCrateWindow>();

    int64_t In(double seconds) {
        auto then = game.Get<Time>()->ServerNow() + TimeSpan::FromSeconds(seconds);
        return (then - DateTime::FromUnixSeconds(0)).ticks / (TimeSpan::PerSecond / 1000);
    }
    // A chest that takes four hours and costs 60 dog tags; nobody has begun to unlock it unless seconds are given.
    ChestSlotElement& Put(int number, ChestType type, std::optional<double> secondsLeft = {}) {
        auto slot = New<ChestSlot>();
        slot->slotNumber = number;
        slot->chestType = type;
        slot->timeToOpen = secondsLeft ? In(*secondsLeft) : -1;
        slot->totalTime = 14400;
        slot->openCost = 60;
        slot->arena = 3;
        slot->timeSpeedUp = 1800;
        profile->profileData->slots[number] = slot;
        chests->AddChest(slot);
        return *chests->slots[number % 4];
    }
    void Clear() {
        for (int i = 0; i < 4; ++i) Put(i, ChestType::None);
    }
    // What the player sees of it and what lies below, label by label
    std::string Seen(const SceneObject& object) {
        game.Frames(2);
        std::string seen;
        for (auto* label : object.GetAllBelow<Text>()) seen += label->text.Text() + "|";
        return seen;
    }
    void Info(int slot) {
        auto info = New<CommonChestInfo>();
        info->ammo = 12;
        info->totalCard = 2;
        game.Get<Profile>()->OnShowSlotNecessaryDrop(New<ShowSlotNecessaryDropClientArgs>(slot, info, 0));
    }
};

TEST_F(ChestsTest, ASlotShowsWhatItsChestWaitsFor) {
    Clear();
    EXPECT_FALSE(game.Get<GlobalController>()->isNotSingleActiveChest);
    auto& slot = Put(1, ChestType::Soldier);
    EXPECT_EQ(slot.GetSlotState(), States::Locked);
    EXPECT_EQ(Seen(*slot.object), "Arena 3|Tap to open|");
    EXPECT_TRUE(game.Get<GlobalController>()->isNotSingleActiveChest);

    Put(1, ChestType::Soldier, 7200);
    EXPECT_EQ(slot.GetSlotState(), States::Active);
    EXPECT_FALSE(game.Get<GlobalController>()->isNotSingleActiveChest);
    for (auto [left, price] : {std::pair{7200, 30}, {1, 1}, {14400, 60}, {20000, 60}}) {
        slot.ChangeCost(TimeSpan::FromSeconds(left));
        EXPECT_EQ(slot.GetCurrentCost(), price);
    }
    Put(1, ChestType::Soldier, 6995).chestSlot()->openCost = 70;
    game.Pass(2.1f);
    EXPECT_EQ(slot.GetCurrentCost(), 34) << "although the minute is the same";

    Reported();
    slot.chestSlot()->timeToOpen = In(-1);
    slot.chestTimer->OnTimerEnd();
    EXPECT_EQ(slot.GetSlotState(), States::Open);
    EXPECT_EQ(Reported(), Lines({"item_changed chest_Soldier 1 open_on_timer 1"}));
    Enter();
    for (auto& line : Reported()) EXPECT_EQ(line.find("open_on_timer"), line.npos) << "the menu tells it once";
}

TEST_F(ChestsTest, AWonChestIsInItsSlotWhenItHasLanded) {
    Clear();
    Put(2, ChestType::Veteran);
    game.Get<GlobalController>()->newChestSlotNumber = 2;
    Scenes::Load("main_menu");
    game.Frames(10);
    auto& slot = *FindFirst<MenuChestController>()->slots[2];
    EXPECT_EQ(slot.GetSlotState(), States::Empty);
    FindFirst<MainMenuRestoreController>()->ShowNewProfile();  // the line was lost meanwhile
    game.Pass(1.6f);
    EXPECT_EQ(slot.GetSlotState(), States::Locked);
    EXPECT_TRUE(game.Get<GlobalController>()->isNotSingleActiveChest) << "of which the phone reminds him";
}

// Whoever has left it for the menu wins there.
TEST_F(ChestsTest, WhatABattleBringsComesIntoTheOpenMenu) {
    Clear();
    Put(5, ChestType::Glory, 3600);
    profile->profileData->slots[5]->medalsToOpen = 5;
    profile->profileData->medals = 3;
    Call(R"(["profile", "GameResult", {"gameResults": "Win", "playerMedals": 1}],
            ["profile", "AddChest", {"slot": {"slotNumber": 2, "chestType": "Veteran", "timeToOpen": -1}}])");
    EXPECT_EQ(chests->gloryChest->progressStr->text, "4/5");
    EXPECT_EQ(chests->slots[2]->GetSlotState(), States::Empty) << "it is on its way";
    game.Pass(1.6f);
    EXPECT_EQ(chests->slots[2]->GetSlotState(), States::Locked);

    auto next = New<ChestSlot>();
    next->slotNumber = 5;
    next->chestType = ChestType::Glory;
    next->medalsToOpen = 8;
    game.Get<Profile>()->OnAddChest(next);
    EXPECT_EQ(chests->gloryChest->progressStr->text, "4/8") << "it needs no flight";
}

TEST_F(ChestsTest, TheWindowOffersWhatBringsAChestNearer) {
    Clear();
    Put(0, ChestType::Soldier);
    Info(0);
    EXPECT_EQ(Seen(*window->unlockBtn->object), "Unlock|04 h 00 m|");
    EXPECT_FALSE(window->openForceBtn->object->IsActive());

    Put(1, ChestType::Veteran, 7200);
    Info(0);
    EXPECT_FALSE(window->unlockBtn->object->IsActive()) << "one at a time";
    EXPECT_EQ(Seen(*window->openForceBtn->object), "Open now|60|");
    EXPECT_FALSE(window->speedUpBtn->object->IsActive());

    Info(1);
    EXPECT_EQ(Seen(*window->openForceBtn->object), "Open now|30|");
    EXPECT_EQ(Seen(*window->speedUpBtn->object), "Watch a video|-30m|");
    chests->slots[1]->ChangeCost(TimeSpan::FromSeconds(6000));
    EXPECT_EQ(Seen(*window->openForceBtn->object), "Open now|25|") << "it falls while he looks";
    server.Answer("profile.showSlotNecessaryDrop",
                  R"([["profile", "ShowSlotNecessaryDropClient", {"slotNum": 1, "commonChestInfo": {}}]])");
    Put(1, ChestType::Veteran, 3600);
    Put(2, ChestType::Soldier, 0);
    Info(1);
    game.Get<Profile>()->OnSetRestoreMainMenuData(New<SetRestoreMainMenuDataArgs>());
    EXPECT_TRUE(game.Await([&] { return Seen(*window->openForceBtn->object) == "Open now|15|"; })) << "he was away";
    Put(1, ChestType::Veteran, 0);
    EXPECT_FALSE(window->isShowing) << "it has opened meanwhile";
}

TEST_F(ChestsTest, OpeningAtOnceTakesExactlyThePrice) {
    profile->profileData->dogTags = 30;
    Asked("");
    chests->OpenForceClick(0, 31);
    EXPECT_EQ(Message(), "dogtags");
    EXPECT_EQ(Asked("openChestForce"), 0);
    chests->OpenForceClick(0, 30);
    EXPECT_TRUE(game.Await([&] { return server.Await("profile.openChestForce", 1, 0); }));
}

TEST_F(ChestsTest, AfterSomeVideosThereIsAPause) {
    auto& player = *profile->profileData;
    auto& rules = *game.Get<MenuParamsListController>()->menuParamsList->menuParamsData;
    rules.slotTimeSpeedUpCooldown = 3;
    player.slotSpeedUpCount = rules.slotTimeSpeedUpCount - 2;
    Clear();
    auto& slot = Put(0, ChestType::Heroic, 14000);
    auto watch = [&] {
        chests->SpeedUpClick(0);
        game.Pass(5.1f);
        game.Tap(*FindByPath("Advertisement/Close"));
        game.Frames(20);
    };
    watch();
    EXPECT_EQ(player.slotSpeedUpCooldown, 0);
    EXPECT_TRUE(slot.speedUpPanel->IsActive());
    int64_t before = game.Get<Time>()->Timestamp();
    watch();
    EXPECT_NEAR(player.slotSpeedUpCooldown / 1000, before + 3, 1);
    EXPECT_FALSE(slot.speedUpPanel->IsActive());
}

TEST_F(ChestsTest, ThereMayBeNoVideosForChests) {
    game.Get<MenuParamsListController>()->menuParamsList->menuParamsData->slotTimeSpeedUpCount = 0;
    EXPECT_FALSE(Put(0, ChestType::Heroic, 14000).speedUpPanel->IsActive());
}

TEST_F(ChestsTest, TheServerMayTellOfALootWithoutItsSlot) {
    Call(R"(["profile", "GetChestLoot", {"chestType": "Soldier", "slot": {"slotNumber": -1}}])");
    EXPECT_FALSE(FindFirst<OpenCrateWindow>()->isShowing) << "it was refused";
    Call(R"(["profile", "GetChestLoot", {"chestType": "Soldier", "lootFromChest": {"ammo": 5}}])");
    EXPECT_TRUE(FindFirst<OpenCrateWindow>()->isShowing);
}

TEST_F(ChestsTest, ThereIsAFreeChestEachHalfOfTheTime) {
    auto& free = *chests->dailyChest;
    struct { double left; int ready; std::array<int64_t, 2> notices; } cases[] = {
        {7202.9, 0, {2, 7202}}, {7201.9, 1, {-1, 7201}}, {20.9, 1, {-1, 20}}, {-1, 2, {-1, -1}}};
    for (auto& [left, ready, notices] : cases) {
        Put(4, ChestType::Free, left);
        EXPECT_EQ(free.GetCountChests(free.GetTimeLeft()), ready) << left;
        EXPECT_EQ(free.GetNotificationTimes(), notices) << left;
    }
}

TEST_F(ChestsTest, AFreeChestThatIsTakenWhileItLeapsStandsStraight) {
    auto& chest = *chests->dailyChest->chestsImage[0]->object;
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Shop));
    Put(4, ChestType::Free, -1);
    game.Pass(0.3f);
    EXPECT_NE(chest.LocalAngles().z, 0);
    Put(4, ChestType::Free, 7202);
    EXPECT_EQ(chest.LocalAngles().z, 0);
}

TEST(DailyChestTimer, TellsMinutesAndSecondsInTheLastHour) {
    for (auto [seconds, text] : {std::pair{7322, "2h 02m"}, {3600, "60m 00s"}, {65, "1m 05s"}})
        EXPECT_EQ(DailyChestTimer::TextFor(float(seconds)), text);
}

TEST_F(ChestsTest, TheGloryChestIsFilledWithMedals) {
    auto& glory = *chests->gloryChest;
    auto show = [&](double hoursLeft, int medals) {
        profile->profileData->medals = medals;
        auto slot = New<ChestSlot>();
        slot->slotNumber = 5;
        slot->chestType = ChestType::Glory;
        slot->medalsToOpen = 5;
        slot->timeToOpen = In(hoursLeft * 3600 + 0.9);
        chests->AddChest(slot);
        return Seen(*glory.object);
    };
    EXPECT_EQ(show(12, 0), "02h:00m|");
    EXPECT_EQ(glory.GetGloryNotifyTime(), 7200);
    EXPECT_EQ(show(3, 4), "4/5|");
    game.Get<GlobalController>()->SetAddMedalData(4, 1);
    EXPECT_EQ(show(3, 5), "Open!|!|");
    EXPECT_EQ(game.Get<GlobalController>()->GetAddMedalData().oldCount, 5);
    EXPECT_EQ(show(3, 5), "Open!|!|");
    game.Get<GlobalController>()->SetAddMedalData(4, 0);
    EXPECT_EQ(show(3, 5), "Open!|!|") << "also when the last medal came while the menu was open";
}

TEST_F(ChestsTest, ThePhoneTellsOfAChestOnceAtItsTime) {
    profile->playerData->notificationSubscriberData->shouldAsk = false;
    profile->SetIsNotificationsEnabled(true);
    Clear();
    for (int i = 0; i < 4; ++i) chests->CancelNotificationSlot(i);
    auto status = [](int id) { return Notifications::Status(id) == "Scheduled"; };
    Put(2, ChestType::Soldier);
    EXPECT_FALSE(status(10015));
    Put(2, ChestType::Soldier, 3000);
    EXPECT_TRUE(status(10015));
    auto slot = profile->profileData->slots[2];
    slot->timeToOpen = In(-1);
    game.Get<Profile>()->OnUpdateChestSlot(New<UpdateChestSlotArgs>(slot));
    EXPECT_FALSE(status(10015)) << "a video has opened it already";

    profile->playerData->notificationSubscriberData->shouldAsk = true;
    Put(3, ChestType::Veteran, 3000);
    EXPECT_FALSE(status(10016));
    WindowBehaviour& question = *FindFirst<NotificationSubscriberWindow>();
    question.Show();
    CallByName(question, "OnAcceptBtnClick");
    EXPECT_TRUE(status(10016)) << "the player wants to know of it";
}

TEST_F(ChestsTest, AQuestionWaitsForTheFreeChests) {
    profile->playerData->battleNumber = 5;
    auto& question = *FindFirst<NotificationSubscriberWindow>();
    auto& crate = *FindFirst<OpenCrateWindow>();
    auto open = [&](double secondsLeft) {
        Put(4, ChestType::Free, secondsLeft);
        server.Answer("profile.openFreeChest",
                      R"([["profile", "GetChestLoot", {"chestType": "Free", "lootFromChest": {"ammo": 5}}]])");
        if (!crate.isShowing) chests->dailyChest->OpenChestRequest();
        EXPECT_TRUE(game.Await([&] { return crate.isShowing; }));
        EXPECT_FALSE(question.isShowing);
    };
    open(3600);  // one more is ready
    crate.Hide();
    open(14400);
    crate.Hide();
    EXPECT_TRUE(question.isShowing);
}

TEST_F(ChestsTest, TheWindowTellsWhatIsCertainAndWhatIsLikely) {
    auto& shop = *FindFirst<BuyCrateWindow>();
    auto info = New<CommonChestInfo>();
    info->ammoRange = New<LimitsMinMax>(50, 80);
    info->dogTagsRange = New<LimitsMinMax>(5, 5);
    info->necessaryDrop = {{"Epic", 1}, {"Unheard", 3}};
    shop.ShowCrateInfo(New<ShowCommonChestInfoClientArgs>(ChestType::Glory, info));
    EXPECT_EQ(Seen(*shop.object), "50-80|5|Epic|x 1|Ok|Glory Chest|");
    info->ammo = 120;
    info->dogTagsRange = nullptr;
    bool isBought = false;
    shop.ShowBuyWnd(ChestType::Mulligan, info, 40, 7, true, [&] { isBought = true; });
    EXPECT_EQ(Seen(*shop.object),
              "From arena 7|120|Epic|x 1|Swap Chest|Swap cards that you don't like for others.|40|Swap Chest|");
    game.Pass(0.3f);
    game.Tap(*shop.bottomBtn->object);
    game.Pass(0.3f);
    EXPECT_TRUE(isBought);
    EXPECT_FALSE(shop.isShowing);

    for (auto& [seconds, text] : {std::pair{125, "02 m 05 s"}, {11100, "03 h 05 m"}, {190800, "53 h 00 m"}})
        EXPECT_EQ(UnlockCrateWindow::TimeToString(seconds), text);
}

TEST_F(ChestsTest, TheTutorialsChestsNeedNoServer) {
    using enum CardInfo::CardType;
    auto& global = *game.Get<GlobalController>();
    auto count = [](int cards) {
        auto card = New<CardProfile>();
        card->cardCount = cards;
        return card;
    };
    std::string cards;
    game.Get<Profile>()->OnGetChestLoot.Add([&](Ref<GetChestLootArgs> args) {
        cards = std::to_string(args->lootFromChest->ammo);
        for (auto& card : args->lootFromChest->GetCards()) cards += " " + std::string(NameOf(card->key));
    });
    struct { int step, tanks, strikes; std::string cards; } cases[] = {
        {0, 0, 0, "12 DeployRookie"},
        {1, 3, 2, "12 DeployTwoShermans CommanderInfantryOperations"},
        {1, 2, 2, "12 TacticalArtilleryAttack CommanderInfantryOperations"},
        {2, 0, 0, "12"}};
    for (auto& [step, tanks, strikes, expected] : cases) {
        profile->playerData->completedStepBattleTutorial = step;
        global.cardsAfterTutorial = {{DeployTwoShermans, count(tanks)}, {TacticalArtilleryAttack, count(strikes)}};
        game.Get<TutorialChestLogic>()->OpenChest();
        EXPECT_EQ(cards, expected);
    }
    global.isMainTutorialActive = true;
    game.Get<TutorialChestLogic>()->ChargeChest();
    EXPECT_EQ(chests->slots[0]->GetSlotState(), States::Active);
    game.Pass(3.2f);
    global.isMainTutorialActive = false;
}

// From the prize to the cards, as the server plays it
TEST_F(SessionTest, AChestIsUnlockedShortenedAndOpened) {
    PlayAs("regular");
    auto& chests = *FindFirst<MenuChestController>();
    auto& first = *chests.slots[0];
    ASSERT_EQ(first.GetSlotState(), States::Active);
    for (int videos = 1; first.GetSlotState() == States::Active; ++videos) {
        ASSERT_LT(videos, 6);
        chests.SpeedUpClick(0);
        Pass(5.1f);
        CallByName(*FindByName("Advertisement")->GetAll<Component>().back(), "Close");
        Await("profile.speedUpOpeningChest", videos);
        Settle();
        Pass(1.1f);  // the game knows the server's time by the second
    }
    int opened = 0;
    game.Get<Profile>()->OnGetChestLoot.Add([&](auto) { ++opened; });
    first.Press();
    Until([&] { return opened == 1; });
    EXPECT_EQ(first.GetSlotState(), States::Empty);

    chests.slots[1]->Press();
    Until([] { return FindFirst<UnlockCrateWindow>()->isShowing; });
    FindFirst<UnlockCrateWindow>()->unlockBtn->ButtonPressed();
    Until([&] { return chests.slots[1]->GetSlotState() == States::Active; });
    int dogTags = game.Get<ProfileController>()->profileData->dogTags;
    chests.OpenForceClick(1, chests.slots[1]->GetCurrentCost());
    Until([&] { return opened == 2; });
    EXPECT_LT(game.Get<ProfileController>()->profileData->dogTags, dogTags);
}

TEST_F(NewcomerTest, ChestsThatNeedNoUnlockingCountForTheTaskToo) {
    PlayAs("veteran");
    auto opened = [this] {
        for (auto& one : game.Get<ProfileController>()->profileData->dailyTasksProfile->tasks)
            if (one->task->taskId == "open_chests") return one->currentActions;
        return -1;
    };
    ASSERT_EQ(opened(), 0);
    Do("clear; tap GloryChest; wait 4");
    EXPECT_EQ(opened(), 1);
    Do("clear; tap ShopButton; wait 1; screen 1080,4000; tap Items/Chest1; screen 1080,1920; tap BottomBtn; wait 1");
    EXPECT_EQ(opened(), 2);
}

}
