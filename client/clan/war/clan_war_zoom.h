#pragma once
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"

namespace Engine { struct Finger; }

namespace Kestrova::Client {

// Makes what lies in the ScrollView beside it larger and smaller: by two fingers, around their middle, and by buttons.
class ClanWarZoom : public BaseBehaviour, public IBeginDrag {
public:
    CLASS(ClanWarZoom, BaseBehaviour)
    FIELDS((Link<Button>) zoomPlus, (Link<Button>) zoomMinus)
    CALLS(ZoomPlus, ZoomMinus)

    void ZoomOut();  // as far as it goes
    void Center();
    void StartUpdateDoubleTouch();
    void StopUpdateDoubleTouch();

    void OnWake() override;
    void OnFrame() override;
    void OnLateStep() override;
    void OnDisabled() override { StopUpdateDoubleTouch(); }
    // Two fingers move nothing else.
    void OnBeginDrag(PointerEvent*) override {}
    bool WantsDrag(const PointerEvent&) override { return _isPinching; }

private:
    void InitZoomMinMax();  // by the size of the view, which the content always fills
    void ZoomPlus() { ZoomBy(_zoomStep); }
    void ZoomMinus() { ZoomBy(-_zoomStep); }
    void ZoomBy(float step);
    void ApplyZoom(float zoom, bool animate);
    void SetPivot(Vector2 pivot);
    void SetPivotAt(Vector2 screenPoint);
    void StartPinch(Vector2 first, Vector2 second);
    void Pinch(Vector2 first, Vector2 second);
    void EndPinch(const Finger* rest);
    float Zoom() const { return Content().LocalScale().x; }
    SceneObject& Content() const { return *_view->content; }

    static constexpr float _zoomStep = 0.05f;
    ScrollView* _view = nullptr;
    Vector2 _land, _room;  // the content's size at first, and the view's
    float _leastZoom = 1;
    bool _takesTwoFingers = false, _isPinching = false;
    float _startPinchDist = 0, _startPinchZoom = 1;
};

}
