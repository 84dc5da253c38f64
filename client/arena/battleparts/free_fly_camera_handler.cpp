#include "client/arena/battleparts/free_fly_camera_handler.h"
#include "engine/input/fingers.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

void FreeFlyCameraHandler::OnFrame() {
    auto mouse = Fingers::MousePosition();
    bool isTurning = Fingers::IsHeld(WindowEvent::RightButton);
    if (Fingers::WentDown(WindowEvent::RightButton)) lastMouse = mouse;
    if (isTurning || !rotateOnlyIfMousedown) {
        auto way = mouse - lastMouse;
        auto angles = object->WorldRotation().Angles();
        object->SetWorldRotation(Rotation::FromAngles({angles.x - way.y * camSens, angles.y + way.x * camSens, 0}));
        lastMouse = mouse;
    }
    auto from = object->WorldPosition(), to = from + object->WorldRotation() * (Velocity() * Clock::FrameTime());
    bool keepsHeight = movementStaysFlat && !(isTurning && rotateOnlyIfMousedown);
    if (keepsHeight || Fingers::IsHeld(' ')) to.y = from.y;
    object->SetWorldPosition(to);
}

Vector3 FreeFlyCameraHandler::Velocity() {
    auto axis = [](char forth, char back) { return float(Fingers::IsHeld(forth)) - float(Fingers::IsHeld(back)); };
    Vector3 direction = {axis('d', 'a'), axis('e', 'q'), axis('w', 's')};
    if (!Fingers::IsHeld(WindowEvent::LeftShift)) {
        totalRun = std::clamp(totalRun * 0.5f, 1.f, 1000.f);
        return direction * mainSpeed;
    }
    totalRun += Clock::FrameTime();
    auto limited = [&](float speed) { return std::clamp(speed * totalRun * shiftAdd, -maxShift, maxShift); };
    return {limited(direction.x), limited(direction.y), limited(direction.z)};
}

}
