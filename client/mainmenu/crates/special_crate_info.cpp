#include "client/mainmenu/crates/special_crate_info.h"
#include "client/ui/popups/show_popup_button.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void SpecialCrateInfo::Show(ChestType type) {
    BuildUp();
    bool isSpecial = type == ChestType::Mulligan || type == ChestType::Resolve;
    object->SetActive(isSpecial);
    if (!isSpecial) return;
    auto info = _referencesContainers->iconResourcesMenu->GetSpecialCrateInfo(NameOf(type));
    specialTitleText->text = Strings::Get("str_crate_choose_special_info_" + info->nameId + "_title");
    specialDescriptionText->text = Strings::Get("str_crate_choose_special_info_" + info->nameId + "_description");
    specialIconImg->picture = info->iconBig;
    if (popupBtn) popupBtn->SetKey(info->nameId);
}

}
