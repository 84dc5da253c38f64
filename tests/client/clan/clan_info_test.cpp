#include "client/clan/info/change_clan_leader_window.h"
#include "client/clan/info/clan_info_window.h"
#include "client/common/profile/clan_records.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/popups/line_text_info.h"
#include "client/ui/popups/popup_clan_btn_window.h"
#include "client/ui/waiting_window.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct ClanInfoTest : MenuTest {
    ClanInfoWindow& page = *FindFirst<ClanInfoWindow>();
    PopupClanBtnWindow& popup = *FindFirst<PopupClanBtnWindow>();

    const std::string wolves = R"("clanId": "c1", "name": "Wolves", "maxMembers": 40, "joiningType": "Open")";
    const std::string pack = R"(
        {"userId": "player-1", "clanMemberType": "Leader", "battlePoints": 20, "arenaKey": "arena_2"},
        {"userId": "player-2", "playerName": "Anna", "clanMemberType": "Member", "battlePoints": 30,
         "arenaKey": "arena_2"},
        {"userId": "player-3", "playerName": "Boris", "clanMemberType": "Member", "battlePoints": 30,
         "arenaKey": "arena_2"})";

    void Open(const std::string& clan, const std::string& members = "", bool isInvitation = false) {
        server.Answer("clanUser.getClanInformation", R"([["clanUser", "SendClanInformation", {"clanData": {)" + clan +
                                                         R"(}, "clanMember": [)" + members + "]}]]");
        page.Hide();
        page.ShowOnClanInfoScreen("c1", isInvitation);
        ASSERT_TRUE(game.Await([&] { return page.isShowing; }));
    }
    std::string Shown(std::initializer_list<const char*> names) {
        std::string shown;
        for (auto* name : names)
            if (FindByName(name)) shown += std::string(name) + " ";
        return shown;
    }
    std::string Buttons() { return Shown({"BtnJoin", "BtnAccept", "BtnSettings", "BtnChangeLeader", "BtnLeave"}); }
    std::vector<MemberListItem*> Rows(const WindowBehaviour& window) {
        return window.object->GetAllBelow<MemberListItem>();
    }
    static std::string Names(const std::vector<MemberListItem*>& rows) {
        std::string names;
        for (auto* row : rows) names += row->indexText->text + row->nameText->text + " ";
        return names;
    }
    // What is offered after a tap on the row
    std::string Press(MemberListItem& row) {
        row.ShowMemberClanInfo();
        game.Pass(0.3f);
        std::string offered = FindFirst<PlayerProfileWindow>()->isShowing ? "his profile " : "";
        if (popup.isShowing)
            for (auto* button : popup.object->GetAllBelow<ButtonClickHandler>())
                offered += button->GetBelow<Text>()->text + " ";
        popup.Hide();
        FindFirst<PlayerProfileWindow>()->Hide();
        return offered;
    }
    std::string Toasts() {
        game.Pass(0.5f);
        std::string all;
        for (auto* line : FindAll<LineTextInfo>()) all += line->GetBelow<Text>()->text + " ";
        game.Pass(5);
        return all;
    }
};

TEST_F(ClanInfoTest, ListsTheMembersWithTheBestFirst) {
    Open(wolves + R"(, "currentMembers": 3, "joiningType": "InviteOnly", "location": "Korean",
                       "description": "Howl!")", pack);
    EXPECT_EQ(page.descriptionText->text, "Howl!");
    EXPECT_EQ(page.membersText->text, "3/40");
    EXPECT_EQ(page.typeText->text, "By invitation");
    EXPECT_EQ(page.locationText->text, "Korean");
    auto rows = Rows(page);
    EXPECT_EQ(Names(rows), "1Anna 2Boris 3 ") << "equals stay in the server's order";
    EXPECT_EQ(rows[2]->back->color, rows[2]->ownBackColor);
    EXPECT_FALSE(page.isShowing && FindFirst<WaitingWindow>()->isShowing);
    for (std::string name : {"About", "Members"}) {
        game.Tap(*FindByName(name + "Tab"));
        game.Frames(2);
        EXPECT_EQ(Shown({"AboutSection", "MembersSection"}), name + "Section ");
    }

    // The answer for another clan, and one that nobody waits for
    Call(R"(["clanUser", "SendClanInformation", {"clanData": {"clanId": "c2", "name": "Bears"}, "clanMember": []}])");
    EXPECT_EQ(page.nameText->text, "Wolves");
    page.ShowOnClanInfoScreen("c1");  // anew, since something has changed
    page.Hide();
    Call(R"(["clanUser", "SendClanInformation", {"clanData": {"clanId": "c1"}, "clanMember": []}])");
    EXPECT_FALSE(page.isShowing);
}

