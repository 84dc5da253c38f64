#include "engine/outside/sharing.h"
#include "engine/outside/recorder.h"

namespace Engine {

void Sharing::ShareText(const String& text, const String& title) {
    Recorder("sharing").Note("\"{0}\": {1}", title, text);
}

}
