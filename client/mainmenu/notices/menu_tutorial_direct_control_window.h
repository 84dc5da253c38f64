#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class AnalyticsController;
class MenuBattles;
class PointsFly;
class Profile;
class ProfileController;
class SearchMatchScreen;
class ServerRequests;
class TutorialParamsController;
struct ReceiveRewardTutorialDirectControlArgs;

// Invites to the battle that teaches how to lead squads by hand, and pays its reward afterwards.
class MenuTutorialDirectControlWindow : public WindowBehaviour {
public:
    CLASS(MenuTutorialDirectControlWindow, WindowBehaviour)
    NEEDS(
        (ServerRequests*) _serverRequests,
        (ProfileController*) _profileController,
        (Profile*) _profile,
        (TutorialParamsController*) _tutorialParamsController,
        (AnalyticsController*) _analyticsController,
        (Reference<MenuBattles>) _menuBattles,
        (Reference<SearchMatchScreen>) _searchMatchScreen,
        (Reference<PointsFly>) _pointsFly)
    FIELDS(
        (Link<SceneObject>) btnAttack,
        (Link<SceneObject>) btnClaim,
        (Link<Text>) txtRewardCount,
        (Vector2, 127, 81) rewardPlace)  // from which its ammo flies up
    CALLS(Attack, ClaimReward)

    void Show() override;
    void Close() override;

private:
    void Attack();
    void ClaimReward();
    void OnReceiveRewardTutorialDirectControl(Ref<ReceiveRewardTutorialDirectControlArgs> args);
};

}
