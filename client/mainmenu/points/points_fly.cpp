#include "client/mainmenu/points/points_fly.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/ui/lock_panel.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/ui/canvas.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr int PoolSize = 20, MedalPoolSize = 4;
constexpr float FlightTime = 1.2f;
constexpr Vector2 FromMarker = {50, -50};  // to where experience lands

void PointsFly::Init() {
    if (std::exchange(_isInit, true)) return;
    BuildUp();
    auto fill = [this](PointsPool& pool, const Template* icon, int count) {
        pool.Fill(*icon, count, _poolPoints, [this] { EndFly(); });
    };
    fill(_points, _pointsFlyPrf, PoolSize);
    fill(_medals, _medalFlyPrf, MedalPoolSize);
    fill(_ammos, _ammoFlyPrf, PoolSize);
    fill(_dogTags, _dogTagFlyPrf, PoolSize);
}

void PointsFly::OnEnabled() {
    Hear(_profileController->OnLevelUp, [this](int) { isLevelUp = true; });
}

void PointsFly::EndFly() {
    if (_points.IsResting()) _menuPanelTop->SetExp();
}

static Vector2 PlaceOf(const SceneObject& marker) {
    auto place = marker.LocalPosition();
    return {place.x, place.y};
}

Vector2 PointsFly::StartAt(const SceneObject& reward) const {
    auto onScreen = reward.WorldPosition();
    return PointOn(*showFlyPoint, {onScreen.x, onScreen.y});
}

void PointsFly::FlyToUpMenuExperience(Vector2 startPos, int64_t oldCount, int64_t newCount) {
    Init();
    if (isLevelUp) touches = _lockPanel->Hold();
    int level = _expForLevelList->GetLevelByExp(oldCount);
    _menuPanelTop->SetExpAnim(oldCount, level, false);
    Launch(_points, 1, newCount - oldCount, startPos, PlaceOf(*positionFly) + FromMarker, false, oldCount,
           [=, this](int64_t count) { _menuPanelTop->SetExpAnim(count, level, true); }, [this] { EndExperience(); });
}

void PointsFly::EndExperience() {
    _menuPanelTop->SetExp();
    touches = nullptr;
    isLevelUp = false;
    OnCompletePointsFlight();
}

void PointsFly::FlyToUpMenuAmmo(Vector2 startPos, int oldCount, int newCount, int countPerOne) {
    Init();
    _menuPanelTop->SetAmmoAnim(oldCount, false);
    if (newCount > oldCount) _menuPanelTop->ShowNoFunctionaly();
    int gain = newCount - oldCount, count = countPerOne ? gain / countPerOne : 0;
    int step = count < PoolSize ? countPerOne : gain / PoolSize;
    Launch(_ammos, step, count, startPos, PlaceOf(*_ammoFly), true, oldCount,
           [this](int64_t now) { _menuPanelTop->SetAmmoAnim(int(now), true); }, [this] { _menuPanelTop->SetAmmo(); });
}

void PointsFly::FlyToUpMenuDogTag(Vector2 startPos, int oldCount, int newCount, int countPerOne) {
    Init();
    _menuPanelTop->SetDogTagsAnim(oldCount, false);
    if (newCount > oldCount) _menuPanelTop->ShowNoFunctionaly();
    int count = countPerOne ? (newCount - oldCount) / countPerOne : 0;
    Launch(_dogTags, count < PoolSize ? countPerOne : 1, count, startPos, PlaceOf(*_dogTagFly), true, oldCount,
           [this](int64_t now) { _menuPanelTop->SetDogTagsAnim(int(now), true); },
           [this] { _menuPanelTop->SetDogTags(); });
}

// Sends as many icons as rest just now; each adds a step to the counter. When the last of its kind has landed, or none
// flies at all, the flight ends.
void PointsFly::Launch(PointsPool& pool, int64_t step, int64_t count, Vector2 startPos, Vector2 endPos, bool soundsEach,
                       int64_t oldCount, std::function<void(int64_t)> showCount, Action onEnd) {
    struct Running : Shared { int64_t count; bool isHeard = false; };
    auto running = New<Running>();
    running->count = oldCount;
    for (Points* point; count > 0 && (point = pool.Take()); --count) {
        auto land = [=, &pool] {
            showCount(running->count += step);
            if (pool.Land(point)) onEnd();
        };
        DoAfterDelay(Random::Range(0.2f, 0.5f), [=, this] {
            if (soundsEach || !std::exchange(running->isHeard, true))
                _audioManager->PlaySound("common_exp_fly_to_panel", false, 5);
            point->object->SetParent(showFlyPoint);
            point->Fly(startPos, endPos, land, nullptr, FlightTime);
        });
    }
    if (pool.IsResting()) onEnd();
}

void PointsFly::Fly(int countToFly, Vector2 startPos, Vector2 endPos, Action funcEndOnePart, Action funcEndAll,
                    std::optional<float> time) {
    Init();
    for (int i = 0; i < countToFly; ++i) {
        auto* medal = _medals.icons.at(i);
        medal->object->SetParent(showFlyPoint);
        medal->Fly(startPos, endPos, funcEndOnePart, i == countToFly - 1 ? funcEndAll : nullptr, time);
        _audioManager->PlaySound("menu_medal_fly_to_chest");
    }
}

}
