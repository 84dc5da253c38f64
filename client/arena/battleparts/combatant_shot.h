#pragma once
#include <functional>
#include <memory>
#include "client/arena/battleparts/combatant_slots.h"
#include "common/content/data_container.h"
#include "common/content/pfx_type.h"

namespace Kestrova::Client {

class Combatant;
class ParticlesController;
class Squad;

// How a kind of shot looks.
ENTRY(ShotData,
    (String) name,
    (PfxType, PfxType::Empty) bullet,             // Empty for who doesn't shoot
    (PfxType, PfxType::Empty) trail,              // behind it
    (List<PfxType>) startFires,                   // at the muzzle
    (float) time,                                 // of the flight, in seconds
    (float) arc,                                  // how much higher than the muzzle it rises; 0 goes straight
    (int) segments,                               // of the arc
    (bool) lookToPoints,                          // the bullet turns along its way
    (PfxType, PfxType::Empty) hit,                // Empty: by who shoots at whom
    (bool) isHeavy,                               // hits like a vehicle's, whoever fires it
    (List<SlotType>) muzzles,                     // one bullet from each
    (PfxType, PfxType::Empty) extra,              // a further effect at ShotAddingEffect_1
    (PfxType, PfxType::Empty) operationsEffect);  // on its bullets while the commander's infantry operations last

struct ShotContainer : DataContainer {
    DATA(ShotContainer, (List<Ref<ShotData>>) shots)
    Ref<ShotData> Item(const String& name) const { return FindBy(&ShotData::name, name, shots); }
};

// Shows a combatant's shots. What a shot does to its target happens when the bullet arrives: then onEndFire is called.
class CombatantShot {
public:
    CombatantShot(ParticlesController* particlesController, Combatant* combatant, Ref<ShotData> data)
        : _particlesController(particlesController), _combatant(combatant), data(data) {}
    virtual ~CombatantShot() = default;

    using Action = std::function<void()>;
    virtual void Fire(Combatant& target, Action onEndFire);
    virtual void Fire(Vector3 /*targetPosition*/, float /*timeBulletFly*/, Action /*onEndFire*/) {}
    virtual void FireLink(const std::vector<Squad*>& /*squads*/) {}  // from squad to squad
    virtual void LostTarget() {}

    // A commander's effect on the bullet that flies now, or else on the next one.
    bool TakesBullitEffects() const { return data->operationsEffect != PfxType::Empty; }
    void AddBullitEffect(CombatantEffect type, float time);

    static std::unique_ptr<CombatantShot> Make(ParticlesController* particlesController, Combatant* combatant,
                                               Ref<ShotData> data);

protected:
    static constexpr Vector3 Ahead = {90, 0, 0};  // since particles leave along their upright axis

    void Launch(SlotType muzzle, Vector3 target, float time, PfxType hit, Action onComplete);
    void SpawnEffects(const List<PfxType>& types, Vector3 position);
    PfxType GetHitType(const Combatant& target) const;
    Vector3 At(SlotType slot) const;
    static void StartBurning(Combatant& target);

    ParticlesController* _particlesController;
    Combatant* _combatant;
    Ref<ShotData> data;

private:
    void DeleteBulletEffect();

    Link<SceneObject> _bullitObject;  // the latest that still flies
    Link<SceneObject> _bullitEffect;
    Action _onStartShot;
};

}
