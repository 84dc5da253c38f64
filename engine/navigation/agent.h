#pragma once
#include "engine/objects/scene_object.h"

namespace Engine {

// Walks its object straight to a place, at the height of the ground.
class NavigationAgent : public Component {
public:
    CLASS(NavigationAgent, Component)
    FIELDS(
        (float) speed,
        (float) acceleration,
        (int) priority)  // who gives way to whom; kept, but nobody gives way yet
    NavigationAgent() {
        speed = 3.5f;
        acceleration = 8;
        priority = 50;
    }

    void GoTo(Vector3 place);
    void Halt() { isWalking = false; }
    bool IsWalking() const { return isWalking; }

    void OnEnabled() override;
    void OnDisabled() override;

    static void RunAll();  // by the frame

private:
    void Walk(float seconds);

    bool isWalking = false;
    Vector3 destination;
    float pace = 0;
};

}
