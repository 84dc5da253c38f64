#pragma once
#include "client/ui/window_behaviour.h"
#include "common/data/battle_points.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

// Says what a reward of the road or of a level is good for. BattlePointsFlyWindow brings its picture.
class BattlePointsDetailsWindow : public WindowBehaviour {
public:
    CLASS(BattlePointsDetailsWindow, WindowBehaviour)
    NEEDS(
        (class LevelRewardParamsList*) _levelRewards,
        (class ProfileController*) _profileController,
        (Reference<class BattlePointsFlyWindow>) _flyWindow,
        (Reference<class ReferencesContainers>) _references)
    FIELDS((Link<Text>) title, (Link<Text>) name, (Link<Text>) description, (Link<Image>) icon)
    CALLS(ConfirmClk)

    using Action = std::function<void()>;
    using WindowBehaviour::Show;
    void Show(String id, BattlePointsRewardType type, Action confirmAction, bool isNameInTitle);
    void ShowByLevel(String id, BattlePointsRewardType type, Action confirmAction);
    void PresentLevelReward(int level);  // from 1: shows what it brings, and where that is from now on

    void ConfirmClk();
    void Close() override;  // by ConfirmClk, whose flight ends in hiding it
    SceneObject* GetDialogPanel() const { return _mainBackObj; }

private:
    void Open(BattlePointsRewardType type, Action confirmAction);

    Action _confirmAction;
};

}
