#pragma once
#include "base/values/enumeration.h"
#include "engine/ui/graphic.h"

namespace Engine {

struct Picture;

// A picture that fills its rectangle; without one, a plain area in the image's colour.
class Image : public Graphic {
public:
    CLASS(Image, Graphic)
    MEMBER_PLAIN_ENUM(Fill, Right, Left, Up, Down, Clockwise)
    FIELDS(
        (const Picture*) picture,
        (float, 1) fill,  // the part that shows, 0 to 1
        (Fill) fillsTo,   // where it grows to
        (float) outline,  // width of a line around the picture
        (Color) outlineColor)
    Image() { catchesHits = true; }

    void Show(const Picture* picture);  // or nothing, when there is none
    void SetNativeSize();  // as the picture was drawn
    void Paint(Painter& painter) const override;
};

}
