#pragma once
#include "client/common/localisation/strings_getter.h"
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// How the clan war ended for the player's clan, with the chest that it has earned.
class ClanWarRewardWindow : public WindowBehaviour {
public:
    CLASS(ClanWarRewardWindow, WindowBehaviour)
    NEEDS(
        (class AnalyticsController*) _analyticsController,
        (class ClanUser*) _clanUser,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class OpenCrateWindow>) _openCrateWindow)
    FIELDS(
        (List<Link<SceneObject>>) pnlReward,  // all that speaks of a chest
        (Link<SceneObject>) pnlNoReward,
        (Link<StringsGetter>) txtTookPlace,
        (Link<Button>) btnReward,
        (Link<StringsGetter>) txtReward,
        (Link<Image>) imgReward,
        (const Picture*) sprReward,
        (const Picture*) sprNoReward,
        (Link<Animator>) anmReward)
    CALLS(TakeReward)

    void Show() override;
    void Close() override { if (btnReward->interactable) TakeReward(); }
    void OnEnabled() override;

private:
    bool HasChest() const;
    void ShowOnce();
    void TakeReward();
    void OnOpenClanWarRewardChest(Ref<struct OpenClanWarRewardChestArgs> args);
    void SendEndWarAnalytic(bool hasChest, String warGroupId);

    int _place = 0;  // of his clan
};

}
