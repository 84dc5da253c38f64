#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class MemberListItem;
struct PlayerUserData;

// Those who want to be friends. The player answers one by one, or all at once.
class FriendRequestWindow : public WindowBehaviour {
public:
    CLASS(FriendRequestWindow, WindowBehaviour)
    NEEDS(
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class PopupClanBtnWindow>) _popupClanBtnWindow)
    FIELDS(
        (Link<MemberListItem>) memberListItem,  // the sample of all lines
        (Link<SceneObject>) friendRequestAcceptAll,
        (Link<SceneObject>) friendRequestDeclineAll,
        (Link<SceneObject>) tittleText)  // that there is none
    CALLS(FriendRequestAcceptAll, FriendRequestDeclineAll)

    void ShowWnd() override;
    void AcceptFriendRequest(Ref<PlayerUserData> player);
    void DeclineFriendRequest(Ref<PlayerUserData> player);
    void FriendRequestAcceptAll();
    void FriendRequestDeclineAll();

    void OnEnabled() override;

private:
    void AddRow(Ref<PlayerUserData> player);
    void RemoveRow(const String& userId);
    MemberListItem* FindRow(const String& userId) const;
    void CheckButtons();
    void ShowActions(Ref<PlayerUserData> player);
    void Settle(Ref<PlayerUserData> player);
    void AnswerAll(const char* answer, const char* textId);

    std::vector<MemberListItem*> _friendRequests;
};

}
