#include "client/clan/chat/clan_chat_window.h"
#include "client/clan/editors/clan_card_editor.h"
#include "client/clan/editors/clan_settings_window.h"
#include "client/clan/friends/add_friend_window.h"
#include "client/clan/friends/friend_list_window.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/profile/player_data.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/mainmenu/notices/menu_tutorial_direct_control_window.h"
#include "client/mainmenu/settings/account_deletion.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/personal_data_window.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/shop/card_crafting_window.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/window_line_controller.h"
#include "engine/outside/rewarded_ads.h"
#include "engine/ui/input_field.h"
#include "server/player.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

// For some seconds nobody knows that the line is dead. What the player decides then doesn't count, and isn't gone either.
struct DyingLineTest : SessionTest {
    void Die(std::set<std::string> requests) {
        requests.insert("time.getServerTime");  // which would tell that they have arrived
        server->Lose(requests, false);
    }
    void Return() {
        Pass(0.5f);
        Cut();
        UntilConnected();
        Pass(1);
    }
    void Change(const std::string& name, const std::function<void(Server::Player&)>& change) {
        game.End();
        LocalStorage::RemoveStorage();
        auto player = Server::Player::Load(name, game.folder + "/account.json");
        change(*player);
        player->Save();
        PlayAs(name);
    }
};

TEST_F(DyingLineTest, TheOnlyKeyToAnAccountIsKeptUntilItIsDeleted) {
    PlayAs("veteran");
    auto& device = *game.Get<ProfileController>();
    auto token = device.playerData->accessToken;
    Die({"profile.deleteUser"});
    FindFirst<PersonalDataWindow>()->PersonalDataDelete();
    CallByName(*FindFirst<NotificationWnd>(), "ButtonLeftClk");
    Pass(0.5f);
    Cut();
    EXPECT_EQ(device.playerData->accessToken, token);
    Until([&] { return device.playerData->accessToken != token; });
    Await("profile.deleteUser", 2);
}

constexpr auto AccountRemoved = R"([["system", "onError", {
    "errorLevel": "ERROR", "errorName": "LogoutException", "errorMessage": "UserRemoved", "rpcMessage": ""}]])";

TEST_F(DyingLineTest, ASessionThatEndsWithItsAccountLeavesNothingBehind) {
    PlayAs("veteran");
    auto& device = *game.Get<ProfileController>();
    auto token = device.playerData->accessToken;
    server->Answer("profile.deleteUser", AccountRemoved);
    server->Lose({"time.getServerTime"}, false);
    FindFirst<PersonalDataWindow>()->PersonalDataDelete();
    CallByName(*FindFirst<NotificationWnd>(), "ButtonLeftClk");
    Until([&] { return device.playerData->accessToken != token; });
    Pass(1);
    EXPECT_EQ(Scenes::ActiveName(), "init");
    EXPECT_EQ(Notice(), "");
}

TEST_F(DyingLineTest, WhoseAccountIsRemovedOnAnotherDeviceBeginsAnew) {
    PlayAs("veteran");
    auto& device = *game.Get<ProfileController>();
    auto token = device.playerData->accessToken;
    server->Call(AccountRemoved);
    Until([&] { return Notice() == "error_user_removed"; });
    PressOk();
    EXPECT_NE(device.playerData->accessToken, token);
}

// Some servers end the line with the account, each time that they are told.
TEST_F(DyingLineTest, TheServerIsntToldOfADeletionForEver) {
    PlayAs("veteran");
    auto& device = *game.Get<ProfileController>();
    auto token = device.playerData->accessToken;
    Die({"profile.deleteUser"});
    auto& deletion = *game.Get<AccountDeletion>();
    deletion.Begin();
    for (int login : {1, 2}) {
        deletion.GoOn();
        EXPECT_EQ(device.playerData->accessToken, token) << "the line may have been bad " << login;
    }
    deletion.GoOn();
    EXPECT_NE(device.playerData->accessToken, token);
}

// The profile that comes then was written before.
TEST_F(DyingLineTest, AVideoThatEndsDuringALoginCountsForItsChest) {
    PlayAs("veteran");
    auto& player = *game.Get<ProfileController>();
    int before = player.profileData->slotSpeedUpCount;
    FindFirst<MenuChestController>()->SpeedUpClick(1);
    auto isOver = std::make_shared<bool>(false);
    game.Get<Profile>()->OnGetProfileServer.AddUntil(isOver, [=](auto) {
        *isOver = true;
        RewardedAds::onRewarded("video", "reward", 1);
    });
    Cut();
    UntilConnected();
    Await("profile.speedUpOpeningChest");
    Pass(1);
    EXPECT_EQ(player.profileData->slotSpeedUpCount, before + 1);
}

TEST_F(DyingLineTest, WhatWasWrittenToTheClanIsStillThere) {
    PlayAs("veteran");
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
    Pass(1);
    Die({"clanUser.writeMessageToClan"});
    auto& chat = *FindFirst<ClanChatWindow>();
    chat.OnWriteClickEnd("Where");
    chat.OnWriteClickEnd("At dawn");
    CallByName(chat, "OnWriteClick");
    FindByName("Keyboard")->GetBelow<InputField>()->SetValue("By the ri");  // he hasn't done yet
    Return();
    for (auto text : {"By the ri", "Where", "At dawn"}) {
        auto* line = FindByName("Keyboard");
        ASSERT_TRUE(line);
        EXPECT_EQ(line->GetBelow<InputField>()->Value(), String(text));
        game.Tap(*line->GetBelow<Button>()->object);
        Pass(0.5f);
    }
    game.Get<Profile>()->OnSetRestoreMainMenuData(New<SetRestoreMainMenuDataArgs>());  // also while it is on its way
    EXPECT_FALSE(FindByName("Keyboard"));
    Await("clanUser.writeMessageToClan", 5);
    Pass(1);
    EXPECT_FALSE(FindByName("Keyboard"));
}

