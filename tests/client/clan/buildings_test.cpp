#include "client/clan/buildings/build_action_button.h"
#include "client/clan/buildings/build_donation_window.h"
#include "client/clan/buildings/clan_build_info_window.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/marks/mark.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "client/ui/waiting_window.h"
#include "engine/outside/rewarded_ads.h"
#include "engine/window/screen.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// The player leads a clan of his own. Its first building costs 2000 ammo, and its donations 50, 100, 200 and 400.
class BuildingsTest : public MenuTest {
protected:
    BuildingsTest() {
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        EnterClan();
        SetState(R"("step": 0)");
        Enter();
        FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
        FindFirst<PanelClanTabs>()->SelectTabClick(PanelClanTabsType::Build, true);
        game.Pass(1);
        section = FindFirst<BuildDonationWindow>();
        info = FindFirst<ClanBuildInfoWindow>();
    }
    void SetState(const std::string& building, const std::string& own = "") {
        std::string tomorrow = R"("donatePerDayTime": "@now+9h", "forceTimePerDayTime": "@now+9h", "forceTimeAdsPerDayTime": "@now+9h")";
        Call(R"(["clanUser", "SetClanBuildDataSuccess", {"clanBuildUserDynamicData": {)" + (own.empty() ? tomorrow : own) +
             R"(}, "clanBuildData": {)" + building + "}}]");
        if (section) game.Frames(2);
    }
    // What the player can press: "donate 50", "faster 10, ad", with "-" before what has to wait
    std::string Buttons() {
        std::string buttons;
        auto add = [&](const BuildActionButton& button, const std::string& name) {
            if (button.object->IsActive()) buttons += (buttons.empty() ? "" : ", ") + std::string(button.IsInteractable() ? "" : "-") + name;
        };
        add(*section->btnDonate, "donate " + section->btnDonate->priceText->text.Text());
        add(*section->btnForceTime, "faster " + section->btnForceTime->priceText->text.Text());
        add(*section->btnForceTimeAds, "ad");
        return buttons;
    }
    std::string Levels() {
        std::string levels;
        for (auto& icon : section->iconBuildsList)
            levels += icon->txtLevel->text + (icon->picture->material ? " grey" : "") + (icon->objRewardMark->IsActive() ? "!" : "") + "|";
        return levels;
    }

    static constexpr const char *Tomorrow = R"("@now+9h")", *LongAgo = "5";
    BuildDonationWindow* section = nullptr;
    ClanBuildInfoWindow* info;
};

TEST_F(BuildingsTest, EachFurtherDonationOfADayCostsMore) {
    auto donated = [&](int times, const char* until) {
        SetState(R"("currentDonation": 150)", Format(R"("donatePerDayCount": {0}, "donatePerDayTime": {1})", times, until));
        return Buttons();
    };
    EXPECT_EQ(donated(0, Tomorrow), "donate 50");
    EXPECT_EQ(donated(2, Tomorrow), "donate 200");
    EXPECT_EQ(section->progressText->text, "150/2000");
    EXPECT_NEAR(section->progressImg->fill, 0.075f, 0.001f);
    EXPECT_EQ(donated(4, Tomorrow), "-donate 400");
    EXPECT_EQ(section->btnDonate->timer->canvasGroup->opacity, 1);
    server.TakeRequests();
    EXPECT_EQ(donated(4, LongAgo), "donate 400");
    EXPECT_EQ(Asked("resetClanBuildDonateTimer"), 1);
    EXPECT_EQ(section->btnDonate->timer->canvasGroup->opacity, 0);

    profile->profileData->ammo = 399;
    section->Donate();
    EXPECT_EQ(Message(), "not_enougth_money");
    EXPECT_EQ(Asked("tryClanBuildDonate"), 0);
}

// However often it is told a time that has passed
TEST_F(BuildingsTest, TheServerIsAskedForANewDayOnceASecond) {
    server.Answer("clanUser.resetClanBuildDonateTimer", R"([["clanUser", "ResetClanBuildDonateTimer", {"cooldownDonate": 5}]])");
    SetState(R"("step": 0)", R"("donatePerDayTime": 5)");
    server.TakeRequests();
    game.Await([pass = 0]() mutable { return ++pass > 150; });  // three seconds
    int asked = Asked("resetClanBuildDonateTimer");
    EXPECT_TRUE(asked >= 1 && asked <= 4) << asked;
}

