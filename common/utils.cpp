#include "common/utils.h"
#include <algorithm>
#include <cmath>
#include <filesystem>
#include "base/log/log.h"
#include "engine/navigation/ground_mesh.h"
#include "engine/values/random.h"

namespace Kestrova::Client {

constexpr float Degrees = 57.29578f;

std::map<std::string_view, std::vector<const Handler*>> Utils::GetMethodsDict(const ClientRpc& component) {
    std::map<std::string_view, std::vector<const Handler*>> methods;
    for (auto& handler : component.Handlers()) methods[handler.name].push_back(&handler);
    return methods;
}

float Utils::ClampAngle(float angle) {
    angle = std::fmod(angle, 360.f);
    return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
}

float Utils::AngleDiffRaw(float a, float b) { return ClampAngle(ClampAngle(a) - ClampAngle(b)); }
float Utils::AngleDiff(float a, float b) { return std::abs(AngleDiffRaw(a, b)); }
float Utils::Angle(Vector3 direction) { return std::atan2(direction.x, direction.z) * Degrees; }

float Utils::MeanAngle(const std::vector<float>& angles) {
    float sines = 0, cosines = 0;
    for (float angle : angles) sines += std::sin(angle / Degrees), cosines += std::cos(angle / Degrees);
    return std::atan2(sines, cosines) * Degrees;
}

int Utils::RandomInt(int min, int max) { return Random::Range(min, max + 1); }
bool Utils::RandomChance(unsigned percents) { return unsigned(RandomInt(1, 100)) <= percents; }
bool Utils::RandomChance(unsigned percents, unsigned maxValue) {
    return Random::Range(1.f, float(maxValue) + 1) <= float(percents);
}

int Utils::GetDogTagByAmmo(int ammo, float ratioCurrency) {
    return std::max(1, int(std::ceil(float(ammo) / ratioCurrency)));
}
int Utils::GetAmmoByDogTag(int dogTag, float ratioCurrency) { return std::max(1, int(float(dogTag) * ratioCurrency)); }

Vector3 Utils::CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) {
    float u = 1 - t;
    return p0 * (u * u * u) + p1 * (3 * u * u * t) + p2 * (3 * u * t * t) + p3 * (t * t * t);
}

List<Vector2> Utils::CalculateBezier(Vector2 onePos, Vector2 twoPos, float arc) {
    constexpr int Last = 14;
    Vector3 top = {(onePos.x + twoPos.x) / 2, arc, 0};
    List<Vector2> points;
    for (int i = 0; i <= Last; ++i) {
        auto point = CalculateBezierPoint(
            float(i) / Last, {onePos.x, onePos.y, 0}, top, top, {twoPos.x, twoPos.y, 0});
        points.Add({point.x, point.y});
    }
    return points;
}

Vector3 Utils::GetPosByRayCastY(Vector3 position) {
    auto hit = GroundMesh::Trace(position + Vector3{0, 50, 0}, position);
    if (hit) Log::Debug("[GetPosByRayCastY] the ground at ({0}, {1}) is {2} high", position.x, position.z, hit->y);
    return hit.value_or(position);
}

void Utils::ChangeRectHeight(Rectangle& rectangle, float height) { rectangle.SetSize({rectangle.Size().x, height}); }

Picture Utils::GenerateTexture(Color color, float width, float height) {
    Picture::Part area = {.kind = Picture::Part::Box, .high = {width, height}, .paint = Paint::Plain(color)};
    return {.size = {width, height}, .parts = {area}};
}

static void ExpectFolder(const std::string& path) {
    if (!std::filesystem::is_directory(path))
        throw OperationException("Source directory does not exist or could not be found: " + path);
}

void Utils::CopyDirectory(const std::string& from, const std::string& to) {
    ExpectFolder(from);
    std::filesystem::create_directories(to);
    std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
}

void Utils::DeleteDirectory(const std::string& path) {
    DeleteDirectoryContents(path);
    std::filesystem::remove_all(path);
}

void Utils::DeleteDirectoryContents(const std::string& path) {
    ExpectFolder(path);
    for (auto& entry : std::filesystem::directory_iterator(path)) std::filesystem::remove_all(entry);
}

}
