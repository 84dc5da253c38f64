#include "client/clan/friends/add_friend_window.h"
#include "client/clan/friends/friend_list_window.h"
#include "client/clan/friends/friend_request_window.h"
#include "client/clan/friends/friendly_battle_panel.h"
#include "client/clan/info/member_list_item.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/rpc/match_finder/match_finder.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "client/ui/waiting_window.h"
#include "common/data/friendly_battle.h"
#include "engine/frame/frame.h"
#include "engine/outside/recorder.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// The player is "player-1". The server never acts by itself here.
class FriendsTest : public MenuTest {
protected:
    FriendsTest() {
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        Enter();
        FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
        FindFirst<PanelClanTabs>()->SelectTabClick(PanelClanTabsType::Friends, true);
        game.Pass(1);
        friends = FindFirst<FriendListWindow>();
        battle = friends->Get<FriendlyBattlePanel>();
        popup = FindFirst<PopupClanBtnWindow>();
        LoadAll();
    }
    void LoadAll() {
        Load(R"({"userId": "anna", "playerName": "Anna", "battlePoints": 300, "maxBattlePoints": 900, "isOnline": true},
                {"userId": "player-1", "playerName": "Me", "arenaKey": "arena_2", "battlePoints": 200, "isOnline": true},
                {"userId": "zoe", "playerName": "zoe", "battlePoints": 300, "maxBattlePoints": 100},
                {"userId": "bob", "playerName": "Bob", "battlePoints": 300, "maxBattlePoints": 900, "isInBattle": true})");
    }
    void Load(const std::string& people) {
        Call(R"(["profile", "UpdateAllFriendsPlayerUserData", {"friendsPlayerUserData": [)" + WithoutClan(people) + "]}]");
        game.Frames(2);
    }
    static std::string WithoutClan(std::string people) {
        for (size_t at = 0; (at = people.find("{", at)) != people.npos; at += 30)
            people.insert(at + 1, R"("clanMemberType": "NoClan", )");
        return people;
    }
    static std::vector<FriendListItem*> Rows() {
        auto rows = FindAll<FriendListItem>();
        std::ranges::sort(rows, {}, [](auto* row) { return row->object->Order(); });
        return rows;
    }
    static FriendListItem& Row(const String& userId) {
        for (auto* row : Rows())
            if (row->UserId() == userId) return *row;
        throw ArgumentException("no row of " + userId.Text());
    }
    static std::string Names() {
        std::string names;
        for (auto* row : Rows()) names += row->nameText->text + " ";
        return names;
    }
    // What can be done with a friend: "Profile|(Friendly battle)|Unfriend", in brackets what can't just now.
    std::string Actions(const char* userId) {
        popup->Hide();
        friends->OnClickFriendItem(Row(userId).playerUserData);
        return Offered();
    }
    std::string Offered() {
        game.Pass(0.5f);
        std::string actions;
        for (auto& button : popup->buttonClickHandler) {
            if (!button->object->IsActiveSelf()) break;
            std::string label = button->GetBelow<Text>()->text;
            bool isGrey = bool(button->Get<Image>()->material);
            actions += (actions.empty() ? "" : "|") + (isGrey ? "(" + label + ")" : label);
        }
        return actions;
    }
    void Choose(const char* userId, const char* action) {
        Actions(userId);
        Choose(action);
    }
    void Choose(const char* action) {  // among what is offered
        for (auto& button : popup->buttonClickHandler)
            if (button->object->IsActiveSelf() && button->GetBelow<Text>()->text == Strings::Get(action))
                return button->ButtonPressed();
        FAIL() << action;
    }
    void Answer(const char* request, const std::string& calls = "") { server.Answer(request, "[" + calls + "]"); }
    static bool IsShown(const char* name) { return FindByName(name) != nullptr; }
    static bool IsMenuLocked() { return !FindByName("ShopButton")->GetBelow<Button>()->interactable; }
    static std::string Toast() {
        auto lines = FindAll<LineTextInfo>();
        return lines.empty() ? "" : lines.back()->text().Text();
    }

