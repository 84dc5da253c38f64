#include "client/mainmenu/horizontal_scroll_snap.h"
#include <cmath>
#include "client/clan/panel_clan_tabs.h"
#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "engine/frame/frame.h"
#include "engine/objects/life.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"

namespace Kestrova::Client {

constexpr int StartingScreen = int(PanelScreenType::Battle);
constexpr int FastSwipeTarget = 40;       // frames: a longer drag is no swipe
constexpr float FastSwipeThreshold = 100;  // nor is a shorter way
constexpr float GlideSpeed = 7.5f;

void HorizontalScrollSnap::OnWake() {
    BuildUp();
    _scrollView = Get<ScrollView>();
    Frame::onPause.Add(this, &HorizontalScrollSnap::OnPause);
}

// currentExternalTab still names the screen that the player left for a battle. The clan screen returns there by it.
void HorizontalScrollSnap::OnBegin() {
    for (int i = 0; i < buttons.Count(); ++i)
        if (auto* button = buttons[i]->Get<Button>()) button->onClick.Add([this, i] { MoveToScreen(i); });
    LayOutScreens();
    FixPosScreen(StartingScreen);
    PreOpen(currentScreen);
    PostOpen(currentScreen);
    OnScreenContainerInit();
}

void HorizontalScrollSnap::ShowScreenAgain() {
    PreClose(currentScreen);
    PostClose(currentScreen);
    PreOpen(currentScreen);
    PostOpen(currentScreen);
}

void HorizontalScrollSnap::OnPause(bool isPause) {
    if (!isPause) FixPosScreen(currentScreen);
}

void HorizontalScrollSnap::LayOutScreens() {
    auto shape = _displayResolutionController->typeAspectRatio();
    screenOffsetX = shape == TypeAspectRatio::Wide ? 40 : shape == TypeAspectRatio::Middle ? 140 : 160;
    _coveredSize = SizeOf(*object->Parent());
    Vector2 size = {std::ceil(_coveredSize.x + screenOffsetX), _coveredSize.y + screenOffsetY};
    object->rectangle->SetSize(size);
    Strip().rectangle->SetSize({size.x * Strip().ChildCount(), size.y});
    for (auto* screen : Strip().ChildList()) screen->rectangle->SetSize(size);
    Layout::Rebuild(Strip());
}

SceneObject& HorizontalScrollSnap::Strip() const { return *_scrollView->content; }

bool HorizontalScrollSnap::IsScreen(int number) const { return number >= 0 && number < Strip().ChildCount(); }

Vector3 HorizontalScrollSnap::PositionOf(int screen) const { return {-Strip().Child(screen)->LocalPosition().x, 0, 0}; }

int HorizontalScrollSnap::CurrentScreen() const {
    return int(std::nearbyint(std::abs(_scrollView->Position().x) * (Strip().ChildCount() - 1)));
}

bool HorizontalScrollSnap::IsCurrent(const SceneObject& thing) const {
    return thing.IsBelow(Strip().Child(currentScreen));
}

int HorizontalScrollSnap::NearestScreen() const {
    auto distance = [this](int screen) { return std::abs(PositionOf(screen).x - Strip().LocalPosition().x); };
    int nearest = 0;
    for (int i = 1; IsScreen(i); ++i)
        if (distance(i) < distance(nearest)) nearest = i;
    return nearest;
}

void HorizontalScrollSnap::MoveToScreen(int number) {
    if (!IsScreen(number) || number == currentScreen) return;
    ChangeScreen(number);
    GlideTo(number);
    MoveToScreenPreOpenPreClose(number);
}

void HorizontalScrollSnap::FixPosScreen(int number) {
    if (!IsScreen(number)) return;
    currentScreen = number;
    if (std::exchange(_lerp, false)) MoveToScreenPreOpenPreClose(number);  // a glide to another has closed it already
    Strip().SetLocalPosition(PositionOf(number));
    ChangeBulletsInfo(CurrentScreen());
}

void HorizontalScrollSnap::GlideTo(int screen) {
    if (!IsScreen(screen)) return;
    _lerp_target = PositionOf(screen);
    _lerp = true;
    ChangeBulletsInfo(screen);
}

void HorizontalScrollSnap::OnFrame() {
    if (_coveredSize != SizeOf(*object->Parent())) {  // the window has another shape now
        LayOutScreens();
        FixPosScreen(currentScreen);
    }
    if (_isDragging) ++_fastSwipeCounter;
    if (_lerp) Glide();
}

// The screen is the current one a little before the strip has come to rest.
void HorizontalScrollSnap::Glide() {
    auto place = Strip().LocalPosition();
    place = place + (_lerp_target - place) * std::min(Clock::UnscaledTime() * GlideSpeed, 1.f);
    Strip().SetLocalPosition(place);
    float way = std::abs(_lerp_target.x - place.x);
    if (way < 0.1f) _lerp = false;
    if (way >= 10) return;
    ChangeScreen(CurrentScreen());
    ChangeBulletsInfo(currentScreen);
}

void HorizontalScrollSnap::ActivateScrollRect() { _scrollView->horizontal = true; }

void HorizontalScrollSnap::DeactivateScrollRect() {
    if (_isDragging) GlideTo(NearestScreen());
    _isDragging = _scrollView->horizontal = false;
}

void HorizontalScrollSnap::OnBeginDrag(PointerEvent*) {
    if (!_scrollView->horizontal) return;
    int here = CurrentScreen();  // the finger may have stopped a glide, which passes screens that are closed
    if (here != currentScreen) MoveToScreenPreOpenPreClose(here);
    ChangeScreen(here);
    PreOpen(here - 1);
    PreOpen(here + 1);
    _startPosition = Strip().LocalPosition();
    _fastSwipeCounter = 0;
    _isDragging = true;
}

void HorizontalScrollSnap::OnDrag(PointerEvent*) {
    if (!_isDragging) return;
    _lerp = false;
    ChangeBulletsInfo(CurrentScreen());
}

void HorizontalScrollSnap::OnEndDrag(PointerEvent*) {
    if (!std::exchange(_isDragging, false)) return;
    if (CurrentScreen() != currentScreen) MoveToScreenPreOpenPreClose(CurrentScreen());
    float way = _startPosition.x - Strip().LocalPosition().x;
    bool isSwipe = _fastSwipeCounter <= FastSwipeTarget && std::abs(way) > FastSwipeThreshold;
    int neighbour = currentScreen + (way > 0 ? 1 : -1);
    GlideTo(isSwipe && IsScreen(neighbour) ? neighbour : NearestScreen());
}

IOpenCloseScreen* HorizontalScrollSnap::Screen(int number) const {
    return IsScreen(number) ? Strip().Child(number)->GetBelow<IOpenCloseScreen>(true) : nullptr;
}

// A screen that fails keeps no other from opening.
void HorizontalScrollSnap::Tell(int screen, void (IOpenCloseScreen::*call)(), const Event<int>& event) {
    auto* receiver = Screen(screen);
    if (!receiver) return;
    Life::Guard("Turning to a screen", *this, [&] { (receiver->*call)(); });
    event(screen);
}

void HorizontalScrollSnap::MoveToScreenPreOpenPreClose(int number) {
    for (int i = 0; IsScreen(i); ++i) i == number ? PreOpen(i) : PreClose(i);
}

void HorizontalScrollSnap::ChangeScreen(int num) {
    if (num != currentScreen) {
        PostClose(currentScreen);
        PostOpen(num);
        CheckNewScreen(num);
        _markList->CheckMarks(num);
    }
    currentScreen = num;
    _globalController->currentExternalTab = PanelScreenType(num);
}

void HorizontalScrollSnap::CheckNewScreen(int number) {
    if (PanelScreenType(number) != PanelScreenType::Clans || _panelClanTabs->currentBtnIndex != 0) return;
    _profileController->SelectReadingChatReadMessageList();
    _profileController->UpdateClanChatMark();
}

void HorizontalScrollSnap::ChangeBulletsInfo(int screen) {
    for (int i = 0; i < buttons.Count(); ++i) buttons[i]->SetSelection(i == screen);
    if (std::exchange(_selected, screen) != screen) OnScreenSelected(screen);
}

}
