#pragma once
#include "base/values/event.h"
#include "engine/input/pointer.h"
#include "engine/ui/control.h"
#include "engine/ui/text.h"

namespace Engine {

// A line of text that the player writes. A tap begins; Enter, Escape or a tap elsewhere ends.
class InputField : public Control, public IPointerClick {
public:
    CLASS(InputField, Control)
    FIELDS(
        (Link<Text>) label,
        (Link<SceneObject>) hint,  // shown while there is no text
        (String, "") preset,       // what stands in it at first
        (int) limit,               // in UTF-16 units, as the server counts; 0 is none
        (bool) onlyDigits)

    Event<String> onChange, onEnd;
    bool isProposal = false;  // which the player replaces as soon as he writes

    const String& Value() const { return text; }
    void SetValue(String text);  // cut to the limit

    void Focus();
    void Unfocus();
    bool IsFocused() const { return isFocused; }

    void OnWake() override {
        if (text.IsNullOrEmpty()) text = preset;
        Show();
    }
    void OnFrame() override;
    void OnDisabled() override { Unfocus(); }
    void OnPointerClick(PointerEvent*) override { Focus(); }

private:
    void Show();

    String text = "";
    bool isFocused = false;
};

}
