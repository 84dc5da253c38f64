#include "client/mainmenu/settings/settings_wnd.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/personal_data_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/lock_panel.h"
#include "engine/outside/facebook.h"
#include "engine/outside/haptics.h"
#include "engine/outside/notifications.h"
#include "engine/outside/recorder.h"
#include "engine/ui/input_field.h"
#include "engine/ui/toggle.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct SettingsTest : MenuTest {
    SettingsWnd* settings = FindFirst<SettingsWnd>();

    bool IsOn(const char* name) { return FindByName(name)->GetBelow<Toggle>()->isOn; }
    void Tap(const char* name) {
        game.Tap(*FindByName(name));
        game.Frames(20);
    }
};

TEST_F(SettingsTest, SwitchesDoWhatTheySay) {
    settings->Show();
    game.Frames(20);
    auto& player = *profile->playerData;
    auto* audio = FindFirst<AudioManager>();
    auto vibrates = [&] {
        Recorder::TakeNotes();
        profile->Vibrate(Haptics::Success);
        return !Recorder::TakeNotes().empty();
    };
    std::pair<const char*, std::function<bool()>> switches[] = {
        {"Sound", [=] { return audio->SoundsEnabled(); }}, {"Music", [=] { return audio->MusicEnabled(); }},
        {"Chat", [&] { return player.isChat; }}, {"Taptic", vibrates},
        {"Notifications", [&] { return Notifications::IsAllowed(); }}};
    EXPECT_FALSE(IsOn("Notifications")) << "he was never asked";
    Tap("Notifications");
    EXPECT_TRUE(IsOn("Notifications"));
    for (auto& [name, value] : switches) {
        SCOPED_TRACE(name);
        for (int i = 0; i < 2; ++i) {
            bool before = value();
            Tap(name);
            EXPECT_NE(value(), before);
            EXPECT_EQ(IsOn(name), value());
        }
    }
    Tap("Notifications");
    Notifications::isAllowed = true;
    EXPECT_EQ(Notifications::AskPermission(), Notifications::Permission::Denied) << "the answer lasts";
}

// His phone allows them, as most do.
TEST_F(SettingsTest, WhoHasSaidNoToNotificationsGetsNone) {
    profile->playerData->notificationSubscriberData->shouldAsk = false;  // often enough
    settings->Show();
    EXPECT_FALSE(IsOn("Notifications"));
    EXPECT_FALSE(profile->GetIsNotificationsEnabled());
}

TEST_F(SettingsTest, AnAccountIsForgottenOnlyOnceTheServerKnows) {
    auto& window = *FindFirst<PersonalDataWindow>();
    String token = profile->playerData->accessToken = "at_1";
    auto remove = [&] {
        window.PersonalDataDelete();
        Press("ButtonLeftClk");
    };
    window.PersonalDataDelete();
    Press("ButtonRightClk");
    EXPECT_EQ(profile->playerData->accessToken, token);

    remove();
    EXPECT_EQ(profile->playerData->accessToken, token);
    EXPECT_TRUE(game.Await([&] { return Scenes::ActiveName() == "init"; }));
    EXPECT_EQ(profile->playerData->accessToken, "");
    EXPECT_TRUE(server.Await("profile.deleteUser", 1, 0));
    auto told = Recorder::TakeNotes();
    EXPECT_TRUE(std::ranges::any_of(told, [](auto& note) { return String(note).Contains("\"erasure\""); }));
}

TEST_F(SettingsTest, ANameIsShownOnceTheServerHasTakenIt) {
    auto& names = *FindFirst<ChangeNameWindow>();
    auto rename = [&] {
        CallByName(*settings, "ChangeNameButtonClick");
        names.nameField->SetValue("Heron");
        names.confirmBtn->ButtonPressed();
    };
    settings->Show();
    auto old = profile->profileData->name;
    server.Answer("profile.changeName", R"([["profile", "UpdateProfileDataUnsuccess"]])");
    rename();
    EXPECT_TRUE(game.Await([&] { return Message() == "not_enougth_cristal"; }));
    EXPECT_EQ(settings->nameText->text, old);
    Press("ButtonCenterClk");
    EXPECT_FALSE(settings->isShowing) << "the button leads to the shop";

    settings->Show();
    server.Answer("profile.changeName", R"([["profile", "UpdateProfileDataSuccess", {"playerName": "$playerName"}]])");
    rename();
    EXPECT_EQ(settings->nameText->text, old);
    EXPECT_TRUE(game.Await([&] { return settings->nameText->text == "Heron"; }));
}

TEST_F(SettingsTest, TheAccountCanBeLinkedToFacebook) {
    Facebook::answer = "4711";
    CallByName(*settings, "FbButtonClick");
    EXPECT_EQ(Message(), "fb_login_profile");
    Press("ButtonRightClk");
    EXPECT_TRUE(server.Await("playerAuth.replaceAccessToken"));
}

TEST_F(SettingsTest, OfflineNothingIsRenamedDeletedOrLocked) {
    profile->playerData->accessToken = "at_1";
    settings->Show();
    LoseLine();
    CallByName(*settings, "ChangeNameButtonClick");
    auto& names = *FindFirst<ChangeNameWindow>();
    names.nameField->SetValue("Sparrow");
    names.confirmBtn->ButtonPressed();
    EXPECT_EQ(settings->nameText->text, profile->profileData->name);

    FindFirst<PersonalDataWindow>()->PersonalDataDelete();
    Press("ButtonLeftClk");
    EXPECT_EQ(Message(), "personal_data_not_deleted");
    EXPECT_EQ(profile->playerData->accessToken, "at_1");

    Facebook::answer = "1";
    Facebook::LogIn({}, [](String) {});
    CallByName(*settings, "FbButtonClick");
    EXPECT_EQ(Message(), "fb_logout_profile");
    Press("ButtonRightClk");
    EXPECT_EQ(Message(), "fb_not_available");
    EXPECT_TRUE(Facebook::IsLoggedIn());
    EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
}

}
