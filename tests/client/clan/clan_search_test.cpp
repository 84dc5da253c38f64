#include "client/clan/editors/location_window.h"
#include "client/clan/search/advanced_search_window.h"
#include "client/clan/search/clan_list_item.h"
#include "client/clan/search/clan_list_window.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/marks/mark.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/ui/popups/line_text_info.h"
#include "client/ui/stepper.h"
#include "client/ui/window_line_controller.h"
#include "engine/draw/picture.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

// A player without a clan looks for one.
class ClanSearchTest : public MenuTest {
protected:
    ClanSearchTest() {
        server.Answer("clanUser.clanSearch", "[]");
        list.PreOpen();
        game.Frames(5);
    }
    // The server has found these, written "id name".
    void Find(const std::vector<std::string>& clans) {
        std::string found;
        for (auto& clan : clans)
            found += (found.empty() ? "" : ", ") + Format(R"({{"clanId": "{0}", "name": "{1}", "maxMembers": 40}})",
                                                           clan.substr(0, 1), clan.substr(2));
        Call(R"(["clanUser", "SendFoundClans", {"clans": [)" + found + "]}]");
    }
    std::string Shown() {
        std::string names;
        for (auto* row : list.object->GetAllBelow<ClanListItem>())
            names += (names.empty() ? "" : ", ") + row->nameText->text;
        return names;
    }
    static std::string Toast() {
        for (auto* line : FindAll<LineTextInfo>())
            if (!line->text().IsNullOrEmpty()) return line->text();
        return "";
    }
    static bool IsShown(const char* name) { return FindByName(name) != nullptr; }

    ClanListWindow& list = *FindByName("SearchWindow")->Get<ClanListWindow>();
};

TEST_F(ClanSearchTest, KnownRowsStay) {
    Find({"a Ants", "b Bees", "c Cats"});
    EXPECT_EQ(Shown(), "Ants, Bees, Cats");
    Find({"d Dogs", "b Bears"});
    EXPECT_EQ(Shown(), "Bees, Dogs");
    Find({});
    EXPECT_EQ(Shown(), "Bees, Dogs");
    EXPECT_EQ(Toast(), "No such clan. Try another filter");

    Call(R"(["clanUser", "UpdateClanData", {"clanData": {"clanId": "b", "name": "Bears", "badgeType": "Badge_7"}}])");
    EXPECT_EQ(Shown(), "Bears, Dogs");
    EXPECT_EQ(list.object->GetBelow<ClanListItem>()->icon->picture, FindPicture("Badge_7"));
    Call(R"(["clanUser", "GetClanInformationUnSuccessfully", {"clanId": "b"}])");
    EXPECT_EQ(Shown(), "Dogs");
}

// A row comes from the pool and has been in another list.
TEST_F(ClanSearchTest, ATapOpensOnePage) {
    for (auto clans : {"a Ants", "b Bees", "a Ants"}) Find({clans});
    Asked("");
    list.object->GetBelow<ClanListItem>()->ShowClanInfo();
    EXPECT_EQ(Asked("getClanInformation"), 1);
}

TEST_F(ClanSearchTest, TheFilterKeepsItsBounds) {
    auto& filter = *FindFirst<AdvancedSearchWindow>();
    list.ShowAdvancedSearch();
    game.Pass(1);
    auto press = [&](const Link<Stepper>& stepper, bool isMore, int times) {
        for (int i = 0; i < times; ++i) (isMore ? stepper->next : stepper->prev)->Click();
    };
    press(filter.minMemberLevel, true, 60);
    EXPECT_EQ(filter.currentMinMemberLevel(), 50);
    press(filter.minMemberLevel, false, 20);
    press(filter.maxMemberLevel, false, 60);
    EXPECT_EQ(filter.currentMaxMemberLevel(), 30);
    EXPECT_TRUE(filter.maxMemberLevel->prev->interactable);
    press(filter.clanPointsLevel, true, 20);
    EXPECT_EQ(filter.currentClanPointsLevel(), 10000);
    EXPECT_FALSE(filter.clanPointsLevel->next->interactable);
    EXPECT_TRUE(filter.clanPointsLevel->prev->interactable);

    filter.ChangeCanJoin();
    EXPECT_EQ(filter.canJoinText->text, "Yes");
    filter.ChooseLocation();
    game.Pass(1);
    auto& locations = *FindFirst<LocationWindow>();
    EXPECT_EQ(filter.object->Parent()->name, "ChatPage");
    EXPECT_EQ(locations.object->Parent(), filter.object->Parent());
    EXPECT_GT(locations.object->Order(), filter.object->Order()) << "in front of it";
    EXPECT_FALSE(FindFirst<WindowLineController>()->IsActiveShowWindow()) << "others may come over them";
    locations.ChangeLocation(ClanInfo::Location::Korean);
    EXPECT_EQ(filter.currentLocation, ClanInfo::Location::Korean);
}

TEST_F(ClanSearchTest, AnInvitationIsLookedAtOrDeclined) {
    const char* invitation = R"(["profile", "InviteFriendToClanRequest",
        {"playerName": "Anna", "fromUserId": "player-2", "clanId": "c", "clanData": {"clanId": "c", "name": "Cats"}}])";
    EXPECT_FALSE(IsShown("PnlInviteFriend"));
    Call(invitation);
    EXPECT_TRUE(IsShown("PnlInviteFriend"));
    EXPECT_EQ(list.clanInviteUser->text, "You were invited by Anna");
    auto isMarked = [] { return FindByName("InvitationBadge")->Get<Mark>()->markRed->IsActiveSelf(); };
    EXPECT_TRUE(isMarked());
    Asked("");
    list.AcceptJoinInviteClan();
    EXPECT_EQ(Asked("getClanInformation"), 1);
    list.DeclineJoinToClan();
    EXPECT_FALSE(IsShown("PnlInviteFriend"));
    EXPECT_FALSE(isMarked());
    EXPECT_EQ(Asked("declineJoinToClan"), 1);

    Call(invitation);
    Call(R"(["clanUser", "GetClanInformationUnSuccessfully", {"clanId": "c"}])");
    EXPECT_FALSE(IsShown("PnlInviteFriend"));

    Call(invitation);
    profile->profileData->inviteFriendToClanRequestData = nullptr;  // by a new login
    Call(R"(["profile", "SetRestoreMainMenuData", {}])");
    EXPECT_FALSE(IsShown("PnlInviteFriend"));
}

}
