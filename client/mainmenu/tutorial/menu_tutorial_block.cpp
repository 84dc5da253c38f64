#include "client/mainmenu/tutorial/menu_tutorial_block.h"
#include <cmath>
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "client/tutorial/tutorial_popup.h"
#include "client/ui/window_behaviour.h"
#include "client/ui/window_line_controller.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

bool MenuTutorialBlock::IsFinishedImpl() const {
    if (TutorialBlock::IsFinishedImpl()) return true;
    return afterBattle && (IsSet(TriggerBoolParameters::is_name_player_end) ||
                           profileController->GetStepBattleTutorial() > *afterBattle);
}

constexpr float Patience = 3;  // seconds

void MenuTutorialBlock::WhenSeen(std::function<SceneObject*()> find, std::function<void(Spot)> show, bool isExpected) {
    if (isExpected) menuTutorialController->Hold(Patience);
    Start(AwaitSight(std::move(find), std::move(show)));
}

// Some buttons breathe, so it rests when it hardly moves.
Routine MenuTutorialBlock::AwaitSight(std::function<SceneObject*()> find, std::function<void(Spot)> show) {
    std::optional<Spot> last;
    while (true) {
        co_await Seconds(0.1f);
        auto spot = Look(find());
        if (spot && last && std::hypot(spot->middle.x - last->middle.x, spot->middle.y - last->middle.y) < 1) break;
        last = spot;
    }
    show(*last);
    menuTutorialController->LetGo();
}

std::optional<MenuTutorialBlock::Spot> MenuTutorialBlock::Look(SceneObject* target) {
    if (!target || !target->IsActive() || tutorialPanel->isShowing) return {};
    if (IsCovered(*target)) {
        menuTutorialController->LetGo();
        return {};
    }
    for (auto* above = target; above; above = above->Parent())
        if (auto* canvas = above->Get<Canvas>(); canvas && !canvas->isDrawn) return {};  // of another page
    auto corner = [&](Vector2 place) {
        auto pixels = target->World().At({place.x, place.y, 0});
        return tutorialPanel->GetScreenPositionByOverlay({pixels.x, pixels.y});
    };
    auto low = corner(target->rectangle->Low()), high = corner(target->rectangle->High());
    Spot spot{target, (low + high) * 0.5f, high - low};
    auto room = tutorialPanel->canvasSize() * 0.5f;
    bool isOnScreen = std::abs(spot.middle.x) < room.x && std::abs(spot.middle.y) < room.y;
    return isOnScreen ? std::optional(spot) : std::nullopt;
}

// By a window that isn't its own, or soon: those of the road come a moment after others.
bool MenuTutorialBlock::IsCovered(const SceneObject& target) {
    auto* window = target.GetAbove<WindowBehaviour>();
    if (!window) return windowLineController->IsActiveShowWindow() || road->IsBusy();
    return !window->isShowing || windowLineController->IsOtherOpen(window);
}

// The hand comes from where there is room for it, and leaves the words to read.
Ref<TutorialBuilder> MenuTutorialBlock::PointAt(const Spot& spot) {
    constexpr float HandHeight = 90, Inside = 4;
    float lowest = HandHeight - tutorialPanel->canvasSize().y / 2;
    float y = std::max(spot.middle.y - spot.size.y / 2 + Inside, std::min(spot.middle.y, lowest));
    auto screen = tutorialPanel->CreateBuilder();
    screen->mode = Mode::Empty;
    screen->target = spot.target;
    screen->handAnimation = {.points = {{spot.middle.x, y}}, .isFlipX = spot.middle.x > 150};
    screen->interactionZone = {.mode = InteractionZoneMode::Click, .position = spot.middle, .size = spot.size,
                               .lockedTarget = spot.target};
    return screen;
}

Ref<TutorialBuilder> MenuTutorialBlock::Explain(TutorialTriggersList step, const Spot& spot, bool isMirrored,
                                                float alpha) {
    constexpr float LightSize = 75;
    auto screen = tutorialPanel->CreateBuilder(isMirrored);
    AddText(*screen, TextOf(step), spot);
    screen->closeOnClick = true;
    screen->target = spot.target;
    screen->flashLight = {.position = spot.middle, .size = spot.size * (1.4f / LightSize), .alpha = alpha};
    return screen;
}

void MenuTutorialBlock::AddText(TutorialBuilder& screen, const String& text, const Spot& spot) {
    constexpr float Distance = 90, HandHeight = 90, TipAside = TutorialPopup::TipAside, Room = 90;
    bool isAbove = spot.middle.y < 0;
    int side = spot.middle.x < -TipAside / 2 ? -1 : spot.middle.x > TipAside / 2 ? 1 : 0;
    float x = std::clamp(spot.middle.x - side * TipAside, -Room, Room);
    float away = spot.size.y / 2 + Distance + (isAbove || screen.handAnimation.points.empty() ? 0 : HandHeight);
    screen.mode = Mode::SimplePopupAnimation;
    screen.textPopupAnimation = text;
    screen.popupPositionAnimation = {x, spot.middle.y + (isAbove ? away : -away)};
    screen.popupTagsAnimation = {side + (isAbove ? 1 : 4)};
}

void MenuTutorialBlock::AcceptAnyTouch(TutorialBuilder& screen) {
    screen.interactionZone = {.mode = InteractionZoneMode::Click, .size = {1200, 1600}};
}

void MenuTutorialBlock::LogStep(TutorialTriggersList step) { Log::Debug("[MenuTutorialBlock] {0}", NameOf(step)); }

void MenuTutorialBlock::SendStep(TutorialTriggersList step, const char* name) {
    analyticsController->SendTutorial(step);
    analyticsController->SendTutorialToProductAnalytics(name);
}

void MenuTutorialBlock::Set(TriggerBoolParameters flag, bool value) { triggerSystem->SetBoolParameter(flag, value); }

bool MenuTutorialBlock::IsOn(PanelScreenType screen) { return horizontalScrollSnap->currentScreen == int(screen); }

SceneObject* MenuTutorialBlock::ButtonOfOther(PanelScreenType screen) {
    return IsOn(screen) ? nullptr : horizontalScrollSnap->buttons[int(screen)]->object;
}

}
