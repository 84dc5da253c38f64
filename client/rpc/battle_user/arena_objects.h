#pragma once
#include "base/values/record.h"

namespace Kestrova::Client {

MESSAGE(ExplosiveActivateArgs, (Vector2) position, (int) tickToExplosion);

MESSAGE(AidKitCreateArgs, (Vector2) position, (int) aidKitId);
MESSAGE(HealByAidKitArgs, (int) aidKitId, (int) squadId, (int) healPercent);

MESSAGE(MineObjectCreateArgs, (Vector2) position, (int) mineId);
MESSAGE(DamageByMineArgs, (int) mineId, (List<int>) squadsList, (float) damageValue);

MESSAGE(FlameObjectCreateArgs, (Vector2) position, (float) actionTime, (float) radius);  // actionTime in seconds

}
