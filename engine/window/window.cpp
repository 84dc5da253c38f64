#include "engine/window/window.h"
#include <SDL.h>
#include <GLES3/gl3.h>
#include <png.h>
#include <vector>
#include "framework/values/exceptions.h"

namespace Engine {

[[noreturn]] static void Fail(const char* what) { throw OperationException(std::string(what) + ": " + SDL_GetError()); }

Window::Window(const char* title, int width, int height) : width(width), height(height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) Fail("There is no display");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);  // the fog of war keeps what it leaves clear there
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, 1);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, 4);
    window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("No window opens");
    context = SDL_GL_CreateContext((SDL_Window*)window);
    if (!context) Fail("The display gives no OpenGL ES 3");
    SDL_GL_GetDrawableSize((SDL_Window*)window, &this->width, &this->height);
}

Window::~Window() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow((SDL_Window*)window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Show() { SDL_GL_SwapWindow((SDL_Window*)window); }

void Window::SavePicture(const std::string& path) const {
    std::vector<uint8_t> pixels(size_t(width) * height * 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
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
