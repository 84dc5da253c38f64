#pragma once
#include "base/values/enumeration.h"
#include "client/arena/battleparts/combatant_movement_controller.h"

namespace Engine {
class ModelRenderer;
class ParticleSystem;
}

namespace Kestrova::Client {

// Lets the tracks of its model run while the tank drives.
class TankCaterpillarAnimationOnModel : public BaseBehaviour {
public:
    CLASS(TankCaterpillarAnimationOnModel, BaseBehaviour)
    FIELDS(
        (AxisOfRotation) offsetTextureAxis,    // X runs forwards, Y backwards
        (float, 0.1f) offsetSpeedMultiplier)

    void OnWake() override;
    void OnFrame() override;

private:
    Combatant* _combatant = nullptr;
    ModelRenderer* _renderer = nullptr;
};

// Leaves marks on the ground while the tank drives in sight. Below its model they would vanish with it, not fade.
class TankCaterpillarView : public BaseBehaviour {
public:
    CLASS(TankCaterpillarView, BaseBehaviour)
    FIELDS((Link<SceneObject>) hull)
    void OnWake() override;
    void OnLateStep() override;

private:
    Combatant* m_Combatant = nullptr;
    ParticleSystem* m_ParticleSystem = nullptr;
};

}
