#pragma once
#include "client/clan/buildings/clan_build_info_reward_element.h"
#include "client/ui/row_list.h"
#include "client/ui/window_behaviour.h"

namespace Vantrel { class Time; }

namespace Kestrova::Client {

class ButtonClickHandler;
class ChestTimer;
struct GetClanBuildRewardSuccessArgs;

// What one of the clan's buildings brings at each level. From here the player fetches its reward.
class ClanBuildInfoWindow : public WindowBehaviour {
public:
    CLASS(ClanBuildInfoWindow, WindowBehaviour)
    NEEDS(
        (class ClanBuildParamsList*) _clanBuildParamsList,
        (class LevelRewardParamsList*) _levelRewardParamsList,
        (class MenuUnlocks*) _menuUnlocks,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS(
        (Link<Image>) iconBuild,
        (List<const Picture*>) sprIconBuildList,
        (Ref<Material>) notActiveMaterial,
        (Link<Text>) txtName,
        (Link<Text>) txtLevel,
        (Link<Text>) txtDescription,  // with the other one below it
        (Link<Text>) txtInfluenceDescription,
        (Link<Text>) txtDescriptionOnly,
        (Link<ClanBuildInfoRewardElement>) sampleRewardElement,
        (Link<SceneObject>) objSelection,  // behind the reward of the current level
        (Link<Text>) txtStateInfo,
        (Link<SceneObject>) pnlTimer,
        (Link<ChestTimer>) cooldownTimer,
        (Link<ButtonClickHandler>) btnClame)
    CALLS(Show, GetReward)

    void Show(int buildIndex);
    void ShowWnd() override;
    void Hide() override;
    void GetReward();

    void OnWake() override;
    void OnEnabled() override;

private:
    void ShowRewards();
    void ShowClaim();
    void ShowState(const char* textId, bool canClaim);
    void ReceiveReward(Ref<GetClanBuildRewardSuccessArgs> args);

    int _buildIndex = 0;
    int _buildLevel = 0;  // from 0, also for one that isn't built yet
    bool _isBuildComplete = false;
    RowList<ClanBuildInfoRewardElement> _rewardElementList;
};

}
