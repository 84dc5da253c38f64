#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;
class ExpForLevelList;
class ProfileController;
class ShopController;

// The bar above the main menu: level, battle points and money.
class MenuPanelTop : public BaseBehaviour {
public:
    CLASS(MenuPanelTop, BaseBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (ExpForLevelList*) _expForLevelList,
        (Reference<ShopController>) _shopController)
    FIELDS(
        (Link<Text>) ammoText,
        (Link<Text>) dogTagsText,
        (Link<Text>) expText,
        (Link<Image>) expFill,
        (Link<Text>) lvlText,
        (Link<Text>) battlePointsText,
        (Link<ButtonClickHandler>) ammoAddBtn,
        (Link<ButtonClickHandler>) dogTagsAddBtn)

    void SetProfileInfo();
    void SetAmmo();
    void SetDogTags();
    void SetExp();
    void SetBattlePoints();
    void FillExp(int64_t curExp, int64_t expToLevel);

    void OnWake() override;
    void OnEnabled() override;
};

}
