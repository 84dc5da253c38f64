#include "engine/ui/widget.h"
#include "engine/effects/particle_system.h"

namespace Engine {

void VisitWidgets(SceneObject& object, const Surroundings& above, CanvasVisitor& visitor) {
    if (!object.IsActiveSelf()) return;
    auto here = above;
    here.place = above.place * object.LocalPlacement();
    bool clips = false;
    for (auto& component : object.ComponentList()) {
        if (!component->table->isWidget || !component->IsEnabled()) continue;
        auto& widget = static_cast<Widget&>(*component);
        widget.Surround(here);
        clips |= widget.Clips();
    }
    if (!here.isDrawn && !here.catchesHits) return;
    if (clips) visitor.BeginClip(object, here);
    for (auto& component : object.ComponentList()) {
        if (!component->IsEnabled()) continue;
        if (component->table == tableOf<ParticleSystem>) visitor.Show(static_cast<ParticleSystem&>(*component), here);
        if (!component->table->isWidget) continue;
        if (auto* graphic = static_cast<Widget&>(*component).AsGraphic()) visitor.Show(*graphic, here);
    }
    for (auto* child : object.ChildList()) VisitWidgets(*child, here, visitor);
    if (clips) visitor.EndClip();
}

}
