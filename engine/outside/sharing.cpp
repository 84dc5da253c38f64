#include "engine/outside/sharing.h"
#include "base/text/format.h"
#include "engine/outside/recorder.h"

namespace Engine {

void Sharing::ShareText(const String& text, const String& title) {
    Recorder::Note("sharing", Format("\"{0}\": {1}", title, text));
}

}
