#pragma once
#include "base/values/list.h"
#include "engine/effects/material.h"
#include "engine/objects/scene_object.h"
#include "engine/values/color.h"

namespace Engine {

struct Model;
struct Picture;
struct Placement;
struct View;

// Something to see in the world. Drawing takes all that are on.
class Renderer : public Component {
public:
    CLASS(Renderer, Component)
    FIELDS((List<Ref<Material>>) materials)

    // The first one as this renderer's own: changing it changes nobody else. None is made where none was.
    Ref<Material> OwnMaterial();
    Color Tint() const;  // "_Color" of the first material
    int Order() const { return materials.IsEmpty() || !materials[0] ? 0 : materials[0]->renderOrder; }
    void SetTint(Color color);

    float opacity = 1;  // times that of its tint, until it is next switched on

    static const std::vector<Renderer*>& All();
    // Adds what it looks like to what a camera sees from its place.
    virtual void Paint(View&, const Placement&) const {}

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<Material> own;
};

// A model of rigid parts.
class ModelRenderer : public Renderer {
public:
    CLASS(ModelRenderer, Renderer)
    FIELDS(
        (const Model*) model,
        (Color) side,  // of the parts that show whose it is; a material with the colour "_Side" overrules it
        (bool) isGround)  // so low that marks on the ground lie over it
    void Paint(View& view, const Placement& eye) const override;
};

// A flat picture in the world, on its object's x and y axes.
class PictureRenderer : public Renderer {
public:
    CLASS(PictureRenderer, Renderer)
    FIELDS(
        (const Picture*) picture,
        (Vector2) size,   // 0: as the picture was drawn
        (bool) isGround)  // lies under everything else, on the x and z axes
    void Paint(View& view, const Placement& eye) const override;
};

// A ribbon through points in the world, turned towards the camera.
class LineRenderer : public Renderer {
public:
    CLASS(LineRenderer, Renderer)
    FIELDS(
        (List<Vector3>) points,
        (float, 1) width,
        (Color) color)

    int Count() const { return points.Count(); }
    void SetCount(int count);  // new points lie at 0,0,0
    void Paint(View& view, const Placement& eye) const override;
};

// A glowing line around the models of its object.
class Outline : public Component {
public:
    CLASS(Outline, Component)
    FIELDS((Color) color, (float) strength)

    void FadeIn(Color color, float seconds);
    void FadeOut(float seconds);
    void OnFrame() override;

private:
    float speed = 0;
};

}
