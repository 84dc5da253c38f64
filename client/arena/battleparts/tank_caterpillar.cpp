#include "client/arena/battleparts/tank_caterpillar.h"
#include "client/arena/battleparts/combatant.h"
#include "engine/effects/particle_system.h"
#include "engine/effects/renderer.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float LinksPerSecond = 60;  // at full speed

void TankCaterpillarAnimationOnModel::OnWake() {
    _combatant = object->GetAbove<Combatant>();
    _renderer = Get<ModelRenderer>();
}

void TankCaterpillarAnimationOnModel::OnFrame() {
    if (!_combatant || !_combatant->isMove) return;
    Vector2 direction = offsetTextureAxis == AxisOfRotation::X   ? Vector2{1, 0}
                        : offsetTextureAxis == AxisOfRotation::Y ? Vector2{-1, 0}
                                                                 : Vector2{0, 1};
    auto& offset = _renderer->OwnMaterial()->offsets["_MainTex"];
    offset = offset + direction * (offsetSpeedMultiplier * LinksPerSecond * Clock::FrameTime());
}

void TankCaterpillarView::OnWake() {
    m_Combatant = object->GetAbove<Combatant>();
    m_ParticleSystem = GetBelow<ParticleSystem>(true);
}

void TankCaterpillarView::OnEnabled() {
    if (!m_Combatant) return;
    Hear(m_Combatant->CombatantStartMove, &TankCaterpillarView::StartMove);
    Hear(m_Combatant->CombatantStopMove, &TankCaterpillarView::StopMove);
    if (m_Combatant->isMove) StartMove();
}

void TankCaterpillarView::OnLateStep() {
    if (!m_Combatant) return;
    bool isAloft = object->WorldPosition().y > m_Combatant->object->WorldPosition().y + 2;
    if (std::exchange(_isAloft, isAloft) == isAloft) return;
    m_ParticleSystem->object->SetActive(!isAloft);
    if (!isAloft && m_Combatant->isMove) m_ParticleSystem->Play();
}

void TankCaterpillarView::StartMove() {
    if (_isAloft) return;
    auto& marks = *m_ParticleSystem;
    if (!marks.IsPlaying() || marks.Time() > marks.Sending()) marks.Play();
}
void TankCaterpillarView::StopMove() { m_ParticleSystem->Stop(); }

}
