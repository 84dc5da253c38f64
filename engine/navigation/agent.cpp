#include "engine/navigation/agent.h"
#include <algorithm>
#include "engine/navigation/ground_mesh.h"
#include "engine/time/clock.h"

namespace Engine {

static std::vector<NavigationAgent*> agents;

void NavigationAgent::OnEnabled() { agents.push_back(this); }

void NavigationAgent::OnDisabled() {
    isWalking = false;
    pace = 0;
    std::erase(agents, this);
}

void NavigationAgent::GoTo(Vector3 place) {
    if (!IsOn()) return;
    destination = place;
    isWalking = true;
}

void NavigationAgent::Walk(float seconds) {
    pace = pace > speed ? speed : std::min(speed, pace + acceleration * seconds);
    auto place = object->WorldPosition();
    Vector3 way = {destination.x - place.x, 0, destination.z - place.z};
    float left = way.Length(), step = pace * seconds;
    if (left <= step) {
        isWalking = false;
        pace = 0;
    }
    auto next = left <= step ? destination : place + way * (step / left);
    next.y = GroundMesh::IsLoaded() ? GroundMesh::Height({next.x, next.z}) : place.y;
    object->SetWorldPosition(next);
}

void NavigationAgent::RunAll() {
    for (auto* agent : agents)
        if (agent->isWalking) agent->Walk(Clock::FrameTime());
}

}
