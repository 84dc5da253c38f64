#pragma once
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_slots.h"
#include "client/arena/effects/bullit_view.h"

namespace Kestrova::Client {

// Where shots leave a combatant and where they hit it, and where a bullet's trail comes from.
struct BattleTools {
    static Vector3 GetSlotPosition(const Combatant& target, SlotType type) {
        return target.slots ? target.slots->GetSlotWorldPosition(type) : target.object->WorldPosition();
    }
    static Vector3 GetShotPosition(const Combatant& target, SlotType type) { return GetSlotPosition(target, type); }
    static Vector3 GetHitPosition(const Combatant& target) { return GetSlotPosition(target, SlotType::Hit); }
    static SceneObject* GetBullitTrailParent(SceneObject* bullit) {
        auto* view = bullit->Get<BullitView>();
        return view && view->trailParent ? view->trailParent.Get() : bullit;
    }
};

}
