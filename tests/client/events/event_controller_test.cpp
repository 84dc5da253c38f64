#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_alps_menu_controller.h"
#include "client/events/event_controller.h"
#include "client/events/event_death_time_controller.h"
#include "client/events/event_info_and_click.h"
#include "client/events/event_none_menu_controller.h"
#include "client/events/event_rates_menu_controller.h"
#include "client/events/start_event_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/ui/waiting_window.h"
#include "common/data/event_records.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/outside/notifications.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using State = EventRewardState;

struct EventsTest : MenuTest {
    EventController& page = *FindFirst<EventController>();
    ProfileData& player = *profile->profileData;

    PlayerEventProfileFixed& Event() { return *player.playerEventProfile; }
    int64_t Now() { return game.time.now.UnixSeconds() * 1000; }
    void Set(const char* id, int stage, int medals = 0, int secondsLeft = 3600) {
        auto states = List<Ref<PlayerEventRewardState>>();
        for (int i = 0; i < 7; ++i) states.Add(New<PlayerEventRewardState>(i + 1, false, State::Locked));
        auto info = New<PlayerEventInfoProfile>(Now() + secondsLeft * 1000, id);
        auto next = New<EventNextInfo>("Rates", Now() + 7200'000);
        player.playerEventProfile =
            New<PlayerEventProfileFixed>(info, states, 0, 0, stage, medals, 5, next, Event().botDecksList);
    }
    static std::string Shown() {
        std::string shown;
        for (auto* panel : {"EventDeathTime", "EventAlps", "EventRates", "EventNone"})
            if (FindByName("Panels")->Find(panel)->IsActiveSelf()) shown += panel + 5;
        return shown;
    }
    static std::string TextOf(const char* label) { return BaseBehaviour::GetComponentInChildren<Text>(*FindByName("Panels"), label)->text; }
};

TEST_F(EventsTest, EachKindHasItsPanelUntilAllIsDone) {
    struct { const char* id; int stage, medals, secondsLeft; const char* shown; } cases[] = {
        {"DeathTime", 0, 0, 60, "DeathTime"}, {"Alps", 0, 0, 60, "Alps"}, {"Alps", 5, 0, 60, "None"},
        {"Rates", 7, 0, 60, "Rates"}, {"Rates", 7, 1, 60, "None"}, {"Other", 0, 0, 60, "None"},
        {"Alps", 1, 0, -3, "Alps"}};  // its last five seconds are the server's
    for (auto& one : cases) {
        Set(one.id, one.stage, one.medals, one.secondsLeft);
        page.CheckEventState();
        EXPECT_EQ(Shown(), one.shown) << one.id << one.stage;
    }
    Set("Other", 0);
    Event().eventNextInfo->eventId = "Winter";  // nor does this version know the next one
    page.CheckEventState();
    EXPECT_EQ(TextOf("NextEvent"), "Next event: A Surprise");
}

TEST_F(EventsTest, TheAlpsMayHaveFewerPasses) {
    for (int taken : {2, 3}) {
        Set("Alps", taken);
        Event().eventRewardStateList.RemoveAll([](auto& pass) { return pass->stage > 3; });
        page.CheckEventState();
        EXPECT_EQ(Shown(), taken < 3 ? "Alps" : "None");
    }
}

TEST_F(EventsTest, WithoutAnEventThePageSaysSo) {
    game.Get<Profile>()->OnSetNewEvent(New<SetNewEventArgs>());
    game.Pass(1);
    EXPECT_EQ(Shown(), "None");
    EXPECT_EQ(page.content->opacity, 1);
}

TEST_F(EventsTest, NobodyAsksForAnEventThatWontCome) {
    server.Answer("profile.updateEvent", "[]");
    for (bool isSaid : {true, false})
        for (int secondsLeft : {60, -60}) {  // with all done, and after its end
            Set("Alps", 5, 0, secondsLeft);
            Event().eventNextInfo = isSaid ? New<EventNextInfo>("None", 0) : nullptr;
            game.Get<Profile>()->OnSetNewEvent(New<SetNewEventArgs>(player.playerEventProfile, player.eventRewardList, 0));
            game.Pass(1);
            Asked("");
            game.Pass(4);
            EXPECT_EQ(Asked("updateEvent"), 0);
            EXPECT_EQ(Shown(), "None");
            EXPECT_EQ(TextOf("NextEventInfo"), "There is no next event yet.");
            EXPECT_FALSE(FindByName("Panels")->Find("EventNone/Middle/Board/EventTimer")->IsActiveSelf());
        }
}

TEST_F(EventsTest, RewardsAreReadyBeforeThePageIsOpen) {
    FindByName("Panels")->SetActive(false);
    Set("DeathTime", 0);
    player.eventRewardList = {New<RewardElement>()};
    player.eventRewardList[0]->ammo = 100;
    EXPECT_NO_THROW(page.CheckEventState());
}

TEST_F(EventsTest, WhatIsEarnedIsClaimedOnceAndThenTheNextEventIsAskedFor) {
    server.Answer("profile.getPromo", "[]");  // the offer that follows would hold back the next chest
    for (bool isRefused : {false, true}) {
        server.Answer("profile.sendGetRewardEvent", "[]");
        Set("DeathTime", 0);
        Event().eventRewardStateList[1]->state = State::Unlocked;
        Asked("");
        page.CheckEventState();
        page.CheckEventState();
        EXPECT_EQ(Asked("sendGetRewardEvent"), 1);
        EXPECT_EQ(Event().eventRewardStateList[1]->state, State::Taken);

        Event().eventInfo->timeUpdateEvent = Now() - 6000;
        server.Answer("profile.updateEvent", "[]");
        auto& told = *game.Get<Profile>();
        if (isRefused) told.OnGetRewardChestUnsuccess(New<GetRewardChestUnsuccessArgs>(ChestType::None));
        else told.OnGetRewardChest(ChestType::None, New<LootFromChestData>(), MailSourceType::None);
        EXPECT_EQ(Asked("updateEvent"), 1) << isRefused;
        FindFirst<OpenCrateWindow>()->Hide();
    }
}

TEST_F(EventsTest, APassOfTheAlpsThatIsTakenBringsItsChest) {
    server.Answer("profile.sendGetRewardEvent", "[]");
    Set("Alps", 2);
    player.eventRewardList = {New<RewardElement>(), New<RewardElement>()};
    player.eventRewardList[1]->chests = New<RewardChests>(ChestType::Soldier, 1);
    Event().eventRewardStateList[1]->state = State::Unlocked;
    Asked("");
    page.CheckEventState();
    EXPECT_EQ(Asked("sendGetRewardEvent"), 1);
    auto& alps = *FindByName("Panels")->Find("EventAlps")->Get<EventAlpsMenuController>();
    EXPECT_FALSE(alps.stageElements[1]->chestObject->IsActiveSelf()) << "it opens now";

    // It was refused, and a failed pass led him back to the first.
    Event().currentStage = 1;
    Event().eventRewardStateList[1]->state = State::Unlocked;
    page.CheckEventState();
    EXPECT_TRUE(alps.stageElements[1]->chestObject->IsActiveSelf()) << "he can win it anew";
}

TEST_F(EventsTest, AFailedPassIsTriedAgainForAPriceOrTheWayBeginsAnew) {
    auto& alps = *FindByName("Panels")->Find("EventAlps")->Get<EventAlpsMenuController>();
    auto& window = *FindFirst<StartEventWindow>();
    Set("Alps", 3);
    Event().eventRewardStateList[3]->state = State::Failed;
    page.CheckEventState();
    EXPECT_TRUE(alps.stageRetryButton->IsActive());
    EXPECT_EQ(alps.stagePlayButton->rectangle->anchoredPosition,
              alps.stageElements[0]->object->rectangle->anchoredPosition + alps.playBtnOffset);
    player.dogTags = 4;
    CallByName(alps, "Retry");
    EXPECT_EQ(Message(), "dogtags");
    EXPECT_FALSE(window.isShowing);
    CallByName(alps, "Play");
    EXPECT_TRUE(window.isShowing);
    EXPECT_EQ(window.eventStageName->text, "First pass");
    window.PlayEvent();
    EXPECT_TRUE(game.Await([&] { return server.Await("matchFinder.findMatchEvent", 1, 0); }));

    Event().eventRewardStateList[3]->state = State::Locked;
    page.CheckEventState();
    EXPECT_FALSE(alps.stageRetryButton->IsActive());
}

// Whoever goes to the menu leaves a battle that goes on.
TEST_F(EventsTest, ThePageFollowsABattleThatEndsBehindIt) {
    auto& alps = *FindByName("Panels")->Find("EventAlps")->Get<EventAlpsMenuController>();
    auto& window = *FindFirst<StartEventWindow>();
    auto end = [&](GameResults result, int stage) {
        game.Get<Profile>()->OnGameResultEventAlps(
            New<GameResultEventAlpsArgs>(Event().eventInfo, nullptr, result, stage, 0, nullptr, 5));
    };
    server.Answer("matchFinder.findMatchEvent", "[]");
    Set("Alps", 1);
    page.PreOpen();
    page.CheckEventState();
    CallByName(alps, "Play");
    window.PlayEvent();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    end(GameResults::Lose, 1);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing) << "nobody seeks that battle";
    EXPECT_TRUE(alps.stageRetryButton->IsActive()) << "another attempt has its price";

