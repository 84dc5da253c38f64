#include "client/ui/window_line_controller.h"
#include "base/log/log.h"
#include "client/ui/window_behaviour.h"
#include "engine/objects/life.h"

namespace Kestrova::Client {

// A window that was destroyed while open must not hold the others back.
WindowLineController::Windows& WindowLineController::Living(Windows& windows) {
    std::erase_if(windows, [](auto& window) { return !window; });
    return windows;
}

static void AddOnce(std::vector<Link<WindowBehaviour>>& windows, WindowBehaviour* window) {
    if (std::ranges::find(windows, window, &Link<WindowBehaviour>::Get) == windows.end()) windows.push_back(window);
}

static void Remove(std::vector<Link<WindowBehaviour>>& windows, WindowBehaviour* window) {
    std::erase_if(windows, [=](auto& one) { return one.Get() == window; });
}

void WindowLineController::TryShowWindow(WindowBehaviour* window) {
    if (Living(_shownWindows).empty()) ShowWindow(window);
    else AddWindow(window);
}

void WindowLineController::AddWindow(WindowBehaviour* window) { AddOnce(_listWindows, window); }

void WindowLineController::ShowWindow(WindowBehaviour* window) { window->ShowWnd(); }

void WindowLineController::SetShownWindow(WindowBehaviour* shownWindow) {
    Log::Debug("[WindowLineController][SetShownWindow] {0}", shownWindow->object->name);
    for (auto& window : Living(_shownWindows))
        Log::Debug("[WindowLineController][SetShownWindow] shownWindow element: {0}", window->object->name);
    AddOnce(_shownWindows, shownWindow);
}

void WindowLineController::HideWindow(WindowBehaviour* window) {
    if (std::ranges::find(_shownWindows, window, &Link<WindowBehaviour>::Get) == _shownWindows.end()) return;
    RemoveShownWindow(window);
    RemoveWindow(window);
    ShowNext();
}

// One that fails to open is in nobody's way, neither of the others nor of whoever has closed the one before.
void WindowLineController::ShowNext() {
    while (Living(_shownWindows).empty() && !Living(_listWindows).empty()) {
        auto next = _listWindows.front();
        _listWindows.erase(_listWindows.begin());
        Life::Guard("The next window", *this, [&] { ShowWindow(next); });
    }
}

void WindowLineController::RemoveShownWindow(WindowBehaviour* window) { Remove(_shownWindows, window); }

void WindowLineController::RemoveWindow(WindowBehaviour* window) { Remove(_listWindows, window); }

bool WindowLineController::IsActiveShowWindow() {
    return !Living(_listWindows).empty() || !Living(_shownWindows).empty();
}

bool WindowLineController::IsOtherOpen(const WindowBehaviour* window) {
    return std::ranges::any_of(Living(_shownWindows), [=](auto& one) { return one.Get() != window; });
}

bool WindowLineController::WillFollow(const WindowBehaviour* window) {
    return !Living(_listWindows).empty() && !IsOtherOpen(window);
}

void WindowLineController::HideCurrentWnd() {
    if (!Living(_shownWindows).empty()) _shownWindows.back()->Close();
}

}
