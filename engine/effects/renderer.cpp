#include "engine/effects/renderer.h"
#include <algorithm>
#include "engine/draw/picture.h"
#include "engine/draw/stage.h"
#include "engine/time/clock.h"

namespace Engine {

static std::vector<Renderer*> renderers;

const std::vector<Renderer*>& Renderer::All() { return renderers; }
void Renderer::OnEnabled() {
    opacity = 1;
    renderers.push_back(this);
}
void Renderer::OnDisabled() { std::erase(renderers, this); }

Ref<Material> Renderer::OwnMaterial() {
    Ref<Material> first = materials.IsEmpty() ? nullptr : materials[0];
    if (first && first == own) return own;
    own = first ? New<Material>(*first) : New<Material>();
    if (materials.IsEmpty()) materials.Add(own);
    else materials[0] = own;
    return own;
}

Color Renderer::Tint() const {
    return materials.IsEmpty() || !materials[0] ? Color() : materials[0]->GetColor("_Color");
}
void Renderer::SetTint(Color color) { OwnMaterial()->SetColor("_Color", color); }

void ModelRenderer::Paint(View& view, const Placement&) const {
    if (!model || opacity == 0) return;
    Placement place = object->World();
    ModelLook look = {.side = side};
    if (auto* material = materials.IsEmpty() ? nullptr : materials[0].Get()) {
        look.tint = material->GetColor("_Color");
        look.grey = material->shader == "grey" ? 1 : 0;
        look.snow = material->Number("_BlendRangeText2");
        if (auto offset = material->offsets.find("_MainTex"); offset != material->offsets.end())
            look.run = offset->second.x;
        if (auto over = material->colors.find("_Cover"); over != material->colors.end()) look.cover = over->second;
        if (auto own = material->colors.find("_Side"); own != material->colors.end()) look.side = own->second;
        // A flag's cloth takes on its owner's colour bit by bit.
        if (auto fill = material->numbers.find("_Fill"); fill != material->numbers.end())
            look.side = Mix({}, look.tint, fill->second), look.tint = {};
    }
    look.tint = look.tint.Faded(opacity);
    bool isGhost = look.tint.a < 1;
    (isGhost ? view.ghosts : isGround ? view.crops : view.solids).Add(*model, place, look);
    if (isGround) view.cropsEnd = view.ground.quads.size();
    if (!isGhost) view.shades.Shade(*model, place);
    auto* outline = object->Get<Outline>();
    if (outline && outline->strength > 0)  // a see-through model doesn't hide its inside
        view.outlines.AddOutline(*model, place, 0.7f, outline->color.Faded(outline->strength * look.tint.a));
}

void PictureRenderer::Paint(View& view, const Placement&) const {
    if (!picture) return;
    Placement place = object->World();
    auto* material = materials.IsEmpty() ? nullptr : materials[0].Get();
    bool opensFog = material && material->shader == "fog_mask";
    Painter& painter = opensFog ? view.clearings : isGround ? view.ground : view.air;
    painter.SetPlane({place.origin, place.right, isGround ? place.forward : place.up});
    painter.tint = material ? material->GetColor("_Color") : Color();
    painter.tint.a *= opacity;
    if (opensFog) painter.tint.a *= material->Number("_Alpha");
    Vector2 half = (size == Vector2() ? picture->size : size) * 0.5f;
    painter.Draw(*picture, half * -1, half);
    painter.tint = {};
}

void LineRenderer::Paint(View& view, const Placement& eye) const {
    view.air.Line(points.Items(), width, eye.forward, {.top = color * Tint().Faded(opacity), .round = width / 2});
}

void LineRenderer::SetCount(int count) {
    points.Items().resize(std::max(count, 0));
}

void Outline::FadeIn(Color newColor, float seconds) {
    color = newColor;
    speed = seconds > 0 ? 1 / seconds : 1e6f;
}

void Outline::FadeOut(float seconds) { speed = seconds > 0 ? -1 / seconds : -1e6f; }

void Outline::OnFrame() {
    if (speed == 0) return;
    strength = std::clamp(strength + speed * Clock::FrameTime(), 0.f, 1.f);
    if (strength == (speed > 0 ? 1.f : 0.f)) speed = 0;
}

}
