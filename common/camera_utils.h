#pragma once
#include "engine/space/vector3.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

// Where the main camera shows things.
struct CameraUtils {
    static Vector2 GetGameSize();  // the screen in pixels
    static float PXToDP(float pixels);

    // A point of the screen on a canvas (the one tagged "MainCanvas" without any), or beside an object of it.
    static Vector2 GetCanvasPoint(Vector2 screenPoint, const Canvas* canvas = nullptr);
    static Vector2 GetCanvasPoint(const SceneObject& invoker, Vector2 screenPoint);
    // A point of the world on a canvas, from its centre.
    static Vector2 GetScreenPosition(const Canvas& canvas, Vector3 worldPosition);
    // How large a box of the world is on the main canvas.
    static Vector2 BoundsToScreenSize(Vector3 center, Vector3 extents);
    static Canvas* GetCanvasByRenderMode(Canvas::Kind kind);
};

}
