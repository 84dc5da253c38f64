#include "client/tutorial/tutorial_interaction_zone.h"
#include "client/tutorial/tutorial_panel.h"

namespace Kestrova::Client {

using enum InteractionZoneMode;

void TutorialInteractionZone::Show(const TutorialBuilder::InteractionZone& zone) {
    mode = zone.mode;
    lockedTarget = zone.lockedTarget;
    object->SetActive(mode != None);
    object->SetWorldPosition(TutorialBuilder::InWorld(zone.position, *object, zone.parent));
    object->rectangle->SetSize(zone.size);
}

// What a touch would reach without the overlay. An object that is called "center" comes before all others.
template <class Handler> static SceneObject* FindHandler(const SceneObject& overlay, Vector2 place) {
    auto hits = Pointers::HitsAt(place);
    std::erase_if(hits, [&](auto* hit) { return hit->IsBelow(&overlay); });
    auto center = std::find_if(hits.begin(), hits.end(), [](auto* hit) { return hit->name == "center"; });
    if (center != hits.end() && Pointers::Handles<Handler>(*center)) return *center;
    for (auto* hit : hits)
        if (auto* handler = Pointers::Nearest<Handler>(hit)) return handler;
    return nullptr;
}

template <class Handler> void TutorialInteractionZone::PassOn(
    PointerEvent* event, InteractionZoneMode how, void (Handler::*call)(PointerEvent*)) {
    if (ignoreInput || !(int(mode) & int(how))) return;
    constexpr bool BeginsDrag = std::is_same_v<Handler, IBeginDrag>;
    auto place = BeginsDrag ? event->pressPosition : event->position;  // a quick finger has left it by then
    Link<SceneObject> hit = FindHandler<Handler>(*object->GetAbove<TutorialPanel>()->object, place);
    if (!hit) return;
    auto* receiver = Pointers::Handles<Handler>(lockedTarget) ? lockedTarget.Get() : hit.Get();
    if constexpr (BeginsDrag) event->dragged = receiver = hit;  // it gets the rest of the drag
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
