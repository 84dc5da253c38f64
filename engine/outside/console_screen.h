#pragma once
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"

namespace Engine {

// The log over the game, with a line for commands. Console::Show brings it.
class ConsoleScreen : public Component {
public:
    CLASS(ConsoleScreen, Component)
    FIELDS((Link<ScrollView>) log, (Link<Text>) lines, (Link<InputField>) command)
    CALLS(Save, Close)

    void Save();  // the log and what belongs to it, as files in the persistent folder
    void Close() { Destroy(object); }

    void OnBegin() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    void OnCommand(String text);
    void HearFingers();
};

}
