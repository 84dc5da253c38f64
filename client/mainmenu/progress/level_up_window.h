#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// A value that has grown: counts up to the new one, with the gain beside it.
class LevelUpMetric : public BaseBehaviour {
public:
    CLASS(LevelUpMetric, BaseBehaviour)
    FIELDS((Link<SceneObject>) content, (Link<Text>) description, (Link<Text>) addText)

    void ShowWithDelay(float delay, float oldValue, float newValue);  // not at all if there is none

private:
    void Show(float oldValue, float newValue);
    Routine ShowMetric(float was, float now);
};

// The player has reached a new level. His base grows stronger with it, and some levels open a part of the menu.
class LevelUpWindow : public WindowBehaviour {
public:
    CLASS(LevelUpWindow, WindowBehaviour)
    NEEDS(
        (class ImprovementSquadListController*) _squads,
        (class ProfileController*) _profileController,
        (Reference<class BattlePointsDetailsWindow>) _detailsWindow,
        (Reference<class LockPanel>) _lockPanel,
        (Reference<class MenuOffers>) _menuOffers,
        (Reference<class PointsFly>) _pointsFly,
        (Reference<class UpgradeWindow>) _upgradeWindow)
    FIELDS(
        (float, 0.2f) metricAnimDelay,
        (Link<Text>) level,
        (Link<Animator>) levelAnimator,
        (Link<Animator>) tournament,     // told of from a certain level on
        (List<Link<LevelUpMetric>>) baseMetrics,       // hit points, armour and damage
        (List<Link<LevelUpMetric>>) universalMetrics)

    using WindowBehaviour::Show;
    void Show(int newLevel);  // counted from 0
    void Hide() override;
    void Close() override;

    void OnEnabled() override;

private:
    void OnLevelUp(int newLevel);
    void ShowDeferred();
    void SetMetrics(int newLevel);

    int _curLevel = 0;
    int _deferred = -1;  // the level that waits until its experience has arrived
};

}
