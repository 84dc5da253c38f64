#pragma once
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "base/values/vector2.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// Ground that the squads of the first battles may be kept from.
PLAIN_ENUM(Area,
    None, NotWalk = 7, NotWalk0, NotWalk1, NotWalk2, NotWalk3, NotWalk4, NotWalk5, NotWalk6, NotWalk7, NotWalk8,
    NotWalk9, Walkable = 63)

// The arena's walking mesh. Points are (x, z).
class RecastLib : public Object {
public:
    CLASS(RecastLib, Object)
    RecastLib();

    static bool LoadNavmeshOnDataShell(const String& nameNavmesh);          // by the arena's name
    static bool LoadNavmeshOnDataTutorialShell(const String& nameNavmesh);  // with what the first battles need
    static float GetHeightShell(float x, float z);
    static void ReleaseShell();

    // None when there is no way.
    static List<Vector2> FindWithExcludesAreasShell(Vector2 source, Vector2 target, const std::vector<Area>& excluded);
    static List<Vector2> GetStraightPath(Vector2 source, Vector2 target, const std::vector<Area>& excluded);
    static bool IsPointExistShell(float x, float y, const std::vector<Area>& excluded);
};

}
