#include "client/arena/battleparts/squad_closup_view.h"
#include "client/arena/battleparts/squad.h"
#include "client/arena/battleparts/view_switcher.h"
#include "client/arena/controllers/arena_loader.h"
#include "common/strings.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float CameraFollowAngleX = 40;
constexpr float FollowedPartOfWay = 0.01f;  // in a frame

static float AngleBetween(float from, float to) { return std::remainder(to - from, 360.f); }

void SquadClosupView::OnWake() {
    BuildUp();
    _mainCameraTransform = Camera::Main()->object;
    _mainPerspectiveSwitcher = _mainCameraTransform->Get<ViewSwitcher>();
}

void SquadClosupView::OnBegin() {
    if (ArenaLoader::IsFront()) _cameraFollowOffset.z *= -1;
    _originalSecondsCameraMoving = secondsCameraMoving;
}

void SquadClosupView::DisplayView(Squad& squad, bool isActive) {
    StopAllRoutines();
    Tween::StopAll(this);
    if (!IsDisplayed()) {
        _cameraStartPosition = _mainCameraTransform->WorldPosition();
        _cameraStartRotation = _mainCameraTransform->WorldRotation();
    }
    _squad = &squad;
    _cameraFollowsSquad = false;
    _moveToSquad = nullptr;
    secondsCameraMoving = _originalSecondsCameraMoving;
    SetAbilityButton(!isActive);
    thisCloseButton->interactable = true;
    thisPanel->SetActive(true);
    Start(CloseView(secondsToHideViewDefault));
    ChangeProjection(false, true);
    Start(MoveCameraToSquad());
}

Routine SquadClosupView::MoveCameraToSquad() {
    co_await Seconds(0.12f);
    if (!_squad) co_return;
    _moveToSquad = MoveCameras(_squad->Position() + _cameraFollowOffset, secondsCameraMoving);
    float turn = _mainCameraTransform->WorldRotation().Angles().y;
    TurnCameras(Rotation::FromAngles({CameraFollowAngleX, turn, 0}), secondsCameraMoving,
                [this] { _cameraFollowsSquad = true; });
}

// It turns around the squad, to see where that goes, but doesn't turn itself.
void SquadClosupView::OnLateStep() {
    if (!_cameraFollowsSquad || !_squad) return;
    float turn = _mainCameraTransform->WorldRotation().Angles().y;
    turn += std::min(1.f, cameraRotationSpeed * Clock::FrameTime()) * AngleBetween(turn, _squad->CombatantsDirection());
    auto aside = Rotation::FromAngles({0, turn, 0}) * Vector3{0, 0, ArenaLoader::IsFront() ? 1.f : -1.f};
    auto target = _squad->Position() + aside * _cameraFollowOffset.z;
    for (auto* camera : {_mainCameraTransform, terrainCameraTransform.Get()}) {
        auto place = camera->WorldPosition(), way = target - place;
        camera->SetWorldPosition(place + Vector3{way.x, 0, way.z} * FollowedPartOfWay);
    }
}

Routine SquadClosupView::CloseView(float seconds) {
    co_await Seconds(seconds - secondsCameraMoving);
    thisAbilityButton->interactable = thisCloseButton->interactable = false;
    MoveCameraBack();
    co_await Seconds(0.32f);
    ChangeProjection(true, false);
    co_await Seconds(secondsCameraMoving);
    thisPanel->SetActive(false);
}

// First round to where it looked before, then up.
void SquadClosupView::MoveCameraBack() {
    _cameraFollowsSquad = false;
    auto angles = _mainCameraTransform->WorldRotation().Angles();
    float startTurn = _cameraStartRotation.Angles().y;
    float turnPart = std::abs(AngleBetween(angles.y, startTurn)) / 180 * 0.5f;
    TurnCameras(Rotation::FromAngles({angles.x, startTurn, angles.z}), secondsCameraMoving * turnPart, [=, this] {
        float rest = secondsCameraMoving * (1 - turnPart);
        TurnCameras(_cameraStartRotation, rest, nullptr);
        MoveCameras(_cameraStartPosition, rest);
    });
}

// The way back takes as long as the way has taken so far.
void SquadClosupView::Close() {
    StopAllRoutines();
    if (!_cameraFollowsSquad) secondsCameraMoving = _moveToSquad ? _moveToSquad->Elapsed() : 0;
    Tween::StopAll(this);
    Start(CloseView(secondsCameraMoving));
}

Ref<Tween> SquadClosupView::MoveCameras(Vector3 position, float seconds) {
    return Tween::Between(this, [this] { return _mainCameraTransform->WorldPosition(); }, [this](Vector3 now) {
        _mainCameraTransform->SetWorldPosition(now);
        terrainCameraTransform->SetWorldPosition(now);
    }, position, seconds);
}

Ref<Tween> SquadClosupView::TurnCameras(Rotation rotation, float seconds, std::function<void()> onComplete) {
    return Tween::Start(this, seconds, [=, this, from = Rotation()](float part, bool begins) mutable {
        if (begins) from = _mainCameraTransform->WorldRotation();
        auto now = Mix(from, rotation, part);
        _mainCameraTransform->SetWorldRotation(now);
        terrainCameraTransform->SetWorldRotation(now);
    }, {.onComplete = std::move(onComplete)});
}

void SquadClosupView::ChangeProjection(bool toOrtho, bool withRecalc) {
    for (auto* switcher : {_mainPerspectiveSwitcher, terrainPerspectiveSwitcher.Get()})
        switcher->ChangeProjection(toOrtho, secondsCameraMoving, withRecalc);
}

void SquadClosupView::SetAbilityName(String id) { thisAbilityButtonText->text = Strings::Get(id); }

void SquadClosupView::EndUseAbility(Squad& squad) {
    _squad = &squad;
    SetAbilityButton(true);
}

void SquadClosupView::SetAbilityButton(bool isAvailable) {
    thisAbilityButton->interactable = isAvailable;
    thisAbilityButton->Get<Image>()->color = isAvailable ? abilityNotUsedBtnColor : abilityUsedBtnColor;
}

}
