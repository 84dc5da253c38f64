#include "client/clan/war/hex_container_panel.h"
#include "base/text/format.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void HexField::OnWake() {
    for (int x = -radius; x <= radius; ++x)
        for (int y = std::max(-radius, -radius - x); y <= std::min(radius, radius - x); ++y) {
            Vector3 at = {float(x) * spacing.x, (float(y) + float(x) / 2) * spacing.y, 0};
            auto* copy = ObjectPool::Take(*place->object, place->object->Parent(), at)->Get<HexContainerPanel>();
            copy->X = x;
            copy->Y = y;
            copy->object->name = Format("Hex{0},{1}", x, y);
        }
}

}
