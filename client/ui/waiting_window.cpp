#include "client/ui/waiting_window.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

std::shared_ptr<void> WaitingWindow::Cover() {
    return covers.Take(*this, [this](bool isCovered) {
        if (!isCovered) return Hide();
        Show();
        groupFader->opacity = 0;
        Fade(groupFader.Get(), 1, 0, {.delay = 0.15f, .isUnstoppable = true});
    });
}

}
