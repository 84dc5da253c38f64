#pragma once
#include "common/base_behaviour.h"
#include "engine/effects/renderer.h"

namespace Kestrova::Client {

// How all parts of a model look at once: its side's colours, hit, outlined, in the fog, see-through.
class CombatantTexture : public BaseBehaviour {
public:
    CLASS(CombatantTexture, BaseBehaviour)

    void Init() { GetRenderers(); }
    void GetRenderers();
    void SetMaterial(List<Ref<Material>> materials);

    void AddOutLine();
    void HideOutLine();
    void ShowDamage();  // a purple flash
    void SetNewShader() { SetShader("grey"); }  // under the fog of war
    void SetShaderToStandart() { SetShader(""); }
    void SetCombatantInvisibleMaterial() { SetColor("_Color", {1, 1, 1, 70 / 255.f}); }
    void SetCombatantNormalMaterial() { SetColor("_Color", {}); }

private:
    void SetShader(const String& shader);
    void SetColor(const char* name, Color color);

    std::vector<Renderer*> _rendererList;  // parts of this very object, which live as long
    double _nextFlash = 0;
};

}
