#include "client/clan/war/hex_container_panel.h"
#include "base/text/format.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void HexField::OnWake() {
    for (int halfRow = 2 * radius; halfRow >= -2 * radius; --halfRow)
        for (int x = -radius; x <= radius; ++x) {
            int y = (halfRow - x) / 2;
            if ((halfRow - x) % 2 || std::max(std::abs(y), std::abs(x + y)) > radius) continue;
            Vector3 at = {float(x) * spacing.x, float(halfRow) / 2 * spacing.y, 0};
            auto* copy = ObjectPool::Take(*place->object, place->object->Parent(), at)->Get<HexContainerPanel>();
            copy->X = x;
            copy->Y = y;
            copy->object->name = Format("Hex{0},{1}", x, y);
        }
}

}
