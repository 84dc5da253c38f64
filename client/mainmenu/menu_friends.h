#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Vantrel { struct Record; }

namespace Kestrova::Client {

struct PlayerUserData;

// Friend requests, and what the player gets for friends whom he brought to the game.
class MenuFriends : public BaseBehaviour {
public:
    CLASS(MenuFriends, BaseBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class MenuParamsListController*) _menuParamsListController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationWnd>) _notificationWnd)
    CALLS(CheckInviteFriends)

    void CheckInviteFriends();  // one request after the other
    void CheckRewardForInvitingFriend();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void AnswerFriendRequest(Ref<PlayerUserData> player, const char* answer, Ref<Record> args, const char* textId);
    void HoldBack(int dogTags);
    void HideRewardForInvitingFriend();
};

}
