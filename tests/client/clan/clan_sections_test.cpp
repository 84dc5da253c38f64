#include "client/clan/battles/clan_battle_tab.h"
#include "client/clan/clan_section.h"
#include "client/clan/clan_sections_controller.h"
#include "client/clan/editors/badge_constructor_window.h"
#include "client/clan/editors/location_window.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_request_friendly_battle_top.h"
#include "client/ui/open_close_screen.h"
#include "engine/outside/recorder.h"
#include "engine/ui/text.h"
#include "framework/injection/catalogue.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client::ClanSectionsTest {

std::string told;

struct ListeningPage : BaseBehaviour, IOpenCloseScreen {
    CLASS(ListeningPage, BaseBehaviour)
    void PreOpen() override { told += "PreOpen "; }
    void PostOpen() override { told += "PostOpen "; }
    void PreClose() override { told += "PreClose "; }
    void PostClose() override { told += "PostClose "; }
};
CATALOGUE(ClanSectionsTest) { Component<ListeningPage>(); }

struct ClanSectionsTest : MenuTest {
    HorizontalScrollSnap& pager = *FindFirst<HorizontalScrollSnap>();
    PanelClanTabs& tabs = *FindFirst<PanelClanTabs>();

    ClanSectionsTest() {
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        profile->OnUpdateProfile();
    }
    void Open(PanelScreenType screen) {
        pager.MoveToScreen(int(screen));
        game.Pass(1);
    }
    ClanSectionRoot* Section(const char* name) { return FindByName(name)->Get<ClanSectionRoot>(); }
    // The tabs' names and the window in each of the first two sections
    std::string Shown() {
        std::string text;
        for (auto* tab : FindAll<ClanSectionButton>()) text += tab->text->Get<Text>()->text + " ";
        for (auto* name : {"ChatSection", "ListSection"}) {
            auto* section = Section(name);
            for (auto& window : {section->window, section->windowInClan})
                if (window->IsActive()) text += window->name + " ";
        }
        return text;
    }
};

TEST_F(ClanSectionsTest, TheFirstTwoDependOnTheClan) {
    EXPECT_EQ(Shown(), "Search Create War Map Buildings Friends SearchWindow ") << "the others have not been seen yet";
    tabs.SelectTab(4);
    EnterClan();
    Call(R"(["clanUser", "JoinToClanSuccessfully", {"clanId": "c1"}])");
    EXPECT_EQ(tabs.currentBtnIndex, 0);
    tabs.SelectTab(1);
    EXPECT_EQ(Shown(), "Chat Search War Map Buildings Friends ChatWindow ListWindow ");
    EXPECT_EQ(Section("ListSection")->topPanelText->text, "Search");

    Call(R"(["clanUser", "LeaveClanSuccessfully", {"leftClanUserId": "player-1"}])");
    EXPECT_EQ(tabs.currentBtnIndex, 0);
    tabs.SelectTab(1);
    EXPECT_EQ(Shown(), "Search Create War Map Buildings Friends SearchWindow CreateWindow ");
    EXPECT_EQ(Section("ListSection")->topPanelText->text, "Create");
}

TEST_F(ClanSectionsTest, FollowAClanThatWasLostWithTheLine) {
    EnterClan();
    Call(R"(["clanUser", "JoinToClanSuccessfully", {"clanId": "c1"}])");
    profile->profileData->clan = nullptr;
    Call(R"(["profile", "SetRestoreMainMenuData", {}])");
    EXPECT_TRUE(Shown().starts_with("Search Create")) << Shown();
    EXPECT_TRUE(Section("ChatSection")->window->IsActive());
}

// Nothing closes a screen that a drag has only announced.
TEST_F(ClanSectionsTest, OpenOnceTheScreenIsTheCurrentOne) {
    auto& page = *tabs.tabsList[2]->object->Add<ListeningPage>();
    tabs.SetActiveTab(2);
    auto& clans = *FindFirst<ClanSectionsController>();
    told.clear();
    clans.PreOpen();
    clans.PreClose();
    EXPECT_EQ(told, "");
    Open(PanelScreenType::Clans);
    EXPECT_EQ(std::exchange(told, ""), "PreOpen PostOpen ");
    Open(PanelScreenType::Battle);
    EXPECT_EQ(std::exchange(told, ""), "PreClose PostClose ");
    tabs.SelectTab(0);
    tabs.SelectTab(2);
    EXPECT_EQ(told, "") << "it opens with the screen";
    EXPECT_TRUE(page.IsOn());
}

TEST_F(ClanSectionsTest, OnlyAnOpenChatCountsAsRead) {
    auto read = [&] {
        game.Pass(1);
        return profile->GetChatReadMessageList().Count();
    };
    EnterClan();  // as each login tells of it
    EXPECT_EQ(read(), 0);
    CallByName(*FindFirst<ClanBattleTab>(), "OnShowClanWarMapBtn");
    EXPECT_EQ(read(), 0);
    Open(PanelScreenType::Battle);
    FindFirst<MenuRequestFriendlyBattleTop>()->GoToFriendTab();
    EXPECT_EQ(read(), 0);
    tabs.SelectTab(0);
    EXPECT_EQ(read(), 2);
}

TEST_F(ClanSectionsTest, AreReportedToTheStatistics) {
    auto reports = [&](int tab, const char* name) {
        Recorder::TakeNotes();
        tabs.SelectTab(tab);
        auto notes = Recorder::TakeNotes();
        return std::ranges::any_of(notes, [&](auto& note) { return note.find(name) != note.npos; });
    };
    EXPECT_TRUE(reports(1, "clan_create"));
    EXPECT_TRUE(reports(4, "clan_top"));
    EXPECT_TRUE(reports(1, "clan_create")) << "each time";
    EnterClan();
    EXPECT_FALSE(reports(0, "clan_"));
    EXPECT_FALSE(reports(1, "clan_"));
}

TEST_F(ClanSectionsTest, APickerLiesOverTheSectionThatOpenedIt) {
    auto& locations = *FindFirst<LocationWindow>();
    auto* home = locations.object->Parent();
    ClanInfo::Location chosen = {};
    locations.ChangeLocation.Add([&](ClanInfo::Location location) { chosen = location; });
    EXPECT_EQ(locations.object->GetAllBelow<LocationElement>(true).size(), 11) << "ten and their sample";

    auto* section = Section("ListSection");
    locations.Show(section);
    EXPECT_EQ(locations.object->Parent(), section->object->Parent());
    EXPECT_GT(locations.object->Order(), section->object->Order());
    FindByName("Korean")->Get<Button>()->Click();
    EXPECT_EQ(chosen, ClanInfo::Location::Korean);
    EXPECT_FALSE(locations.isShowing);
    EXPECT_EQ(locations.object->Parent(), home);

    locations.Show(section);
    tabs.SelectTab(4);
    EXPECT_FALSE(locations.isShowing) << "it closes with the section";

    locations.Show(nullptr);
    EXPECT_EQ(locations.object->Parent(), home);
    EXPECT_EQ(locations.object->Order(), home->ChildCount() - 1) << "in front";

    FindFirst<BadgeConstructorWindow>()->Show();
    EXPECT_TRUE(FindByName("Badge_36"));
    EXPECT_FALSE(FindByName("None"));
}

}
