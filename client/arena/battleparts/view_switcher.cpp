#include "client/arena/battleparts/view_switcher.h"
#include "engine/time/clock.h"
#include "engine/window/screen.h"

namespace Kestrova::Client {

RoutineHandle MatrixBlender::BlendToMatrix(const ViewMatrix& ortho, const ViewMatrix& persp, float duration) {
    StopAllRoutines();
    return Start(LerpFromTo(ortho, persp, duration));
}

// Most of the change lies near the perspective picture, where it is seen the least.
Routine MatrixBlender::LerpFromTo(ViewMatrix ortho, ViewMatrix persp, float duration) {
    for (double start = Clock::Time(); Clock::Time() - start < duration; co_await NextFrame()) {
        float part = float(Clock::Time() - start) / duration;
        float towardsPerspective = _thisCamera->isOrthographic ? 1 - part : part;
        _thisCamera->SetProjection(MatrixLerp(ortho, persp, std::pow(towardsPerspective, 4.f)));
    }
    _thisCamera->ResetProjection();
}

ViewMatrix MatrixBlender::MatrixLerp(const ViewMatrix& src, const ViewMatrix& dst, float time) {
    time = std::clamp(time, 0.f, 1.f);
    ViewMatrix result;
    for (int i = 0; i < 16; ++i) result.columns[i] = src.columns[i] + (dst.columns[i] - src.columns[i]) * time;
    return result;
}

void ViewSwitcher::OnWake() {
    _thisCamera = Get<Camera>();
    _thisBlender = Get<MatrixBlender>();
}

void ViewSwitcher::CalcMatrices() {
    auto& lens = *_thisCamera;
    float aspect = Screen::size.x / Screen::size.y;
    _ortho = Camera::Orthographic(lens.size, aspect, lens.near, lens.far);
    _perspective = Camera::Perspective(lens.fieldOfView, aspect, lens.near, lens.far);
}

void ViewSwitcher::ChangeProjection(bool toOrtho, float duration, bool withRecalc) {
    if (withRecalc) CalcMatrices();
    _thisCamera->isOrthographic = toOrtho;
    _thisBlender->BlendToMatrix(_ortho, _perspective, duration);
}

}
