#pragma once
#include "engine/draw/painter.h"
#include "engine/draw/quad_batch.h"

namespace Engine {

// A picture that is repeated all over the fog.
struct FogOverlay {
    const Picture* picture = nullptr;
    Color color;
    Vector2 offset;   // of the first, as a part of its size
    float scale = 1;  // how many lie side by side on the screen

    bool operator==(const FogOverlay&) const = default;
};

// The fog with what lies over it, drawn once and small: a screen full of it costs little more than one colour.
class FogTexture {
public:
    FogTexture();
    ~FogTexture() { glDeleteTextures(1, &texture); }
    FogTexture(const FogTexture&) = delete;

    void Make(Color newColor, const FogOverlay& newOverlay, Painter painter, QuadBatch& quads);
    void Fill(Vector2 screen) const;

private:
    static constexpr int Size = 256;
    Shader shader{"frame"};
    GLint offset = shader.Find("offset"), more = shader.Find("more");
    GLuint texture = 0;
    Color color = {0, 0, 0, 0};
    FogOverlay overlay;
};

}
