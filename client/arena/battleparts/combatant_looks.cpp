#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/combatant_fall.h"
#include "client/arena/battleparts/combatant_texture.h"
#include "client/arena/battleparts/squad.h"

namespace Kestrova::Client {

static bool IsBase(const Combatant& one) { return one.thisSquad && one.thisSquad->squadType == SquadInfo::SquadType::Base; }

void Combatant::SetMaterial(List<Ref<Material>> materials) { texture->SetMaterial(materials); }

bool Combatant::GetVisible() const { return isSeen || IsBase(*this); }

void Combatant::SetVisible(bool flag) {
    bool wasSeen = std::exchange(isSeen, flag);
    if (!IsBase(*this)) {
        if (flag) HideUnderFogEnd();
        renderer->SetActive(flag);
    }
    if (_combatantFall) _combatantFall->isVisible = flag;
    bool showsEffects = unitType != SquadInfo::UnitType::Infantry;  // an enemy soldier's stay hidden
    if (flag) {
        if (showsEffects) visualizer->ShowCombatantCanvaseEffect();
        visualizer->ShowCombatantHp();
        NotifyCombatantIsSeen();
        if (!wasSeen && isMove) SetUnitDestination();
    } else {
        if (showsEffects) visualizer->HideCombatantCanvaseEffect();
        visualizer->HideCombatantHp();
        NotifyCombatantIsLost();
    }
}

// Grey, since all that the player knows is that somebody fired from there.
void Combatant::SetVisibleUnderFog() {
    if (IsBase(*this) || isSeen) return;
    Stop(_hidingUnderFog);
    renderer->SetActive(true);
    if (isMove) SetUnitDestination();  // which its animator forgot while it was hidden
    texture->SetNewShader();
    _hidingUnderFog = DoAfterDelay(1.5f, [this] { HideUnderFogEnd(); });
}

void Combatant::HideUnderFogEnd() {
    if (!_hidingUnderFog) return;
    Stop(std::exchange(_hidingUnderFog, 0));
    texture->SetShaderToStandart();
    if (!isSeen) renderer->SetActive(false);
}

void Combatant::UpdateFowRadius(float radius) { visualizer->UpdateFogOfWarArea(radius, IsBase(*this)); }

void Combatant::SetCombatantInvisibleMaterial() { texture->SetCombatantInvisibleMaterial(); }
void Combatant::SetCombatantNormalMaterial() { texture->SetCombatantNormalMaterial(); }

void Combatant::ShowSelection() {
    if (!isDead) texture->AddOutLine();
}
void Combatant::HideSelection() { texture->HideOutLine(); }

}
