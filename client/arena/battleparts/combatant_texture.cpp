#include "client/arena/battleparts/combatant_texture.h"
#include "base/log/log.h"
#include "engine/motion/tween.h"

namespace Kestrova::Client {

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

void CombatantTexture::ShowDamage() {
    Tween::StopAll(this);  // or the way back from the last hit would hide this one
    SetDamage(1);
    Tween::Start(this, indexMaterial.Count() > 1 ? 0.2f : 0.3f, [this](float part, bool) { SetDamage(1 - part); },
                 {.delay = 0.1f, .isUnstoppable = true});  // also when a lesson stops the battle
}

void CombatantTexture::SetDamage(float strength) {
    constexpr Color purple = {132 / 255.f, 68 / 255.f, 182 / 255.f, 0.7f};  // everybody still sees whose he is
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->SetColor("_Cover", purple.Faded(strength));
}

void CombatantTexture::SetShader(const String& shader) {
    for (auto* renderer : _rendererList)
        if (RendererIsNotException(renderer)) renderer->OwnMaterial()->shader = shader;
}

void CombatantTexture::SetTint(Color color) {
    for (auto* renderer : _rendererList) renderer->SetTint(color);
}

}
