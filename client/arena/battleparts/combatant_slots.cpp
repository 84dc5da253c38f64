#include "client/arena/battleparts/combatant_slots.h"

namespace Kestrova::Client {

void CombatantSlots::Find() {
    slots.clear();
    std::function<void(SceneObject&)> visit = [&](SceneObject& part) {
        SlotType type;
        if (TryParse(part.name.Text(), type)) slots.emplace_back(type, &part);
        for (auto* child : part.ChildList()) visit(*child);
    };
    visit(*object);
}

SceneObject* CombatantSlots::GetSlot(SlotType type) const {
    for (auto& [known, slot] : slots)
        if (known == type) return slot;
    return nullptr;
}

SceneObject* CombatantSlots::GetSlotParent(SlotType type) const {
    auto* slot = GetSlot(type);
    return slot ? slot->Parent() : object;
}

Vector3 CombatantSlots::GetSlotWorldPosition(SlotType type) const {
    auto* slot = GetSlot(type);
    return (slot ? slot : object)->WorldPosition();
}

}
