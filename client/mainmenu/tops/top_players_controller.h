#pragma once
#include "client/mainmenu/tops/top_players_slot.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/row_list.h"
#include "framework/injection/reference.h"

namespace Vantrel { struct Config; }

namespace Kestrova::Client {

struct SendTopUsersArgs;

// The best players, and below them this player's own place. A tap on one shows his profile, or first offers to become
// his friend.
class TopPlayersController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(TopPlayersController, BaseBehaviour)
    NEEDS(
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class MenuUnlocks*) _menuUnlocks,
        (class ProfileController*) _profileController,
        (class AnalyticsController*) _analyticsController,
        (class SocialPlatformsHandler*) _socialPlatformsHandler,
        (class ExpForLevelList*) _expForLevelList,
        (Config*) _config,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class PopupClanBtnWindow>) _popupClanBtnWindow,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack)
    FIELDS(
        (Link<TopPlayersSlot>) slotSample,
        (Link<SceneObject>) slotOwnParentTr,
        (Link<SceneObject>) btnPlayService,  // the platform's own leaderboard and achievements
        (Link<SceneObject>) txtNotAvailableMessage)
    CALLS(ShowLeaderboardUI)

    void OnSendTopUsers(Ref<SendTopUsersArgs> args);
    void ShowLeaderboardUI();

    void ComeNear() override;
    void PreOpen() override;

    void OnWake() override;
    void OnEnabled() override;

private:
    void Ask();
    void AskAgain();
    void SetSlot(TopPlayersSlot& slot, const TopUser& user);
    void OnClickSlotUser(String userId);
    void AddToFriend(String userId);
    void SetBtnServicePlatform(bool isActive);

    RowList<TopPlayersSlot> _slotsPlayersList;
    TopPlayersSlot* _slotOwn = nullptr;
};

}
