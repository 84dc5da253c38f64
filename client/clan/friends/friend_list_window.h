#pragma once
#include "client/clan/friends/friend_list_item.h"
#include "client/mainmenu/popups/popup_clan_btn_window.h"
#include "client/ui/open_close_screen.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class AddFriendWindow;
class AnalyticsController;
class ButtonColor;
class ButtonsBottomAndMarksList;
class ClanParamsList;
class ClientRpcController;
class FriendRequestWindow;
class GlobalController;
class HorizontalScrollSnap;
class LineTextInfoStack;
class MatchFinder;
class MenuPanelTop;
class MenuPanelTopAdditional;
class PanelClanTabs;
class Profile;
class ProfileController;
class SearchMatchController;
class SearchMatchScreen;
class ServerRequests;
struct EndOfferFriendlyBattleAnswerArgs;
struct OfferFriendlyBattleSuccessArgs;

// The player's friends, among whom he stands himself, and what he can do with each. Friendly battles are arranged here,
// in friendly_battle.cpp: while his own offer waits for the friend, the rest of the menu is locked.
class FriendListWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(FriendListWindow, BaseBehaviour)
    NEEDS(
        (AnalyticsController*) _analyticsController,
        (ClanParamsList*) _clanParamsList,
        (ClientRpcController*) _clientRpcController,
        (GlobalController*) _globalController,
        (MatchFinder*) _matchFinder,
        (Profile*) _profile,
        (ProfileController*) _profileController,
        (ServerRequests*) _server,
        (Time*) _time,
        (Reference<AddFriendWindow>) _addFriendWindow,
        (Reference<ButtonsBottomAndMarksList>) _buttonsBottomAndMarksList,
        (Reference<FriendRequestWindow>) _friendRequestWindow,
        (Reference<HorizontalScrollSnap>) _pager,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<MenuPanelTop>) _menuPanelTop,
        (Reference<MenuPanelTopAdditional>) _menuPanelTopAdditional,
        (Reference<PanelClanTabs>) _panelClanTabs,
        (Reference<PlayerProfileWindow>) _playerProfileWindow,
        (Reference<PopupClanBtnWindow>) _popupClanBtnWindow,
        (Reference<SearchMatchController>) _searchMatchController,
        (Reference<SearchMatchScreen>) _searchMatchScreen)
    FIELDS(
        (Link<FriendListItem>) friendListItem,  // the sample of all lines
        (Link<SceneObject>) friendList,         // makes room for the two panels
        (Link<Text>) onlineText,
        (Link<SceneObject>) friendListContainerOffer,
        (Link<Text>) txtOfferFriendlyBattleTittleName,
        (Link<Text>) txtOfferFriendOnline,
        (Link<SceneObject>) friendListContainerRequest,
        (Link<Text>) txtRequestFriendlyBattleTittleName,
        (List<Link<ButtonColor>>) buttonsColor)  // locked with the menu
    CALLS(OnReceiveUserId, OpenAddFriend, ShowFriendRequestWindow, GetFacebookId, EndOfferFriendlyBattle,
          AcceptFriendlyBattle, DeclineFriendlyBattle)

    void PreOpen() override;
    void PostOpen() override {}
    void PreClose() override {}
    void PostClose() override {}

    void OnReceiveUserId();  // shares a link by which others become friends
    void OpenAddFriend();
    void ShowFriendRequestWindow();
    void GetFacebookId();
    void OnClickFriendItem(Ref<PlayerUserData> player);
    void UnChoosePlayerUserData() { _chosenPlayerUserData = nullptr; }

    void EndOfferFriendlyBattle();  // which the player has offered
    void AcceptFriendlyBattle();    // which a friend has offered
    void DeclineFriendlyBattle();

    void OnWake() override;
    void OnEnabled() override;

private:
    void LoadList(const List<Ref<PlayerUserDataFixed>>& friends);
    void ClearList();
    void UpdateFriend(Ref<PlayerUserData> player);
    void SetFriend(Ref<PlayerUserData> player);
    void RemoveRow(String userId);
    FriendListItem* FindRow(const String& userId) const;
    void Sort();
    void ShowOnlineCount();
    void SetOnline(const String& userId, bool isOnline);
    void SetInBattle(const String& userId, bool isInBattle);
    void SetClan(const String& userId, Ref<ClanData> clan);
    void Tell(const char* textId);

    PopupClanBtnWindow::Buttons ActionsFor(Ref<PlayerUserData> player, List<int>& disabled);
    void UpdatePopup();
    bool CanInvite(const PlayerUserData& player) const;
    void InviteToClan(const String& userId);
    void RemoveFriend(const String& userId);
    void OnAddFriend(String userId);

    // Friendly battles
    String Opponent(bool myOffer) const;  // with whom one is being arranged; "" when there is none
    void OfferFriendlyBattle(Ref<PlayerUserData> player);
    void AcceptOffer(Ref<OfferFriendlyBattleSuccessArgs> args);
    void ShowOffer(String friendId);
    void AnswerWithdrawal(Ref<EndOfferFriendlyBattleAnswerArgs> args);
    void EndOffer();
    void ShowRequest(String friendId);
    void HideRequest();
    void AwaitMatch();
    void StartMatch();
    void EndArrangement();
    void MakeRoomFor(const SceneObject* panel);
    void SetMenuActive(bool isActive);
    void FollowProfile();
    void FollowFocus(bool hasFocus);

    std::vector<FriendListItem*> _friendListItemObj;
    Ref<PlayerUserData> _chosenPlayerUserData;  // whose actions were shown last
    Vector2 _pnlFriendListSize;
};

}
