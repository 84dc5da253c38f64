#include "client/deck/metrics/metric_window.h"
#include "common/strings.h"

namespace Kestrova::Client {

void MetricWindow::Init() {
    object->rectangle->anchoredPosition = {};
    metricContainer->Init();
    WindowBehaviour::Init();
}

void MetricWindow::ShowWindow(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState,
                              String nameWindow, bool showPassive) {
    maneWindow->text = nameWindow;
    int rows = int(metricContainer->Show(cardInfo, currentLevel, upgradeState, showPassive).size());
    window->rectangle->SetSize({rows < 2 ? narrowWidth : wideWidth, startSize + stepSize * (rows / 2)});
}

void MetricWindow::Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, Vector2 pos) {
    ShowWindow(cardInfo, currentLevel, upgradeState, Strings::Get("str_deck_general_effect"), true);
    posWindow->rectangle->anchoredPosition = pos;
    Show();
}

void MetricWindow::Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, int indexMetric,
                        String nameWindow) {
    ShowWindow(cardInfo, currentLevel, upgradeState, nameWindow, false);
    posWindow->rectangle->anchoredPosition = {
        startPos.x + stepPos.x * (indexMetric % 2),
        startPos.y + stepPos.y * (indexMetric / 2) + window->rectangle->Size().y - overlap};
    Show();
}

void MetricWindow::Hide() {
    metricContainer->Hide();
    WindowBehaviour::Hide();
}

}
