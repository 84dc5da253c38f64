#include "engine/effects/renderer.h"
#include <algorithm>
#include "engine/time/clock.h"

namespace Engine {

static std::vector<Renderer*> renderers;

const std::vector<Renderer*>& Renderer::All() { return renderers; }
void Renderer::OnEnabled() { renderers.push_back(this); }
void Renderer::OnDisabled() { std::erase(renderers, this); }

Ref<Material> Renderer::OwnMaterial() {
    Ref<Material> first = materials.IsEmpty() ? nullptr : materials[0];
    if (first && first == own) return own;
    own = first ? New<Material>(*first) : New<Material>();
    if (materials.IsEmpty()) materials.Add(own);
    else materials[0] = own;
    return own;
}

Color Renderer::Tint() const { return materials.IsEmpty() || !materials[0] ? Color() : materials[0]->GetColor("_Color"); }
void Renderer::SetTint(Color color) { OwnMaterial()->SetColor("_Color", color); }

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
