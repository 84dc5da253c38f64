#pragma once
#include "engine/draw/text_layout.h"
#include "engine/ui/graphic.h"

namespace Engine {

// A label. Texts of content/ and what Markup() returns may hold <b>, <color=red>, <size=40>, <link=id> and <br>.
class Text : public Graphic {
public:
    CLASS(Text, Graphic)
    FIELDS(
        (String, "") text,
        (String, "text") style,       // from content/style/texts; it gives what stands at 0 below, and the colour
        (float) size,
        (float) smallest,             // above 0, the text shrinks as far as this until it fits
        (float) lineSpacing,
        (Vector2, 0.5f, 0.5f) align,  // where it stands in its rectangle: 0,0 lower left, 1,1 upper right
        (bool) isOneLine)             // goes on beyond its rectangle instead of wrapping
    Text();

    // Without anything that the rectangle forces on it; the height for the rectangle's width.
    float PreferredWidth() const;
    float PreferredHeight() const;
    // As it is drawn. Stays as it is until something about the text changes.
    const TextLayout& Layout() const;
    // The link at a point of the screen, or none.
    String LinkAt(Vector2 screenPoint) const;

    void OnWake() override;
    void Paint(Painter& painter) const override;

private:
    TextLook Look() const;

    // Kept until the text, its look or the room changes. Most labels of a scene are never seen, and have none.
    struct Kept {
        String text;
        TextLook look;
        Vector2 room;
        TextLayout layout;
    };
    using Place = std::unique_ptr<Kept>;
    static const TextLayout& LayOutOnce(Place& kept, const String& text, const TextLook& look, Vector2 room);
    mutable Place drawn, wide, high;
};

}