TEST_F(DyingLineTest, ANewFriendsIdIsStillThere) {
    PlayAs("veteran");
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(int(PanelScreenType::Clans));
    FindFirst<PanelClanTabs>()->SelectTab(4);
    Pass(1);
    FindFirst<FriendListWindow>()->OpenAddFriend();
    auto& window = *FindFirst<AddFriendWindow>();
    window.userIdField->SetValue("player-77");
    Die({"profile.addFriend"});
    window.AddFriend();
    auto canAdd = [] { return FindByName("BtnAddFriend")->Get<Button>()->CanBeUsed(); };
    window.Close();
    EXPECT_TRUE(window.isShowing && !canAdd()) << "he could ask twice";
    Return();
    ASSERT_TRUE(window.isShowing);
    EXPECT_EQ(window.userIdField->Value(), "player-77");
    EXPECT_TRUE(canAdd());
    window.AddFriend();
    Until([&] { return !window.isShowing; });
    Await("profile.addFriend", 2);
}

TEST_F(DyingLineTest, TheClansNewSettingsStayOpen) {
    PlayAs("veteran");
    auto& settings = *FindFirst<ClanSettingsWindow>();
    settings.Show(game.Get<ProfileController>()->profileData->clan->clanData);
    settings.card->clanDescriptionField->SetValue("Howl louder!");
    Die({"clanUser.clanChangeData"});
    CallByName(settings, "OnSaveClick");
    Return();
    EXPECT_TRUE(settings.isShowing);
    EXPECT_EQ(settings.card->clanDescriptionField->Value(), "Howl louder!");
    CallByName(settings, "OnSaveClick");
    Until([&] { return !settings.isShowing; });
    EXPECT_EQ(game.Get<ProfileController>()->profileData->clan->clanData->description, "Howl louder!");
}

TEST_F(DyingLineTest, AFirstNameIsAskedForUntilTheServerHasIt) {
    PlayAs("regular");
    Set(TriggerBoolParameters::is_name_player_end, false);
    FindFirst<MenuTutorials>()->CheckTutorial();
    auto& window = *FindFirst<ChangeNameWindow>();
    ASSERT_TRUE(window.isShowing);
    window.nameField->SetValue("Heron");
    Return();
    EXPECT_EQ(window.nameField->Value(), "Heron") << "he was still writing";
    Die({"profile.changeName"});
    window.confirmBtn->ButtonPressed();
    EXPECT_FALSE(window.isShowing);
    Return();
    ASSERT_TRUE(window.isShowing);
    EXPECT_EQ(window.nameField->Value(), "Heron");
    window.confirmBtn->ButtonPressed();
    auto& device = *game.Get<ProfileController>()->playerData;
    Until([&] { return device.sentName.IsNullOrEmpty(); });
    EXPECT_EQ(game.Get<ProfileController>()->profileData->name, "Heron");
    Return();
    EXPECT_FALSE(window.isShowing);
}

// Other servers may not count the first name as a change.
TEST_F(DyingLineTest, WhoeverHasANameKeepsIt) {
    Change("regular", [](auto& player) { player.changeNameCounter = 0; });
    EXPECT_FALSE(FindFirst<ChangeNameWindow>()->isShowing);
    game.Get<ProfileController>()->playerData->sentName = game.Get<ProfileController>()->profileData->name;
    Return();
    EXPECT_FALSE(FindFirst<ChangeNameWindow>()->isShowing) << "only the answer was lost";
}

TEST_F(DyingLineTest, ALessonsRewardCoversNothingForGood) {
    using enum TutorialInfo::TutorialState;
    Change("regular", [](auto& player) { player.tutorialProfile->ChangeTutorialState("DirectControl", Played); });
    auto& window = *FindFirst<MenuTutorialDirectControlWindow>();
    FindFirst<WindowLineController>()->HideCurrentWnd();  // that of the day, which came first
    ASSERT_TRUE(window.isShowing);
    server->Lose({"profile.getTutorialDirectControlReward"}, true);
    CallByName(window, "ClaimReward");
    Return();
    EXPECT_FALSE(FindFirst<WaitingWindow>()->isShowing);
}

TEST_F(DyingLineTest, WhoHasHisCraftedCardIsntAskedToChooseItAgain) {
    PlayAs("veteran");
    auto& window = *FindFirst<CardCraftingWindow>();
    window.Show();
    window.OnBtnCraft();
    Pass(6);
    ASSERT_TRUE(window.pnlChooseState->isInteractable);
    CallByName(*window.cardViews[0], "Choose");
    server->Lose({"profile.chooseCardCraftingCardType"}, true);
    window.OnBtnChoose();
    Return();
    EXPECT_FALSE(window.pnlChooseState->isInteractable);
}

}
