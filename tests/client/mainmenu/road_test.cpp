#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/days/daily_bonus_controller.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/road/battle_points_reward_wnd.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/window_line_controller.h"
#include "common/data/raid.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct RoadTest : MenuTest {
    BattlePointsRewardController* road = FindFirst<BattlePointsRewardController>();
    BattlePointsDetailsWindow* details = FindFirst<BattlePointsDetailsWindow>();

    void Reach(int battlePoints) {
        profile->profileData->battlePoints = battlePoints;
        road->Init();
        game.Frames(2);
    }
    // The server has granted these.
    void Grant(const std::string& ids) {
        Call(R"(["profile", "UpdateBattlePointsRewardProfile", {"battlePoints": 214, "profile":
                 {"battlePointsRewardStateMap": {"ammo_bp_1": {"state": true}, "offer_start_deck": {"state": true},
                 "unlock_arena_2": {"state": true})" + ids + "}}}]");
    }
    // Passes what comes one after the other, and names it.
    std::string Presented() {
        std::string names;
        for (int i = 0; i < 5; ++i) {
            game.Pass(1.5f);
            if (!details->isShowing) continue;
            names += details->name->text.Text() + ", ";
            details->ConfirmClk();
        }
        return names;
    }
};

TEST_F(RoadTest, TheBarRunsFromArenaToArena) {
    struct { int battlePoints; float fill; bool isAllPassed; } cases[] = {
        {0, 0, false}, {75, 0.5f, false}, {150, 0, false}, {275, 0.5f, false}, {4600, 1, true}, {9000, 1, true}};
    server.Answer("profile.getBattlePointsReward", "[]");
    for (auto& c : cases) {
        Reach(c.battlePoints);
        EXPECT_FLOAT_EQ(road->fill->fill, c.fill) << c.battlePoints;
        EXPECT_EQ(road->noArenaIcon->IsActiveSelf(), c.isAllPassed) << c.battlePoints;
        EXPECT_EQ(road->score->text, std::to_string(c.battlePoints));
    }
    profile->profileData->battlePoints = 77;  // by whatever the server has told
    profile->OnUpdateProfile();
    EXPECT_EQ(road->score->text, "77");
}

TEST_F(RoadTest, WhatIsReachedIsAskedForOnceASecondAtMost) {
    server.Answer("profile.getBattlePointsReward",  // still as it was
                  R"([["profile", "UpdateBattlePointsRewardProfile", {"battlePoints": 300, "profile":
                       {"battlePointsRewardStateMap": {"unlock_arena_2": {"state": true}}}}]])");
    Asked("");
    Reach(300);
    for (int i = 0; i < 20; ++i) game.Frames(1);
    EXPECT_EQ(Asked("getBattlePointsReward"), 1);
    game.Pass(1.2f);
    EXPECT_EQ(Asked("getBattlePointsReward"), 1);
}

TEST_F(RoadTest, WhatHasRunOutIsNotAskedFor) {
    auto& rewards = profile->profileData->battlePointsRewardProfile->battlePointsRewardStateMap;
    int64_t now = game.Get<Time>()->Timestamp() * 1000;
    for (int hours : {-1, 1}) {
        rewards.Set("piggy_bank", New<BattlePointsRewardProfileElement>(false, now + hours * 3'600'000));
        Asked("");
        Reach(250);
        game.Pass(1.2f);
        EXPECT_EQ(Asked("getBattlePointsReward"), hours > 0);
    }
}

TEST_F(RoadTest, EachNewArenaBringsItsChest) {
    auto& crate = *FindFirst<OpenCrateWindow>();
    auto& taken = profile->profileData->battlePointsRewardProfile->battlePointsRewardStateMap;
    for (auto id : {"ammo_bp_1", "offer_start_deck", "unlock_arena_2", "piggy_bank", "alliance", "ammo_bp_2", "axis_deck"})
        taken.Set(id, New<BattlePointsRewardProfileElement>(true, 0));
    server.Answer("profile.getBattlePointsReward", "[]");
    Asked("");
    Reach(720);
    std::string states = R"("ammo_bp_1": {"state": true}, "offer_start_deck": {"state": true}, "piggy_bank": {"state": true},
        "alliance": {"state": true}, "ammo_bp_2": {"state": true}, "axis_deck": {"state": true}, "unlock_arena_2": {"state": true})";
    for (std::string arena : {"unlock_arena_3", "unlock_arena_4"}) {
        game.Pass(1.2f);
        EXPECT_EQ(Asked("getBattlePointsReward"), 1) << arena;
        Call(R"(["profile", "GetRewardChest", {"chestType": "Soldier", "lootFromChest": {"ammo": 7}}])");
        states += ", \"" + arena + R"(": {"state": true})";
        Call(R"(["profile", "UpdateBattlePointsRewardProfile", {"battlePoints": 720, "profile":
                 {"battlePointsRewardStateMap": {)" + states + "}}}]");
    }
    int chests = 0;
    for (int i = 0; i < 12; ++i) {
        game.Pass(1.5f);
        if (crate.isShowing) ++chests, crate.Hide();
        else if (details->isShowing) details->ConfirmClk();
        else if (auto* deck = FindFirst<TryGermanDeckWindow>(); deck->isShowing) deck->Hide();
    }
    EXPECT_EQ(chests, 2);
}

