#pragma once
#include "client/clan/friends/friend_list_item.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/popups/popup_clan_btn_window.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

// The player's friends, among whom he stands himself, and what he can do with each.
class FriendListWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(FriendListWindow, BaseBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClanParamsList*) _clanParamsList,
        (class ClientRpcController*) _clientRpcController,
        (class FacebookHandler*) _facebookHandler,
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class AddFriendWindow>) _addFriendWindow,
        (Reference<class FriendRequestWindow>) _friendRequestWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<PlayerProfileWindow>) _playerProfileWindow,
        (Reference<PopupClanBtnWindow>) _popupClanBtnWindow,
        (Reference<class SearchMatchController>) _searchMatchController,
        (Reference<class SearchMatchScreen>) _searchMatchScreen)
    FIELDS(
        (Link<FriendListItem>) friendListItem,  // the sample of all lines
        (Link<Text>) onlineText,
        (Link<SceneObject>) getFacebookid)
    CALLS(OnReceiveUserId, OpenAddFriend, ShowFriendRequestWindow, GetFacebookId, ShowAges)

    void PreOpen() override;

    void OnReceiveUserId();  // shares a link by which others become friends
    void OpenAddFriend();
    void ShowFriendRequestWindow();
    void GetFacebookId();
    void OnClickFriendItem(Ref<PlayerUserData> player);
    void UnChoosePlayerUserData() { _chosenPlayerUserData = nullptr; }

    void UpdatePopup();  // what can be done has changed while it is offered, or the friend's place in the list
    FriendListItem* FindRow(const String& userId) const;

    void OnWake() override;
    void OnEnabled() override;

private:
    void LoadList(const List<Ref<PlayerUserDataFixed>>& friends);
    void ClearList();
    void UpdateFriend(Ref<PlayerUserData> player);
    void SetFriend(Ref<PlayerUserData> player);
    void RemoveRow(String userId);
    void Sort();
    void ShowOnlineCount();
    void ShowAges();
    void SetOnline(const String& userId, bool isOnline);
    void SetInBattle(const String& userId, bool isInBattle);
    void SetClan(const String& userId, Ref<ClanData> clan);

    PopupClanBtnWindow::Buttons ActionsFor(Ref<PlayerUserData> player, List<int>& disabled);
    bool IsChosen(const String& userId) const;
    bool CanInvite(const PlayerUserData& player) const;
    void InviteToClan(const String& userId);
    void RemoveFriend(const String& userId);
    void OnAddFriend(String userId);

    std::vector<FriendListItem*> _friendListItemObj;
    Ref<PlayerUserData> _chosenPlayerUserData;  // whose actions are shown
};

}
