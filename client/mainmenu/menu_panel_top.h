#pragma once
#include "client/mainmenu/bar_buttons.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;

// The bar above the main menu: level, battle points and money. What the player gains flies into it, and then its
// counters run by the operations whose names end with Anim.
class MenuPanelTop : public BaseBehaviour {
public:
    CLASS(MenuPanelTop, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ExpForLevelList*) _expForLevelList,
        (Reference<class ShopController>) _shopController,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class UpgradeWindow>) _upgradeWindow)
    FIELDS(
        (Link<Text>) ammoText,
        (Link<Text>) dogTagsText,
        (Link<Text>) expText,
        (Link<Image>) expFill,
        (Link<Text>) lvlText,
        (Link<Text>) battlePointsText,
        (Link<ButtonClickHandler>) ammoAddBtn,
        (Link<ButtonClickHandler>) dogTagsAddBtn,
        (Link<SceneObject>) experienceIconAnim)  // the shield with the level
    CALLS(OnClickPlayerProfile)

    void SetProfileInfo();
    void SetAmmo();
    void SetDogTags();
    void SetExp();
    void SetBattlePoints();
    void FillExp(int64_t curExp, int64_t expToLevel);
    void AddPoints(String text);  // in place of the experience

    void SetAmmoAnim(int count, bool isAnim);
    void SetDogTagsAnim(int count, bool isAnim);
    void SetExpAnim(int64_t curExp, int curLevel, bool isAnimShield);

    void Show();
    void Hide();
    void ShowNoFunctionaly();  // for as long as something flies in
    void HideNoFunctionaly();
    void ActivateButtons() { SetButtonsActive(*object, true); }
    void DeactivateButtons() { SetButtonsActive(*object, false); }
    void OnClickPlayerProfile();

    void OnWake() override;
    void OnEnabled() override;

private:
    void SetCounter(Text& text, int count, bool isAnim);
    void FadeTo(float opacity, std::function<void()> onComplete = nullptr);
    void SetFunctional(bool isFunctional);

    Link<GroupFader> _canvasGroup;
    bool _isHide = false;
    RoutineHandle _showNoFunctionalyTop = 0;
};

}
