#pragma once
#include "client/common/profile/clan_records.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class InputField;
struct Picture;
class ScrollView;
class Text;
}

namespace Kestrova::Client {

class ClanListItem;
struct GetClanInformationUnSuccessfullyArgs;
struct InviteFriendToClanRequestData;
struct SendFoundClansArgs;

// Finds clans by name and by the filter. A tap on one opens its page, where the player can join. Above them lies a
// friend's invitation, if there is one.
class ClanListWindow : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(ClanListWindow, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class ClanUser*) _clanUser,
        (Reference<class AdvancedSearchWindow>) _advancedSearchWindow,
        (Reference<class ClanInfoWindow>) _clanInfoWindow,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<InputField>) clanNameText,
        (Link<SceneObject>) foundClans,  // make way for an invitation
        (Link<ScrollView>) clanListView,
        (Link<ClanListItem>) clanListItem,  // the template of all rows
        (Link<SceneObject>) pnlInviteFriend,
        (Link<Text>) clanInviteUser,
        (Link<Text>) clanName,
        (Link<Image>) imgIconClan)
    CALLS(SearchClans, ClearName, ShowAdvancedSearch, AcceptJoinInviteClan, DeclineJoinToClan)

    void SearchClans();
    void ClearName();
    void ShowAdvancedSearch();
    void ShowClanInfo(String clanId);
    void AcceptJoinInviteClan();  // on the clan's page
    void DeclineJoinToClan();

    void PreOpen() override;  // searches anew
    void PostClose() override { isShowing = false; }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void ShowFoundClans(Ref<SendFoundClansArgs> args);
    ClanListItem* NewRow(const ClanData& clan);
    void Update(const String& clanId, Ref<ClanData> clan);
    void SetMembers(const String& clanId, const List<Ref<PlayerUserDataFixed>>& members);
    void ForgetClan(Ref<GetClanInformationUnSuccessfullyArgs> args);
    void CheckInviteFriendToClanRequest();
    Ref<InviteFriendToClanRequestData> Invitation() const;  // none pending
    const Picture* IconOf(const ClanData& clan) const;

    Map<String, Ref<ClanAndClanMemberData>> clansList;  // the last result
    Map<String, ClanListItem*> clanListItemList;
    bool isShowing = false;
};

}
