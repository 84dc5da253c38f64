#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine {
class Text;
class Toggle;
}
namespace Vantrel { struct Config; }

namespace Kestrova::Client {

class StringsGetter;

// A line of the settings that is on or off. The whole line is its button.
class SettingsSwitch : public BaseBehaviour {
public:
    CLASS(SettingsSwitch, BaseBehaviour)
    FIELDS((Link<StringsGetter>) state, (Link<Toggle>) switcher)

    void SetOnOffState(bool isEnabled);
    void SetConnectedState(bool isEnabled);

private:
    void Set(bool isEnabled, const char* textId);
};

class SettingsWnd : public WindowBehaviour {
public:
    CLASS(SettingsWnd, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClientRpcController*) _clientRpcController,
        (Config*) _config,
        (class FacebookHandler*) _facebookHandler,
        (class GlobalController*) _globalController,
        (class MenuUnlocks*) _menuUnlocks,
        (class NotificationController*) _notificationController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (class SocialPlatformsHandler*) _socialPlatformsHandler,
        (class StringsInitializer*) _stringsInitializer,
        (Reference<class ChangeNameWindow>) _changeNameWindow,
        (Reference<class LanguageWindow>) _languageWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class PersonalDataWindow>) _personalDataWindow,
        (Reference<class ShopController>) _shopController,
        (Reference<class WaitingWindow>) _waitingWindow)
    FIELDS(
        (Link<SettingsSwitch>) sound,
        (Link<SettingsSwitch>) music,
        (Link<SettingsSwitch>) chat,
        (Link<SettingsSwitch>) taptic,
        (Link<SettingsSwitch>) notifications,
        (Link<SettingsSwitch>) facebook,
        (Link<SettingsSwitch>) playService,
        (Link<StringsGetter>) languageText,
        (Link<Text>) nameText,
        (Link<Button>) changeNameButton,
        (Link<SceneObject>) changeNameNotActiveButton,  // over it while the player can't change his name yet
        (Link<StringsGetter>) userId,
        (Link<StringsGetter>) versionNumber)
    CALLS(ChangeSoundState, ChangeMusicState, ChangeChatState, ChangeTapticState, ChangeNotificationsState,
          FbButtonClick, GameCenterButtonClick, PlayServiceButtonClick, LanguageButtonClick, ChangeNameButtonClick,
          ChangeNameButtonNotActiveClick, PersonalDataButtonClick, SupportClick, CompanyClick)

    void ShowWnd() override;
    void Hide() override;

    void OnEnabled() override;

private:
    void ShowAll();

    void ChangeSoundState();
    void ChangeMusicState();
    void ChangeChatState();
    void ChangeTapticState();

    // The player allows notices in the system's settings. The switch leads there, unless they are allowed already and
    // only the game had not asked him yet, and shows what he has chosen.
    void ChangeNotificationsState();
    void NotificationChangeState() { SetNotificationsState(false); }
    void SetNotificationsState(bool isClickFromUi);

    void FbButtonClick();
    void LogInToFacebook();
    void OnAuthCallback(bool isAuth);
    void LogOutOfFacebook();
    void AwaitAccount();

    void GameCenterButtonClick();
    void PlayServiceButtonClick();
    void LogInToServicePlatform();
    void OnLoginServicePlatform(bool success);
    void SetServicePlatformState(bool isEnabled);

    void LanguageButtonClick();
    void SetChangeNameBtnState();
    void ChangeNameButtonClick();
    void RefuseName();
    void ChangeNameButtonNotActiveClick();
    void PersonalDataButtonClick();
    void SupportClick();
    void CompanyClick();
    void Tell(const char* id);

    std::shared_ptr<void> cover;  // while the player logs in to a service
};

}
