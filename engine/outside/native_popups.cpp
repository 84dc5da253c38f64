#include "engine/outside/native_popups.h"
#include "engine/outside/recorder.h"

namespace Engine {

void NativePopups::Show(const String& title, const String& message, const List<String>& buttons, const String& link,
                        OnEnd onEnd) {
    std::string names;
    for (auto& button : buttons) names += " [" + button.Text() + "]";
    Recorder("native pop-ups").Note("\"{0}\": {1}{2} {3}", title, message, names, link);
    answer = std::move(onEnd);
}

}
