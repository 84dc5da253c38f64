#pragma once
#include "base/values/enumeration.h"
#include "client/cheater/cheater_window.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class DropDown;
class InputField;
class Text;
class Toggle;
}
namespace Vantrel {
class Time;
struct Config;
}

namespace Kestrova::Client {

struct GetPromoSuccessfullArgs;
struct GetPromoUnSuccessfullArgs;

// Ends every lesson of the account at once, and gives the player a name.
class CheaterSkipTutorial : public CheaterWindow {
public:
    CLASS(CheaterSkipTutorial, CheaterWindow)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class Cheater>) _cheater)
    FIELDS((Link<InputField>) inputFieldId, (Link<Button>) btnSkip)
    CALLS(SkipAllTutorial)

    void SkipAllTutorial();

private:
    void OnCheaterSkipAllTutorialCallback();
};

class CheaterAddFriend : public CheaterWindow {
public:
    CLASS(CheaterAddFriend, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (ProfileController*) _profileController)
    FIELDS((Link<InputField>) inputFieldFriendUserId, (Link<Text>) myUserId, (Link<Text>) message)
    CALLS(AddFriend)

    void AddFriend();

    void OnEnabled() override;
};

// Plays another account on this device: the server binds a new access token to it.
class CheaterReplaceToken : public CheaterWindow {
public:
    CLASS(CheaterReplaceToken, CheaterWindow)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<Cheater>) _cheater)
    FIELDS((Link<InputField>) inputFieldId)
    CALLS(OnBtnReplace)

    void OnBtnReplace();

private:
    void OnCheaterReplaceAccessTokenCallback(String newToken);
};

PLAIN_ENUM(TypeServer, localhost, DEV, QA, STAGE, PROD)

// Leads the game to another server until it is closed.
class CheaterChangeServer : public CheaterWindow {
public:
    CLASS(CheaterChangeServer, CheaterWindow)
    NEEDS((Config*) _config, (Reference<Cheater>) _cheater)
    FIELDS((Link<DropDown>) dropdownSelectServer, (Link<InputField>) inputServer, (Link<Text>) textCurrentServer)
    CALLS(OnBtnChange, OnBtnReconnect)

    void OnBtnChange();
    void OnBtnReconnect();

    void OnEnabled() override;

private:
    String Address(TypeServer type) const;
};

// Offers of the shop, as if their time had come.
class CheaterShowPromo : public CheaterWindow {
public:
    CLASS(CheaterShowPromo, CheaterWindow)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<Cheater>) _cheater,
        (Reference<class OfferSpecialWindow>) _offerSpecialWindow,
        (Reference<class PanelShopSpecial>) _panelShopSpecial)
    FIELDS(
        (Link<InputField>) inputFieldPromoId,
        (Link<InputField>) inputFieldSessionNumber,
        (Link<Text>) message,
        (Link<Toggle>) tglIgnoreMonday)  // emoji packs are sold on any day
    CALLS(ShowPromo, AddOffer, SetSessionNumber)

    void ShowPromo();  // just the one that was typed, while the shop chooses by what the player has
    void AddOffer(String method);
    void SetSessionNumber();

    void OnWake() override;
    void OnEnabled() override;

private:
    void GetPromoSuccessfull(Ref<GetPromoSuccessfullArgs> args);
    void GetPromoUnSuccessfull(Ref<GetPromoUnSuccessfullArgs> args);
};

// Tells the phone's game service of points and achievements.
class CheaterStatisticEditor : public CheaterWindow {
public:
    CLASS(CheaterStatisticEditor, CheaterWindow)
    NEEDS((class SocialPlatformsHandler*) _socialPlatformsHandler)
    FIELDS((Link<InputField>) inputFieldBattlepoints, (Link<DropDown>) dropdownAchievements)
    CALLS(AchievementsReportBattlepoints, AchievementsSendIncrement)

    void AchievementsReportBattlepoints();
    void AchievementsSendIncrement();
};

}
