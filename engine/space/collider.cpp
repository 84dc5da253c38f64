#include "engine/space/collider.h"
#include <algorithm>

namespace Engine {

static std::vector<Collider*> colliders;

void Collider::OnEnabled() { colliders.push_back(this); }
void Collider::OnDisabled() { std::erase(colliders, this); }

std::optional<float> BoxCollider::Meet(const Ray& ray) const {
    float enter = 0, leave = 1e30f;
    auto cut = [&](float from, float way, float middle, float size) {
        float half = size / 2;
        if (way == 0) return std::abs(from - middle) <= half;
        float a = (middle - half - from) / way, b = (middle + half - from) / way;
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
        return enter <= leave;
    };
    auto &o = ray.origin, &d = ray.direction;
    bool isMet = cut(o.x, d.x, center.x, size.x) && cut(o.y, d.y, center.y, size.y) && cut(o.z, d.z, center.z, size.z);
    return isMet ? std::optional(enter) : std::nullopt;
}

// Of the side which the point is nearest to.
Vector3 BoxCollider::NormalAt(Vector3 point) const {
    auto from = point - center;
    float x = size.x / 2 - std::abs(from.x), y = size.y / 2 - std::abs(from.y), z = size.z / 2 - std::abs(from.z);
    if (x <= y && x <= z) return {1, 0, 0};
    return y <= z ? Vector3{0, 1, 0} : Vector3{0, 0, 1};
}

// Where the ray enters: the tube's side between the ends, or one of the two balls.
std::optional<float> CapsuleCollider::Meet(const Ray& ray) const {
    auto from = ray.origin - center;
    auto way = ray.direction;
    float reach = std::max(height / 2 - radius, 0.f);
    std::optional<float> nearest;
    auto solve = [&](Vector3 o, Vector3 d, bool isTube) {
        float a = Dot(d, d), b = Dot(o, d), c = Dot(o, o) - radius * radius, root = b * b - a * c;
        if (a == 0 || root < 0) return;
        float at = (-b - std::sqrt(root)) / a;
        if (at < 0 || (isTube && std::abs(from.y + way.y * at) > reach)) return;
        if (!nearest || at < *nearest) nearest = at;
    };
    solve({from.x, 0, from.z}, {way.x, 0, way.z}, true);
    solve(from - Vector3{0, reach, 0}, way, false);
    solve(from + Vector3{0, reach, 0}, way, false);
    return nearest;
}

Vector3 CapsuleCollider::NormalAt(Vector3 point) const {
    auto from = point - center;
    float reach = std::max(height / 2 - radius, 0.f);
    return {from.x, from.y - std::clamp(from.y, -reach, reach), from.z};
}

std::optional<float> FlatCollider::Meet(const Ray& ray) const {
    if (ray.direction.z == 0) return {};
    float at = -ray.origin.z / ray.direction.z;
    auto point = ray.At(at);
    bool isHit = at >= 0 && std::abs(point.x - center.x) <= size.x / 2 && std::abs(point.y - center.y) <= size.y / 2;
    return isHit ? std::optional(at) : std::nullopt;
}

Vector3 FlatCollider::NormalAt(Vector3) const { return {0, 0, 1}; }

std::vector<RayHit> CastRayThrough(const Ray& ray) {
    std::vector<RayHit> hits;
    for (auto* collider : colliders) {
        if (collider->object->layer == Collider::Untouchable) continue;
        auto inside = collider->object->World().Inverse();
        Ray inner = {inside.At(ray.origin), inside.Along(ray.direction)};
        auto at = collider->Meet(inner);
        if (!at) continue;
        auto normal = collider->NormalAt(inner.At(*at));
        normal = Unit({Dot(normal, inside.right), Dot(normal, inside.up), Dot(normal, inside.forward)});
        hits.push_back({collider, ray.At(*at), Dot(normal, ray.direction) > 0 ? normal * -1 : normal, *at});
    }
    std::stable_sort(hits.begin(), hits.end(), [](auto& a, auto& b) {
        bool isFlatA = a.collider->IsFlat(), isFlatB = b.collider->IsFlat();
        return isFlatA != isFlatB ? isFlatB : a.distance < b.distance;
    });
    return hits;
}

std::optional<RayHit> CastRay(const Ray& ray) {
    auto hits = CastRayThrough(ray);
    if (hits.empty() || hits[0].collider->IsFlat()) return {};
    return hits[0];
}

std::optional<RayHit> CastRayFromScreen(Vector2 point) {
    auto* camera = Camera::Main();
    return camera ? CastRay(camera->RayThrough(point)) : std::nullopt;
}

}
