#include "client/mainmenu/points/points_fly.h"
#include "base/text/format.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/menu_panel_top.h"
#include "client/ui/lock_panel.h"
#include "common/lists/exp_for_level_list.h"
#include "engine/scenes/scenes.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr int PoolSize = 20, MedalPoolSize = 4;
constexpr float FlightTime = 1.2f;

void PointsFly::Init() {
    if (std::exchange(_isInit, true)) return;
    BuildUp();
    _points.icons = CreatePool(_pointsFlyPrf, PoolSize);
    _medals = CreatePool(_medalFlyPrf, MedalPoolSize);
    _ammos.icons = CreatePool(_ammoFlyPrf, PoolSize);
    _dogTags.icons = CreatePool(_dogTagFlyPrf, PoolSize);
}

PointsFly::Icons PointsFly::CreatePool(const Template* prefab, int count) {
    Icons icons;
    for (int i = 0; i < count; ++i) {
        auto* icon = Scenes::Copy(prefab->Top(), _poolPoints);
        icon->name = Format("{0}_{1}", prefab->Top().name, i);
        icons.push_back(icon->Get<Points>());
        icons.back()->Init([this] { EndFly(); }, [this](SceneObject* point) { PointsBackToPool(point); });
    }
    return icons;
}

void PointsFly::OnEnabled() {
    Hear(_profileController->OnLevelUp, [this](int) { isLevelUp = true; });
}

void PointsFly::PointsBackToPool(SceneObject* point) { point->SetParent(_poolPoints); }

void PointsFly::EndFly() {
    if (_points.inFly.empty()) _menuPanelTop->SetExp();
}

static Vector2 PlaceOf(const SceneObject& marker) {
    auto place = marker.LocalPosition();
    return {place.x, place.y};
}

void PointsFly::FlyToUpMenuExperience(Vector2 startPos, int64_t oldCount, int64_t newCount) {
    Init();
    if (isLevelUp) _lockPanel->Lock(true);
    int level = _expForLevelList->GetLevelByExp(oldCount);
    _menuPanelTop->SetExpAnim(oldCount, level, false);
    Launch(_points, newCount - oldCount, startPos, PlaceOf(*positionFly) + positionOffset, false, oldCount,
           [=, this](int64_t count) { _menuPanelTop->SetExpAnim(count, level, true); }, [this] { EndExperience(); });
}

void PointsFly::EndExperience() {
    _menuPanelTop->SetExp();
    if (std::exchange(isLevelUp, false)) _lockPanel->Lock(false);
    OnCompletePointsFlight();
}

void PointsFly::FlyToUpMenuAmmo(Vector2 startPos, int oldCount, int newCount, int countPerOne) {
    Init();
    _menuPanelTop->SetAmmoAnim(oldCount, false);
    if (newCount > oldCount) _menuPanelTop->ShowNoFunctionaly();
    int gain = newCount - oldCount, count = countPerOne ? gain / countPerOne : 0;
    _ammos.additionalCount = count < PoolSize ? countPerOne : gain / PoolSize;
    Launch(_ammos, count, startPos, PlaceOf(*_ammoFly), true, oldCount,
           [this](int64_t now) { _menuPanelTop->SetAmmoAnim(int(now), true); }, [this] { _menuPanelTop->SetAmmo(); });
}

void PointsFly::FlyToUpMenuDogTag(Vector2 startPos, int oldCount, int newCount, int countPerOne) {
    Init();
    _menuPanelTop->SetDogTagsAnim(oldCount, false);
    if (newCount > oldCount) _menuPanelTop->ShowNoFunctionaly();
    int count = countPerOne ? (newCount - oldCount) / countPerOne : 0;
    _dogTags.additionalCount = count < PoolSize ? countPerOne : 1;
    Launch(_dogTags, count, startPos, PlaceOf(*_dogTagFly), true, oldCount,
           [this](int64_t now) { _menuPanelTop->SetDogTagsAnim(int(now), true); },
           [this] { _menuPanelTop->SetDogTags(); });
}

// Sends as many icons as rest just now. When the last of its kind has landed, or none flies at all, the flight ends.
void PointsFly::Launch(Flight& flight, int64_t count, Vector2 startPos, Vector2 endPos, bool soundsEach,
                       int64_t oldCount, std::function<void(int64_t)> showCount, Action onEnd) {
    struct Running : Shared { int64_t count; bool isHeard = false; };
    auto running = New<Running>();
    running->count = oldCount;
    for (auto* point : flight.icons) {
        if (count < 1) break;
        if (point->isFly || std::ranges::count(flight.inFly, point)) continue;
        --count;
        flight.inFly.push_back(point);
        auto land = [=, this, &flight] {
            showCount(running->count += flight.additionalCount);
            std::erase(flight.inFly, point);
            if (flight.inFly.empty()) onEnd();
        };
        DoAfterDelay(Random::Range(0.2f, 0.5f), [=, this] {
            if (soundsEach || !std::exchange(running->isHeard, true))
                _audioManager->PlaySound("common_exp_fly_to_panel", false, 5);
            point->object->SetParent(showFlyPoint);
            point->Fly(startPos, endPos, land, nullptr, FlightTime);
        });
    }
    if (flight.inFly.empty()) onEnd();
}

void PointsFly::Fly(int countToFly, Vector2 startPos, Vector2 endPos, Action funcEndOnePart, Action funcEndAll,
                    std::optional<float> time) {
    Init();
    for (int i = 0; i < countToFly; ++i) {
        auto* medal = _medals.at(i);
        medal->object->SetParent(showFlyPoint);
        medal->Fly(startPos, endPos, funcEndOnePart, i == countToFly - 1 ? funcEndAll : nullptr, time);
        _audioManager->PlaySound("menu_medal_fly_to_chest");
    }
}

}