// Who has pressed "Battle!" meanwhile sees his new arena when he is back.
TEST_F(RoadTest, AChestOfAnArenaComesAfterABattleToo) {
    profile->profileData->battlePointsRewardProfile->battlePointsRewardStateMap.Remove("unlock_arena_2");
    server.Answer("profile.getBattlePointsReward", "[]");
    Asked("");
    Reach(214);
    game.Pass(1.2f);
    EXPECT_EQ(Asked("getBattlePointsReward"), 1);
    Scenes::Load("loading");
    game.Frames(2);
    Call(R"(["profile", "GetRewardChest", {"chestType": "Soldier", "lootFromChest": {"ammo": 7}}])");
    Grant("");
    Enter();
    details = FindFirst<BattlePointsDetailsWindow>();
    ASSERT_TRUE(game.Await([&] { return details->isShowing; }));
    game.Pass(1);
    details->ConfirmClk();
    EXPECT_TRUE(FindFirst<OpenCrateWindow>()->isShowing);
}

TEST_F(RoadTest, EachRewardIsShownOnce) {
    Grant(R"(, "piggy_bank": {"state": true}, "alliance": {"state": true}, "ammo_bp_2": {"state": true})");
    EXPECT_EQ(Presented(), "Piggy Bank, Clans, ");
    EXPECT_EQ(Presented(), "");
    EXPECT_EQ(ToJson(profile->GetIdBattlePointsRewardNeedShow()), R"(["ammo_bp_2"])");
}

TEST_F(RoadTest, ARewardWaitsUntilNoOtherWindowIsOpen) {
    message->Show("ads_unavailable", false, false);
    Grant(R"(, "piggy_bank": {"state": true})");
    EXPECT_EQ(Presented(), "");
    message->Hide();
    EXPECT_EQ(Presented(), "Piggy Bank, ");
}

TEST_F(RoadTest, TheDailyBonusWaitsForIt) {
    auto& daily = *FindFirst<DailyController>();
    game.Get<GlobalController>()->SetShowBonusReward(false);
    Grant(R"(, "piggy_bank": {"state": true}, "alliance": {"state": true})");
    FindFirst<DailyBonusController>()->Init();
    game.Pass(1);
    EXPECT_FALSE(daily.isShowing);
    EXPECT_EQ(Presented(), "Piggy Bank, Clans, ");
    EXPECT_TRUE(daily.isShowing);
}

TEST_F(RoadTest, OffersHaveWindowsOfTheirOwn) {
    auto& offer = *FindFirst<OfferCommonWindow>();
    auto& deck = *FindFirst<TryGermanDeckWindow>();
    Grant("");  // else he has had them all
    Grant(R"(, "axis_deck": {"state": true}, "offer_2": {"state": true})");
    EXPECT_TRUE(game.Await([&] { return deck.isShowing; }));
    game.Pass(2);
    EXPECT_FALSE(offer.isShowing) << "one after the other";
    deck.Hide();
    game.Pass(2);
    EXPECT_TRUE(offer.isShowing);
    EXPECT_FALSE(FindFirst<BattlePointsFlyWindow>()->isShowing);
    EXPECT_TRUE(profile->GetIdBattlePointsRewardNeedShow().IsEmpty());
}

// The window comes with the answer, which may be in the middle of the flight.
TEST_F(RoadTest, TheGermanDeckComesHoweverLateTheServerAnswers) {
    auto& deck = *FindFirst<TryGermanDeckWindow>();
    auto& flight = *FindFirst<BattlePointsFlyWindow>();
    server.Answer("profile.tryGermanDeckProfileSetDontPlay", "[]");
    for (float delay : {0.2f, 0.5f, 0.7f, 1.f}) {
        profile->AddIdBattlePointsRewardNeedShow("axis_deck");
        road->Init();
        ASSERT_TRUE(game.Await([&] { return flight.isShowing; }));
        game.Pass(delay);
        EXPECT_FALSE(profile->GetIdBattlePointsRewardNeedShow().IsEmpty()) << "the question may never arrive";
        game.Get<Profile>()->OnSetEndOfferTryGermanDeck(New<SetEndOfferTryGermanDeckArgs>(9999999999999));
        EXPECT_TRUE(!flight.isShowing || deck.GetDialogPanel()->LocalScale().x < 1) << "it would hide the flight";
        game.Pass(2);
        EXPECT_TRUE(deck.isShowing && !flight.isShowing) << delay;
        EXPECT_EQ(deck.GetDialogPanel()->LocalScale().x, 1) << delay;
        deck.Hide();
        game.Pass(1);
    }
}

