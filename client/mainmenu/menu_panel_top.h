#pragma once
#include "common/base_behaviour.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ExpForLevelList;
class ProfileController;

// The bar above the main menu: level, battle points and money.
class MenuPanelTop : public BaseBehaviour {
public:
    CLASS(MenuPanelTop, BaseBehaviour)
    NEEDS((ProfileController*) _profileController, (ExpForLevelList*) _expForLevelList)
    FIELDS(
        (Link<Text>) ammoText,
        (Link<Text>) dogTagsText,
        (Link<Text>) expText,
        (Link<Image>) expFill,
        (Link<Text>) lvlText,
        (Link<Text>) battlePointsText)

    void SetProfileInfo();
    void SetAmmo();
    void SetDogTags();
    void SetExp();
    void SetBattlePoints();
    void FillExp(int64_t curExp, int64_t expToLevel);

    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;
};

}
