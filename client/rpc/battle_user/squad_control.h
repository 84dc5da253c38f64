#pragma once
#include "common/data/squad.h"

namespace Kestrova::Client {

MESSAGE(SquadEndDragArgs, (int) squadId, (Vector2) squadMovePosition);
MESSAGE(SquadDoubleTouchArgs, (int) squadId);
MESSAGE(CreateSquadEnemyArgs, (Ref<SquadSpawnData>) squadData, (String) userId);

}
