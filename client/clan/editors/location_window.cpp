#include "client/clan/editors/location_window.h"
#include "base/text/lower_case.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void LocationElement::Init(ClanInfo::Location location) {
    locationText->text = LocationWindow::NameOf(location);
    Get<Button>()->onClick.Add([=, this] { Clicked(location); });
}

String LocationWindow::NameOf(ClanInfo::Location location) {
    return Strings::Get("str_clan_location_" + LowerCase(Vantrel::NameOf(location)));
}

void LocationWindow::Init() {
    ClanSectionAttachment::Init();
    for (auto& [name, number] : Members<ClanInfo::Location>()) {
        if (ClanInfo::Location(number) == ClanInfo::Location::None) continue;
        auto* element = ObjectPool::Take(*locationElement->object, locationElement->object->Parent());
        element->name = std::string(name);
        element->Get<LocationElement>()->Init(ClanInfo::Location(number));
        element->Get<LocationElement>()->Clicked.Add(this, &LocationWindow::Choose);
    }
}

void LocationWindow::Choose(ClanInfo::Location location) {
    ChangeLocation(location);
    Hide();
}

}
