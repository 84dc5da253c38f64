#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { struct Record; }

namespace Kestrova::Client {

class ClientRpcController;
class LineTextInfoStack;
class MenuParamsListController;
class NotificationWnd;
class Profile;
class ProfileController;
struct PlayerUserData;

// Friend requests, and what the player gets for friends whom he brought to the game.
class MenuFriends : public BaseBehaviour {
public:
    CLASS(MenuFriends, BaseBehaviour)
    NEEDS(
        (ClientRpcController*) _clientRpcController,
        (MenuParamsListController*) _menuParamsListController,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<NotificationWnd>) _notificationWnd)
    CALLS(CheckInviteFriends)

    void CheckInviteFriends();  // one request after the other
    void CheckRewardForInvitingFriend();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void AnswerFriendRequest(Ref<PlayerUserData> player, const char* answer, Ref<Record> args, const char* textId);
    int RewardForInvitedFriends() const;
    void OnShowRewardForInvitingFriend();
    void HideRewardForInvitingFriend();
};

}
