#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/renderer.h"

namespace Kestrova::Client {

// How all parts of a model look at once: its side's colours, hit, outlined, in the fog, see-through.
class CombatantTexture : public BaseBehaviour {
public:
    CLASS(CombatantTexture, BaseBehaviour)
    FIELDS(
        (List<int>) indexMaterial,  // which of the materials each part takes; with one or none, each takes all
        (List<Link<Renderer>>) rendererExceptionsList)  // parts that keep their own look

    void Init() { GetRenderers(); }
    void GetRenderers();
    bool RendererIsNotException(const Renderer* renderer) const;
    void SetMaterial(List<Ref<Material>> materials);

    void AddOutLine();
    void HideOutLine();
    void ShowDamage();  // purple for a moment
    void SetNewShader() { SetShader("grey"); }  // under the fog of war
    void SetShaderToStandart() { SetShader(""); }
    void SetCombatantInvisibleMaterial() { SetTint({1, 1, 1, 70 / 255.f}); }
    void SetCombatantNormalMaterial() { SetTint({}); }
    void SetBurntMaterial() { SetTint({0.42f, 0.4f, 0.38f, 1}); }

private:
    void SetShader(const String& shader);
    void SetDamage(float strength);  // 0 to 1
    void SetTint(Color color);  // of all parts, also of those that keep their own look

    std::vector<Renderer*> _rendererList;  // parts of this very object, which live as long
};

}
