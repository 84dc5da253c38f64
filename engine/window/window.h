#pragma once
#include <cstdint>
#include <string>
#include <vector>
#include "base/values/names.h"
#include "base/values/vector2.h"

namespace Engine {

// What the player or the system did. Points are in pixels from the window's lower left corner.
struct WindowEvent {
    enum Kind { FingerDown, FingerMoved, FingerUp, KeyDown, KeyUp, Text, Left, Returned, Quit } kind;
    int finger = 0;         // 0 is the first finger, or the mouse
    Vector2 place;
    int key = 0;            // its character, such as 'w', or one of the codes below
    std::string text = "";  // what was typed

    static constexpr int Escape = 27, Enter = 13, Backspace = 8, LeftShift = 0x400000e1;
    static constexpr int RightButton = -1;  // of the mouse, which else is a finger
};

// The window with its drawing context. SDL_VIDEODRIVER=offscreen gives one without a display. A display that is
// missing or goes away ends in an OperationException that says so.
class Window {
public:
    Window(const char* title, int width, int height);
    ~Window();
    Window(const Window&) = delete;

    // The part that the game covers, in pixels; it changes with the window. The game stands upright, so a wide window
    // keeps both sides free.
    int left, width, height;
    float Dpi() const;

    std::vector<WindowEvent> TakeEvents();
    void Wait();  // for the next event, while there is nothing to draw
    void Show();  // what was drawn
    void SavePicture(const std::string& path) const;

private:
    void Measure();
    int FingerOf(int64_t id);

    void* window = nullptr;
    void* context = nullptr;
    std::vector<int64_t> fingers;  // the system's names for them; 0 where none is down
};

}
