#pragma once
#include <map>
#include <vector>
#include "base/values/list.h"
#include "engine/draw/picture.h"
#include "engine/objects/rectangle.h"
#include "engine/space/vector3.h"
#include "framework/rpc/client_rpc.h"

namespace Kestrova::Client {

struct Utils {
    // Plays the server's part: calls the component's handler at once, with this very record. Nothing is sent,
    // and what the handler throws comes back.
    static void RpcSendOnClient(ClientRpc& component, const Invocation& call) { component.Invoke(call); }
    // All handlers of a component, by the names under which it is called.
    static std::map<std::string_view, std::vector<const Handler*>> GetMethodsDict(const ClientRpc& component);

    // Angles in degrees
    static float ClampAngle(float angle);             // the same angle from -180 to 180
    static float AngleDiff(float a, float b);         // 0 to 180
    static float AngleDiffRaw(float a, float b);      // from b to a, -180 to 180
    static float Angle(Vector3 direction);            // a heading on the ground
    static float MeanAngle(const std::vector<float>& angles);

    static int RandomInt(int min, int max);           // both included
    static bool RandomChance(unsigned percents);
    static bool RandomChance(unsigned percents, unsigned maxValue);

    static int GetDogTagByAmmo(int ammo, float ratioCurrency);
    static int GetAmmoByDogTag(int dogTag, float ratioCurrency);

    static Vector3 CalculateBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3);
    // The way of a flying icon: 15 points of a curve whose two inner control points lie at the height `arc`.
    static List<Vector2> CalculateBezier(Vector2 onePos, Vector2 twoPos, float arc);

    // The battlefield's ground here, at this height or up to 50 above it; or else the point itself.
    static Vector3 GetPosByRayCastY(Vector3 position);

    static void ChangeRectHeight(Rectangle& rectangle, float height);
    static Picture GenerateTexture(Color color, float width, float height);  // of this colour alone

    // Folders with all that is in them. A missing one throws, and so does a copy that would replace a file.
    static void CopyDirectory(const std::string& from, const std::string& to);
    static void DeleteDirectory(const std::string& path);
    static void DeleteDirectoryContents(const std::string& path);
};

}