    FriendListWindow* friends;
    FriendlyBattlePanel* battle;
    PopupClanBtnWindow* popup;
};

TEST_F(FriendsTest, TheBestStandFirst) {
    EXPECT_EQ(Names(), "Anna Bob zoe Me ");
    EXPECT_EQ(friends->onlineText->text, "2 of 4 online");
    EXPECT_NE(Row("player-1").back->color, Row("anna").back->color);
    EXPECT_TRUE(Row("bob").inBattleIcon->IsActive());

    Call(R"(["profile", "UpdateFriendPlayerUserData", {"playerUserData": {"userId": "zoe", "playerName": "Zoe", "battlePoints": 500}}],
            ["profile", "NotifyUserOfflineToFriend", {"userId": "anna"}], ["profile", "RemoveFriendSuccessfully", {"userFriendId": "bob"}])");
    EXPECT_EQ(Names(), "Zoe Anna Me ");
    EXPECT_EQ(Row("anna").lastOnlineText->text, Strings::Get("str_clan_info_time_minutes", 1)) << "she has just left";
    EXPECT_EQ(friends->onlineText->text, "1 of 3 online");
    game.time.now = game.time.now + TimeSpan::FromSeconds(300);
    game.Pass(1.1f);
    EXPECT_EQ(Row("anna").lastOnlineText->text, Strings::Get("str_clan_info_time_minutes", 5));
}

TEST_F(FriendsTest, WhatCanBeDoneFollowsTheFriend) {
    EXPECT_EQ(Actions("zoe"), "Profile|(Friendly battle)|Unfriend");
    EXPECT_EQ(Actions("anna"), "Profile|Friendly battle|Unfriend");
    Call(R"(["profile", "NotifyUserOfflineToFriend", {"userId": "anna"}])");
    EXPECT_EQ(Offered(), "Profile|(Friendly battle)|Unfriend");
    Call(R"(["profile", "NotifyUserOnlineToFriend", {"userId": "anna"}])");
    EXPECT_EQ(Offered(), "Profile|Friendly battle|Unfriend");
    Call(R"(["profile", "NotifyFriendInBattle", {"userId": "anna"}])");
    EXPECT_FALSE(popup->isShowing);
    EXPECT_EQ(Actions("bob"), "Profile|Join the battle|Unfriend");
    Call(R"(["profile", "NotifyFriendFinishBattle", {"userId": "anna"}])");
    EXPECT_TRUE(popup->isShowing) << "it is about somebody else";
    Call(R"(["profile", "NotifyFriendFinishBattle", {"userId": "bob"}])");
    EXPECT_FALSE(popup->isShowing) << "there is nothing left to join";
    popup->ShowBelow(FindByName("ShopButton"), {{"str_clan_friend_view_profile", [] {}}});  // of somebody else
    game.Pass(0.5f);
    Call(R"(["profile", "SetFriendUserNoClan", {"userFriendId": "zoe"}])");
    EXPECT_TRUE(popup->isShowing && !popup->buttonClickHandler[1]->object->IsActive());
    Call(R"(["profile", "NotifyFriendInBattle", {"userId": "zoe"}])");
    EXPECT_FALSE(popup->isShowing);
    Actions("zoe");
    float height = popup->popupRect->rectangle->anchoredPosition.y;
    Call(R"(["profile", "RemoveFriendSuccessfully", {"userFriendId": "anna"}])");
    game.Pass(0.5f);
    EXPECT_GT(popup->popupRect->rectangle->anchoredPosition.y, height) << "she has moved up, and it with her";
    Call(R"(["profile", "RemoveFriendReturnRequestSuccessfully", {"userFriendId": "zoe"}])");
    EXPECT_FALSE(popup->isShowing) << "she is no friend any more";

    EnterClan();  // the player leads it
    LoadAll();
    auto& clan = *profile->profileData->clan->clanData;
    auto canInvite = [&](const char* userId) { return Actions(userId).find("Invite") != std::string::npos; };
    clan.joiningType = ClanInfo::JoiningType::Open;
    clan.necessaryBattlePoints = 300;
    EXPECT_TRUE(canInvite("anna"));
    EXPECT_FALSE(canInvite("zoe")) << "clans are still closed to her";
    clan.necessaryBattlePoints = 301;
    EXPECT_FALSE(canInvite("anna"));
    clan.joiningType = ClanInfo::JoiningType::Closed;
    EXPECT_TRUE(canInvite("anna"));
    Call(R"(["profile", "SetFriendUserInClan", {"userFriendId": "anna", "clanData": {"clanId": "c", "name": "Owls"}}])");
    game.Pass(0.5f);
    EXPECT_TRUE(popup->isShowing) << "again, with what is possible now";
    EXPECT_EQ(popup->buttonClickHandler[1]->GetBelow<Text>()->text, "Friendly battle");
    EXPECT_EQ(Row("anna").clanNameText->text, "Owls");

    friends->OnClickFriendItem(Row("player-1").playerUserData);
    EXPECT_TRUE(FindFirst<PlayerProfileWindow>()->isShowing);
}

