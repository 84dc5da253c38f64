#pragma once
#include "base/values/ref.h"
#include "engine/objects/scene_object.h"

namespace Engine {

// The phone's keyboard with its line of text. On a desktop the line is our own, content/widgets/keyboard_line, over
// everything else.
class OnScreenKeyboard : public Shared {
public:
    static Ref<OnScreenKeyboard> Open(String text = "");
    void Close();  // nobody wants the text any more

    bool IsDone() const { return isDone; }
    bool IsCancelled() const { return isCancelled; }  // ended by anything but Enter or the button beside the line
    const String& Text() const { return text; }

private:
    void End(String text);

    Link<SceneObject> line;
    String text;
    bool isSent = false, isDone = false, isCancelled = false;
};

}
