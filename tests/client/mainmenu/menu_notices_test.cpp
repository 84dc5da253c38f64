#include "base/values/calendar.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/menu_friends.h"
#include "client/mainmenu/menu_notices.h"
#include "client/mainmenu/menu_payer_rank.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/mainmenu/notices/all_changed_window.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/ui/button_click_handler.h"
#include "common/data/tutorials.h"
#include "common/data/update_reward.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct MenuNoticesTest : MenuTest {
    MenuNotices* notices = FindFirst<MenuNotices>();
    MenuTutorials* tutorials = FindFirst<MenuTutorials>();

    void AddRequest(const char* id) {
        auto player = New<PlayerUserData>();
        player->userId = player->playerName = id;
        profile->profileData->inviteFriendsProfile->AddFriendRequest(player);
    }
    int Requests() { return profile->profileData->inviteFriendsProfile->GetFriendRequest().Count(); }
};

TEST_F(MenuNoticesTest, FriendRequestsComeOneAfterTheOther) {
    for (auto* id : {"player-7", "player-8"}) AddRequest(id);
    FindFirst<MenuFriends>()->CheckInviteFriends();
    EXPECT_EQ(Message(), "invite_friend_request");
    Press("ButtonLeftClk");
    EXPECT_TRUE(game.Await([&] { return server.Await("profile.acceptFriendRequest", 1, 0); }));
    EXPECT_EQ(Requests(), 1);
    EXPECT_EQ(Message(), "invite_friend_request");

    LoseLine();
    Press("ButtonRightClk");
    EXPECT_EQ(Requests(), 1) << "nothing was sent";
}

TEST_F(MenuNoticesTest, TheRewardForInvitedFriendsIsTakenByTheButton) {
    int before = profile->profileData->dogTags;
    profile->profileData->inviteFriendsProfile->friendsInvitedAndGiveReward = 2;
    for (auto* way : {"Hide", "ButtonCenterClk"}) {
        FindFirst<MenuFriends>()->CheckRewardForInvitingFriend();
        EXPECT_EQ(Message(), "show_reward_for_inviting_friend");
        EXPECT_LT(profile->profileData->dogTags, before);
        Press(way);
    }
    EXPECT_EQ(profile->profileData->dogTags, before);
}

TEST_F(MenuNoticesTest, FriendsWhoComeOneAfterTheOtherPayOnceEach) {
    int before = profile->profileData->dogTags;
    int reward = game.Get<MenuParamsListController>()->menuParamsList->menuParamsData->dogTagsRewardForInvitingFriend;
    for (int friends : {1, 2}) {
        Call(R"(["profile", "ShowRewardForInvitingFriend"])");
        EXPECT_EQ(Message(), "show_reward_for_inviting_friend");
        EXPECT_EQ(profile->profileData->dogTags, before) << "he hasn't read yet what it is for";
        EXPECT_EQ(profile->profileData->inviteFriendsProfile->rewardHeldBack, friends * reward);
    }
    Press("ButtonCenterClk");
    EXPECT_EQ(profile->profileData->dogTags, before + 2 * reward);

    for (std::string total : {R"("UpdateProfileDataSuccess", {"dogTags": 500})",
                              R"("GameResultEventRates", {"dogTagsAll": 500})",
                              R"("OpenPiggyBankChestSuccess", {"dogTags": 500})"}) {
        Call(R"(["profile", "ShowRewardForInvitingFriend"], ["profile", )" + total + "]");
        Press("ButtonCenterClk");
        EXPECT_EQ(profile->profileData->dogTags, 500) << "the server has told him all that he has: " << total;
    }
}

TEST_F(MenuNoticesTest, APayersRankFallsWithEachWeek) {
    struct { int rank, days, newRank; int64_t moved; } cases[] = {
        {5, 13, 4, 604'800}, {2, 21, 1, 3 * 604'800}, {5, 6, 5, 0}, {1, 30, 1, 0}};
    for (auto& c : cases) {
        int64_t date = game.Get<Time>()->Timestamp() - c.days * 86'400;
        profile->playerData->bufferRankPayer = c.rank;
        profile->playerData->lastCorrectionRankDate = date;
        FindFirst<MenuPayerRank>()->CheckRankPayer();
        EXPECT_EQ(profile->playerData->bufferRankPayer, c.newRank) << c.rank << " after " << c.days;
        EXPECT_EQ(profile->playerData->lastCorrectionRankDate - date, c.moved);
    }
}

