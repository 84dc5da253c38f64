#pragma once
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ShowPopupButton;

// What is special about a chest that lets the player swap or choose cards. For any other it hides.
class SpecialCrateInfo : public BaseBehaviour {
public:
    CLASS(SpecialCrateInfo, BaseBehaviour)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Image>) specialIconImg,
        (Link<Text>) specialTitleText,
        (Link<Text>) specialDescriptionText,
        (Link<ShowPopupButton>) popupBtn)  // tells more; may be absent

    void Show(ChestType type);
};

}