    CallByName(alps, "Retry");
    EXPECT_TRUE(window.isShowing);
    end(GameResults::Win, 2);
    EXPECT_FALSE(window.isShowing) << "that pass is taken";
    EXPECT_FALSE(alps.stageRetryButton->IsActive());
}

// A finger drags the battle screen in, on which he was last on this page, and lets it go again.
TEST_F(EventsTest, WhatBeginsOnAnotherScreenIsNotSeen) {
    auto& pager = *FindFirst<HorizontalScrollSnap>();
    player.experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
    for (auto [screen, isSeen] : {std::pair{PanelScreenType::Deck, false}, {PanelScreenType::Battle, true}}) {
        pager.MoveToScreen(int(screen));
        FindFirst<PanelBattleTabs>()->SelectTab(1);
        Set("Rates", 0);
        game.Get<Profile>()->OnSetNewEvent(New<SetNewEventArgs>(player.playerEventProfile, player.eventRewardList, 0));
        game.Pass(1);
        EXPECT_EQ(profile->playerData->isSeeEventRates, isSeen);
    }
}

TEST_F(EventsTest, ABetNeedsItsDogTags) {
    Set("Rates", 2, 1);
    profile->playerData->eventPriceList = {5, 10, 15, 20, 30, 40, 50};
    page.CheckEventState();
    EXPECT_EQ(TextOf("LeagueText"), "League 3");
    EXPECT_EQ(TextOf("MedalsCountText"), "1/3");
    EXPECT_EQ(TextOf("Price3"), "15");
    player.dogTags = 4;
    Asked("");
    page.PlayEvent();
    EXPECT_EQ(Message(), "dogtags");
    EXPECT_EQ(Asked("findMatchEvent"), 0);
}

