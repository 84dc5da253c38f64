#include "client/arena/effects/tactical_flares.h"
#include "client/arena/controllers/card_controller.h"
#include "client/arena/controllers/dependency_controller.h"
#include "client/arena/controllers/player_controller.h"
#include "engine/effects/renderer.h"
#include "engine/motion/tween.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

constexpr auto Card = CardInfo::CardType::TacticalFlares;
constexpr int TicksPerFlare = 2;
constexpr float FadeSeconds = 0.3f;

void TacticalFlares::Init(const DependencyController& arena, List<Vector2> posList, WarringGroup side, int cardLevel) {
    radius = arena.cardController->GetActionRadius(Card).value_or(0);
    for (auto place : posList) {
        auto* clearing = Scenes::Copy(*flare, object);
        clearing->SetWorldPosition({place.x, 0, place.y});
        clearing->SetLocalScale({2 * radius, 2 * radius, 2 * radius});
        _lights.push_back({clearing});
    }
    Start(Burn(&arena, side, arena.cardController->GetActionTime(Card, cardLevel)));
}

Routine TacticalFlares::Burn(const DependencyController* arena, WarringGroup side, float seconds) {
    float step = TicksPerFlare * PlayerController::tickLength;
    for (auto& [clearing, effect] : _lights) {
        effect = ArenaEffect::Make(*arena, {Card, 0, clearing->WorldPosition(), side});
        effect->onShowEffect = [this, clearing = clearing] {
            clearing->SetActive(true);
            AnimFogOfWar(clearing, 1);
        };
        effect->Show();
        co_await Seconds(step);
    }
    co_await Seconds(seconds);
    for (auto& [clearing, effect] : _lights) {
        if (effect) effect->Hide();
        AnimFogOfWar(clearing, 0);
        co_await Seconds(step);
    }
    Destroy(object);
}

void TacticalFlares::AnimFogOfWar(SceneObject* clearing, float alpha) {
    auto material = clearing->Get<Renderer>()->OwnMaterial();
    Tween::Between(clearing, [=] { return material->Number("_Alpha"); },
                   [=](float now) { material->SetNumber("_Alpha", now); }, alpha, FadeSeconds);
}

std::vector<SceneObject*> TacticalFlares::Lit() const {
    std::vector<SceneObject*> lit;
    for (auto& light : _lights)
        if (light.clearing && light.clearing->IsActive()) lit.push_back(light.clearing);
    return lit;
}

}
