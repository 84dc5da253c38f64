#pragma once
#include "client/common/audio/audio_manager.h"
#include "common/data/squad.h"
#include "engine/effects/renderer.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class SquadVisualizer;

// Draws an order while the player drags it from a squad: a line with an arrow, and a flag where the squad shall go.
class OrderFlagController : public BaseBehaviour {
public:
    CLASS(OrderFlagController, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class TriggerSystem*) _triggerSystem,
        (class GlobalController*) _globalController,
        (Reference<AudioManager>) _audioManager)
    FIELDS(
        (Link<SceneObject>) targetFlag,  // all of it
        (Link<SceneObject>) target,
        (Link<SceneObject>) targetArrow,
        (Link<LineRenderer>) pathLine)

    void TargetBeginDragHandler(Vector3 pos);
    void TargetUpdateStartTarget(Vector3 start);  // the squad goes on meanwhile
    void TargetDragHandler(SquadVisualizer& squad, Vector2 finger);
    void TargetEndDragHandler(SquadInfo::SquadType squadType);

    void OnWake() override { BuildUp(); }

private:
    void TurnArrow();
};

}