TEST_F(FriendsTest, NewFriendsComeByLinkAndById) {
    Recorder::TakeNotes();
    friends->OnReceiveUserId();
    std::string shared = Recorder::TakeNotes().back();
    EXPECT_TRUE(shared.starts_with("https://tolvane.example/friend/?userid=player-1&&time=")) << shared;
    EXPECT_TRUE(shared.ends_with("000"));

    auto& window = *FindFirst<AddFriendWindow>();
    auto add = [&](const char* id) {
        friends->OpenAddFriend();
        friends->OpenAddFriend();
        window.userIdField->SetValue(id);
        window.AddFriend();
        bool isOpen = window.isShowing;
        window.Hide();
        return Toast() + (isOpen ? " (still open)" : "");
    };
    server.TakeRequests();
    EXPECT_EQ(add(""), "Write an ID first (still open)");
    EXPECT_EQ(add("anna"), "You are friends already");
    EXPECT_EQ(Asked("addFriend"), 0);
    add("player-7");
    EXPECT_EQ(Asked("addFriend"), 1);
}

TEST_F(FriendsTest, NothingIsSaidToBeDoneWithoutALine) {
    EnterClan();
    LoadAll();
    profile->profileData->clan->clanData->joiningType = ClanInfo::JoiningType::Open;
    Call(R"(["profile", "NewFriendRequest", {"friendPlayerUserData": {"userId": "carl", "playerName": "Carl"}}])");
    auto& window = *FindFirst<FriendRequestWindow>();
    window.Show();
    auto carl = window.object->GetBelow<MemberListItem>()->playerUserData;
    LoseLine();
    Choose("anna", "str_clan_remove_friend");
    Choose("anna", "str_clan_invite_friend_to_clan");
    window.AcceptFriendRequest(carl);
    window.DeclineFriendRequest(carl);
    window.FriendRequestAcceptAll();
    EXPECT_EQ(Toast(), "");
    EXPECT_EQ(profile->profileData->inviteFriendsProfile->friendRequest.Count(), 1);
}

TEST_F(FriendsTest, ARowThatIsUsedAgainActsOnce) {
    LoadAll();
    EXPECT_EQ(Row("anna").OnClickFriendItem.Apart().size(), 1u);

    auto& window = *FindFirst<FriendRequestWindow>();
    window.Show();
    for (int i = 0; i < 2; ++i) {
        window.FriendRequestDeclineAll();
        Call(R"(["profile", "NewFriendRequest", {"friendPlayerUserData": {"userId": "carl", "playerName": "Carl"}}])");
    }
    EXPECT_EQ(window.object->GetBelow<MemberListItem>()->OnShowClanMemberInfo.Apart().size(), 1u);
}

