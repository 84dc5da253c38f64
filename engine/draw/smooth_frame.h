#pragma once
#include <GLES3/gl3.h>

namespace Engine {

// A picture beside the screen in which models have smooth edges: they take four samples a pixel. All flat things smooth
// their own, so they are drawn where there is one.
class SmoothFrame {
public:
    SmoothFrame(int width, int height);
    ~SmoothFrame();
    SmoothFrame(const SmoothFrame&) = delete;

    void Begin() const { glBindFramebuffer(GL_FRAMEBUFFER, plain); }
    void BeginModels() const { glBindFramebuffer(GL_FRAMEBUFFER, sampled); }  // on an empty picture
    void EndModels() const;  // brings what was drawn there, and goes on as Begin
    void Use() const { glBindTexture(GL_TEXTURE_2D, picture); }

    const int width, height;

private:
    GLuint plain = 0, sampled = 0, picture = 0, buffers[3] = {};
};

}
