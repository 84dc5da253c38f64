#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/battle_tools.h"
#include "client/arena/battleparts/combatant_movement_controller.h"
#include "client/arena/battleparts/combatant_shot.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/battleparts/squad.h"

// The shots that are more than a bullet.

namespace Kestrova::Client {

namespace {

// Two shells that set their target on fire; and a barrage on points of the field.
class CombatantShotArmorBreaker : public CombatantShot {
public:
    using CombatantShot::CombatantShot;

    void Fire(Combatant& target, Action onEndFire) override {
        auto place = BattleTools::GetHitPosition(target);
        Launch(SlotType::MainShot, place, data->time, data->hit, [victim = Link(&target), onEndFire] {
            if (victim) StartBurning(*victim);
            if (onEndFire) onEndFire();
        });
        Launch(SlotType::AddingShot_1, place, data->time, data->hit, nullptr);
    }
    void Fire(Vector3 targetPosition, float timeBulletFly, Action) override {
        Launch(SlotType::MainShot, targetPosition, timeBulletFly, data->hit, nullptr);
    }
};

// A flame that turns with its weapon. It burns on from shot to shot while there is a target.
class CombatantShotFlamethrowers : public CombatantShot {
public:
    using CombatantShot::CombatantShot;
    ~CombatantShotFlamethrowers() override { PutOut(); }

    void Fire(Combatant& target, Action onEndFire) override {
        _combatant->Stop(std::exchange(end, 0));
        auto* muzzle = _combatant->slots ? _combatant->slots->GetSlot(SlotType::MainShot) : _combatant->object;
        if (!fire && muzzle) {
            fire = _particlesController->SpawnFx(PfxType::Fireshot, muzzle);
            fire->SetLocalAngles(Ahead);
        }
        _combatant->DoAfterDelay(1, [victim = Link(&target)] {
            if (victim) StartBurning(*victim);
        });
        if (onEndFire) onEndFire();
    }
    void LostTarget() override {
        if (!end) end = _combatant->DoAfterDelay(1, [this] { PutOut(); });
    }

private:
    void PutOut() { FadeBack(std::exchange(fire, {})); }
    Link<SceneObject> fire;
    RoutineHandle end = 0;  // of the fire, when there is nobody left to burn
};

class CombatantShotWarDogs : public CombatantShot {
public:
    using CombatantShot::CombatantShot;

    void Fire(Combatant&, Action onEndFire) override {
        if (!std::exchange(isBiting, true)) {
            _particlesController->SpawnFx(PfxType::ShotWarDogs, At(SlotType::MainShot));
            _combatant->DoAfterDelay(3, [this] { isBiting = false; });
        }
        if (onEndFire) onEndFire();
    }

private:
    bool isBiting = false;
};

// Lightning that goes from squad to squad. Its damage comes from the server's call.
class CombatantShotTesla : public CombatantShot {
public:
    using CombatantShot::CombatantShot;
    static constexpr float singleSize = 6;  // of the world, for a length of 1

    void Fire(Combatant&, Action) override {}
    void FireLink(const std::vector<Squad*>& squads) override {
        SpawnEffects(data->startFires, At(SlotType::MainShot));
        auto from = Above(*_combatant->thisSquad, _combatant);
        float wait = 0;
        for (auto* squad : squads) {
            auto to = Above(*squad, squad->GetMainCombatant());
            _combatant->DoAfterDelay(wait, [this, place = squad->Position()] {
                auto* hit = _particlesController->SpawnFx(PfxType::LightningHit, place);
                _particlesController->DoAfterDelay(2.3f, [hit = Link(hit)] { FadeBack(hit); });
            });
            // All but the first bolt come a delay after what they hit.
            _combatant->DoAfterDelay(wait > 0 ? wait + _combatant->delayBetweenDamage : 0, [=, this] {
                if (auto* bolt = _particlesController->SpawnFx(PfxType::BullitTeslaTank, from)) {
                    auto way = to - from;
                    bolt->SetWorldRotation(Rotation::LookAlong(way) * Rotation::FromAngles(Ahead));
                    bolt->SetLocalScale({1, std::max(0.1f, way.Length() / singleSize), 1});
                }
            });
            wait += _combatant->delayBetweenDamage;
            from = to;
        }
    }

private:
    static Vector3 Above(const Squad& squad, const Combatant* one) {
        auto place = squad.Position();
        return {place.x, one ? one->object->WorldPosition().y + 10 : 0, place.z};
    }
};

// Also against planes, which fly at one height.
class CombatantShotZeppelin : public CombatantShot {
public:
    using CombatantShot::CombatantShot;
    using CombatantShot::Fire;
    static constexpr float planeHeight = 50;

    void Fire(Vector3 targetPosition, float, Action onEndFire) override {
        Launch(SlotType::MainShot, {targetPosition.x, planeHeight, targetPosition.z}, data->time, data->hit,
               std::move(onEndFire));
    }
};

template <class Shot>
std::unique_ptr<CombatantShot> Of(ParticlesController* particles, Combatant* combatant, Ref<ShotData> data) {
    return std::make_unique<Shot>(particles, combatant, data);
}

}

std::unique_ptr<CombatantShot> CombatantShot::Make(ParticlesController* particlesController, Combatant* combatant,
                                                   Ref<ShotData> data) {
    static const std::map<std::string_view, decltype(&Of<CombatantShot>)> special = {
        {"ArmorBreaker", Of<CombatantShotArmorBreaker>},
        {"Flamethrowers", Of<CombatantShotFlamethrowers>},
        {"WarDogs", Of<CombatantShotWarDogs>},
        {"Tesla", Of<CombatantShotTesla>},
        {"Zeppelin", Of<CombatantShotZeppelin>}};
    auto found = special.find(data->name.Text());
    return (found == special.end() ? Of<CombatantShot> : found->second)(particlesController, combatant, data);
}

}
