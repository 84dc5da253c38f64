#include "client/clan/editors/badge_constructor_window.h"
#include "common/content/references_containers.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

void Badge::Init(ClanInfo::BadgeType type, const Picture* sprite) {
    Get<Image>()->picture = sprite;
    Get<Button>()->onClick.Add([=, this] { Clicked(type); });
}

void BadgeConstructorWindow::Init() {
    WindowBehaviour::Init();
    auto& icons = *_referencesContainers->iconResourcesCommon;
    for (auto& [name, number] : Members<ClanInfo::BadgeType>()) {
        auto type = ClanInfo::BadgeType(number);
        if (type == ClanInfo::BadgeType::None) continue;
        auto* one = ObjectPool::Take(*badge->object, badge->object->Parent());
        one->name = std::string(name);
        one->Get<Badge>()->Init(type, icons.GetBadgeIcon(type));
        one->Get<Badge>()->Clicked.Add(this, &BadgeConstructorWindow::Choose);
    }
}

void BadgeConstructorWindow::Choose(ClanInfo::BadgeType type) {
    ChangeBadge(type);
    Hide();
}

}
