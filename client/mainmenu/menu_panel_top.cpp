#include "client/mainmenu/menu_panel_top.h"
#include "base/text/format.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_click_handler.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MenuPanelTop::OnWake() {
    BuildUp();
    ammoAddBtn->ButtonPressed.Add([this] { _shopController->ScrollToAmmo(); });
    dogTagsAddBtn->ButtonPressed.Add([this] { _shopController->ScrollToTokens(); });
    if (_profileController->profileData) SetProfileInfo();
}

void MenuPanelTop::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, &MenuPanelTop::SetProfileInfo);
    Hear(_profileController->OnAddDogTags, &MenuPanelTop::SetDogTags);
    Hear(_profileController->OnChangeAmmo, &MenuPanelTop::SetAmmo);
}

void MenuPanelTop::SetProfileInfo() {
    SetAmmo();
    SetDogTags();
    SetBattlePoints();
    SetExp();  // last, since it fails without the table of levels
}

void MenuPanelTop::SetAmmo() { ammoText->text = std::to_string(_profileController->profileData->ammo); }
void MenuPanelTop::SetDogTags() { dogTagsText->text = std::to_string(_profileController->profileData->dogTags); }
void MenuPanelTop::SetBattlePoints() {
    battlePointsText->text = std::to_string(_profileController->profileData->battlePoints);
}

void MenuPanelTop::SetExp() {
    int64_t experience = _profileController->profileData->experience;
    int level = _expForLevelList->GetLevelByExp(experience);
    lvlText->text = std::to_string(level + 1);
    FillExp(experience - _expForLevelList->GetExpirienceByLevel(level), _expForLevelList->GetExpBetweenLevels(level));
}

void MenuPanelTop::FillExp(int64_t curExp, int64_t expToLevel) {
    expFill->fill = float(curExp) / expToLevel;
    expText->text = Format("{0}/{1}", curExp, expToLevel);
}

}
