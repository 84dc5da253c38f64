#pragma once
#include <span>
#include <vector>
#include "engine/draw/model_pictures.h"
#include "engine/draw/quad.h"

namespace Engine {

struct Picture;
struct TextLayout;

// How a shape or a glyph is filled. Lengths are in units of the plane it is drawn on.
struct Paint {
    Color top;
    Color bottom = top;
    Color edgeColor = {0, 0, 0, 1};
    float edge = 0;      // width of a line inside a box's border, or around a glyph
    float round = 0;     // radius of a box's corners
    float softness = 0;  // blurs the border, for shadows and glows
    float glow = 0;      // 1 adds light to what lies behind, 0 covers it

    static Paint Plain(Color color) { return {.top = color}; }
};

// Where flat things lie in space: a canvas, a rectangle on it, the ground, a particle.
struct Plane {
    Vector3 origin;
    Vector3 right = {1, 0, 0};
    Vector3 up = {0, 1, 0};

    Vector3 At(Vector2 point) const { return origin + right * point.x + up * point.y; }
    Plane Turned(Vector2 about, float degrees) const;  // counter-clockwise
};

// Collects shapes, glyphs and pictures in drawing order. All of them go out in one call.
class Painter {
public:
    Painter(Atlas& atlas, ModelPictures& models) : atlas(atlas), models(models) { PlaceCut(); }

    Color tint;      // multiplies all that follows
    float grey = 0;  // 1 takes the colour out of it
    Color side;      // of the models in pictures
    void SetPlane(const Plane& plane);
    // Nothing shows outside this rectangle of the current plane, until Uncut.
    void Cut(Vector2 low, Vector2 high);
    void Uncut();
    bool IsCutAway(Vector2 low, Vector2 high) const;  // so that nothing of it would show
    // Only this part of a clockwise turn about a point of the current plane shows, from the top on; 1 is all.
    void Sweep(Vector2 hub, float part) { sweepHub = hub, sweepPart = part; }

    void Box(Vector2 low, Vector2 high, const Paint& paint);
    void Glyph(const Font& font, int glyph, Vector2 pen, float size, const Paint& paint);
    // A glyph as large as a box allows, in its middle.
    void Symbol(const Font& font, int glyph, Vector2 low, Vector2 high, const Paint& paint);
    void Text(const TextLayout& text, Vector2 corner);
    void Image(const Texels& texels, Vector2 low, Vector2 high, Color color = {});
    void Draw(const Picture& picture, Vector2 low, Vector2 high);
    // A line around the picture; to be drawn before it.
    void DrawOutline(const Picture& picture, Vector2 low, Vector2 high, float width, Color color);
    // The soft dark spot that a model leaves on the ground, which lies at height 0.
    void Shade(const Model& model, const Placement& place);
    // A ribbon through points in space, turned towards whoever looks along `view`.
    void Line(std::span<const Vector3> points, float width, Vector3 view, const Paint& paint);

    std::vector<Quad> quads;

private:
    Quad& Add(Vector2 low, Vector2 high, const Paint& paint);
    void PlaceCut();

    Atlas& atlas;
    ModelPictures& models;
    Plane plane;
    struct Limits {
        Plane plane;
        Vector2 low, high;
    };
    std::vector<Limits> cuts;
    Vector2 cutMiddle, cutHalf;  // the innermost cut as it lies on the current plane
    float cutTurn = 0;
    Vector2 cutLow, cutHigh;  // what it reaches there
    Vector2 sweepHub;
    float sweepPart = 1;
};

}
