#include "engine/ui/text.h"
#include "engine/draw/painter.h"
#include "engine/ui/canvas.h"

namespace Engine {

// Until it wakes, or somebody sets it, the colour is the style's.
static constexpr Color OfStyle = {-1, -1, -1, -1};

Text::Text() { color = OfStyle; }

void Text::OnWake() {
    auto look = Look();
    color = look.color;
    size = look.size;
    lineSpacing = look.lineSpacing;
}

TextLook Text::Look() const {
    auto look = FindTextLook(style);
    if (size > 0) look.size = size;
    if (lineSpacing > 0) look.lineSpacing = lineSpacing;
    if (color != OfStyle) look.color = color;
    look.smallest = smallest;
    look.wraps = !isOneLine;
    look.anchor = align;
    return look;
}

const TextLayout& Text::LayOutOnce(Place& kept, const String& text, const TextLook& look, Vector2 room) {
    if (!kept) kept = std::make_unique<Kept>();
    else if (kept->text == text && kept->look == look && kept->room == room) return kept->layout;
    *kept = {text, look, room, LayOut(text, look, room)};
    return kept->layout;
}

float Text::PreferredWidth() const {
    auto look = Look();
    look.smallest = 0;
    return LayOutOnce(wide, text, look, {}).size.x;
}

float Text::PreferredHeight() const {
    auto look = Look();
    look.smallest = 0;
    return LayOutOnce(high, text, look, {SizeOf(*object).x, 0}).size.y;
}

const TextLayout& Text::Layout() const { return LayOutOnce(drawn, text, Look(), SizeOf(*object)); }

void Text::Paint(Painter& painter) const { painter.Text(Layout(), object->rectangle->Low()); }

String Text::LinkAt(Vector2 screenPoint) const {
    return Layout().LinkAt(PointOn(*object, screenPoint) - object->rectangle->Low());
}

}
