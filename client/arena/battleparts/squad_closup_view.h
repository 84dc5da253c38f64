#pragma once
#include "common/base_behaviour.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class Squad;
class ViewSwitcher;

// Looks at one squad from nearby: the cameras fly down to it, follow it for a while and fly back.
class SquadClosupView : public BaseBehaviour {
public:
    CLASS(SquadClosupView, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) thisPanel,
        (Link<Button>) thisAbilityButton,
        (Link<Text>) thisAbilityButtonText,
        (Link<Button>) thisCloseButton,
        (Color, 0.23f, 0.86f, 0.26f) abilityNotUsedBtnColor,
        (Color, 0.86f, 0.24f, 0.23f) abilityUsedBtnColor,
        (float, 6) secondsToHideViewDefault,  // from the start to the way back
        (float, 1.5f) secondsCameraMoving,
        (float, 1.3f) cameraRotationSpeed,    // the part of the turn that it follows in a second
        (Link<SceneObject>) terrainCameraTransform,
        (Link<ViewSwitcher>) terrainPerspectiveSwitcher)
    CALLS(Close, UseAbility)

    void DisplayView(Squad& squad, bool isActive);  // active: its ability is in use
    void Close();
    bool IsDisplayed() const { return thisPanel->IsActiveSelf(); }
    bool IsCameraMovingBack() const { return !thisCloseButton->interactable; }

    void SetAbilityName(String id);
    void UseAbility() {}
    void EndUseAbility(Squad& squad);
    void SetActiveButtonAbility() { SetAbilityButton(true); }
    void SetPassiveButtonAbility() { SetAbilityButton(false); }

    void OnWake() override;
    void OnBegin() override;
    void OnLateStep() override;

private:
    Routine MoveCameraToSquad();
    Routine CloseView(float seconds);
    void MoveCameraBack();
    void SetAbilityButton(bool isAvailable);
    void ChangeProjection(bool toOrtho, bool withRecalc);
    Ref<Tween> MoveCameras(Vector3 position, float seconds);
    Ref<Tween> TurnCameras(Rotation rotation, float seconds, std::function<void()> onComplete);

    SceneObject* _mainCameraTransform = nullptr;
    ViewSwitcher* _mainPerspectiveSwitcher = nullptr;
    Vector3 _cameraFollowOffset = {0, 80, 60};  // from the squad
    Vector3 _cameraStartPosition;
    Rotation _cameraStartRotation;
    Ref<Tween> _moveToSquad;
    Link<Squad> _squad;
    float _originalSecondsCameraMoving = 0;
    bool _cameraFollowsSquad = false;
};

}
