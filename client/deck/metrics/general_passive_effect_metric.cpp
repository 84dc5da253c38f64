#include "client/deck/metrics/general_passive_effect_metric.h"
#include "base/text/format.h"
#include "client/common/improvements/improvement_lists.h"
#include "common/content/references_containers.h"
#include "common/strings.h"

namespace Kestrova::Client {

void GeneralPassiveEffectMetric::Show(CardInfo::CardType card) {
    auto effect = _referencesContainers->generalEffectContainer->Item(card);
    if (!effect) return Hide();
    object->SetActive(true);
    icon->picture = effect->imagePassiveEffect;
    description->text = Strings::Get(effect->textPassiveEffect) + GetGeneralPassiveEffectMetricText(card);
}

String GeneralPassiveEffectMetric::GetGeneralPassiveEffectMetricText(CardInfo::CardType card) const {
    auto commander = _improvementGeneralList->GetImprovementGeneralData(card);
    if (!commander) return "";
    if (float hp = commander->GetPowerUpHp(); hp > 0) return Format("+{0:#}%", hp);
    if (float speed = commander->GetPowerUpFlagCapture(); speed > 0) return Format(" +{0:#}%", speed);
    if (int price = commander->GetPowerDownPriceCard(); price >= 1) {
        bool isSaid = card == CardInfo::CardType::CommanderUnstoppableAttack ||
                      card == CardInfo::CardType::CommanderSupportTactic;
        return isSaid ? String(Format(" -{0}", price)) : String("");
    }
    for (float more : {commander->GetPowerUpRadiusAction(), commander->GetPowerUpSpeed(),
                       commander->GetPowerUpRadiusAttack()})
        if (more > 0) return Format(" +{0:#}", more);
    return "";
}

}