TEST_F(FriendsTest, AnOfferLocksTheMenuUntilItIsOver) {
    Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleUnSuccess"])");
    Choose("anna", "str_offered_friendly_battle");
    game.Await([] { return !FindFirst<WaitingWindow>()->isShowing; });
    EXPECT_FALSE(IsMenuLocked());

    auto offer = [&] {
        Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleSuccess", {"friendUserId": "anna"}])");
        Choose("anna", "str_offered_friendly_battle");
        EXPECT_TRUE(game.Await([] { return IsMenuLocked(); }));
        EXPECT_EQ(battle->txtOfferFriendlyBattleTittleName->text, "Waiting for Anna");
        EXPECT_EQ(Actions("anna"), "Profile|(Friendly battle)|(Unfriend)");
        popup->Hide();
    };
    offer();
    auto takeBack = [&](const char* answer) {
        Answer("profile.endOfferFriendlyBattle", answer);
        battle->EndOfferFriendlyBattle();
        EXPECT_TRUE(FindFirst<WaitingWindow>()->isShowing && IsMenuLocked());
        EXPECT_TRUE(game.Await([] { return !FindFirst<WaitingWindow>()->isShowing; }));
    };
    takeBack(R"(["profile", "EndOfferFriendlyBattleAnswer", {"isMatchStarted": true}])");
    EXPECT_TRUE(IsMenuLocked()) << "the battle is about to begin";
    takeBack(R"(["profile", "EndOfferFriendlyBattleAnswer", {"isMatchStarted": false}])");
    EXPECT_FALSE(IsMenuLocked());
    offer();
    takeBack(R"(["profile", "HideOfferFriendlyBattle"])");
    EXPECT_FALSE(IsMenuLocked()) << "she has refused meanwhile";
    EXPECT_EQ(Toast(), Strings::Get("str_offer_friendly_battle_end"));
    offer();
    Frame::Leave();
    Frame::Return();
    EXPECT_TRUE(game.Await([] { return !IsMenuLocked(); })) << "withdrawn by who left";
    offer();
    Call(R"(["profile", "ShowRequestFriendlyBattle", {"userIdOfferedFriendlyBattle": "bob", "friendName": "Bob"}])");
    EXPECT_FALSE(IsMenuLocked()) << "it has taken the place of his own";
    battle->DeclineFriendlyBattle();
}

TEST_F(FriendsTest, WhatBeginsWhileAnOfferIsTakenBackGoesOn) {
    auto& search = *FindFirst<SearchMatchController>();
    Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleSuccess", {"friendUserId": "anna"}])");
    Answer("profile.endOfferFriendlyBattle");
    auto tap = [&](const char* button) {
        game.Pass(0.5f);  // until nothing fades
        game.Tap(*FindByName(button));
        game.Pass(0.2f);  // while it yields to the finger
    };
    auto offer = [&] {
        Choose("anna", "str_offered_friendly_battle");
        ASSERT_TRUE(game.Await([] { return IsMenuLocked(); }));
    };
    const char* answer = R"(["profile", "EndOfferFriendlyBattleAnswer"])";
    offer();
    tap("CancelOffer");
    EXPECT_TRUE(search.IsSeeking(BattleType::FriendlyBattle)) << "she may have accepted";
    Call(R"(["profile", "ShowRequestFriendlyBattle", {"userIdOfferedFriendlyBattle": "bob", "friendName": "Bob"}])");
    Call(answer);
    EXPECT_FALSE(search.IsSeeking(BattleType::FriendlyBattle));
    ASSERT_TRUE(battle->friendListContainerRequest->IsActive());
    tap("Decline");
    EXPECT_FALSE(battle->friendListContainerRequest->IsActive());

    offer();
    Frame::Leave();
    Frame::Return();
    EXPECT_FALSE(IsMenuLocked()) << "whoever left has taken it back";
    Choose("bob", "str_join_friendly_battle");
    Call(answer);
    EXPECT_TRUE(search.IsSeeking(BattleType::FriendlyBattle)) << "for Bob's";
}

