#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Engine { class Text; }
namespace Vantrel { class Time; }

namespace Kestrova::Client {

struct LootFromChestData;

// The season of the arenas has ended, with a chest for who has fought in it or without.
class SeasonRewardWindow : public WindowBehaviour {
public:
    CLASS(SeasonRewardWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Time*) _time,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS(
        (Link<Text>) title,
        (Link<SceneObject>) withReward,
        (Link<SceneObject>) withoutReward,
        (Link<Animator>) animator)
    CALLS(GetRewardClk)

    using WindowBehaviour::Show;
    void Show(bool isReward);
    void ShowWnd() override;
    void Close() override { GetRewardClk(); }

private:
    void GetRewardClk();
    void GetSeasonChest(Ref<LootFromChestData> lootFromChest);
};

}
