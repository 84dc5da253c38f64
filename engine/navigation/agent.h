#pragma once
#include "engine/objects/scene_object.h"

namespace Engine {

// Walks its object straight to a place, at the height of the ground. On its way it keeps its place in the world,
// however the object above moves.
// Of two that come too close to each other, the one with the higher `priority` makes room, and both when it is the
// same. Who has no speed doesn't budge.
class NavigationAgent : public Component {
public:
    CLASS(NavigationAgent, Component)
    FIELDS(
        (float, 3.5f) speed,
        (float, 8) acceleration,  // it takes up a new speed in about 2 / acceleration seconds
        (float, 2) radius,  // of the room that it takes
        (int, 50) priority)

    void GoTo(Vector3 place);
    void Halt();  // and stays there
    bool IsWalking() const { return isWalking; }

    void OnEnabled() override;  // steps onto the ground
    void OnDisabled() override;

    static void RunAll();  // by the frame

private:
    void Walk(float seconds);
    void StepAside(Vector3 way, float seconds);
    void Stand();
    static void MakeRoom(NavigationAgent& a, NavigationAgent& b, float seconds);

    bool isWalking = false, hasMoved = false;
    Vector3 destination;
    Vector3 place;  // in the world
    Vector3 local;  // below the parent, as it left it
    float pace = 0;
};

}
