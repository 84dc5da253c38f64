#pragma once
#include "client/clan/info/member_list_item.h"
#include "client/ui/row_list.h"
#include "client/ui/window_behaviour.h"

namespace Engine { class ScrollView; }

namespace Kestrova::Client {

struct JoinToClanUnSuccessfullyArgs;
struct SendClanInformationArgs;

// All about a clan, with its members, and all that the player can do about it: join, or accept the clan's invitation,
// leave, lead. It opens from anywhere by the clan's id.
class ClanInfoWindow : public WindowBehaviour {
public:
    CLASS(ClanInfoWindow, WindowBehaviour)
    NEEDS(
        (class ServerRequests*) _server,
        (class ClanUser*) _clanUser,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class ClanSettingsWindow>) _clanSettingsWindow,
        (Reference<class ChangeClanLeaderWindow>) _changeClanLeaderWindow,
        (Reference<PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class PopupClanBtnWindow>) _popupClanBtnWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationWnd>) _notificationWnd)
    FIELDS(
        (Link<Image>) badgeImage,
        (Link<Text>) nameText,
        (Link<Text>) descriptionText,
        (Link<Text>) scoreText,
        (Link<Text>) donationsText,
        (Link<Text>) typeText,
        (Link<Text>) trophiesText,
        (Link<Text>) locationText,
        (Link<Text>) tagText,
        (Link<Text>) membersText,
        (Link<SceneObject>) btnSettings,
        (Link<SceneObject>) btnChangeLeader,
        (Link<SceneObject>) btnJoin,
        (Link<SceneObject>) btnAccept,  // in its place, for whoever comes by an invitation
        (Link<SceneObject>) btnLeave,
        (Link<ScrollView>) membersView,
        (Link<MemberListItem>) memberListItem,
        (Link<ClanOwnMemberListItem>) clanOwnMemberListItem,  // for the player's own clan
        (List<Link<SceneObject>>) clanInfoTopBtn,  // tabs; that of the shown section hides
        (List<Link<SceneObject>>) clanInfoSections)
    CALLS(SelectSection, OnSettingsClick, OnChangeLeader, OnJoinClick, AcceptJoinToClan, OnLeaveClick, ShowAges)

    // As soon as the server has told of it. Whoever comes by an invitation can accept it there.
    void ShowOnClanInfoScreen(String clanId, bool isInvitation = false);
    bool CheckIsMyClan() const;
    void ChangeClanLeader(String oldClanLeader, String newClanLeader);

    void ShowWnd() override;
    void Hide() override;
    void OnWake() override;
    void OnEnabled() override;

private:
    void ShowClan(Ref<SendClanInformationArgs> args);
    void ClanIsGone();
    void UpdateClan(Ref<ClanData> clan);  // if it is the one that is shown
    void ShowInformation();
    void ShowMembers();
    void ShowAges();
    void CheckButtons();
    void SelectSection(int section);

    void OnJoinClick();
    void AcceptJoinToClan();
    void Join(const char* method, Ref<Record> args);
    void JoinRefused(Ref<JoinToClanUnSuccessfullyArgs> args);
    void OnLeaveClick();
    void LeaveClanAccept();
    void HideWithoutClan(const char* news);

    void OnSettingsClick();
    void OnChangeLeader();
    void OnShowClanMemberInfo(Ref<PlayerUserData> member);
    void AddToFriend(String userId);
    void RemoveUserFromClan(String userId);

    String _clanId = "";
    bool isWaitingServerRespond = false, _isInvitation = false;
    Ref<ClanData> _clanData;
    List<Ref<PlayerUserData>> members;  // the best first
    RowList<MemberListItem> rows;
    RowList<ClanOwnMemberListItem> ownRows;
};

}