TEST_F(BuildingsTest, WhatIsShownFollowsTheBuildingUnderWay) {
    SetState(R"("step": 0, "buildLevels": [])");
    EXPECT_EQ(Levels(), "Lv. 1 grey|Lv. 1 grey|Lv. 1 grey|Lv. 1 grey|Lv. 1 grey|");
    EXPECT_FALSE(section->pnlBuildsExtra->IsActive()) << "the clan begins with one";

    SetState(R"("step": 1, "currentTimeBuilding": "@now+2h", "buildLevels": [1])",
             R"("rewardBuildDailyTime": [1, 1], "forceTimePerDayTime": "@now+5h")");
    EXPECT_EQ(Buttons(), "faster 10, ad");
    Call(R"(["clanUser", "ClanBuildForceTimeSuccess", {"step": 1, "dogTags": 10, "timeBuilding": "@now+1h"}])");
    EXPECT_EQ(Buttons(), "-faster 10, ad") << "it is paid for";
    EXPECT_EQ(section->btnForceTime->whatText->text, "Faster by 1h");
    EXPECT_EQ(section->btnForceTimeAds->whatText->text, "Faster by 15m");
    EXPECT_EQ(Levels(), "Lv. 1!|Lv. 1 grey|Lv. 1 grey|Lv. 1 grey|Lv. 1 grey|");
    auto& others = *section->pnlOffsetBuildsExtra;
    EXPECT_EQ(others.LocalPosition().y + others.rectangle->Low().y, section->pnlBuildsExtra->rectangle->Low().y)
        << "as low as there is room";

    SetState(R"("step": 1, "currentBuildIndex": 2, "currentTimeBuilding": 5, "buildLevels": [1, 1, 1])");
    EXPECT_GE(Asked("setClanBuildDonateBuildingComplete"), 1);
    EXPECT_EQ(section->buildSelection->LocalPosition(), section->iconBuildsList[2]->object->LocalPosition());

    SetState(R"("step": 0, "buildLevels": [3])");
    EXPECT_EQ(Buttons(), "");
    EXPECT_TRUE(section->pnlMaxLevelInfo->IsActive());
    SetState(R"("step": 0, "currentBuildIndex": 77)");
    EXPECT_EQ(Buttons(), "") << "a building that the tables don't have";

    auto& buildings = game.Get<ClanBuildParamsList>()->clanParamsData->buildsList;
    buildings.Add(buildings[0]);
    SetState(R"("step": 0, "currentBuildIndex": 5, "currentDonation": 7)");
    EXPECT_EQ(section->progressText->text, "7/2000") << "a building that only a later version can show";
}

TEST_F(BuildingsTest, WhoHasDoneNothingYetCanGiveAmmo) {
    profile->profileData->userInClanDynamicData->clanBuildUserDynamicData = nullptr;
    auto& badge = *FindByName("BuildBadge")->Get<Mark>();
    badge.CheckMarks();
    EXPECT_EQ(badge.markRedText->text, "1");
}

TEST_F(BuildingsTest, WhenOthersHavePaidItTheServerKnowsHowLongItTakes) {
    SetState(R"("step": 0, "currentTimeBuilding": 5, "buildLevels": [1])");  // when the first level was built
    Asked("");
    Call(R"(["clanUser", "ClanBuildOtherUserDonate", {"step": 1, "userId": "a", "userAmmo": 5}])");
    EXPECT_EQ(Asked("getClanBuildData"), 1);

    SetState(R"("step": 1, "buildLevels": [1])");  // as others leave it behind another section
    section->PostClose();
    Asked("");
    section->PreOpen();
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing) << "there is nothing to show yet";
    EXPECT_EQ(Asked("getClanBuildData"), 1);
}

