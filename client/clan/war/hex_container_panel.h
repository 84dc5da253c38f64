#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A place for a hex on the map of the clan war: X columns to the right of the middle, and Y + X / 2 rows up.
class HexContainerPanel : public BaseBehaviour {
public:
    CLASS(HexContainerPanel, BaseBehaviour)
    FIELDS((int) X, (int) Y)

    void AddHex(SceneObject& hex) {
        hex.SetParent(object);
        hex.SetLocalScale({1, 1, 1});
        hex.SetLocalPosition({});
    }
};

// Lays out the places: all that are so many steps or less from the middle. What leaps or stands out of a hex lies over
// the one above.
class HexField : public BaseBehaviour {
public:
    CLASS(HexField, BaseBehaviour)
    static constexpr int order = -1;  // the map finds them when it wakes
    FIELDS(
        (Link<HexContainerPanel>) place,  // each one is a copy
        (int) radius,
        (Vector2) spacing)                // of columns and rows

    void OnWake() override;
};

}
