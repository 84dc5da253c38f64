#pragma once
#include "common/base_behaviour.h"
#include "engine/space/camera.h"

namespace Kestrova::Client {

// Bends a camera's picture from one lens to the other. The camera's own flag says to which.
class MatrixBlender : public BaseBehaviour {
public:
    CLASS(MatrixBlender, BaseBehaviour)

    RoutineHandle BlendToMatrix(const ViewMatrix& ortho, const ViewMatrix& persp, float duration);
    static ViewMatrix MatrixLerp(const ViewMatrix& src, const ViewMatrix& dst, float time);

    void OnWake() override { _thisCamera = Get<Camera>(); }

private:
    Routine LerpFromTo(ViewMatrix ortho, ViewMatrix persp, float duration);

    Camera* _thisCamera = nullptr;
};

// Lets its camera see as a map does, or as an eye.
class ViewSwitcher : public BaseBehaviour {
public:
    CLASS(ViewSwitcher, BaseBehaviour)

    void ChangeProjection(bool toOrtho, float duration, bool withRecalc);
    void CalcMatrices();  // anew from what the camera is set to
    float GetProjectionChangeTime() const { return 1.5f; }

    void OnWake() override;
    void OnBegin() override { CalcMatrices(); }

private:
    Camera* _thisCamera = nullptr;
    MatrixBlender* _thisBlender = nullptr;
    ViewMatrix _ortho{}, _perspective{};
};

}