// For one, a clan has taken him in.
TEST_F(FriendsTest, WhoeverIsLedAwayFromHisOfferTakesItBack) {
    Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleSuccess", {"friendUserId": "anna"}])");
    Choose("anna", "str_offered_friendly_battle");
    ASSERT_TRUE(game.Await([] { return IsMenuLocked(); }));
    FindFirst<PanelClanTabs>()->UpdateCurrentTab();
    game.Frames(2);
    EXPECT_TRUE(IsMenuLocked()) << "the section has only opened anew";

    Asked("");
    Answer("profile.endOfferFriendlyBattle");
    FindFirst<PanelClanTabs>()->SelectTabClick(PanelClanTabsType::SearchChat, true);
    game.Frames(2);
    EXPECT_FALSE(IsMenuLocked()) << "whether or not the server answers";
    EXPECT_EQ(Asked("endOfferFriendlyBattle"), 1);
    auto& search = *FindFirst<SearchMatchController>();
    search.FindMatch();
    Call(R"(["profile", "EndOfferFriendlyBattleAnswer"])");
    EXPECT_TRUE(search.IsSeeking(BattleType::MainBattle)) << "it came late";
}

TEST_F(FriendsTest, ASearchThatHasFoundSomebodyIsNotCancelled) {
    Call(R"(["profile", "ShowRequestFriendlyBattle", {"userIdOfferedFriendlyBattle": "anna"}])");
    server.Answer("profile.acceptFriendlyBattle", "[]");
    battle->AcceptFriendlyBattle();
    Reported();
    Asked("");
    game.Get<MatchFinder>()->OnMatchStarted("arena_3", 1, false);
    EXPECT_EQ(Asked("closeSearchMatch"), 0);
    for (auto& event : Reported()) EXPECT_EQ(event.find("cancel"), event.npos) << event;
}

// It may have just ended, and then the server says nothing.
TEST_F(FriendsTest, WhoeverWaitsForAFriendsBattleCanGiveUp) {
    Choose("bob", "str_join_friendly_battle");
    game.Pass(60);
    ASSERT_TRUE(FindFirst<SearchMatchScreen>()->isShowing);
    FindFirst<SearchMatchScreen>()->OnCancelClick();
    EXPECT_EQ(Asked("closeSearchMatch"), 1);
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
}

TEST_F(FriendsTest, AnOfferCanBeTakenBackAlsoWhenABattleEndsThatHeHadLeft) {
    Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleSuccess", {"friendUserId": "anna"}])");
    Choose("anna", "str_offered_friendly_battle");
    ASSERT_TRUE(game.Await([] { return IsMenuLocked(); }));
    Call(R"(["profile", "GameResult", {"gameResults": "Lose", "battleType": "FriendlyBattle"}])");
    Answer("profile.endOfferFriendlyBattle", R"(["profile", "EndOfferFriendlyBattleAnswer"])");
    battle->EndOfferFriendlyBattle();
    EXPECT_TRUE(game.Await([] { return !IsMenuLocked(); }));
}

// The line was down when the server ended the offer.
TEST_F(FriendsTest, AfterANewLoginOnlyWhatTheServerKnowsIsOffered) {
    auto logInWith = [&](const char* friendId, bool myOffer) {
        profile->profileData->friendlyBattleProfile = New<FriendlyBattleProfile>(friendId, "", myOffer, "");
        FindFirst<MainMenuRestoreController>()->ShowNewProfile();
        LoadAll();
    };
    Answer("profile.offerFriendlyBattle", R"(["profile", "OfferFriendlyBattleSuccess", {"friendUserId": "anna"}])");
    Choose("anna", "str_offered_friendly_battle");
    ASSERT_TRUE(game.Await([] { return IsMenuLocked(); }));
    logInWith("anna", true);
    EXPECT_TRUE(IsMenuLocked());
    logInWith("", false);
    EXPECT_FALSE(IsMenuLocked());
    EXPECT_FALSE(battle->friendListContainerOffer->IsActiveSelf());
    logInWith("anna", true);
    EXPECT_TRUE(IsMenuLocked()) << "the server took an offer, but its answer was lost";
    battle->SetEnabled(false);  // as while the menu still loads
    Call(R"(["profile", "HideOfferFriendlyBattle"])");
    battle->SetEnabled(true);
    LoadAll();
    EXPECT_FALSE(IsMenuLocked()) << "the offer has ended meanwhile";
    logInWith("anna", false);
    EXPECT_TRUE(battle->friendListContainerRequest->IsActiveSelf()) << "she has asked meanwhile";
}

