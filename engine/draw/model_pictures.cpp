#include "engine/draw/model_pictures.h"
#include "engine/draw/model_camera.h"

namespace Engine {

ModelPictures::ModelPictures(Atlas& atlas, SolidBatch& solids) : atlas(atlas), solids(solids) {
    glGenFramebuffers(1, &smooth);
    glGenFramebuffers(1, &plain);
    glGenRenderbuffers(3, buffers);
    auto attach = [&](GLuint frame, int buffer, int samples, GLenum format, GLenum place) {
        glBindFramebuffer(GL_FRAMEBUFFER, frame);
        glBindRenderbuffer(GL_RENDERBUFFER, buffers[buffer]);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, Size, Size);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffers[buffer]);
    };
    attach(smooth, 0, 4, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(smooth, 1, 4, GL_DEPTH_COMPONENT16, GL_DEPTH_ATTACHMENT);
    attach(plain, 2, 0, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

ModelPictures::~ModelPictures() {
    glDeleteFramebuffers(1, &smooth);
    glDeleteFramebuffers(1, &plain);
    glDeleteRenderbuffers(3, buffers);
}

const Texels& ModelPictures::Find(const Model& model, float turn, Color side) {
    Bytes4 color = side;
    int shade = color.r << 16 | color.g << 8 | color.b;
    auto key = model.name + " " + std::to_string(int(turn)) + " " + std::to_string(shade);
    auto [found, isNew] = drawn.try_emplace(key.Text());
    if (!isNew) return found->second;
    auto room = atlas.Take(Size, Size);
    if (!room.width) return found->second;
    Draw(model, turn, side);
    atlas.Use();
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, room.x, room.y, 0, 0, Size, Size);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return found->second = room.Inner();
}

// Leaves the picture in the frame that reading takes from.
void ModelPictures::Draw(const Model& model, float turn, Color side) {
    SolidList parts;
    // It faces the camera; the light is the arena's.
    auto place = Placement::Of({}, {0, 180 + turn, 0}, {1, 1, 1});
    parts.Add(model, place, {.side = side});
    GLint before[4];
    glGetIntegerv(GL_VIEWPORT, before);
    glBindFramebuffer(GL_FRAMEBUFFER, smooth);
    glViewport(0, 0, Size, Size);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glDepthMask(true);
    solids.Draw(parts, ViewOf(model, place).columns);
    glDisable(GL_DEPTH_TEST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, plain);
    glBlitFramebuffer(0, 0, Size, Size, 0, 0, Size, Size, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, plain);
    glViewport(before[0], before[1], before[2], before[3]);
}

}
