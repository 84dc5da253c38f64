#include "client/mainmenu/settings/settings_wnd.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_getter.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/services/service_settings.h"
#include "client/init/facebook_handler.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/mainmenu/settings/language_window.h"
#include "client/mainmenu/settings/personal_data_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/shop/shop_controller.h"
#include "client/socialplatforms/social_platforms_handler.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/waiting_window.h"
#include "engine/frame/frame.h"
#include "engine/outside/device.h"
#include "engine/outside/haptics.h"
#include "engine/ui/toggle.h"
#include "framework/config/config.h"

namespace Kestrova::Client {

constexpr int LevelOfNewName = 5;

void SettingsSwitch::Set(bool isEnabled, const char* textId) {
    switcher->Set(isEnabled);
    state->SetNewText(textId);
}
void SettingsSwitch::SetOnOffState(bool isEnabled) { Set(isEnabled, isEnabled ? "str_common_on" : "str_common_off"); }
void SettingsSwitch::SetConnectedState(bool isEnabled) {
    Set(isEnabled, isEnabled ? "str_common_connected" : "str_common_disconnected");
}

// A service may never tell what has become of the log-in for which he left the game.
void SettingsWnd::OnEnabled() {
    Hear(Frame::onPause, [this](bool isPaused) { if (!isPaused) cover = nullptr; });
}

void SettingsWnd::ShowWnd() {
    if (_profileController->profileData && _audioManager) ShowAll();
    _notificationController->OnNotificationChangeState.AddIfMissed(this, &SettingsWnd::NotificationChangeState);
    WindowBehaviour::ShowWnd();
}

void SettingsWnd::Hide() {
    if (!isShowing) return;
    WindowBehaviour::Hide();
    _notificationController->OnNotificationChangeState.Remove(this, &SettingsWnd::NotificationChangeState);
}

void SettingsWnd::ShowAll() {
    auto& player = *_profileController->playerData;
    languageText->SetNewText("str_common_language_" + _stringsInitializer->CurrentLocaleKey());
    sound->SetOnOffState(_audioManager->SoundsEnabled());
    music->SetOnOffState(_audioManager->MusicEnabled());
    chat->SetOnOffState(player.isChat);
    taptic->object->SetActive(Haptics::IsSupported());
    taptic->SetOnOffState(player.isTapticEnabled);
    SetNotificationsState(false);
    facebook->SetConnectedState(_facebookHandler->IsLoggedIn());
    playService->object->SetActive(_config->GameSettings->androidTarget == AndroidTarget::GooglePlay);
    SetServicePlatformState(_socialPlatformsHandler->IsLogin());
    SetChangeNameBtnState();
    userId->SetNewText("str_settings_user_id", _profileController->profileData->serverUserId);
    versionNumber->SetNewText("str_settings_version", _config->Version->currentVersion);
}

void SettingsWnd::ChangeSoundState() {
    _audioManager->SetSoundsEnabled(!_audioManager->SoundsEnabled());
    sound->SetOnOffState(_audioManager->SoundsEnabled());
}

void SettingsWnd::ChangeMusicState() {
    _audioManager->SetMusicEnabled(!_audioManager->MusicEnabled());
    music->SetOnOffState(_audioManager->MusicEnabled());
}

void SettingsWnd::ChangeChatState() {
    _profileController->SetChat(!_profileController->playerData->isChat);
    chat->SetOnOffState(_profileController->playerData->isChat);
}

void SettingsWnd::ChangeTapticState() {
    _profileController->SetTaptic(!_profileController->playerData->isTapticEnabled);
    taptic->SetOnOffState(_profileController->playerData->isTapticEnabled);
}

void SettingsWnd::ChangeNotificationsState() {
    bool isWanted = !notifications->switcher->isOn;
    auto& question = *_profileController->playerData->notificationSubscriberData;
    question = NotificationSubscriberData();
    question.shouldAsk = false;
    if (isWanted) _notificationController->RegisterNotifications();
    else _notificationController->UnRegisterNotifications();
    if (NotificationController::IsDeviceEnabled() != isWanted) NotificationController::OpenAppSettings();
    SetNotificationsState(true);
}

// Whoever hasn't answered the game's question yet, or has said no to it, gets none, whatever his phone allows.
void SettingsWnd::SetNotificationsState(bool isClickFromUi) {
    auto& player = *_profileController->playerData;
    bool isDeviceEnabled = NotificationController::IsDeviceEnabled();
    bool isEnabled = isDeviceEnabled && player.isNotificationsEnabled && !player.notificationSubscriberData->shouldAsk;
    Log::Debug("[SetNotificationsState] NotificationController.IsDeviceEnabled: {0}, local-enabled: {1}, "
               "isClickFromUi: {2}", isDeviceEnabled, isEnabled, isClickFromUi);
    notifications->SetOnOffState(isEnabled);
}

void SettingsWnd::FbButtonClick() {
    if (_globalController->isMainTutorialActive) return Tell("fb_not_available");
    bool isLoggedIn = _facebookHandler->IsLoggedIn();
    Log::Debug("[SettingsWnd] FbButtonClick, {0}", isLoggedIn ? "attempt logout" : "login");
    _notificationWnd->Show(isLoggedIn ? "fb_logout_profile" : "fb_login_profile", true, false);
    _notificationWnd->OnButtonRight.Add(
        this, isLoggedIn ? &SettingsWnd::LogOutOfFacebook : &SettingsWnd::LogInToFacebook);
    _analyticsController->SendWindow("facebook", "opened");
}

void SettingsWnd::LogInToFacebook() {
    cover = _waitingWindow->Cover();
    _facebookHandler->OnAuthCallback.AddIfMissed(this, &SettingsWnd::OnAuthCallback);
    _facebookHandler->LogIn();
}

void SettingsWnd::OnAuthCallback(bool isAuth) {
    cover = nullptr;
    _facebookHandler->OnAuthCallback.Remove(this, &SettingsWnd::OnAuthCallback);
    facebook->SetConnectedState(_facebookHandler->IsLoggedIn());
    if (!isAuth) return Tell("fb_auth_error");
    AwaitAccount();
}

void SettingsWnd::LogOutOfFacebook() {
    if (!_clientRpcController->isLogin) return Tell("fb_not_available");
    _facebookHandler->LogOut();
    facebook->SetConnectedState(_facebookHandler->IsLoggedIn());
    AwaitAccount();
}

// Whose account it is from now on, the server decides.
void SettingsWnd::AwaitAccount() {
    _server->Cover({Answer(_clientRpcController->OnContinueGame), Answer(_clientRpcController->OnRestartGame)});
}

void SettingsWnd::GameCenterButtonClick() {
    if (_globalController->isMainTutorialActive) return Tell("game_center_not_available");
    Log::Debug("[GameCenterButtonClick]");
    LogInToServicePlatform();
}

void SettingsWnd::PlayServiceButtonClick() {
    if (_globalController->isMainTutorialActive) return Tell("play_service_not_available");
    Log::Debug("[PlayServiceButtonClick]");
    LogInToServicePlatform();
}

void SettingsWnd::LogInToServicePlatform() {
    cover = _waitingWindow->Cover();
    _socialPlatformsHandler->OnLogin.AddIfMissed(this, &SettingsWnd::OnLoginServicePlatform);
    _socialPlatformsHandler->Authenticate();
}

void SettingsWnd::OnLoginServicePlatform(bool success) {
    _socialPlatformsHandler->OnLogin.Remove(this, &SettingsWnd::OnLoginServicePlatform);
    Log::Debug("[OnLoginServicePlatform] {0}", success);
    cover = nullptr;
    SetServicePlatformState(success);
    if (success) {
        Log::Debug("[OnLoginServicePlatform] AddSocialType: PlayService");
        return _profileController->AddSocialType(SocialType::PlayService);
    }
    _profileController->RemoveSocialType(SocialType::PlayService);
    Tell("play_service_auth_error");
}

void SettingsWnd::SetServicePlatformState(bool isEnabled) {
    Log::Debug("[SetServicePlatformState] flag {0}", isEnabled);
    playService->Get<Button>()->interactable = !isEnabled;
    playService->SetConnectedState(isEnabled);
}

void SettingsWnd::LanguageButtonClick() { _languageWindow->Show(); }

void SettingsWnd::SetChangeNameBtnState() {
    bool isAllowed = _menuUnlocks->Level() >= LevelOfNewName;
    nameText->text = _profileController->profileData->name;
    changeNameButton->interactable = isAllowed;
    changeNameNotActiveButton->SetActive(!isAllowed);
}

void SettingsWnd::ChangeNameButtonClick() {
    _changeNameWindow->Show([this](String name) {
        _server->Ask("profile", "changeName", New<ChangeNameArgs>(name), {
            Answer(_profile->OnUpdateProfileDataSuccess, this, &SettingsWnd::SetChangeNameBtnState),
            Answer(_profile->OnUpdateProfileDataUnsuccess, this, &SettingsWnd::RefuseName)});
    }, true);
}

// All but the first names cost dog tags.
void SettingsWnd::RefuseName() {
    Tell("not_enougth_cristal");
    _notificationWnd->OnButtonCenter.Add([this] {
        Hide();
        _shopController->ScrollToTokens();
    });
}

void SettingsWnd::ChangeNameButtonNotActiveClick() { Tell("change_name_not_allowed"); }
void SettingsWnd::PersonalDataButtonClick() { _personalDataWindow->Show(); }

void SettingsWnd::SupportClick() {
    ThisDevice::OpenUrl("mailto:" + ServiceSettings::Get().supportMail + "?subject=FeedbackTolvane" +
                        _config->Version->currentVersion);
}
void SettingsWnd::CompanyClick() { ThisDevice::OpenUrl(ServiceSettings::Get().companyUrl); }

void SettingsWnd::Tell(const char* id) { _notificationWnd->Show(id, false, false); }

}
