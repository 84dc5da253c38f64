#include "engine/outside/haptics.h"
#include "engine/outside/recorder.h"

namespace Engine {

void Haptics::Success() { Recorder::Note("haptics", "success"); }
void Haptics::Error() { Recorder::Note("haptics", "error"); }

}
