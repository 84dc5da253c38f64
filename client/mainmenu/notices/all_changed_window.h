#pragma once
#include "client/rpc/profile/rewards.h"
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// Tells what an update has changed, and hands out its reward: dog tags, and for some a chest.
class AllChangedWindow : public WindowBehaviour {
public:
    CLASS(AllChangedWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (class AnalyticsController*) _analyticsController,
        (class RewardForUpdateController*) _rewardForUpdateController,
        (Reference<class OpenCrateWindow>) _openCrateWindow,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) rewardObj1,  // the chest
        (Link<SceneObject>) rewardObj2,  // the dog tags
        (Link<Text>) changeListText,
        (Link<Image>) chestIcon,
        (Link<Text>) dogtagsCountText)
    CALLS(ConfirmClk)

    void Show() override;

private:
    void ConfirmClk();
    void GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args);
    void OpenChest();

    Ref<GetRewardForUpdateArgs> chestToOpen;  // once the dog tags have been shown
};

}