TEST_F(MenuNoticesTest, WeeklyPacksAreNewsOnTheirDayAWeekAfterTheLast) {
    auto now = game.Get<Time>()->ServerNow();
    String today = Calendar::Weekday(now), other = Calendar::Weekday(now + Calendar::Day);
    constexpr int64_t Hour = 3'600'000;
    struct { String day; int64_t hoursAgo; bool isNews; } cases[] = {
        {today, 6 * 24 + 1, true}, {today, 6 * 24 - 1, false}, {other, 6 * 24 + 1, false}};
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    for (auto& c : cases) {
        profile->SetWeeklyOfferLastBuy("offer_2", now.UnixSeconds() * 1000 - c.hoursAgo * Hour);
        Call(R"(["profile", "SendOffersInfoList", {"playerOffers": {"weeklyOffers": [
            {"offerId": "offer_2", "dayOfWeek": ")" + c.day.Text() + R"("}]}}])");
        profile->playerData->newsBannerList = {};
        notices->CheckNewsBanner();
        EXPECT_EQ(profile->playerData->newsBannerList.Contains("PowerCards"), c.isNews) << c.day << c.hoursAgo;
    }
}

TEST_F(MenuNoticesTest, APackThatHeHasBoughtIsNoNews) {
    auto& news = profile->playerData->newsBannerList;
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    int64_t later = game.Get<Time>()->Timestamp() * 1000 + 60'000;
    for (auto* pack : {"PowerCards", "Emoji"}) notices->AddNewsBannerNewEvent(pack, later);  // as yet untold
    Call(R"(["profile", "SendOffersInfoList", {"playerOffers": {"weeklyOffers": [
                {"offerId": "offer_2", "dayOfWeek": ""}]}}],
            ["profile", "BuyPowerPackSuccessfully", {"powerCards": {"Rare": 5}}],
            ["profile", "UpdateEmojiPack", {"idPack": "smile", "idSmileList": []}])");
    notices->CheckNewsBanner();
    EXPECT_FALSE(news.Contains("PowerCards") || news.Contains("Emoji"));
}

TEST_F(MenuNoticesTest, WhoeverSkipsTheTutorialBeginsAtTheArenas) {
    tutorials->SkipTutorial();
    Press("ButtonRightClk");
    EXPECT_EQ(Scenes::ActiveName(), "main_menu");
    tutorials->SkipTutorial();
    Press("ButtonLeftClk");
    EXPECT_EQ(Scenes::ActiveName(), "init");
    auto& triggers = *game.Get<TriggerSystem>();
    EXPECT_EQ(triggers.GetBoolValue(TriggerBoolParameters::is_list_arenas_start), true);
    EXPECT_EQ(triggers.GetBoolValue(TriggerBoolParameters::is_name_player_end), false);
}

TEST_F(MenuNoticesTest, TheLessonInLeadingSquadsHasItsButtonUntilItIsPaid) {
    using enum TutorialInfo::TutorialState;
    auto& lessons = *profile->profileData->tutorialProfile;
    for (auto [state, isOffered] : {std::pair{None, false}, {DontPlay, true}, {Played, true}, {Hide, false}}) {
        lessons.RemoveTutorial("DirectControl");
        if (state != None) lessons.allTutorials.Add("DirectControl", state);
        tutorials->CheckTutorialDirectControlButton();
        EXPECT_EQ(bool(FindByName("BtnTutorialDirectControl")), isOffered) << int(state);
    }
}

TEST_F(MenuNoticesTest, AFirstNameThatCouldNotBeSentIsAskedForAgain) {
    auto& triggers = *game.Get<TriggerSystem>();
    auto& names = *FindFirst<ChangeNameWindow>();
    triggers.SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    triggers.SetBoolParameter(TriggerBoolParameters::is_name_player_end, false);
    tutorials->CheckTutorial();
    LoseLine();
    names.nameField->SetValue("Sparrow");
    names.confirmBtn->ButtonPressed();
    EXPECT_FALSE(names.isShowing);
    tutorials->CheckTutorial();
    EXPECT_TRUE(names.isShowing);
    EXPECT_EQ(names.nameField->Value(), "Sparrow");
}

