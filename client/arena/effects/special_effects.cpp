#include "client/arena/battleparts/auto_destroying.h"
#include "client/arena/battleparts/battle_tools.h"
#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/battleparts/flight_arc.h"
#include "client/arena/battleparts/particles_controller.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/prefabs_controller.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/effects/arena_effect.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "common/utils.h"
#include "engine/scenes/object_pool.h"
#include "engine/values/random.h"

// Cards that look like no other.

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

namespace {

// A plane drops its bombs along its way, unless a zeppelin shoots it down.
class PlaneAssaultEffect : public ArenaEffect {
    static constexpr float AimSeconds = 3, BombsFall = 2.1f, Seconds = 6;

    Squad* Zeppelin() const { return _arena->squadsController->GetZeppelin(_play.side); }

    void ShowPreEffect() override {
        auto& place = _play.position;
        float heading = PrefabsController::PlaneHeading(_play.side);
        auto* zeppelin = Zeppelin();
        if (zeppelin) zeppelin->squadAttackController->HandleShootingForce(place);
        else {
            SpawnPreEffect(ParticlesController::ForView(PfxType::AimPlaneAssault), place);
            DoAfterDelay(AimSeconds, [this] { HidePreEffect(); });
            if (auto* field = SpawnEffect(PfxType::TacticalPlaneAssaultField, place))
                field->SetLocalAngles({0, heading, 0});
        }
        auto kind = heading == 0 ? PfxType::TacticalPrePlaneAssault : PfxType::TacticalPrePlaneAssaultRev;
        if (auto* plane = SpawnEffect(kind, place))
            _arena->prefabsController->FlyPlane(*plane, zeppelin ? "destroy" : "fly", _play.side);
    }

    void ShowEffect() override {
        DoAfterDelay(Seconds, [this] { Hide(); });
        if (!Zeppelin() && _arena->cameraEffect) _arena->cameraEffect->StartShaking(1, BombsFall);
    }
};

// Ships fire at the place, and leave it burning.
class FleetStrikeEffect : public ArenaEffect {
    void ShowEffect() override {
        for (float wait : {0.1f, 0.7f, 1.f, 1.2f, 1.3f, 1.4f}) DoAfterDelay(wait, [this] { Fire(); });
        DoAfterDelay(1.4f, [this] { StartFlame(); });
        if (_arena->cameraEffect) _arena->cameraEffect->StartShaking(2, 1.1f);
    }

    void Fire() {
        auto target = GetRandomPosition();
        StartShot(PfxType::Rocket, PfxType::TacticalArtilleryStrikeTrail, target, {.lookToPoints = true}, [=, this] {
            Explode(target, 1);
            if (onShowEffect) onShowEffect();
        });
    }

    Vector3 GetRandomPosition() const {
        auto& place = _play.position;
        if (!_radius) return place;
        auto away = Random::InsideUnitCircle() * Random::Range(1.f, *_radius);
        return Utils::GetPosByRayCastY({place.x + away.x, place.y, place.z + away.y});
    }

    void StartFlame() {
        auto* prefab = _arena->prefabsController->GetFlamePrefab();
        if (!prefab || ActionTime() <= 0) return;
        auto* flame = ObjectPool::Take(*prefab, _play.position);
        DoAfterDelay(ActionTime(), [flame = Link(flame)] { FadeBack(flame); });
    }
};

// A rocket rises from behind its own base and falls onto the other.
class InfantryOperationsEffect : public ArenaEffect {
    static constexpr float Closer = 100, Top = 300;

    void ShowPreEffect() override {
        auto* base = FindBase();
        if (!base) return;
        auto target = base->Position();
        auto explode = [=, particles = Link(_arena->particlesController.Value())] {
            if (particles) particles->SpawnFx(PfxType::MegaRocketExplosion, target);
        };
        float z = GetStartShotPosition(_play.side).z;
        auto& particles = *_arena->particlesController;
        auto* rocket = particles.SpawnFx(PfxType::CommanderInfantryOperationsRocket,
                                         {0, 0, z >= 0 ? z - Closer : z + Closer});
        if (!rocket) return explode();
        auto* trail = particles.SpawnFx(PfxType::TacticalBombTrail, BattleTools::GetBullitTrailParent(rocket));
        FlightArc(20).Fly(rocket, target, Top, Delay(), [=] {
            FadeBack(trail);
            FadeBack(rocket);
            explode();
        }, {.lookToPoints = true, .smoothingInMiddle = true});
    }
    void ShowEffect() override {}

    Squad* FindBase() const {
        for (auto& squad : _arena->squadsController->squads)
            if (squad && squad->warringGroup != _play.side && squad->squadType == SquadInfo::SquadType::Base)
                return squad;
        return nullptr;
    }
};

// More points for a while, which only the player sees.
class CovertOpsEffect : public ArenaEffect {
    void ShowEffect() override {
        if (_play.side != WarringGroup::Player) return;
        SpawnEffect(PfxType::CommanderCovertOpsStart, {});
        if (Delay() <= 0) return;
        DoAfterDelay(Delay(), [this] {
            _arena->bottomPanelView->MobilisationPointsBoostEnable();
            if (ActionTime() > 0)
                DoAfterDelay(ActionTime(), [this] { _arena->bottomPanelView->MobilisationPointsBoostDisable(); });
        });
    }
};

// A barrage on the whole field, wherever it was called.
class MassDamageTheoryEffect : public ArenaEffect {
    void ShowEffect() override {
        constexpr struct {
            float wait, x, z;
        } shells[] = {{0.1f, 0, 0},     {0.1f, 35, 90},   {0.2f, 55, 80},   {0.2f, -45, 85}, {0.3f, -65, 0},
                      {0.3f, 20, -90},  {0.3f, -55, -60}, {0.5f, 35, -75},  {0.8f, 40, 0}};
        for (auto& [wait, x, z] : shells) DoAfterDelay(wait, [this, target = Vector3{x, 0, z}] { Fire(target); });
    }

    void Fire(Vector3 target) {
        auto trail = PfxType::CommanderMassDamageTheoryTrail;
        StartShot(PfxType::Rocket, trail, target, {.lookToPoints = true},
                  [=, this] { Explode(target, Random::Range(1.2f, 1.4f)); });
    }
};

}

ArenaEffect* ArenaEffect::Make(const DependencyController& arena, Play play) {
    auto* object = Scenes::Make(NameOf(play.card), arena.squadsController->battleTransform);
    ArenaEffect* effect = nullptr;
    switch (play.card) {
        case CardType::TacticalPlaneAssault: effect = object->Add<PlaneAssaultEffect>(); break;
        case CardType::TacticalFleetStrike: effect = object->Add<FleetStrikeEffect>(); break;
        case CardType::CommanderInfantryOperations: effect = object->Add<InfantryOperationsEffect>(); break;
        case CardType::CommanderCovertOps: effect = object->Add<CovertOpsEffect>(); break;
        case CardType::CommanderMassDamageTheory: effect = object->Add<MassDamageTheoryEffect>(); break;
        default: effect = object->Add<ArenaEffect>();
    }
    effect->_arena = &arena;
    effect->_data = arena.cardController->cardEffects->Item(play.card);
    effect->_play = play;
    effect->_radius = arena.cardController->GetActionRadius(play.card);
    return effect;
}

}
