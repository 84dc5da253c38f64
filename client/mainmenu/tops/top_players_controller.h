#pragma once
#include "client/mainmenu/tops/top_players_slot.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/row_list.h"
#include "framework/injection/reference.h"

namespace Vantrel { struct Config; }

namespace Kestrova::Client {

class AnalyticsController;
class ClientRpcController;
class ExpForLevelList;
class LineTextInfoStack;
class MenuUnlocks;
class PlayerProfileWindow;
class PopupClanBtnWindow;
class Profile;
class ProfileController;
class ReferencesContainers;
class ServerRequests;
class SocialPlatformsHandler;
struct SendTopUsersArgs;

// The best players, and below them this player's own place. A tap on one shows his profile, or first offers to become
// his friend.
class TopPlayersController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(TopPlayersController, BaseBehaviour)
    NEEDS(
        (Reference<ReferencesContainers>) _referencesContainers,
        (ClientRpcController*) _clientRpcController,
        (ServerRequests*) _server,
        (Profile*) _profile,
        (MenuUnlocks*) _menuUnlocks,
        (ProfileController*) _profileController,
        (AnalyticsController*) _analyticsController,
        (SocialPlatformsHandler*) _socialPlatformsHandler,
        (ExpForLevelList*) _expForLevelList,
        (Config*) _config,
        (Reference<PlayerProfileWindow>) _playerProfileWindow,
        (Reference<PopupClanBtnWindow>) _popupClanBtnWindow,
        (Reference<LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<TopPlayersSlot>) slotSample,
        (Link<SceneObject>) slotOwnParentTr,
        (Link<SceneObject>) btnPlayService,  // the platform's own leaderboard and achievements
        (Link<SceneObject>) txtNotAvailableMessage)
    CALLS(ShowLeaderboardUI)

    void OnSendTopUsers(Ref<SendTopUsersArgs> args);
    void ShowLeaderboardUI();

    void PreOpen() override;
    void PostOpen() override {}
    void PreClose() override {}
    void PostClose() override {}

    void OnWake() override;
    void OnEnabled() override;

private:
    void SetSlot(TopPlayersSlot& slot, const TopUser& user);
    void OnClickSlotUser(String userId);
    void AddToFriend(String userId);
    void SetBtnServicePlatform(bool isActive);

    RowList<TopPlayersSlot> _slotsPlayersList;
    TopPlayersSlot* _slotOwn = nullptr;
};

}
