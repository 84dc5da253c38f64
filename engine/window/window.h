#pragma once
#include <string>

namespace Engine {

// The window with its drawing context. SDL_VIDEODRIVER=offscreen gives one without a display.
class Window {
public:
    Window(const char* title, int width, int height);
    ~Window();
    Window(const Window&) = delete;

    int width, height;  // in pixels
    void Show();        // what was drawn
    void SavePicture(const std::string& path) const;

private:
    void* window;
    void* context;
};

}
