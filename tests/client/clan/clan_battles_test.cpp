#include "client/clan/battles/clan_battle_tab.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/special/clan_battle_deck_window.h"
#include "client/mainmenu/main_menu_restore_controller.h"
#include "client/mainmenu/menu_battles.h"
#include "client/mainmenu/search_match_screen.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/waiting_window.h"
#include "common/lists/exp_for_level_list.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

struct ClanBattlesTest : MenuTest {
    ClanBattleTab& tab = *FindFirst<ClanBattleTab>();
    ProfileData& player = *profile->profileData;

    ClanBattlesTest() {
        player.experience = game.Get<ExpForLevelList>()->GetExpirienceByLevel(9);
        profile->OnLevelUp(9);
    }
    // The war ends and begins so many seconds from now.
    std::string War(int end, int begin) {
        int64_t now = game.Get<Time>()->ServerNow().UnixSeconds();
        return R"([["clanUser", "SetClanWarDataToBattleSuccess", {"timeEndClanWar": )" + std::to_string((now + end) * 1000) +
               R"(, "timeStartClanWar": )" + std::to_string((now + begin) * 1000) +
               R"(, "cards": ["DeployRookie", "DeploySniper"], "cardsInHand": ["DeployRookie"], "countBattles": 2,
                  "clanWarGroupId": "g1", "clanWarUsersData": {"player-1": {"countBattles": 2, "maxInfluencePoints": 20},
                  "player-2": {"countBattles": 1, "maxInfluencePoints": 70}}}]])";
    }
    void Open(int end = 600, int begin = 900) {
        EnterClan();
        player.userInClanDynamicData->clanWarUserDynamicData->timeResetBattle =
            (game.Get<Time>()->ServerNow().UnixSeconds() + 100) * 1000;
        server.Answer("clanUser.getClanWarDataToBattle", War(end, begin));
        SelectPage(4);
        EXPECT_TRUE(game.Await([this] { return bool(player.clanWarBattleData); }));
        game.Frames(2);
    }
    void SelectPage(int page) { FindFirst<PanelBattleTabs>()->SelectTab(page); }
    std::vector<MemberClanBattleItem*> Rows() { return FindByName("Members")->GetAllBelow<MemberClanBattleItem>(); }
    static bool IsShown(const char* name) { return FindByName(name); }
};

TEST_F(ClanBattlesTest, WhoeverHasNoClanIsLedToOne) {
    auto& statistic = player.userStatistic->userStatistic;
    statistic.Set("MaxBattlePoints", 0);
    SelectPage(4);
    EXPECT_TRUE(IsShown("PnlClanUnlock")) << "clans are locked for him";
    EXPECT_FALSE(IsShown("JoinClanBtn"));
    SelectPage(0);
    statistic.Set("MaxBattlePoints", 5000);
    SelectPage(4);
    EXPECT_TRUE(IsShown("JoinClanBtn"));
    tab.OnPlayBtn();
    EXPECT_FALSE(FindFirst<SearchMatchScreen>()->isShowing);
    EXPECT_EQ(Asked("getClanWarDataToBattle"), 0);
}

TEST_F(ClanBattlesTest, MembersAreRankedByTheirInfluence) {
    Open();
    EXPECT_TRUE(IsShown("PnlMembers"));
    ASSERT_EQ(Rows().size(), 2);
    EXPECT_EQ(Rows()[0]->playerUserData->userId, "player-2");
    EXPECT_EQ(Rows()[0]->maxInfluencePoints->text, "70");
    EXPECT_EQ(tab.battlesText->text, "1/3");
    Call(R"(["clanUser", "UpdateClanBattleData", {"userId": "player-1", "countBattles": 1, "influencePoints": 90}])");
    EXPECT_EQ(Rows()[1]->maxInfluencePoints->text, "90") << "the order stays until the page opens again";
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-2"}])");
    EXPECT_TRUE(IsShown("PnlMembers"));
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_FALSE(IsShown("PnlMembers"));
}

TEST_F(ClanBattlesTest, ABattleTakesADeckAndIsCounted) {
    Open();
    tab.OnPlayBtn();
    EXPECT_TRUE(FindFirst<ClanBattleDeckWindow>()->isShowing) << "with too few cards";
    FindFirst<ClanBattleDeckWindow>()->Hide();
    game.Get<ClanWarParamsList>()->clanParamsData->minCardsForWar = 1;
    auto& own = *player.userInClanDynamicData->clanWarUserDynamicData;
    own.countBattles = 0;
    tab.OnPlayBtn();
    EXPECT_FALSE(FindFirst<SearchMatchScreen>()->isShowing);
    own.countBattles = 1;
    tab.OnPlayBtn();
    EXPECT_TRUE(FindFirst<SearchMatchScreen>()->isShowing);
    EXPECT_EQ(Asked("findMatchClanBattle"), 1);
}