TEST_F(ClanInfoTest, ARowCanCountTheMedalsThatAMemberHasWon) {
    auto& row = *Scenes::Copy(Template::Get("widgets/member_medals").Top(), FindByName("Windows"))
                     ->Get<MemberListItemMedals>();
    auto shown = [&] {
        return row.indexText->text + " " + row.nameText->text + " " + row.typeText->text + " " + row.scoreText->text;
    };
    int presses = 0;
    row.OnShowClanMemberInfo.Add([&](Ref<PlayerUserData>) { ++presses; });
    auto anna = New<PlayerUserData>();
    anna->playerName = "Anna";
    anna->clanWinMedals = 7;
    row.Init(anna, 4, false);
    row.ShowMemberClanInfo();
    EXPECT_EQ(shown(), "4 Anna Leader 7");
    EXPECT_FALSE(row.indexIcon->object->IsActive());

    MemberListItemData boris;
    boris.playerName = "Boris";
    boris.memberType = ClanInfo::MemberType::Member;
    boris.playerScore = 3;
    boris.index = 1;
    row.Init(boris);
    row.ShowMemberClanInfo();
    EXPECT_EQ(shown(), "1 Boris Member 3");
    EXPECT_EQ(presses, 1) << "nothing is known of Boris but this";
}

TEST_F(ClanInfoTest, OffersWhatThePlayerCanDo) {
    Open(wolves);
    EXPECT_EQ(Buttons(), "BtnJoin ");
    Open(wolves + R"(, "joiningType": "InviteOnly")");
    EXPECT_EQ(Buttons(), "");
    Call(R"(["profile", "InviteFriendToClanRequest", {"fromUserId": "player-2", "clanId": "c1"}])");
    Open(wolves + R"(, "joiningType": "Closed")", "", true);
    EXPECT_EQ(Buttons(), "BtnAccept ");
    Open(wolves);
    EXPECT_EQ(Buttons(), "BtnJoin ") << "he has come from the list of clans";
    Call(R"(["profile", "InviteFriendToClanRequest", {"fromUserId": "player-2", "clanId": "c2"}])");
    Open(wolves, "", true);
    EXPECT_EQ(Buttons(), "BtnJoin ") << "another clan has invited him meanwhile";

    EnterClan();
    Open(wolves, pack);
    EXPECT_EQ(Buttons(), "BtnSettings BtnChangeLeader BtnLeave ");
    auto& anna = dynamic_cast<ClanOwnMemberListItem&>(*Rows(page)[0]);
    anna.playerUserData->lastOnlineDate = (game.Get<Time>()->Timestamp() - 300) * 1000;
    game.Pass(1.1f);
    EXPECT_EQ(anna.lastOnlineDateText->text, Strings::Get("str_clan_info_time_minutes", 5)) << "it goes on";
    Call(R"(["clanUser", "ChangeClanLeader", {"oldLeaderUserId": "player-1", "newLeaderUserId": "player-2"}])");
    page.ChangeClanLeader("player-1", "player-2");
    EXPECT_EQ(Buttons(), "BtnLeave ");
    EXPECT_EQ(Rows(page)[0]->typeText->text, "Leader");
    profile->profileData->clan->clanData->clanId = "c2";
    Open(wolves, pack);
    EXPECT_EQ(Buttons(), "");
    Call(R"(["profile", "InviteFriendToClanRequest", {"fromUserId": "player-2", "clanId": "c1"}])");
    Open(wolves, pack, true);
    EXPECT_EQ(Buttons(), "BtnAccept ") << "although he is in another clan";
    Open(wolves, pack);
    profile->profileData->clan = nullptr;  // removed while the line was down
    FindFirst<MainMenuRestoreController>()->ShowNewProfile();
    EXPECT_EQ(Buttons(), "BtnJoin ");
}

TEST_F(ClanInfoTest, JoinsWhereThereIsRoomForHim) {
    auto join = [&](const std::string& clan) {
        Open(wolves + clan);
        Asked("");
        CallByName(page, "OnJoinClick");
        int asked = Asked("joinToClan");
        Call(R"(["clanUser", "NotifyUserOfflineInClan", {"userId": "nobody"}])");  // which comes after the answer
        return asked;
    };
    EXPECT_EQ(join(R"(, "currentMembers": 40, "necessaryBattlePoints": 9000)"), 0);
    EXPECT_EQ(Toasts(), "The clan is full ");
    EXPECT_EQ(join(R"(, "necessaryBattlePoints": 9000)"), 0);
    EXPECT_EQ(Toasts(), "You need more trophies for this clan ");

    auto refuse = [&](const char* reason) {
        server.Answer("profile.joinToClan", Format(R"([["clanUser", "JoinToClanUnSuccessfully",
            {{"clanId": "c1", "joinToClanUnSuccessfullyType": "{0}"}}]])", reason));
        EXPECT_EQ(join(""), 1);
        auto toasts = Toasts();
        return (page.isShowing ? "stays: " : "closes: ") + toasts;
    };
    EXPECT_EQ(refuse("ClanIsClosed"), "stays: The clan has closed its doors ");
    EXPECT_EQ(refuse("ClanRemoved"), "closes: This clan is no more ");
    EXPECT_EQ(refuse("InviteNotExist"), "closes: The invitation has expired ");

    server.Answer("profile.joinToClan", R"([["clanUser", "JoinToClanSuccessfully", {"clanId": "c1"}]])");
    EXPECT_EQ(join(""), 1);
    EXPECT_TRUE(game.Await([&] { return !page.isShowing; }));
}

