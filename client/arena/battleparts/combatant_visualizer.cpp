#include "client/arena/battleparts/combatant_visualizer.h"
#include "base/text/format.h"
#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/combatant.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

using SquadType = SquadInfo::SquadType;
using UnitType = SquadInfo::UnitType;

constexpr float Unlimited = 1e9f;

void CombatantVisualizer::Init(ParticlesController* particlesController, Combatant& combatant, float hpCanvasHeight) {
    _particlesController = particlesController;
    _combatant = &combatant;
    auto& squad = *combatant.thisSquad;
    bool isOwn = squad.warringGroup == WarringGroup::Player;
    if (!isOwn) {
        hpImage->picture = enemyHpImage;
        levelImage->picture = enemyLevelImage;
        hpCountImage->picture = enemyHpCountImage;
        HideCombatantCanvaseEffect();
    }
    fogOfWarEffect->object->SetActive(isOwn);
    levelText->text = std::to_string(squad.level + 1);
    hpCanvas->SetLocalPosition({0, hpCanvasHeight, 3});
    bool isBase = squad.squadType == SquadType::Base;
    if (isBase) hpCanvas->SetLocalScale(hpCanvas->LocalScale() * 1.5f);
    hpCount->SetActive(isBase);
    unlimitedBar->SetActive(combatant.maxHp >= Unlimited);
    hpImage->object->SetActive(combatant.maxHp < Unlimited);
}

void CombatantVisualizer::SetCombatantHp(float hpPercents) {
    if (hpPercents >= 1) return;
    hpPart = hpPercents;
    hpImage->fill = std::max(0.05f, hpPercents);
    if (_combatant->thisSquad->squadType == SquadType::Base)
        hpText->text = Format("{0:D1}", int(std::ceil(_combatant->maxHp * hpPercents)));
    hpCanvas->SetActive(hpPercents > 0.01f && _combatant->GetVisible() && !_combatant->isDead);
}

void CombatantVisualizer::SetFullHp() {
    hpPart = hpImage->fill = 1;
    HideCombatantHp();
}

void CombatantVisualizer::ShowCombatantHp() {
    if (hpPart < 1 && !_combatant->isDead) hpCanvas->SetActive(true);
}

void CombatantVisualizer::UpdateFogOfWarArea(float radius, bool anim) {
    auto* circle = fogOfWarEffect->object;
    if (!circle->IsActiveSelf()) return;
    if (circle->LocalScale().x < 1) AnimFogOfWarShow();
    if (anim) ScaleTo(circle, multiplier * radius, 0.4f);
    else circle->SetLocalScale({multiplier * radius, multiplier * radius, multiplier * radius});
}

void CombatantVisualizer::FadeFog(float opacity, float seconds) {
    auto material = fogOfWarEffect->OwnMaterial();
    if (!material) return;
    Tween::Between(this, [=] { return material->Number("_Alpha"); },
                   [=](float now) { material->SetNumber("_Alpha", now); }, opacity, seconds);
}

const SceneObject* CombatantVisualizer::GetEffectObject(CombatantEffect type) const {
    auto unitType = _combatant->thisSquad->unitType;
    auto pfx = [&] {
        switch (type) {
            case CombatantEffect::InfantryOperationsSelf: return PfxType::CommanderInfantryOperationsCombatant;
            case CombatantEffect::AirSupportHeal: return PfxType::TacticalAirSupportCombatant;
            case CombatantEffect::SupportTruckHeal: return PfxType::CombatantHeal;
            case CombatantEffect::SupportTacticSelf:
                return ParticlesController::ForView(PfxType::CommanderSupportTacticCombatantAttack);
            case CombatantEffect::Burning:
                if (unitType == UnitType::Vehicles) return PfxType::VehicleBurning;
                return unitType == UnitType::Infantry ? PfxType::InfantryBurning : PfxType::Empty;
            case CombatantEffect::ArmoredFistSelf:
                return unitType == UnitType::Vehicles ? PfxType::CommanderArmoredFistVehicle : PfxType::Empty;
            default: return PfxType::Empty;
        }
    }();
    return _particlesController->GetPfx(pfx);
}

float CombatantVisualizer::GetEffectTime(CombatantEffect type, float defaultTime) const {
    if (type != CombatantEffect::Burning) return defaultTime;
    return _combatant->isDead ? 4 : 7;
}

// One effect of a kind at a time: the effect's object bears the kind's name.
void CombatantVisualizer::AddSelfEffect(CombatantEffect type, float time, bool onCanvas) {
    auto* effect = GetEffectObject(type);
    auto* parent = onCanvas ? effectCanvas.Get() : _combatant->GetVisibleObject();  // the fog hides both
    auto name = NameOf(type);
    if (!effect || parent->Child(name)) return;
    auto* shown = ObjectPool::Take(*effect, parent, Vector3());
    shown->name = name;
    DoAfterDelay(GetEffectTime(type, time), [shown = Link(shown)] { FadeBack(shown); });
}

void CombatantVisualizer::ShowEmoji(SceneObject* emojiObj, SceneObject* bubbleObj) {
    ShowCombatantCanvaseEffect();
    for (auto* one : {bubbleObj, emojiObj}) {
        one->SetParent(effectCanvas);
        one->SetLocalPosition(emojiOffsetOnCanvas);
    }
}

}