TEST_F(ClanBattlesTest, TheServerIsAskedAtMostEveryTenSeconds) {
    Asked("");
    Open();
    SelectPage(0);
    SelectPage(4);
    EXPECT_EQ(Asked("getClanWarDataToBattle"), 1);
    SelectPage(0);
    game.Pass(11);
    SelectPage(4);
    EXPECT_EQ(Asked("getClanWarDataToBattle"), 1);
}

TEST_F(ClanBattlesTest, AfterANewLoginTheOpenPageAsksAtOnce) {
    Open();
    Asked("");
    player.clanWarBattleData = nullptr;
    FindFirst<MainMenuRestoreController>()->ShowNewProfile();
    EXPECT_EQ(Asked("getClanWarDataToBattle"), 1);
}

TEST_F(ClanBattlesTest, WhoeverIsRemovedFromHisClanHasNoDeckForIt) {
    Open();
    FindFirst<ClanBattleDeckWindow>()->Show();
    Call(R"(["clanUser", "RemoveUserFromClanSuccessfully", {"userId": "player-1"}])");
    EXPECT_FALSE(FindFirst<ClanBattleDeckWindow>()->isShowing);
}

TEST_F(ClanBattlesTest, AfterTheWarThePageAwaitsTheNextOne) {
    Open(-5, 300);
    EXPECT_TRUE(IsShown("PnlStartClanWar"));
    tab.OnPlayBtn();
    EXPECT_FALSE(FindFirst<ClanBattleDeckWindow>()->isShowing);
    EXPECT_GT(tab.timerStartClanWar->secondsLeft, 300) << "the server needs some seconds, too";
}

TEST_F(ClanBattlesTest, AClanThatIsNotInTheWarAwaitsTheNextOne) {
    Open();
    EXPECT_FALSE(IsShown("PnlStartClanWar"));
    auto end = std::to_string((game.Get<Time>()->ServerNow().UnixSeconds() + 600) * 1000);
    Call(R"(["clanUser", "SetClanWarDataToBattleUnsuccess", {"inClan": true, "timeEndClanWar": )" + end + "}]");
    EXPECT_TRUE(IsShown("PnlStartClanWar"));
}

TEST_F(ClanBattlesTest, TimesThatAreOverAreNotAskedForAtTheNetworksSpeed) {
    server.Answer("clanUser.endResetBattleTimer", R"([["clanUser", "ResetClanBattleTimer", {"timeResetBattle": 5}]])");
    Open();
    player.userInClanDynamicData->clanWarUserDynamicData->timeResetBattle = 5;
    profile->OnUpdateClanBattlesTime();
    game.Frames(40);
    int asked = Asked("endResetBattleTimer");
    EXPECT_GE(asked, 1);
    EXPECT_LE(asked, 2);

    server.Answer("clanUser.getClanWarDataToBattle", War(-50, -50));
    game.Pass(11);
    SelectPage(0);
    SelectPage(4);
    Asked("");
    game.Frames(40);
    EXPECT_LE(Asked("getClanWarDataToBattle"), 2);
}

TEST_F(ClanBattlesTest, TheEndOfTheWarClosesTheDeckAndEndsTheSearchForItsBattles) {
    const std::string end =
        R"(["clanUser", "ReceiveClanWarEndRewardToBattle", {"chestType": "None", "clanWarGroupIdReward": "g1"}])";
    auto& search = *FindFirst<SearchMatchScreen>();
    Open();
    game.Get<ClanWarParamsList>()->clanParamsData->minCardsForWar = 1;
    tab.OnPlayBtn();
    EXPECT_TRUE(search.isShowing);
    FindFirst<ClanBattleDeckWindow>()->Show();
    Call(end);
    EXPECT_FALSE(search.isShowing);
    EXPECT_FALSE(FindFirst<ClanBattleDeckWindow>()->isShowing);
    EXPECT_TRUE(IsShown("PnlStartClanWar"));

    FindFirst<MenuBattles>()->PlayClickHandler(0);
    Call(end);
    EXPECT_TRUE(search.isShowing) << "that battle is none of the war's";
}

}
