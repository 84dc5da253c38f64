#include "client/clan/editors/badge_constructor_window.h"
#include "client/clan/editors/clan_card_editor.h"
#include "client/clan/editors/clan_settings_window.h"
#include "client/clan/editors/create_clan_window.h"
#include "client/clan/editors/location_window.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/clan/search/advanced_search_window.h"
#include "client/common/profile/profile_data.h"
#include "client/ui/popups/line_text_info.h"
#include "client/ui/stepper.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct ClanEditorsTest : MenuTest {
    ClanSettingsWindow& settings = *FindFirst<ClanSettingsWindow>();
    ClanCardEditor& card = *settings.card;

    ClanEditorsTest() {
        profile->profileData->userStatistic->userStatistic.Set("MaxBattlePoints", 5000);
        profile->OnUpdateProfile();
    }
    std::string Toasts() {
        Call(R"(["clanUser", "NotifyUserOfflineInClan", {"userId": "nobody"}])");  // which comes after any answer
        game.Frames(2);
        std::string all;
        for (auto* line : FindAll<LineTextInfo>()) all += line->GetBelow<Text>()->text + " ";
        game.Pass(5);
        return all;
    }
    void Edit(ClanInfo::JoiningType type = ClanInfo::JoiningType::Open) {
        auto clan = New<ClanData>();
        clan->clanId = "c1";
        clan->name = "Wolves";
        clan->description = "Howl!";
        clan->joiningType = type;
        clan->location = ClanInfo::Location::All;
        settings.Show(clan);
    }
};

TEST_F(ClanEditorsTest, AClanNeedsAmmoAndAName) {
    FindFirst<PanelClanTabs>()->SelectTab(1);
    auto& window = *FindFirst<CreateClanWindow>();
    auto create = [&](int ammo, const char* name) {
        profile->profileData->ammo = ammo;
        window.clanNameField->SetValue(name);
        Asked("");
        CallByName(window, "OnCreateClick");
        std::string sent = Asked("createClan") ? "sent " : "";
        return sent + Toasts();
    };
    int price = std::stoi(window.priceText->text);
    EXPECT_EQ(create(price - 1, ""), "Not enough ammo ");
    EXPECT_EQ(create(price, ""), "Give your clan a name ");
    EXPECT_EQ(create(price, "fuck"), "This name can't be used ");

    auto refuse = [&](const char* why) {
        server.Answer("clanUser.createClan",
                      Format(R"([["clanUser", "ClanCreateUnsuccessfully", {{"clanCreateResult": "{0}"}}]])", why));
        return create(price, " ");
    };
    EXPECT_EQ(refuse("ErrorAlreadyExist"), "sent There is a clan with this name ");
    EXPECT_EQ(refuse("ErrorInsufficientFunds"), "sent Not enough ammo ");
    EXPECT_EQ(refuse("ErrorInternal"), "sent The clan could not be created ");
    EnterClan();
    EXPECT_EQ(create(0, "Wolves"), "") << "a second tap, after the clan has come";
}

TEST_F(ClanEditorsTest, ArrowsLeaveOutWhatNoLeaderCanChoose) {
    auto press = [&](const char* arrow) {
        CallByName(card, arrow);
        return card.typeText->text + " " + card.trophies->value->text;
    };
    Edit(ClanInfo::JoiningType::Closed);
    EXPECT_EQ(card.typeText->text, "Closed");
    EXPECT_EQ(press("OnTypeNextClick"), "By invitation 0");
    EXPECT_EQ(press("OnTypeNextClick"), "Open 0");
    EXPECT_EQ(press("OnTypePrevClick"), "By invitation 0");
    EXPECT_EQ(press("OnTypePrevClick"), "Open 0");
    EXPECT_FALSE(card.trophies->prev->interactable);
    for (int i = 0; i < 4; ++i) card.trophies->next->Click();
    EXPECT_TRUE(card.trophies->next->interactable);
    card.trophies->next->Click();
    EXPECT_EQ(card.Trophies(), 1000);
    EXPECT_FALSE(card.trophies->next->interactable);
}

TEST_F(ClanEditorsTest, OnlyChangesAreSent) {
    auto save = [&] {
        Asked("");
        CallByName(settings, "OnSaveClick");
        EXPECT_TRUE(game.Await([&] { return !settings.isShowing; }));
        return Asked("clanChangeData");
    };
    Edit();
    EXPECT_EQ(save(), 0);
    Edit();
    card.clanDescriptionField->SetValue("Howl louder!");
    EXPECT_EQ(save(), 1);
}

TEST_F(ClanEditorsTest, PickersReachAllWhoListen) {
    auto& filter = *FindFirst<AdvancedSearchWindow>();
    auto& locations = *FindFirst<LocationWindow>();
    Edit();
    CallByName(card, "OnLocationClick");
    locations.ChangeLocation(ClanInfo::Location::Korean);
    EXPECT_EQ(card.locationText->text, "Korean");
    EXPECT_EQ(filter.currentLocation, ClanInfo::Location::Korean);
    FindFirst<BadgeConstructorWindow>()->ChangeBadge(ClanInfo::BadgeType::Badge_7);
    EXPECT_EQ(card.badge, ClanInfo::BadgeType::Badge_7);
}

TEST_F(ClanEditorsTest, NewsOfTheClanDontUndoWhatTheLeaderWrites) {
    Edit();
    card.clanDescriptionField->SetValue("We are");
    auto tell = [&](const char* clanId) {
        Call(Format(R"(["clanUser", "UpdateClanData", {{"clanData": {{"clanId": "{0}", "description": "Howl!!",
            "necessaryBattlePoints": 400}}}}])", clanId));
        return card.Description() + " " + card.trophies->value->text;
    };
    EXPECT_EQ(tell("c2"), "We are 0");
    EXPECT_EQ(tell("c1"), "We are 400");
}

}