TEST_F(BuildingsTest, WhoGaveMostStandsFirst) {
    Call(R"(["clanUser", "SendProfileClan", {"clanData": {"clanId": "c1"}, "userInClanDynamicData": {}, "clanMember": [
        {"userId": "a", "playerName": "A"}, {"userId": "b", "playerName": "B"}, {"userId": "c", "playerName": "C"}]}])");
    auto members = [&] {
        std::string members;
        for (auto* row : section->object->GetAllBelow<BuildDonationListElement>())
            members += row->numberTxt->text + row->nameTxt->text + " " +
                       (row->pnlDonationObj->IsActive() ? row->donationCount->text : row->forceTimeCount->text) + "|";
        return members;
    };
    SetState(R"("step": 0, "usersClanBuildData": {"b": {"donationSum": 350}})");
    EXPECT_EQ(members(), "1B 350|2C 0|3A 0|");
    SetState(R"("step": 1, "currentTimeBuilding": "@now+2h", "usersClanBuildData": {"c": {"donationTime": 5400}})");
    EXPECT_EQ(members(), "1C 01h:30m|2B 00m:00s|3A 00m:00s|");
}

TEST_F(BuildingsTest, TheButtonsStayInSightWhenThePhoneIsUnfolded) {
    auto bottom = [](SceneObject& thing) { return thing.World().At({0, thing.rectangle->Low().y, 0}).y; };
    for (Vector2 size : {Vector2{1080, 2340}, {1080, 1440}, {1080, 1920}}) {
        Screen::size = size;
        game.Frames(5);
        float below = bottom(*section->btnDonate->object) - bottom(*section->pnlCommonContainer->object);
        EXPECT_GT(below, 0) << size.y;
        EXPECT_LT(below, 80) << size.y;
    }
}

TEST_F(BuildingsTest, ABuildingTellsWhatItBrings) {
    auto state = [&](int building) {
        info->Show(building);
        game.Pass(0.5f);
        return (info->pnlTimer->IsActive() ? "wait" : info->txtStateInfo->text) + (info->btnClame->IsInteractable() ? "!" : "");
    };
    login->clanBuildParams->buildsList[0]->levels[1]->dailyReward->rewardCardsDrop.Add("Mythic", 3);  // unknown here
    SetState(R"("step": 0, "currentBuildIndex": 2, "buildLevels": [2, 1])", R"("rewardBuildDailyTime": [5, "@now+3h", 0, 0, 0])");
    EXPECT_EQ(state(1), "wait");
    EXPECT_EQ(state(2), Strings::Get("str_clan_build_info_donation"));
    server.Answer("clanUser.getClanBuildData", "[]");
    Call(R"(["clanUser", "ClanBuildOtherUserDonate", {"step": 1, "userId": "a", "userAmmo": 5}])");
    EXPECT_EQ(info->txtStateInfo->text, Strings::Get("str_clan_build_info_building")) << "another has paid the rest";
    EXPECT_EQ(state(3), Strings::Get("str_clan_build_info_not_building"));
    EXPECT_EQ(state(0), Strings::Get("str_clan_build_info_reward_ready") + "!");
    auto rewards = info->object->GetAllBelow<ClanBuildInfoRewardElement>();
    ASSERT_EQ(rewards.size(), 3u);
    EXPECT_EQ(info->objSelection->LocalPosition().x, rewards[1]->object->LocalPosition().x + 3);
    EXPECT_EQ(rewards[1]->txtDailyCount[0]->text + " " + rewards[1]->txtDailyCount[1]->text, "30 8");
    EXPECT_FALSE(rewards[1]->iconDaily[2]->object->IsActive());
    EXPECT_TRUE(info->txtInfluenceDescription->object->IsActive()) << "the clan war is still closed to him";

    server.Answer("clanUser.getClanBuildReward", "[]");
    info->GetReward();
    game.Pass(1);
    EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing);
    game.Pass(7);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing) << "a refusal has no answer";
    server.Answer("clanUser.getClanBuildReward", R"([["clanUser", "GetClanBuildRewardSuccess", {"buildIndex": 0,
        "rewardDailyTime": "@now+1d", "chestLoot": {"lootFromChest": {"influencePoints": 30}}}]])");
    info->GetReward();
    EXPECT_TRUE(game.Await([&] { return FindFirst<OpenCrateWindow>()->isShowing; }));
    EXPECT_FALSE(info->isShowing);

    info->Show(0);
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_FALSE(info->isShowing) << "it isn't his clan's any more";
    EXPECT_EQ(Levels().find('!'), std::string::npos);
}

}
