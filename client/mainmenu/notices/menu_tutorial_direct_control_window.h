#pragma once
#include "client/common/localisation/strings_getter.h"
#include "client/ui/window_behaviour.h"
#include "common/data/tutorial.h"

namespace Kestrova::Client {

struct ReceiveRewardTutorialDirectControlArgs;

// Invites to the battle that teaches how to lead squads by hand, and pays its reward afterwards.
class MenuTutorialDirectControlWindow : public WindowBehaviour {
public:
    CLASS(MenuTutorialDirectControlWindow, WindowBehaviour)
    NEEDS(
        (class ServerRequests*) _server,
        (class ProfileController*) _profileController,
        (class Profile*) _profile,
        (class TutorialParamsController*) _tutorialParamsController,
        (class AnalyticsController*) _analyticsController,
        (Reference<class MenuBattles>) _menuBattles,
        (Reference<class SearchMatchScreen>) _searchMatchScreen,
        (Reference<class PointsFly>) _pointsFly)
    FIELDS(
        (Link<SceneObject>) btnAttack,
        (Link<SceneObject>) btnClaim,
        (Link<StringsGetter>) description,
        (Link<Text>) txtRewardCount,
        (Vector2, 127, 81) rewardPlace)  // from which its ammo flies up
    CALLS(Attack, ClaimReward)

    void Show() override;
    void ShowWnd() override;
    void Close() override { HideWndAnim(); }

private:
    TutorialInfo::TutorialState State() const;
    void Attack();
    void ClaimReward();
    void OnReceiveRewardTutorialDirectControl(Ref<ReceiveRewardTutorialDirectControlArgs> args);
};

}