// The server has ended the event some seconds before the page does, and doesn't answer who asks for a battle meanwhile.
TEST_F(EventsTest, NobodyWaitsForABattleOfAnEventThatIsOver) {
    server.Answer("matchFinder.findMatchEvent", "[]");
    server.Answer("profile.updateEvent", "[]");
    Set("DeathTime", 0, 0, -3);
    page.PreOpen();
    page.CheckEventState();
    page.PlayEvent();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    game.time.now = game.time.now + TimeSpan::FromSeconds(3);
    game.Pass(4);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
}

TEST_F(EventsTest, EachOfTheBestShowsHisOwnTime) {
    Set("DeathTime", 0);
    page.CheckEventState();
    auto& me = game.Get<ClientRpcController>()->userId;
    game.Get<Profile>()->OnUpdateDtBestTimes(New<UpdateDtBestTimesArgs>(List<Ref<DeathTimeTopItem>>{
        New<DeathTimeTopItem>("a", "Anna", 130), New<DeathTimeTopItem>("b", "", 65), New<DeathTimeTopItem>(me, "Me", 61)}));
    EXPECT_EQ(TextOf("Name2"), "Unknown");
    EXPECT_EQ(TextOf("Time2"), "1m 05s");
    EXPECT_EQ(TextOf("Time3"), "1m 01s");
    EXPECT_EQ(TextOf("BestTimeText"), "Your time 1m 01s");
    EXPECT_EQ(TextOf("Time4"), "");

    auto& panel = *FindByName("Panels")->Find("EventDeathTime")->Get<EventDeathTimeController>();
    for (auto [best, mark] : {std::pair{0, "1:00"}, {60, "1:00"}, {61, "1:30"}, {90, "2:00"}, {419, "7:00"}}) {
        panel.SetNextRewardInfoText(best);
        EXPECT_EQ(panel.nextRewardText->text, "Rewards left, next at " + std::string(mark)) << best;
    }
    panel.SetNextRewardInfoText(420);
    EXPECT_FALSE(panel.nextRewardText->IsEnabled());
}

