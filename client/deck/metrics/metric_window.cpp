#include "client/deck/metrics/metric_window.h"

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
    window->rectangle->SetSize({rows < 2 ? narrowWidth : wideWidth, startSize + stepSize * ((rows - 1) / 2)});
}

void MetricWindow::Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState,
                        const SceneObject& row) {
    ShowWindow(cardInfo, currentLevel, upgradeState, "General Effect", true);
    StandOn(row, 0);
}

void MetricWindow::Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, const Metric& row,
                        String nameWindow) {
    ShowWindow(cardInfo, currentLevel, upgradeState, nameWindow, false);
    StandOn(*row.object, row.indexMetric % 2 ? aside : -aside);
}

// The row may be smaller just now, under the finger.
void MetricWindow::StandOn(const SceneObject& row, float x) {
    posWindow->SetWorldPosition(row.Parent()->World().At(row.LocalPosition() + Vector3(0, row.rectangle->High().y, 0)));
    posWindow->rectangle->anchoredPosition.x = x;
    Show();
}

void MetricWindow::Hide() {
    metricContainer->Hide();
    WindowBehaviour::Hide();
}

}
