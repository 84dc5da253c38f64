#pragma once
#include "base/values/event.h"
#include "base/values/list.h"
#include "engine/input/pointer.h"
#include "engine/ui/control.h"
#include "engine/ui/text.h"

namespace Engine {

// One of several texts. A tap opens the list, a second one chooses.
class DropDown : public Control, public IPointerClick {
public:
    CLASS(DropDown, Control)
    FIELDS(
        (List<String>) options,
        (Link<Text>) label,          // shows the chosen one
        (Link<SceneObject>) list)    // hidden until a tap; holds one row, which is copied for each option

    Event<int> onChange;

    int Value() const { return value; }
    void SetValue(int position);  // kept within the options
    void SetOptions(List<String> options);
    String Chosen() const;        // none without options

    void OnWake() override;
    void OnPointerClick(PointerEvent*) override;

private:
    void Open();
    void Choose(int position);
    void Show();

    int value = 0;
    Link<SceneObject> row;
};

}
