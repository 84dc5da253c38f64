#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/particle_system.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class DependencyController;
class Squad;

// The ring over a squad that doesn't fight yet: it fills, and counts the seconds.
class SquadWaitingTime : public BaseBehaviour {
public:
    CLASS(SquadWaitingTime, BaseBehaviour)
    FIELDS((Link<SceneObject>) timerGroup, (Link<Text>) timerText, (Link<Image>) fillImage)

    void Init(class GameTimer& gameTimer, int ticks);
    void OnTick();

private:
    int64_t _ticks = 0;
};

// What a squad shows besides its soldiers: its badge, how far it reaches, and the order that the player draws from it.
class SquadVisualizer : public BaseBehaviour {
public:
    CLASS(SquadVisualizer, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) thisBadge,
        (Link<Image>) badgeIcon,
        (Link<Text>) badgeLevel,
        (Link<SceneObject>) thisAttackRange,  // a circle of radius 1
        (Link<ParticleSystem>) psTarget,      // where an order leads
        (Link<SquadWaitingTime>) waitingTime)

    void Init(const DependencyController& dependencies, Squad& squad);
    void SetRange(float range);
    void SetBadge(const Picture* icon, int level);
    void SetWaitingTime(int waitingTimeTicks);
    void SetWaitingTimerGroup(bool isShow);

    // A finger on the squad. A building isn't outlined, and a base has no badge either.
    void PointerDownHandler();
    void PointerUpHandler();

    // An order for the squad. Target is the point on the ground.
    void BeginDragHandler(Vector3 startPosition);
    void DragHandler(Vector2 finger);
    void EndDragHandler(Vector2 pointerPos);
    void HideOrderIfTarget();  // the order under way is off
    void EndTouch();           // also if a finger is still on it
    bool IsCanDrag() const;
    Vector2 Target;
    bool isDragTarget = false;

    void ShowBadge() { thisBadge->SetActive(true); }
    void HideBadge() { thisBadge->SetActive(false); }
    void ShowRange() { thisAttackRange->SetActive(true); }
    void HideRange() { thisAttackRange->SetActive(false); }
    void ShowSelection();
    void HideSelection();
    void SetSquadPosition(Vector3 destination, float tickLength);  // in so many seconds

    void OnFrame() override;

private:
    const DependencyController* _dependencies = nullptr;
    Squad* thisSquad = nullptr;
};

}
