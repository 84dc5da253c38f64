#include "client/mainmenu/notices/rate_us_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "engine/outside/device.h"

namespace Kestrova::Client {

constexpr float StarDelay = 0.15f;
constexpr int StarsForStore = 4;

void RateUsWindow::Show(std::function<void()> rateAction, std::function<void()> closeAction) {
    RateAction = rateAction;
    CloseAction = closeAction;
    for (auto& star : allStars) star->object->SetActive(false);
    localLock->SetActive(false);
    confirmButton->SetActive(false);
    _starNumber = 0;
    ShowLine();
    _analyticsController->SendWindow("rate_us", "opened");
}

void RateUsWindow::ClkStar(int number) {
    if (number == _starNumber) return;
    for (int i = _starNumber; i < number; ++i) StartAnimStar(i, (i - _starNumber) * StarDelay);
    for (int i = number; i < _starNumber; ++i) allStars[i]->object->SetActive(false);
    confirmButton->SetActive(true);
    localLock->SetActive(true);
    DoAfterDelay(std::max(number - _starNumber, 0) * StarDelay, [this] { localLock->SetActive(false); });
    _starNumber = number;
}

void RateUsWindow::StartAnimStar(int index, float delay) {
    DoAfterDelay(delay, [=, this] {
        allStars[index]->object->SetActive(true);
        allStars[index]->Play("ShowStar");
    });
}

void RateUsWindow::ClkConfirm() {
    if (RateAction) RateAction();
    WindowBehaviour::Hide();
    if (_starNumber >= StarsForStore) ThisDevice::OpenUrl(GlobalController::APP_URL());
    _analyticsController->SendWindow("rate_us", "click");
    _starNumber = 0;
}

void RateUsWindow::Hide() {
    if (!isShowing) return;
    WindowBehaviour::Hide();
    if (CloseAction) CloseAction();
}

}
