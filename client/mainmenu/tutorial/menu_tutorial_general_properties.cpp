#include "client/mainmenu/tutorial/menu_tutorial_general_properties.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/metrics/general_passive_effect_metric.h"
#include "common/strings.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MenuTutorialGeneralProperties::OnBegin() {
    BuildUp();
    constexpr auto First = CardInfo::CardType::CommanderInfantryOperations;
    auto commander = _improvementGeneralList->GetImprovementGeneralData(First);
    if (!commander) return;  // the scene is only looked at
    auto seconds = [](float time) { return String(Format("{0:#}", time) + Strings::Get("str_common_seconds")); };
    level->text = Strings::Get("str_deck_level") + " 1";
    passiveEffect->Init();
    passiveEffect->Show(First);
    metricTypeActionTime->text = seconds(commander->delayTime);
    metricTypeCoolDown->text = seconds(commander->cooldown);
}

}
