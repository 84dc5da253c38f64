#include "engine/draw/smooth_frame.h"

namespace Engine {

SmoothFrame::SmoothFrame(int width, int height) : width(width), height(height) {
    glGenFramebuffers(1, &plain);
    glGenFramebuffers(1, &sampled);
    glGenRenderbuffers(3, buffers);
    glGenTextures(1, &picture);
    Use();
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    auto attach = [&](GLuint buffer, int samples, GLenum format, GLenum place) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    Begin();
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
    attach(buffers[0], 0, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
    BeginModels();
    attach(buffers[1], 4, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(buffers[2], 4, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

SmoothFrame::~SmoothFrame() {
    glDeleteFramebuffers(1, &plain);
    glDeleteFramebuffers(1, &sampled);
    glDeleteRenderbuffers(3, buffers);
    glDeleteTextures(1, &picture);
}

void SmoothFrame::EndModels() const {
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, plain);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    // A phone then needn't write all the samples to its memory.
    constexpr GLenum over[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, over);
    Begin();
}

}
