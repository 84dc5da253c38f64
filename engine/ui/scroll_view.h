#pragma once
#include "base/values/event.h"
#include "engine/input/pointer.h"
#include "engine/ui/layout.h"

namespace Engine {

// A window on content that is larger than itself. The finger moves the content, which stays within its range. Rows of a
// long list have a canvas each, which is shown only while it is in sight.
class ScrollView : public Layout, public IPointerDown, public IBeginDrag, public IDrag, public IEndDrag {
public:
    CLASS(ScrollView, Layout)
    FIELDS(
        (Link<SceneObject>) content,  // the view is its parent's rectangle
        (bool, true) horizontal,
        (bool, true) vertical,
        (bool, true) glides)          // goes on for a while after the finger has left

    Event<Vector2> onScroll;

    bool HasContent() const;  // and a view to show it in

    // 0 to 1 each way; (0, 1) is the upper left end, where content begins that has no range at all.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    void StopInertia() { speed = {}; }

    void OnPointerDown(PointerEvent*) override { StopInertia(); }
    bool WantsDrag(const PointerEvent& event) override;
    void OnBeginDrag(PointerEvent* event) override;
    void OnDrag(PointerEvent* event) override;
    void OnEndDrag(PointerEvent*) override { isDragging = false; }
    void OnFrame() override;
    void OnLateStep() override;
    void OnDisabled() override;

    bool Clips() const override { return true; }
    void Settle() override;

private:
    Vector2 Range() const;   // by how much the content is larger than the view
    Vector2 Begin() const;   // where its lower left corner lies, from the view's
    void MoveBy(Vector2 way);
    void KeepInRange();
    void TellChange();

    bool isDragging = false;
    Vector2 grip;            // the point of the view's parent space that the finger holds
    Vector2 speed;           // units a second
    double lastMove = 0;     // of the finger
    Vector2 told = {0, 1};
};

}