TEST_F(EventsTest, TheMostPreciousRewardComesFirst) {
    auto make = [](int dogTags, int ammo, int rareCards) {
        auto reward = New<RewardElement>();
        reward->dogTags = dogTags;
        reward->ammo = ammo;
        if (rareCards) reward->cards.Add(New<RewardCards>(CardInfo::CardRarity::Rare, rareCards));
        return reward;
    };
    std::string order;
    for (auto& one : MenuEventRewardPnl::SortReward({make(0, 0, 0), make(0, 20, 0), make(5, 0, 0), make(0, 0, 2)}))
        order += one->dogTags ? "tags " : one->ammo ? "ammo " : "cards ";
    EXPECT_EQ(order, "tags cards ammo ");
}

TEST_F(EventsTest, ThePhoneTellsOfTheNextEvent) {
    profile->playerData->notificationSubscriberData->shouldAsk = false;
    profile->SetIsNotificationsEnabled(true);
    Set("Alps", 0);
    page.CheckEventState();
    EXPECT_EQ(Notifications::Status(10006), "Scheduled");
    Event().eventNextInfo->eventId = "None";
    page.CheckEventState();
    EXPECT_NE(Notifications::Status(10006), "Scheduled");
}

TEST_F(EventsTest, AnEventOfTheArenasTellsWhatItCostsAndWhatThereIsToWin) {
    auto* panel = Scenes::Copy(Template::Get("widgets/event_arena").Top(), FindByName("Panels"));
    auto chest = New<ChestData>();
    chest->ammo = 200;
    chest->totalCards = 20;
    auto shown = [&] {
        std::string names;
        for (std::string part : {"Info/Entry/FreeEntry", "Info/Entry/Costs/AmmoCost", "Info/Entry/Costs/DogTagsCost",
                                 "Info/Win/NoReward", "Info/Win/Things/Ammo", "Info/Win/Things/DogTags",
                                 "Info/Win/Things/Cards", "ButtonInfoWinEvent", "ButtonAttack", "ButtonEventBP"})
            if (panel->Find(part)->IsActiveSelf()) names += part.substr(part.rfind('/') + 1) + " ";
        return names;
    };
    struct { int ammo, dogTags; bool isWon, isReward; const char* shown; } cases[] = {
        {0, 0, false, false, "FreeEntry Ammo Cards ButtonInfoWinEvent ButtonAttack "},
        {50, 0, false, false, "AmmoCost Ammo Cards ButtonInfoWinEvent ButtonAttack "},
        {0, 3, true, true, "DogTagsCost Ammo Cards ButtonEventBP "},
        {0, 3, true, false, "DogTagsCost NoReward ButtonAttack "}};
    for (auto& one : cases) {
        auto event = New<EventArenaData>();
        event->eventName = "night_raid";
        event->eventEntryCondition = New<EventEntryCondition>(one.ammo, one.dogTags);
        event->rewardForWinEvent = New<RewardForWinEvent>(chest);
        panel->Get<PlayEvent>()->Show(event, GameEventProfile(0, one.isWon, 2, 1, one.isReward));
        EXPECT_EQ(shown(), one.shown);
    }
    player.gameEvent.Set("night_raid", New<GameEventProfile>(0, true, 2, 1, true));
    Asked("");
    CallByName(*panel->Get<PlayEvent>(), "ShowGameEventWinReword");
    EXPECT_FALSE(player.gameEvent["night_raid"]->isReward);
    EXPECT_EQ(Asked("getLootByGameEventWin"), 1);
}

}