TEST_F(ClanInfoTest, MembersCanBeAskedToBeFriendsAndRemovedByTheLeader) {
    auto isFriend = [&](bool value) {
        profile->profileData->friendsId = value ? List<String>{"player-2"} : List<String>();
    };
    isFriend(false);
    Open(wolves, pack);
    EXPECT_EQ(Press(*Rows(page)[0]), "his profile ") << "of another clan";
    EnterClan();
    Open(wolves, pack);
    EXPECT_EQ(Press(*Rows(page)[0]), "Profile Be friends Remove ");
    EXPECT_EQ(Press(*Rows(page)[2]), "his profile ") << "himself";
    isFriend(true);
    EXPECT_EQ(Press(*Rows(page)[0]), "Profile Remove ");
    Rows(page)[0]->ShowMemberClanInfo();
    game.Pass(0.3f);
    popup.buttonClickHandler[1]->ButtonPressed();
    EXPECT_EQ(Asked("removeUserFromClan"), 1);

    Call(R"(["clanUser", "ChangeClanLeader", {"oldLeaderUserId": "player-1", "newLeaderUserId": "player-2"}])");
    EXPECT_EQ(Press(*Rows(page)[0]), "his profile ");
    isFriend(false);
    EXPECT_EQ(Press(*Rows(page)[0]), "Profile Be friends ");
}

TEST_F(ClanInfoTest, APressActsOnceHoweverOftenTheListCameAnew) {
    int presses = 0;
    for (int i = 0; i < 3; ++i) Open(wolves, pack);
    Rows(page)[0]->OnShowClanMemberInfo.Add([&](Ref<PlayerUserData>) { ++presses; });
    game.Tap(*Rows(page)[0]->object);
    game.Pass(0.5f);
    EXPECT_EQ(presses, 1);
}

TEST_F(ClanInfoTest, NothingIsSaidToBeSentWithoutALine) {
    EnterClan();
    Open(wolves, pack);
    Rows(page)[0]->ShowMemberClanInfo();
    game.Pass(0.3f);
    LoseLine();
    popup.buttonClickHandler[1]->ButtonPressed();
    EXPECT_EQ(Toasts(), "");
}

TEST_F(ClanInfoTest, FollowsOnlyTheClanThatItShows) {
    EnterClan();
    Open(R"("clanId": "c1", "name": "Wolves", "donations": 1)");
    Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": "c2", "name": "Bears", "donations": 5}}])");
    EXPECT_EQ(page.nameText->text + page.donationsText->text, "Wolves1");
    Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": "c1", "name": "Wolves", "donations": 2}}])");
    EXPECT_EQ(page.donationsText->text, "2");
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-2", "clanData": {"clanId": "c1"}}])");
    EXPECT_TRUE(page.isShowing);
    CallByName(page, "OnLeaveClick");
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_FALSE(page.isShowing);
    MenuTest::Press("ButtonLeftClk");
    EXPECT_EQ(Asked("leaveClan"), 0) << "he is out already, and nobody would answer";
}

TEST_F(ClanInfoTest, TheLeaderChoosesHisSuccessor) {
    EnterClan();
    Open(wolves, pack);
    CallByName(page, "OnChangeLeader");
    auto& window = *FindFirst<ChangeClanLeaderWindow>();
    EXPECT_EQ(Names(Rows(window)), "1Anna 2Boris ");

    auto choose = [&](int row) {
        Rows(window)[row]->ShowMemberClanInfo();
        game.Pass(0.3f);
    };
    auto newcomer = New<PlayerUserData>();
    newcomer->userId = "player-4";
    newcomer->playerName = "Cleo";
    newcomer->battlePoints = 99;
    choose(0);
    window.AddClanMember(newcomer);
    game.Pass(0.3f);
    EXPECT_EQ(Names(Rows(window)), "1Cleo 2Anna 3Boris ");
    EXPECT_TRUE(popup.isShowing) << "the buttons follow Anna";
    window.RemoveClanMember("player-3");
    game.Pass(0.3f);
    EXPECT_TRUE(popup.isShowing);
    window.RemoveClanMember("player-2");
    game.Pass(0.3f);
    EXPECT_FALSE(popup.isShowing);

    choose(0);
    Asked("");
    popup.buttonClickHandler[1]->ButtonPressed();
    EXPECT_EQ(Asked("appointUserToClanLeader"), 1);
    EXPECT_FALSE(window.isShowing);
}

}
