#pragma once
#include "common/base_behaviour.h"

namespace Engine { class LayoutItem; }

namespace Kestrova::Client {

// A button at the bottom of the menu, one for each screen. That of the present screen is wider, and named.
class MenuPanelBottomElement : public BaseBehaviour {
public:
    CLASS(MenuPanelBottomElement, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) backSelected,
        (Link<SceneObject>) icon,
        (Link<SceneObject>) nameText,
        (Link<LayoutItem>) layoutElement)

    void SetSelection(bool isSelect);
};

}
