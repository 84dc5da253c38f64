#include "engine/window/window.h"
#include <SDL.h>
#include <GLES3/gl3.h>
#include <png.h>
#include <algorithm>
#include "base/values/exceptions.h"
#include "engine/window/screen.h"

namespace Engine {

constexpr int64_t Mouse = -1;

[[noreturn]] static void Fail(const char* what) { throw OperationException(std::string(what) + ": " + SDL_GetError()); }

static SDL_Window* Handle(void* window) { return static_cast<SDL_Window*>(window); }

static bool IsOffscreen() { return std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen"; }

// A phone's screen may be higher than a desktop's: then the window shrinks and keeps its shape.
static void FitDesktop(int& width, int& height) {
    SDL_Rect room;
    if (IsOffscreen() || SDL_GetDisplayUsableBounds(0, &room)) return;
    float scale = std::min({1.f, float(room.w) / width, (room.h - 40.f) / height});  // less the title bar
    width = int(width * scale);
    height = int(height * scale);
}

Window::Window(const char* title, int width, int height) {
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "Portrait");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a touch is told once, not as a mouse again
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) Fail("There is no display");
    if (IsOffscreen() && !SDL_getenv("SDL_VIDEODRIVER"))
        throw OperationException("There is no display. With --headless the game runs unseen.");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (auto part : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(part, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    FitDesktop(width, height);
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("No window opens");
    context = SDL_GL_CreateContext(Handle(window));
    if (!context) Fail("The display gives no OpenGL ES 3");
    Measure();
}

void Window::Measure() {
    int whole;
    SDL_GL_GetDrawableSize(Handle(window), &whole, &height);
    width = std::max(int(Screen::Within({float(whole), float(height)}).x), 1);
    left = (whole - width) / 2;
}

Window::~Window() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(Handle(window));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// The number of a finger that is down, or a free one for a new finger.
int Window::FingerOf(int64_t id) {
    auto found = std::find(fingers.begin(), fingers.end(), id);
    if (found == fingers.end()) found = std::find(fingers.begin(), fingers.end(), 0);
    if (found == fingers.end()) found = fingers.insert(found, 0);
    *found = id;
    return int(found - fingers.begin());
}

std::vector<WindowEvent> Window::TakeEvents() {
    std::vector<WindowEvent> events;
    auto add = [&](WindowEvent::Kind kind, int64_t id, Vector2 place) {
        int finger = FingerOf(id);
        events.push_back({.kind = kind, .finger = finger, .place = place});
        if (kind == WindowEvent::FingerUp) fingers[finger] = 0;
    };
    auto placeOf = [&](float x, float y) {  // 0 to 1 from the upper left
        return Vector2{x * (width + 2 * left) - left, (1 - y) * height};
    };
    auto mousePlace = [&](int x, int y) {
        int w, h;
        SDL_GetWindowSize(Handle(window), &w, &h);
        return placeOf(float(x) / w, float(y) / h);
    };
    auto button = [&](const SDL_MouseButtonEvent& event, WindowEvent::Kind finger, WindowEvent::Kind key) {
        if (event.button == SDL_BUTTON_LEFT) add(finger, Mouse, mousePlace(event.x, event.y));
        if (event.button == SDL_BUTTON_RIGHT) events.push_back({.kind = key, .key = WindowEvent::RightButton});
    };
    auto touch = [&](WindowEvent::Kind kind, const SDL_TouchFingerEvent& finger) {
        add(kind, finger.fingerId + 1, placeOf(finger.x, finger.y));
    };
    SDL_Event event;
    while (SDL_PollEvent(&event)) switch (event.type) {
        case SDL_FINGERDOWN: touch(WindowEvent::FingerDown, event.tfinger); break;
        case SDL_FINGERMOTION: touch(WindowEvent::FingerMoved, event.tfinger); break;
        case SDL_FINGERUP: touch(WindowEvent::FingerUp, event.tfinger); break;
        case SDL_MOUSEBUTTONDOWN: button(event.button, WindowEvent::FingerDown, WindowEvent::KeyDown); break;
        case SDL_MOUSEBUTTONUP: button(event.button, WindowEvent::FingerUp, WindowEvent::KeyUp); break;
        case SDL_MOUSEMOTION: {
            auto place = mousePlace(event.motion.x, event.motion.y);
            if (event.motion.state & SDL_BUTTON_LMASK) add(WindowEvent::FingerMoved, Mouse, place);
            else events.push_back({.kind = WindowEvent::FingerMoved, .place = place});
            break;
        }
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (event.key.repeat && event.key.keysym.sym != SDLK_BACKSPACE) break;
            events.push_back({.kind = event.type == SDL_KEYDOWN ? WindowEvent::KeyDown : WindowEvent::KeyUp,
                              .key = event.key.keysym.sym});
            if (events.back().key == SDLK_AC_BACK) events.back().key = WindowEvent::Escape;  // a phone's back button
            break;
        case SDL_TEXTINPUT: events.push_back({.kind = WindowEvent::Text, .text = event.text.text}); break;
        case SDL_WINDOWEVENT:
            // On a desktop only a minimised window counts as left.
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) events.push_back({.kind = WindowEvent::Left});
            if (event.window.event == SDL_WINDOWEVENT_RESTORED) events.push_back({.kind = WindowEvent::Returned});
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) Measure();
            break;
        case SDL_QUIT: events.push_back({.kind = WindowEvent::Quit}); break;
    }
    return events;
}

float Window::Dpi() const {
    float dpi = 0;
    bool isKnown = !SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(Handle(window)), &dpi, nullptr, nullptr);
    return isKnown && dpi > 0 ? dpi : 160;
}

void Window::Wait() { SDL_WaitEvent(nullptr); }

void Window::Show() {
    if (SDL_GL_MakeCurrent(Handle(window), context)) Fail("The window is gone");
    SDL_GL_SwapWindow(Handle(window));
}

void Window::SavePicture(const std::string& path) const {
    std::vector<uint8_t> pixels(size_t(width) * height * 4);
    glReadPixels(left, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_RGBA;
    // Rows come from below.
    if (!png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), -width * 4, nullptr))
        throw OperationException(path + " can't be written: " + image.message);
}

}
