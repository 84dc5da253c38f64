#include "engine/navigation/agent.h"
#include <algorithm>
#include "engine/navigation/ground_mesh.h"
#include "engine/time/clock.h"

namespace Engine {

static std::vector<NavigationAgent*> agents;  // from the nearest to the farthest z

void NavigationAgent::OnEnabled() {
    agents.push_back(this);
    destination = place = object->WorldPosition();
    Stand();
}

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

void NavigationAgent::Halt() {
    isWalking = false;
    destination = place;
}

void NavigationAgent::Walk(float seconds) {
    bool isPutElsewhere = object->LocalPosition() != local;
    if (!isWalking || isPutElsewhere) {
        auto before = std::exchange(place, object->WorldPosition());
        if (!isWalking) destination = destination + (place - before);
    }
    Vector3 way = {destination.x - place.x, 0, destination.z - place.z};
    float left = way.Length();
    isWalking |= left > 2 * radius;  // others have pushed him away
    if (!isWalking) {
        pace = 0;
        return;
    }
    pace += (speed - pace) * std::min(1.f, acceleration * seconds);
    float step = pace * seconds;
    if (left <= step) isWalking = false;
    place = left <= step ? Vector3{destination.x, place.y, destination.z} : place + way * (step / left);
    hasMoved = true;
}

// But never back: whoever walks slowly ahead would keep him from his place for as long as that is ahead, too.
void NavigationAgent::StepAside(Vector3 way, float seconds) {
    Vector3 ahead = {destination.x - place.x, 0, destination.z - place.z};
    float left = ahead.Length(), along = left > 0 ? (way.x * ahead.x + way.z * ahead.z) / left : 0;
    if (isWalking && along < 0) way = way - ahead * (along / left);
    float length = way.Length(), most = speed * seconds;
    place = place + (length > most ? way * (most / length) : way);
    hasMoved = true;
}

void NavigationAgent::Stand() {
    if (GroundMesh::IsLoaded()) place.y = GroundMesh::Height({place.x, place.z});
    object->SetWorldPosition(place);
    local = object->LocalPosition();
    hasMoved = false;
}

void NavigationAgent::MakeRoom(NavigationAgent& a, NavigationAgent& b, float seconds) {
    Vector3 way = {b.place.x - a.place.x, 0, b.place.z - a.place.z};
    float room = a.radius + b.radius, distance = way.Length();
    if (distance >= room || (!a.isWalking && !b.isWalking)) return;
    way = distance > 0.01f ? way * (1 / distance) : Vector3{1, 0, 0};
    // Also a little to the side: two who meet would stand in front of each other for ever.
    way = (way + Vector3{way.z, 0, -way.x} * 0.7f) * (room - distance);
    bool aMoves = a.speed > 0 && (a.priority >= b.priority || b.speed <= 0);
    bool bMoves = b.speed > 0 && (b.priority >= a.priority || a.speed <= 0);
    float share = aMoves && bMoves ? 0.5f : 1;
    if (aMoves) a.StepAside(way * -share, seconds);
    if (bMoves) b.StepAside(way * share, seconds);
    // Whose place is taken, by one who stays there, has arrived.
    auto isTaken = [&](const NavigationAgent& walker, const NavigationAgent& other) {
        auto left = walker.destination - other.place;
        return !other.isWalking && left.x * left.x + left.z * left.z < room * room;
    };
    if (!bMoves && isTaken(a, b)) a.Halt();
    if (!aMoves && isTaken(b, a)) b.Halt();
}

void NavigationAgent::RunAll() {
    float seconds = Clock::FrameTime(), widest = 0;
    for (auto* agent : agents) {
        agent->Walk(seconds);
        widest = std::max(widest, agent->radius);
    }
    // Hardly anybody has overtaken anybody since the last frame.
    for (size_t i = 1; i < agents.size(); ++i)
        for (size_t j = i; j > 0 && agents[j]->place.z < agents[j - 1]->place.z; --j) std::swap(agents[j], agents[j - 1]);
    for (size_t i = 0; i < agents.size(); ++i)
        for (size_t j = i + 1; j < agents.size(); ++j) {
            if (agents[j]->place.z - agents[i]->place.z > agents[i]->radius + widest) break;
            MakeRoom(*agents[i], *agents[j], seconds);
        }
    for (auto* agent : agents)
        if (agent->hasMoved) agent->Stand();
}

}
