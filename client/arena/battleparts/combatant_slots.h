#pragma once
#include "base/values/enumeration.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

PLAIN_ENUM(SlotType,
    MainShot, Hit, AddingShot_1, SoldierMoving_1 = 10, SoldierMoving_2, VehicleMoving_1 = 20, VehicleMoving_2,
    Caterpillar_1 = 30, Caterpillar_2, ShotAddingEffect_1 = 40, ShotAddingEffect_2)

// Where shots leave a model and hit it, and where its smoke comes from: an empty object below the part that carries it,
// named after the slot. So a point on a turret turns with the turret.
class CombatantSlots : public BaseBehaviour {
public:
    CLASS(CombatantSlots, BaseBehaviour)

    SceneObject* GetSlot(SlotType type) const;            // none without such a slot
    SceneObject* GetSlotParent(SlotType type) const;      // the part that carries it, or the model
    Vector3 GetSlotWorldPosition(SlotType type) const;    // or the model's own place

    void OnWake() override { Find(); }

private:
    void Find();

    std::vector<std::pair<SlotType, SceneObject*>> slots;
};

}
