#pragma once
#include "client/deck/metrics/metric_content.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// A few statistics beside the row that leads to them: of a squad that another one sends out, or of a commander.
class MetricWindow : public WindowBehaviour {
public:
    CLASS(MetricWindow, WindowBehaviour)
    FIELDS(
        (Link<MetricContent>) metricContainer,
        (Link<Text>) maneWindow,
        (Link<SceneObject>) window,     // grows with the rows
        (Link<SceneObject>) posWindow,  // moves to the row
        (float, 110) startSize,
        (float, 57) stepSize,
        (float, 280) narrowWidth,
        (float, 540) wideWidth,
        (Vector2, -27, 52) startPos,
        (Vector2, 54, 57) stepPos,
        (float, 30) overlap)
    void Init() override;
    using WindowBehaviour::Show;
    // A commander's lasting effect.
    void Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, Vector2 pos);
    // Beside the row with this number, two of them in a line.
    void Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, int indexMetric,
              String nameWindow);
    void Hide() override;

private:
    void ShowWindow(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, String nameWindow,
                    bool showPassive);
};

}