TEST_F(MenuNoticesTest, WhoseFirstNameIsRefusedMayGoOnWithoutOne) {
    auto& names = *FindFirst<ChangeNameWindow>();
    profile->playerData->sentName = "Heron";
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    tutorials->CheckTutorial();
    names.Close();
    EXPECT_TRUE(names.isShowing);
    server.Answer("profile.changeName", R"([["profile", "UpdateProfileDataUnsuccess"]])");
    names.confirmBtn->ButtonPressed();
    EXPECT_FALSE(names.isShowing);
    ASSERT_TRUE(game.Await([&] { return names.isShowing; }));
    names.Close();
    EXPECT_FALSE(names.isShowing);
    Enter();
    EXPECT_FALSE(FindFirst<ChangeNameWindow>()->isShowing) << "nor after the next battle";
}

TEST_F(MenuNoticesTest, WhoeverComesBackToAnOldAccountIsNotMadeToBuyAName) {
    auto& triggers = *game.Get<TriggerSystem>();
    auto& sent = profile->playerData->sentName = "Heron";  // which has been refused
    profile->profileData->changeNameCounter = 2;
    triggers.SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    tutorials->CheckTutorial();
    EXPECT_FALSE(FindFirst<ChangeNameWindow>()->isShowing);
    EXPECT_TRUE(sent.IsNullOrEmpty());

    triggers.SetBoolParameter(TriggerBoolParameters::is_name_player_end, false);
    tutorials->CheckTutorial();
    game.Frames(1);
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_EQ(triggers.GetBoolValue(TriggerBoolParameters::is_name_player_end), true);
}

TEST_F(MenuNoticesTest, WhoeverHasChosenHisNameHearsOfTheUpdateAndSeesWhatIsLocked) {
    auto& triggers = *game.Get<TriggerSystem>();
    auto& names = *FindFirst<ChangeNameWindow>();
    profile->profileData->experience = 0;
    profile->profileData->rewardForUpdateProfile = New<RewardForUpdateProfile>(0, "first_steps", false, 0);
    triggers.SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    triggers.SetBoolParameter(TriggerBoolParameters::is_name_player_end, false);
    game.Get<GlobalController>()->cardsAfterTutorial = {};
    tutorials->CheckTutorial();
    names.nameField->SetValue("Heron");
    names.confirmBtn->ButtonPressed();
    EXPECT_TRUE(FindFirst<AllChangedWindow>()->isShowing);
    auto& raids = *FindByName("RaidTab")->Get<PanelBattleTabsElement>();
    EXPECT_EQ(raids.icon->color, raids.lockColor);

    server.Call(R"([["profile", "UpdateProfileDataSuccess", {"playerName": "Heron"}]])");
    bool isAnew = game.Await([] { return Scenes::ActiveName() == "init"; });
    EXPECT_TRUE(isAnew) << "an old account has more cards than the lessons showed";
}

TEST_F(MenuNoticesTest, NewsIsToldOnceInItsTime) {
    int64_t now = game.Get<Time>()->Timestamp() * 1000;
    auto& news = profile->playerData->newsBannerList;
    auto shown = [&] {
        std::string ids;
        for (auto& [id, banner] : news) ids += banner->isShown ? id.Text() + " " : "";
        return ids;
    };
    game.Get<TriggerSystem>()->SetBoolParameter(TriggerBoolParameters::is_list_arenas_end, true);
    news = {};
    notices->AddNewsBannerNewEvent("Old", now - 1000);
    notices->AddNewsBannerNewEvent("Emoji", now + 60'000);
    notices->UpdateNewsBanner("Emoji", now + 90'000);
    EXPECT_EQ(news["Emoji"]->timeEnd, now + 60'000) << "its time still runs";
    notices->CheckNewsBanner();
    EXPECT_TRUE(shown() == "Emoji ") << shown();
    notices->AddNewsBannerNewEvent("PowerCards", now + 60'000);
    notices->CheckNewsBanner();
    EXPECT_EQ(shown(), "Emoji ") << "which he still reads";
    notices->AddNewsBannerNewEvent("Emoji", now + 90'000);
    EXPECT_EQ(shown(), "");
}

}
