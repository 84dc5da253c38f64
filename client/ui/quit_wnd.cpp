#include "client/ui/quit_wnd.h"
#include "client/common/audio/audio_manager.h"
#include "engine/frame/frame.h"

namespace Kestrova::Client {

void QuitWnd::Show() {
    if (_audioManager) _audioManager->PlaySound("common_light_popup");
    WindowBehaviour::Show();
}

void QuitWnd::ButtonYesClk() { Frame::Quit(); }

}
