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
    if (!_combatant || !_combatant->hasSteps) return;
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

// Once they have begun, they are only where it drives in sight. A wreck draws none.
void TankCaterpillarView::OnLateStep() {
    if (!m_Combatant) return;
    object->SetLocalAngles(hull->LocalAngles());
    m_ParticleSystem->isPaused = !m_Combatant->GetVisible();
    if (m_Combatant->isDead) m_ParticleSystem->Stop();
    else if (m_Combatant->hasSteps && !m_ParticleSystem->IsPlaying()) m_ParticleSystem->Play();
}

}
