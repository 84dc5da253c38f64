#include "client/arena/battleparts/combatant_texture.h"
#include "base/log/log.h"
#include "engine/motion/tween.h"
#include "engine/time/clock.h"

namespace Kestrova::Client {

constexpr float SecondsBetweenFlashes = 1;
constexpr float DamageLight = 0.25f;

void CombatantTexture::GetRenderers() {
    _rendererList.clear();
    for (auto* one : object->GetAllBelow<ModelRenderer>(true)) _rendererList.push_back(one);
}

bool CombatantTexture::RendererIsNotException(const Renderer* renderer) const {
    return rendererExceptionsList.FindIndex([=](auto& one) { return one == renderer; }) < 0;
}

void CombatantTexture::SetMaterial(List<Ref<Material>> materials) {
    for (int i = 0; i < int(_rendererList.size()); ++i) {
        if (!RendererIsNotException(_rendererList[i])) continue;
        auto& own = _rendererList[i]->materials;
        if (indexMaterial.Count() <= 1) own = materials.Copy();
        else if (i >= indexMaterial.Count()) Log::Error("IndexMaterial List doesn't contain element by index {0}", i);
        else if (int index = indexMaterial[i]; index >= materials.Count())
            Log::Error("Material List doesn't contain element by index {0}", index);
        else own = List<Ref<Material>>{materials[index]};
    }
}

void CombatantTexture::AddOutLine() {
    for (auto* renderer : _rendererList) {
        auto* outline = renderer->Get<Outline>();
        if (!outline) outline = renderer->object->Add<Outline>();
        outline->FadeIn({0, 1, 0, 1}, 0.25f);
    }
}

void CombatantTexture::HideOutLine() {
    for (auto* renderer : _rendererList)
        if (auto* outline = renderer->Get<Outline>()) outline->FadeOut(0.25f);
}

// Whoever is under fire flashes now and then. It is light on his own colours, so everybody still sees whose he is.
bool CombatantTexture::ShowDamage() {
    if (Clock::Time() < _nextFlash) return false;
    _nextFlash = Clock::Time() + SecondsBetweenFlashes;
    Tween::StopAll(this);
    SetLight(DamageLight);
    Tween::Start(this, indexMaterial.Count() > 1 ? 0.2f : 0.3f,
                 [this](float part, bool) { SetLight(DamageLight * (1 - part)); }, {.delay = 0.1f});
    return true;
}

void CombatantTexture::SetLight(float light) {
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->SetNumber("_Light", light);
}

void CombatantTexture::SetShader(const String& shader) {
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->shader = shader;
}

void CombatantTexture::SetTint(Color color) {
    for (auto* renderer : _rendererList) renderer->SetTint(color);
}

}
