#include "engine/input/on_screen_keyboard.h"
#include "engine/input/fingers.h"
#include "engine/scenes/scenes.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"

namespace Engine {

Ref<OnScreenKeyboard> OnScreenKeyboard::Open(String text) {
    auto keyboard = New<OnScreenKeyboard>();
    keyboard->line = Scenes::Copy(Template::Get("widgets/keyboard_line").Top());
    auto* field = keyboard->line->GetBelow<InputField>();
    field->SetValue(text);
    field->onEnd.Add(keyboard.Get(), &OnScreenKeyboard::End);
    keyboard->line->GetBelow<Button>()->onClick.Add([field, keyboard = keyboard.Get()] {
        keyboard->isSent = true;
        field->Unfocus();
    });
    field->Focus();
    return keyboard;
}

void OnScreenKeyboard::Close() {
    if (line) Destroy(line);
}

void OnScreenKeyboard::End(String written) {
    if (isDone) return;
    isDone = true;
    isCancelled = !isSent && !Fingers::WentDown(WindowEvent::Enter);
    text = written;
    Destroy(line);
}

}
