#pragma once
#include "client/deck/metrics/metric_content.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// A few statistics on the row that leads to them: of a squad that another one sends out, or of a commander.
class MetricWindow : public WindowBehaviour {
public:
    CLASS(MetricWindow, WindowBehaviour)
    FIELDS(
        (Link<MetricContent>) metricContainer,
        (Link<Text>) maneWindow,
        (Link<SceneObject>) window,     // grows with the rows
        (Link<SceneObject>) posWindow,  // where it stands
        (float, 110) startSize,
        (float, 57) stepSize,
        (float, 280) narrowWidth,
        (float, 540) wideWidth,
        (float, 27) aside)  // of the middle, to the side on which the row lies
    void Init() override;
    using WindowBehaviour::Show;
    // A commander's lasting effect. It stands on the row that leads to it.
    void Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, const SceneObject& row);
    // Another card's numbers, on one of two rows in a line.
    void Show(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, const Metric& row,
              String nameWindow);
    void Hide() override;

private:
    void ShowWindow(Ref<CardData> cardInfo, int currentLevel, UpgradeStateCard upgradeState, String nameWindow,
                    bool showPassive);
    void StandOn(const SceneObject& row, float x);
};

}
