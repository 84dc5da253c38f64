#include "client/ui/waiting_window.h"
#include "engine/objects/life.h"

namespace Kestrova::Client {

// All share one, which hides the window at its end. Others may fail on that, but not whoever has ended his wait.
std::shared_ptr<void> WaitingWindow::Cover() {
    auto cover = all.lock();
    if (cover) return cover;
    Show();
    cover = std::shared_ptr<void>(this, [window = Link(this)](void*) {
        if (window) Life::Guard("The end of a wait", *window, [&] { window->Hide(); });
    });
    all = cover;
    return cover;
}

}
