#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battlepass/battle_pass_infos.h"
#include "client/mainmenu/battlepass/battle_pass_started_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/settings/settings_wnd.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// With 20 medals: level 1 is reached, and its rewards are still to be taken.
struct BattlePassTest : MenuTest {
    BattlePassWindow* window = FindFirst<BattlePassWindow>();
    BattlePassProfileController* pass = game.Get<BattlePassProfileController>();
    BattlePassRewards* rewards = nullptr;

    void SetUp() override {
        Call(R"(["battlePassUser", "SetBattlePassInformation", "@battle_pass.json"])");
        rewards = &*game.Get<BattlePassRewardsList>()->BattlePassRewards;
        profile->SetBattlePassWasScroll(true);
        if (auto* started = FindFirst<BattlePassStartedWindow>(); started->isShowing) started->Hide();
        window->BattlePassClick();
        game.Frames(3);
        server.TakeRequests();
    }
    SceneObject* Reward(int level, bool isFree) {
        for (auto* slot : FindByName("Levels")->Children())
            if (auto* number = slot->IsActive() ? slot->Find("Badge/Number") : nullptr;
                number && number->Get<Text>()->text == std::to_string(level))
                return slot->Child(isFree ? "Free" : "Pass");
        throw std::runtime_error("no such level");
    }
    void Tap(int level, bool isFree) {
        game.Tap(*Reward(level, isFree));
        game.Pass(0.3f);
    }
    std::string Way(int medals) {
        profile->profileData->battlePassProfile->currentMedals = medals;
        window->UpdateWindow();
        return window->medals->text.Text() + " to " + window->nextLevel->text.Text();
    }
};

TEST_F(BattlePassTest, WhileItShowsItsWholeRoadNoFingerReachesTheMenuBehind) {
    profile->SetBattlePassWasScroll(false);
    window->ShowBattePassScrollAnim();
    game.Pass(1);
    game.Tap(*FindByName("PlayBtn"));
    EXPECT_EQ(Asked("findMatch"), 0);
    game.Pass(5);
    EXPECT_FLOAT_EQ(window->scroll->Position().y, 1);
}

TEST_F(BattlePassTest, TheBarRunsFromLevelToLevelAndThenFromBunkerToBunker) {
    EXPECT_EQ(Way(0), "0 / 10 to 1");
    EXPECT_EQ(Way(12), "2 / 15 to 2");
    EXPECT_EQ(Way(340), "10 / 50 to 11");
    EXPECT_EQ(Way(390), "10 / 50 to 12");
    EXPECT_EQ(Way(900), "580 / 580 to ");
    EXPECT_EQ(window->medalsFill->fill, 1);

    rewards->trophyBunkerMap.Clear();
    EXPECT_EQ(Way(340), "330 / 330 to ");
    rewards->rewardByLevelMap["0"]->medals = 5;
    EXPECT_EQ(Way(2), "2 / 5 to 0") << "nothing is reached yet";
}

TEST_F(BattlePassTest, ARewardIsAskedForOnce) {
    int dogTags = profile->profileData->dogTags;
    server.Answer("battlePassUser.getBattlePassReward", "[]");
    Tap(1, true);
    Tap(1, true);
    EXPECT_EQ(Asked("getBattlePassReward"), 1);
    Call(R"(["profile", "GetRewardDogTags", {"dogTagsCount": 5}],
            ["battlePassUser", "GetBattlePassRewardDone", {"slot": 1, "isFree": true}])");
    auto shown = [] { return FindByPath("Canvas/Menu/Top/DogTags/Amount")->Get<Text>()->text; };
    EXPECT_EQ(shown(), std::to_string(dogTags + 5));
    Tap(1, true);
    EXPECT_EQ(Asked("getBattlePassReward"), 0);
    EXPECT_TRUE(Reward(1, true)->Child("Done")->IsActive());
    EXPECT_FALSE(Reward(1, false)->Child("Done")->IsActive());
}

TEST_F(BattlePassTest, TheMenusButtonHearsOfALateAnswer) {
    auto& button = *FindFirst<MenuPanelTopAdditional>()->battlePassReward;
    auto take = [&](const char* reward) { Call(R"(["battlePassUser", "GetBattlePassRewardDone", )" + std::string(reward) + "]"); };
    for (auto* reward : {R"({"slot": 0, "isFree": true})", R"({"slot": 0})", R"({"slot": 1})"}) take(reward);
    window->Hide();
    EXPECT_TRUE(button.IsActiveSelf());
    take(R"({"slot": 1, "isFree": true})");
    EXPECT_FALSE(button.IsActiveSelf());
}

TEST_F(BattlePassTest, WhatCannotBeTakenIsExplained) {
    Tap(0, false);
    EXPECT_TRUE(FindFirst<BattlePassLevel0>()->isShowing);
    FindFirst<BattlePassLevel0>()->Hide();
    Tap(2, false);
    EXPECT_TRUE(FindFirst<BattlePassSlotInfoWindow>()->isShowing);
    EXPECT_TRUE(FindByName("emoji"));
    EXPECT_FALSE(FindByName("goldname"));
    EXPECT_EQ(Asked("getBattlePassReward"), 0);
}

TEST_F(BattlePassTest, OnlyWhatCanBeTakenWaits) {
    EXPECT_TRUE(pass->IsExistUncollectedReward());
    profile->profileData->battlePassProfile->rewardFromLevelMap.Set(1, New<BattlePassRewardGetDone>(true, true));
    EXPECT_FALSE(pass->IsExistUncollectedReward()) << "the start of the season is only told of";
}

