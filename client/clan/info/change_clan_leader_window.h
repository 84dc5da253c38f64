#pragma once
#include "client/clan/info/member_list_item.h"
#include "client/ui/row_list.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// In which a clan's leader chooses his successor.
class ChangeClanLeaderWindow : public WindowBehaviour {
public:
    CLASS(ChangeClanLeaderWindow, WindowBehaviour)
    NEEDS(
        (class ServerRequests*) _server,
        (class ClanUser*) _clanUser,
        (class ProfileController*) _profileController,
        (Reference<PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class PopupClanBtnWindow>) _popupClanBtnWindow)
    FIELDS(
        (Link<MemberListItem>) memberListItem,
        (Link<SceneObject>) hint,
        (Link<SceneObject>) nobody)  // instead, while the leader is alone in his clan

    using WindowBehaviour::Show;
    void Show(List<Ref<PlayerUserData>> members);
    void CheckMembers(List<Ref<PlayerUserData>> members);  // in place of those that it shows
    void AddClanMember(Ref<PlayerUserData> member);
    void RemoveClanMember(String userId);
    void Hide() override;

    void OnEnabled() override;

private:
    void ShowMembers();
    void OnClickOnUser(Ref<PlayerUserData> member);
    void AppointUserToClanLeader(String userId);

    List<Ref<PlayerUserData>> _members;  // the best first, without the leader himself
    Ref<PlayerUserData> _chosenPlayerUserData;  // for whom the buttons are shown
    RowList<MemberListItem> rows;
};

}
