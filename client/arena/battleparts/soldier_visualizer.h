#pragma once
#include "common/base_behaviour.h"
#include "common/data/squad.h"
#include "engine/effects/renderer.h"

namespace Kestrova::Client {

// The looks of a soldier whom no squad leads.
class SoldierVisualizer : public BaseBehaviour {
public:
    CLASS(SoldierVisualizer, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) backlight,
        (Link<SceneObject>) fogOfWarEffect,  // a circle of radius 1
        (Link<SceneObject>) renderer,        // the part that is hidden with him
        (List<Link<Renderer>>) rendererList)

    bool isVisible = false;

    void Init(WarringGroup warringGroup) {
        if (warringGroup == WarringGroup::Player) fogOfWarEffect->SetActive(true);
    }
    void UpdateFogOfWarArea(float radius) {
        if (fogOfWarEffect->IsActiveSelf()) fogOfWarEffect->SetLocalScale(Vector3{2, 2, 2} * radius);
    }
    void ShowBacklight() { backlight->SetActive(true); }
    void HideBacklight() { backlight->SetActive(false); }
    void SetMaterial(Ref<Material> material) {
        for (auto& one : rendererList) one->materials = {material};
    }
    void SetVisible(bool flag) {
        isVisible = flag;
        renderer->SetActive(flag);
    }
    void SetDead() {
        isVisible = false;
        Destroy(object);
    }
};

}
