#pragma once
#include <optional>
#include "client/ui/window_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Says in the last seconds of an event's battle who is behind.
class BattleWarningWindow : public WindowBehaviour {
public:
    CLASS(BattleWarningWindow, WindowBehaviour)
    FIELDS(
        (Link<SceneObject>) warnigPlayer,  // that it is the player
        (Link<SceneObject>) warnigEnemy)

    using WindowBehaviour::Show;
    void Show(WarringGroup group);
};

// Says that a side has nearly won.
class VictoryWarningPanel : public WindowBehaviour {
public:
    CLASS(VictoryWarningPanel, WindowBehaviour)
    CALLS(ShowEndingEffect, ShowZeroEffect, StopEffects)

    void ShowEndingEffect() { ShowEffect("ShowEnding"); }
    void ShowZeroEffect() { ShowEffect("ShowZero"); }
    void StopEffects();

private:
    void ShowEffect(const char* trigger);
};

// The captured flags turn into medals here.
class FlagsToMedalsWindow : public WindowBehaviour {
public:
    CLASS(FlagsToMedalsWindow, WindowBehaviour)
    FIELDS(
        (Link<SceneObject>) medalsParent,
        (List<Link<SceneObject>>) startMedalsParents,  // a group of places for each number of medals
        (Link<SceneObject>) winEffect,
        (Link<SceneObject>) loseEffect)

    // In the world; none for a medal that has no place.
    std::optional<Vector3> GetStartMedalPosition(int totalMedalsCount, int medalIndex) const;
    void ShowEffect(GameResults result);
};

// A button that begins the battle.
class StartPanel : public WindowBehaviour {
public:
    CLASS(StartPanel, WindowBehaviour)
    NEEDS((Reference<class PlayerController>) _playerController)
    CALLS(OnStartClicked)

    void OnStartClicked();
};

// A notice that goes away when its animation says so.
class Notification : public BaseBehaviour {
public:
    CLASS(Notification, BaseBehaviour)
    CALLS(AnimEnd)

    void AnimEnd() { Destroy(object); }
};

}
