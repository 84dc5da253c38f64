#include "client/mainmenu/menu_panel_bottom_element.h"
#include "engine/ui/layout.h"

namespace Kestrova::Client {

void MenuPanelBottomElement::SetSelection(bool isSelect) {
    layoutElement->minimum.x = isSelect ? 88 : 0;
    backSelected->SetActive(isSelect);
    nameText->SetActive(isSelect);
    auto place = icon->LocalPosition();
    icon->SetLocalPosition({place.x, isSelect ? 22.f : 4.f, place.z});
}

}
