#pragma once
#include "common/base_behaviour.h"
#include "common/content/metric_container.h"
#include "common/data/card_data.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class AMetricType;

// What a row says of a stat: its value now, and what the next level adds.
struct MetricMain {
    String description = "";
    bool isShowInfoButton = false;
    float count = 0;
};
struct MetricAdd {
    String add = "";
    float count = 0;  // the value at the next level
};

// A row of a card's statistics, such as its hit points.
class Metric : public BaseBehaviour {
public:
    CLASS(Metric, BaseBehaviour)
    FIELDS(
        (Link<Image>) back,
        (Link<Image>) icon,
        (Link<Text>) title,
        (Link<Text>) description,
        (Link<Text>) addText,
        (Link<SceneObject>) infoButton,
        (Link<SceneObject>) onePlateUpgrade,  // behind a value that an upgrade raises
        (float, 150) speedWidth)              // of the value when it is a word
    CALLS(InfoBtnClick)
    Metric();
    ~Metric() override;

    // False when the stat means nothing for this card.
    bool CheckMetricMain(Ref<CardData> cardInfo, int cardLevel);
    bool CheckMetricAdd(Ref<CardData> cardInfo, int cardLevel);
    void InfoBtnClick();

    void SetMetricMain(const MetricMain& main);
    bool SetMetricAdd(const MetricAdd& add);  // false, and nothing is shown, when the next level changes nothing
    void ShowUpgrade() { SetUpgradeShown(true); }
    void HideMetricAdd() { SetUpgradeShown(false); }

    void SetMetricContainerData(Ref<MetricContainerData> data) { metricContainerData = data; }
    void SetIcon(int index);  // of those in its entry
    void SetIcon(const Picture* picture) { icon->picture = picture; }
    void SetText(const String& text) { title->text = text; }
    void SetColorBack(int position);  // its place among the rows shown, two in a line
    void SetSizeDescription(float width);
    void SetColorDescription(Color color) { description->color = color; }
    void SetActiveInfoBtn(bool isActive) { infoButton->SetActive(isActive); }
    void SetIsNeedUpgradeInWindowUpgrade(bool isNeeded) { isNeedUpgradeInWindowUpgrade = isNeeded; }

    std::unique_ptr<AMetricType> type;
    MetricMain metricMain;
    MetricAdd metricAdd;
    Ref<MetricContainerData> metricContainerData;
    int indexMetric = 0;
    bool isNeedUpgradeInWindowUpgrade = false;

private:
    void SetUpgradeShown(bool isShown);

    Ref<CardData> _cardInfo;  // asked for last
    int _cardLevel = 0;
};

}
