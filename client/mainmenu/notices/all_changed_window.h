#pragma once
#include "client/rpc/profile/rewards.h"
#include "client/ui/window_behaviour.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class AnalyticsController;
class OpenCrateWindow;
class Profile;
class ProfileController;
class ReferencesContainers;
class RewardForUpdateController;
class ServerRequests;

// Tells what an update has changed, and hands out its reward: dog tags, and for some a chest.
class AllChangedWindow : public WindowBehaviour {
public:
    CLASS(AllChangedWindow, WindowBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (Profile*) _profile,
        (ServerRequests*) _serverRequests,
        (AnalyticsController*) _analyticsController,
        (RewardForUpdateController*) _rewardForUpdateController,
        (Reference<OpenCrateWindow>) _openCrateWindow,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) rewardObj1,  // the chest
        (Link<SceneObject>) rewardObj2,  // the dog tags
        (Link<Text>) changeListText,
        (Link<Image>) chestIcon,
        (Link<Text>) dogtagsCountText)
    CALLS(ConfirmClk)

    void Show() override;
    void Close() override { ConfirmClk(); }

private:
    void ConfirmClk();
    void GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args);
    void OpenChest();

    Ref<GetRewardForUpdateArgs> chestToOpen;  // once the dog tags have been shown
};

}
