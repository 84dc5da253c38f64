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
        (float) startSize,
        (float) stepSize,
        (float) narrowWidth,
        (float) wideWidth,
        (Vector2) startPos,
        (Vector2) stepPos,
        (float) overlap)
    MetricWindow();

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
