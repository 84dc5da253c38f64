#include "client/tutorial/tutorial_interaction_zone.h"

namespace Kestrova::Client {

using enum InteractionZoneMode;

void TutorialInteractionZone::Show(const TutorialBuilder::InteractionZone& zone) {
    mode = zone.mode;
    lockedTarget = zone.lockedTarget;
    object->SetActive(mode != None);
    object->SetWorldPosition(TutorialBuilder::InWorld(zone.position, *object, zone.parent));
    object->rectangle->SetSize(zone.size);
}

// The two objects in front are the zone itself and the overlay. One that is called "center" comes before all others.
template <class Handler> static SceneObject* FindHandler(const std::vector<SceneObject*>& hits) {
    auto center = std::find_if(hits.begin(), hits.end(), [](auto* hit) { return hit->name == "center"; });
    if (center != hits.end() && Pointers::Handles<Handler>(*center)) return *center;
    for (size_t i = 2; i < hits.size(); ++i)
        if (Pointers::Handles<Handler>(hits[i])) return hits[i];
    return nullptr;
}

template <class Handler> void TutorialInteractionZone::PassOn(
    PointerEvent* event, InteractionZoneMode how, void (Handler::*call)(PointerEvent*)) {
    if (ignoreInput || !(int(mode) & int(how))) return;
    Link<SceneObject> hit = FindHandler<Handler>(Pointers::HitsAt(event->position));
    if (!hit) return;
    auto* receiver = Pointers::Handles<Handler>(lockedTarget) ? lockedTarget.Get() : hit.Get();
    if constexpr (std::is_same_v<Handler, IBeginDrag>) event->dragged = receiver = hit;  // it gets the rest of the drag
    Pointers::Tell(receiver, call, event);
    if constexpr (!std::is_same_v<Handler, IPointerUp>) InteractionStarted(how, hit);
}

void TutorialInteractionZone::OnPointerClick(PointerEvent* event) {
    PassOn(event, Click, &IPointerClick::OnPointerClick);
}
void TutorialInteractionZone::OnPointerDown(PointerEvent* event) { PassOn(event, Drag, &IPointerDown::OnPointerDown); }
void TutorialInteractionZone::OnPointerUp(PointerEvent* event) { PassOn(event, Drag, &IPointerUp::OnPointerUp); }
void TutorialInteractionZone::OnBeginDrag(PointerEvent* event) { PassOn(event, Drag, &IBeginDrag::OnBeginDrag); }

}
