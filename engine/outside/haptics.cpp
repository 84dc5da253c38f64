#include "engine/outside/haptics.h"
#include "engine/outside/recorder.h"

namespace Engine {

void Haptics::Success() { Recorder("haptics").Note("success"); }
void Haptics::Error() { Recorder("haptics").Note("error"); }

}
