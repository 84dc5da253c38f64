#include "client/mainmenu/menu_panel_top.h"
#include "base/text/format.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/upgrade_window.h"
#include "client/mainmenu/profile/player_profile_window.h"
#include "client/shop/shop_controller.h"
#include "client/ui/button_click_handler.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void MenuPanelTop::OnWake() {
    BuildUp();
    _canvasGroup = Get<GroupFader>();
    ammoAddBtn->ButtonPressed.Add([this] { _shopController->ScrollToAmmo(); });
    dogTagsAddBtn->ButtonPressed.Add([this] { _shopController->ScrollToTokens(); });
}

void MenuPanelTop::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, &MenuPanelTop::SetProfileInfo);
    Hear(_profileController->OnAddDogTags, &MenuPanelTop::SetDogTags);
    Hear(_profileController->OnChangeAmmo, &MenuPanelTop::SetAmmo);
    if (_profileController->profileData) SetProfileInfo();
}

void MenuPanelTop::SetProfileInfo() {
    SetAmmo();
    SetDogTags();
    SetBattlePoints();
    bool isToFly = _upgradeWindow && _upgradeWindow->isShowing;  // what an upgrade brings comes when its window closes
    if (!isToFly) SetExp();  // last, since it fails without the table of levels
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

void MenuPanelTop::AddPoints(String text) { expText->text = text; }

void MenuPanelTop::SetAmmoAnim(int count, bool isAnim) { SetCounter(*ammoText, count, isAnim); }
void MenuPanelTop::SetDogTagsAnim(int count, bool isAnim) { SetCounter(*dogTagsText, count, isAnim); }

static void Jump(SceneObject* object, float scale, float seconds) {
    Tween::StopAll(object);
    object->SetLocalScale({scale, scale, 1});
    ScaleTo(object, 1, seconds, {.ease = Ease::OutBack});
}

// With each coin that arrives the number jumps.
void MenuPanelTop::SetCounter(Text& text, int count, bool isAnim) {
    text.text = std::to_string(count);
    if (isAnim) Jump(text.object, 1.2f, 0.25f);
}

void MenuPanelTop::SetExpAnim(int64_t curExp, int curLevel, bool isAnimShield) {
    int64_t needed = _expForLevelList->GetExpBetweenLevels(curLevel);
    lvlText->text = std::to_string(curLevel + 1);
    FillExp(std::min(curExp - _expForLevelList->GetExpirienceByLevel(curLevel), needed), needed);
    if (isAnimShield) Jump(experienceIconAnim.Get(), 1.2f, 0.75f);
}

void MenuPanelTop::Show() {
    _isHide = false;
    FadeTo(1, [this] { SetFunctional(true); });
}

void MenuPanelTop::Hide() {
    _isHide = true;
    FadeTo(0, [this] { SetFunctional(false); });
}

void MenuPanelTop::ShowNoFunctionaly() {
    FadeTo(1);
    Stop(_showNoFunctionalyTop);
    _showNoFunctionalyTop = DoAfterDelay(2.5f, [this] { HideNoFunctionaly(); });
}

void MenuPanelTop::HideNoFunctionaly() {
    if (_isHide) FadeTo(0);
}

void MenuPanelTop::FadeTo(float opacity, std::function<void()> onComplete) {
    Tween::StopAll(_canvasGroup);
    Fade(&*_canvasGroup, opacity, 0.2f, {.onComplete = onComplete});
}

void MenuPanelTop::SetFunctional(bool isFunctional) {
    _canvasGroup->isInteractable = _canvasGroup->catchesHits = isFunctional;
}

void MenuPanelTop::OnClickPlayerProfile() { _playerProfileWindow->Show(); }

}
