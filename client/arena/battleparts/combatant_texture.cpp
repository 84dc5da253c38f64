#include "client/arena/battleparts/combatant_texture.h"
#include "base/log/log.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

constexpr Color DamageColor = {132 / 255.f, 68 / 255.f, 182 / 255.f};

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

// The next hit doesn't stop the way back to white. So whoever is under steady fire isn't purple for good.
void CombatantTexture::ShowDamage() {
    SetDamage(DamageColor);
    float seconds = indexMaterial.Count() > 1 ? 0.2f : 0.3f;
    Tween::Start(this, seconds, [this, from = Color()](float part, bool begins) mutable {
        if (begins) from = _damage;
        SetDamage(Mix(from, {}, part));
    }, {.delay = 0.1f, .isUnstoppable = true});  // also when a lesson stops the battle
}

void CombatantTexture::SetDamage(Color color) {
    _damage = color;
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->SetColor("_Damage", color);
}

void CombatantTexture::SetShader(const String& shader) {
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->shader = shader;
}

void CombatantTexture::SetTint(Color color) {
    for (auto* renderer : _rendererList) renderer->SetTint(color);
}

}
