#include "client/arena/effects/artillery_attack.h"
#include "client/arena/effects/arena_effect.h"
#include "common/utils.h"
#include "engine/effects/renderer.h"
#include "engine/motion/tween.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

constexpr auto Artillery = CardInfo::CardType::TacticalArtilleryAttack;
constexpr float Across = 20, Deep = 10, ShotPause = 0.2f, FadeTime = 1;

void ArtilleryAttack::Init(const DependencyController& arena, List<Vector2> posList, WarringGroup side,
                           int cardLevel) {
    if (posList.IsEmpty()) return Destroy(object);
    auto center = Utils::GetPosByRayCastY({posList[0].x, 0, posList[0].y});
    for (float angle : {1.570796f, 3.665191f, 5.759587f}) {  // 90, 210 and 330 degrees
        auto* crater = Scenes::Copy(*explosion, object);
        crater->SetWorldPosition(center + Vector3{Across * std::cos(angle), 0, Deep * std::sin(angle)});
        explosions.emplace_back(crater);
    }
    Start(Fire(&arena, side, cardLevel));
}

Routine ArtilleryAttack::Fire(const DependencyController* arena, WarringGroup side, int cardLevel) {
    Link<ArenaEffect> effect;
    for (auto& crater : explosions) {
        co_await Seconds(ShotPause);
        effect = ArenaEffect::Make(*arena, {Artillery, cardLevel, crater->WorldPosition(), side});
        effect->onShowEffect = [this, crater = crater] {
            crater->SetActive(true);
            ++explosionsCompleted;
        };
        effect->Show();
    }
    co_await Until([this] { return explosionsCompleted == int(explosions.size()); });
    effect->HideAfterDelay();
    co_await Seconds(effect->ActionTime() - FadeTime);
    Tween::Start(object, FadeTime, [this](float part, bool) {
        for (auto* one : object->GetAllBelow<Renderer>()) one->opacity = 1 - part;
    });
    co_await Seconds(FadeTime);
    Destroy(object);
}

}