TEST_F(FriendsTest, AFriendCallsToABattle) {
    auto call = [&] { Call(R"(["profile", "ShowRequestFriendlyBattle", {"userIdOfferedFriendlyBattle": "anna", "friendName": "Anna"}])"); };
    auto isShown = [&] { return battle->friendListContainerRequest->IsActiveSelf(); };
    auto& wait = *FindFirst<SearchMatchScreen>();
    call();
    EXPECT_TRUE(isShown());
    EXPECT_LT(battle->friendList->rectangle->anchoredPosition.y, 0);
    battle->DeclineFriendlyBattle();
    EXPECT_FALSE(isShown());
    EXPECT_EQ(battle->friendList->rectangle->anchoredPosition.y, 0);

    call();
    battle->AcceptFriendlyBattle();
    EXPECT_TRUE(wait.isShowing && game.Get<GlobalController>()->isFriendlyBattle);
    Call(R"(["profile", "HideRequestFriendlyBattle"])");
    EXPECT_FALSE(isShown() || wait.isShowing || game.Get<GlobalController>()->isFriendlyBattle);

    call();
    battle->AcceptFriendlyBattle();
    wait.OnCancelClick();
    FindFirst<SearchMatchController>()->FindMatch();
    wait.Show();
    Call(R"(["profile", "HideRequestFriendlyBattle"])");
    EXPECT_TRUE(wait.isShowing) << "he seeks somebody else by now";
    wait.Hide();

    call();
    friends->PreOpen();
    Load(R"({"userId": "anna", "playerName": "Anna"})");
    EXPECT_TRUE(isShown()) << "also after a new list";
    server.TakeRequests();
    Frame::Leave();
    Frame::Return();
    EXPECT_EQ(Asked("declineFriendlyBattle"), 1) << "by who has been away";
    EXPECT_FALSE(isShown());
}

TEST_F(FriendsTest, RequestsAreAnsweredOneByOneOrAllAtOnce) {
    auto& window = *FindFirst<FriendRequestWindow>();
    auto ask = [&](const std::string& id) {
        Call(R"(["profile", "NewFriendRequest", {"friendPlayerUserData": {"userId": ")" + id + R"(", "playerName": "P"}}])");
    };
    auto rows = [&] {
        std::string rows;
        for (auto* row : window.object->GetAllBelow<MemberListItem>()) rows += row->playerUserData->userId + row->indexText->text + " ";
        return rows;
    };
    window.Show();
    EXPECT_TRUE(window.tittleText->IsActive() && !window.friendRequestAcceptAll->IsActive());
    window.FriendRequestAcceptAll();
    EXPECT_EQ(Toast(), "");
    for (auto id : {"a", "b", "c"}) ask(id);
    EXPECT_EQ(rows(), "a1 b2 c3 ");
    auto answer = [&](const char* action, const char* request) {
        window.object->GetBelow<MemberListItem>()->ShowMemberClanInfo();
        game.Pass(0.5f);
        Asked("");
        Choose(action);
        EXPECT_EQ(Asked(request), 1);
    };
    answer("str_request_invite_friend_accept_btn", "acceptFriendRequest");
    EXPECT_EQ(rows(), "b2 c3 ");
    EXPECT_EQ(profile->profileData->inviteFriendsProfile->friendRequest.Count(), 2);
    Call(R"(["profile", "UpdateFriendPlayerUserData", {"playerUserData": {"userId": "b"}}])");  // settled elsewhere
    EXPECT_EQ(rows(), "c3 ");
    window.Hide();
    ask("d");
    window.Show();
    EXPECT_EQ(rows(), "c1 d2 ");
    answer("str_request_invite_friend_decline_btn", "declineFriendRequest");
    EXPECT_EQ(rows(), "d2 ");
    server.TakeRequests();
    window.FriendRequestDeclineAll();
    EXPECT_EQ(Asked("declineAllFriendRequest"), 1);
    EXPECT_EQ(rows(), "");
    EXPECT_TRUE(window.tittleText->IsActive());
}

}
