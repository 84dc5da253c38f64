#include "client/arena/battleparts/combatant_texture.h"
#include "engine/motion/tween.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float SecondsBetweenFlashes = 1;
constexpr Color DamageColor = {132 / 255.f, 68 / 255.f, 182 / 255.f, 0.5f};

void CombatantTexture::GetRenderers() {
    _rendererList.clear();
    for (auto* one : object->GetAllBelow<ModelRenderer>(true)) _rendererList.push_back(one);
}

void CombatantTexture::SetMaterial(List<Ref<Material>> materials) {
    for (auto* renderer : _rendererList) renderer->materials = materials.Copy();
}

void CombatantTexture::AddOutLine() {
    auto* outline = Get<Outline>();
    if (!outline) outline = object->Add<Outline>();
    outline->FadeIn({0, 1, 0, 1}, 0.25f);
}

void CombatantTexture::HideOutLine() {
    if (auto* outline = Get<Outline>()) outline->FadeOut(0.25f);
}

// Whoever is under fire flashes now and then, and isn't purple for good. It is light: paint makes a blue tank dark.
void CombatantTexture::ShowDamage() {
    if (Clock::Time() < _nextFlash) return;
    _nextFlash = Clock::Time() + SecondsBetweenFlashes;
    Tween::StopAll(this);
    SetColor("_Light", DamageColor);
    Tween::Start(this, 0.3f, [this](float part, bool) { SetColor("_Light", Mix(DamageColor, {0, 0, 0, 0}, part)); },
                 {.delay = 0.1f});
}

void CombatantTexture::SetShader(const String& shader) {
    for (auto* renderer : _rendererList)
        if (auto material = renderer->OwnMaterial()) material->shader = shader;
}

void CombatantTexture::SetColor(const char* name, Color color) {
    for (auto* renderer : _rendererList) renderer->OwnMaterial()->SetColor(name, color);
}

}
