#include "client/ui/waiting_window.h"

namespace Kestrova::Client {

std::shared_ptr<void> WaitingWindow::Cover() {
    return covers.Take(*this, [this](bool isCovered) { isCovered ? Show() : Hide(); });
}

}