TEST_F(RoadTest, AnOfferWithoutAnAnswerHoldsNothingElse) {
    server.Answer("profile.tryGermanDeckProfileSetDontPlay", "[]");
    Grant(R"(, "axis_deck": {"state": true}, "unlock_arena_4": {"state": true})");
    game.Pass(3);
    EXPECT_FALSE(details->isShowing) << "or both windows might lie over each other";
    EXPECT_NE(Presented(), "");
    EXPECT_FALSE(road->IsBusy()) << "an event's reward would never be claimed";
    EXPECT_TRUE(profile->GetIdBattlePointsRewardNeedShow().Contains("axis_deck")) << "it is asked for again";
    Asked("");
    road->Init();
    game.Pass(1);
    EXPECT_EQ(Asked("tryGermanDeckProfileSetDontPlay"), 1);
}

TEST_F(RoadTest, ItGoesOnHoweverAnOfferEnds) {
    auto& offer = *FindFirst<OfferCommonWindow>();
    for (bool isOver : {false, true}) {
        profile->AddIdBattlePointsRewardNeedShow("offer_start_deck");
        Grant(R"(, "piggy_bank": {"state": true})" + std::string(isOver ? R"(, "alliance": {"state": true})" : ""));
        ASSERT_TRUE(game.Await([&] { return offer.isShowing; }));
        game.Pass(1);
        if (isOver) {
            Call(R"(["profile", "SetRestoreMainMenuData", {"newServerTime": 9999999999}])");
        } else {
            offer.Close();
            EXPECT_TRUE(offer.isShowing) << "he is asked";
            Press("ButtonLeftClk");
        }
        EXPECT_EQ(Presented(), isOver ? "Clans, " : "Piggy Bank, ");
    }
}

TEST_F(RoadTest, ARewardWaitsUntilWhatIsOpenCloses) {
    game.Get<LevelRewardParamsList>()->GetByLevel(5)->rewardType = "OfALaterVersion";
    details->PresentLevelReward(5);
    game.Pass(1);
    Grant(R"(, "piggy_bank": {"state": true})");
    EXPECT_EQ(Presented(), "Raids, Piggy Bank, ");
}

TEST_F(RoadTest, WhatALevelHasOpenedFliesToItsButton) {
    details->PresentLevelReward(5);
    game.Pass(1);
    EXPECT_EQ(details->name->text, "Raids");
    details->Close();
    game.Pass(0.35f);
    EXPECT_EQ(FindFirst<PanelBattleTabs>()->currentBtnIndex, 2);
    game.Pass(1);
    EXPECT_FALSE(details->isShowing || FindFirst<BattlePointsFlyWindow>()->isShowing);

    FindFirst<PanelBattleTabs>()->SelectTab(0);
    profile->profileData->experience = 1'000'000;
    profile->profileData->raidProfile =
        New<RaidProfile>("", 0, Map<String, Ref<RaidDeckFixed>>(), 0, Map<String, bool>(), 0, 0, 0);
    game.Get<RaidParamsList>()->raidParams = nullptr;  // the page fails when it opens
    details->PresentLevelReward(5);
    game.Pass(1);
    details->Close();
    game.Pass(1.35f);
    EXPECT_FALSE(details->isShowing || FindFirst<BattlePointsFlyWindow>()->isShowing) << "nobody gets out of them";
}

TEST_F(RoadTest, TheListShowsTheWholeRoad) {
    auto& queue = *FindFirst<WindowLineController>();
    road->ChangeWindowState();
    game.Frames(2);
    auto& list = *FindFirst<BattlePointsRewardWnd>();
    EXPECT_TRUE(list.isShowing);
    EXPECT_NEAR(list.way->fill, (1 + 64 / 100.f - 0.5f) / 17, 0.001f)
        << "214 battle points: one reward and a bit, since three have left the road once they were taken";
    road->ChangeWindowState();
    EXPECT_FALSE(list.isShowing || queue.IsActiveShowWindow());

    auto& rewards = game.Get<BattlePointsRewardList>()->battlePointRewardDataList;
    rewards.RemoveAll([](auto& reward) { return reward->id != "ammo_bp_1"; });
    road->ChangeWindowState();
    EXPECT_EQ(list.way->fill, 1) << "nothing is left";
}

}