TEST_F(BattlePassTest, WhatOnlyALaterVersionKnowsCanBeTaken) {
    auto& free = *rewards->rewardByLevelMap["0"]->freeSlot;
    auto isOffered = [&] {
        window->UpdateWindow();
        return Reward(0, true)->IsActive() && CanBeTaken(free);
    };
    free = BattlePassRewardSlot();
    EXPECT_FALSE(isOffered()) << "there is nothing";
    free.uniqueReward = "golden_boots";
    EXPECT_TRUE(isOffered());
    free.uniqueReward = "";
    free.chestData = New<ChestData>();
    free.chestData->totalCards = 12;  // of a chest without a known type
    EXPECT_TRUE(isOffered());
}

TEST_F(BattlePassTest, TheNextLevelCostsDogTags) {
    struct { int dogTags, level; bool isBought; } cases[] = {{85, 1, true}, {20, 1, false}};
    for (auto& [dogTags, level, isBought] : cases) {
        Way(12);
        window->Show();
        profile->profileData->dogTags = dogTags;
        game.Frames(2);
        game.Tap(*FindByPath("Windows/BattlePassWnd/Root/Panel/Body/View/Levels/NextSlot/Buy"));
        game.Pass(0.3f);
        EXPECT_EQ(Message(), "battle_pass_next_level");
        Press("ButtonCenterClk");
        EXPECT_EQ(Asked("battlePassBuyNextLevel"), isBought);
        EXPECT_EQ(window->isShowing, isBought) << "the shop sells dog tags";
        EXPECT_TRUE(!isBought || game.Await([&, had = dogTags] { return profile->profileData->dogTags != had; }));
    }
}

// By the medals of a battle that he has left
TEST_F(BattlePassTest, WhoRisesBeforeHeAgreesIsAskedAnew) {
    auto tap = [this](SceneObject* button) {
        game.Tap(*button);
        game.Pass(0.3f);
    };
    Way(12);
    tap(FindByPath("Windows/BattlePassWnd/Root/Panel/Body/View/Levels/NextSlot/Buy"));
    auto price = message->buttonCenterPrice->text;
    Way(26);
    tap(message->buttonCenter);
    EXPECT_TRUE(message->isShowing);
    EXPECT_NE(message->buttonCenterPrice->text, price);
    Way(340);
    tap(message->buttonCenter);
    EXPECT_FALSE(message->isShowing) << "it was the last level";
    EXPECT_EQ(Asked("battlePassBuyNextLevel"), 0);
}

TEST_F(BattlePassTest, TheMenuShowsTheMedalsOfANewSeason) {
    Call(R"(["battlePassUser", "BattlePassStartSeason", {"season": 1, "seasonHashId": "season_1", "timeEnd": "@now+30d",
                                                         "battlePassRewards": "@battle_pass_rewards.json"}],
            ["battlePassUser", "SetBattlePassInformation", "@battle_pass.json"])");
    EXPECT_EQ(FindFirst<MenuPanelTopAdditional>()->textProgressMedalsPanel->text, "10 / 15");
}

TEST_F(BattlePassTest, WhatWaitsComesAfterTheNewPassAndItsReward) {
    window->Hide();
    profile->profileData->experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(2);
    auto& started = *FindFirst<BattlePassStartedWindow>();
    auto& details = *FindFirst<BattlePointsDetailsWindow>();
    auto& next = *FindFirst<SettingsWnd>();
    started.Show();
    next.ShowLine();
    game.Pass(0.5f);
    game.Tap(*started.object->Find("Root/Panel/Body/ShowPass"));
    game.Pass(0.5f);
    EXPECT_TRUE(window->isShowing);
    EXPECT_FALSE(next.isShowing);
    window->Hide();
    game.Pass(1);
    EXPECT_TRUE(details.isShowing);
    EXPECT_FALSE(next.isShowing);
    details.ConfirmClk();
    game.Pass(2);
    EXPECT_TRUE(next.isShowing);
}

TEST_F(BattlePassTest, ASeasonIsAnnouncedOnceAndThenTheEventsAreOpen) {
    window->Hide();
    auto& experience = profile->profileData->experience;
    experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(2);
    auto& started = *FindFirst<BattlePassStartedWindow>();
    auto& details = *FindFirst<BattlePointsDetailsWindow>();
    pass->GlobalSeasonHashId = "season_7";
    pass->CheckBattlePassStartSeason();
    EXPECT_TRUE(started.isShowing);
    EXPECT_EQ(profile->playerData->battlePassStarted, game.Get<Time>()->Timestamp());
    started.ShowBattlePassWnd();
    EXPECT_FALSE(started.isShowing);
    EXPECT_TRUE(window->isShowing);

    for (bool isFirst : {true, false}) {
        window->Hide();
        game.Pass(1);
        EXPECT_EQ(details.isShowing, isFirst);
        details.ConfirmClk();
        game.Pass(2);
        EXPECT_FALSE(details.isShowing);
        window->Show();
    }

    window->Hide();
    pass->GlobalSeasonHashId = "season_7";  // the server may have told of its own by now
    pass->CheckBattlePassStartSeason();
    EXPECT_FALSE(started.isShowing);

    experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
    started.ShowBattlePassWnd();
    window->Hide();
    game.Pass(1);
    EXPECT_FALSE(details.isShowing) << "a veteran has known them for long";
}

}
