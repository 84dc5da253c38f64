#include "engine/draw/text_layout.h"
#include <algorithm>
#include <cmath>
#include "engine/draw/fonts.h"
#include "engine/draw/rich_text.h"
#include "engine/draw/scripts.h"

namespace Engine {

namespace {

struct Letter {
    const Font* font;
    ShapedGlyph shape;
    float size;
    const TextSpan* span;
    int level;  // of its direction
    bool isSpace, isBreak;

    float Width() const { return isBreak ? 0 : shape.advance * size; }
};

struct TextLine {
    size_t from, to;     // its letters
    float width = 0;     // without the blanks at its end
    float ascent = 0, descent = 0;
    float Height() const { return ascent + descent; }
};

struct Lines {
    std::vector<TextLine> lines;
    Vector2 size;
    bool breaksWords = false;
};

std::vector<Letter> ReadLetters(const std::vector<TextSpan>& spans, const TextLook& look) {
    std::vector<Letter> letters;
    std::vector<ShapedGlyph> shapes;
    for (auto& span : spans)  // each by itself: a name in its own colour doesn't turn round what follows
        ForEachDirection(span.text, [&](std::string_view part, int level) {
            ForEachFont(part, look.font, span.bold, [&](const Font& font, std::string_view run) {
                shapes.clear();
                font.Shape(run, level % 2, shapes);
                for (auto& shape : shapes) {
                    auto rest = run.substr(shape.from);
                    letters.push_back({&font, shape, span.size.value_or(look.size), &span, level,
                                       rest[0] == ' ' || rest.starts_with(WordEnd), rest[0] == '\n'});
                }
            });
        });
    return letters;
}

// Breaks at blanks, and inside a word only when it is longer than a line.
Lines BreakLines(const std::vector<Letter>& letters, const TextLook& look, float scale, float width) {
    Lines result;
    auto end = [&](size_t from, size_t to) {
        TextLine line{from, to};
        float pen = 0;
        for (size_t i = from; i < to; ++i) {
            auto& letter = letters[i];
            pen += letter.Width() * scale;
            if (!letter.isSpace && !letter.isBreak) line.width = pen;
            line.ascent = std::max(line.ascent, letter.font->ascent * letter.size * scale * look.lineSpacing);
            line.descent = std::max(line.descent, letter.font->descent * letter.size * scale * look.lineSpacing);
        }
        result.size.x = std::max(result.size.x, line.width);
        result.size.y += line.Height();
        result.lines.push_back(line);
    };
    size_t from = 0, word = 0;  // where the line and its last word begin
    float pen = 0, wordPen = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        auto& letter = letters[i];
        pen += letter.Width() * scale;
        if (letter.isBreak) {
            end(from, i + 1);
            from = word = i + 1;
            pen = wordPen = 0;
        } else if (letter.isSpace) {
            word = i + 1;
            wordPen = pen;
        } else if (look.wraps && width > 0 && pen > width + 0.01f && i > from) {
            if (word == from) {
                result.breaksWords = true;
                word = i;
                wordPen = pen - letter.Width() * scale;
            }
            end(from, word);
            from = word;
            pen -= wordPen;
            wordPen = 0;
        }
    }
    if (from < letters.size() || (!letters.empty() && letters.back().isBreak)) end(from, letters.size());
    return result;
}

bool Fits(const Lines& lines, Vector2 room) {
    return !lines.breaksWords && lines.size.x <= room.x + 0.01f && lines.size.y <= room.y + 0.01f;
}

// The largest whole size that fits, or the smallest one allowed.
float BestScale(const std::vector<Letter>& letters, const TextLook& look, Vector2 room) {
    float low = look.smallest, high = look.size;
    if (Fits(BreakLines(letters, look, 1, room.x), room)) return 1;
    while (high - low > 1) {
        float middle = std::floor((low + high) / 2);
        (Fits(BreakLines(letters, look, middle / look.size, room.x), room) ? low : high) = middle;
    }
    return low / look.size;
}

// Lines in the middle become as narrow as they can without getting more. So they are about equally long, and no word is
// left alone on the last one.
void Balance(Lines& lines, const std::vector<Letter>& letters, const TextLook& look, float scale) {
    if (look.anchor.x != 0.5f || lines.lines.size() < 2) return;
    for (float low = lines.size.x / 2, high = lines.size.x; high - low > 1;) {
        float middle = (low + high) / 2;
        auto narrower = BreakLines(letters, look, scale, middle);
        bool fits = Fits(narrower, {middle, lines.size.y});
        (fits ? high : low) = middle;
        if (fits) lines = std::move(narrower);
    }
}

// From the order in which letters are read to the one in which they stand: what is read from the right turns round, and
// numbers in it once more.
void Turn(std::vector<Letter>& letters, const TextLine& line) {
    auto from = letters.begin() + line.from, end = letters.begin() + line.to;
    while (end != from && (end[-1].isSpace || end[-1].isBreak)) --end;
    int highest = 0;
    for (auto letter = from; letter != end; ++letter) highest = std::max(highest, letter->level);
    for (int level = highest; level > 0; --level) {
        auto turns = [&](const Letter& letter) { return letter.level >= level; };
        for (auto start = from; (start = std::find_if(start, end, turns)) != end;) {
            auto stop = std::find_if_not(start, end, turns);
            std::reverse(start, stop);
            start = stop;
        }
    }
}

}

TextLayout LayOut(std::string_view text, const TextLook& look, Vector2 room) {
    TextLayout layout;
    auto spans = ReadRichText(text);
    auto letters = ReadLetters(spans, look);
    bool shrinks = look.smallest > 0 && look.smallest < look.size && room.x > 0;
    float scale = shrinks ? BestScale(letters, look, room) : 1;
    auto lines = BreakLines(letters, look, scale, room.x);
    Balance(lines, letters, look, scale);
    for (auto& line : lines.lines) Turn(letters, line);
    layout.size = lines.size;
    layout.edge = look.edge * scale;
    layout.edgeColor = look.edgeColor;
    layout.edgeColor.a *= look.color.a;  // a text fades as a whole
    layout.glyphs.reserve(letters.size());

    float top = lines.size.y + (room.y - lines.size.y) * look.anchor.y;
    for (auto& line : lines.lines) {
        Vector2 pen = {(room.x - line.width) * look.anchor.x, top - line.ascent};
        const TextSpan* linked = nullptr;
        for (size_t i = line.from; i < line.to; ++i) {
            auto& letter = letters[i];
            float size = letter.size * scale;
            if (!letter.span->link.IsNull()) {
                if (letter.span != linked)
                    layout.links.push_back({letter.span->link, {pen.x, top - line.Height()}, {}});
                layout.links.back().high = {pen.x + letter.Width() * scale, top};
                linked = letter.span;
            }
            if (!letter.isSpace && !letter.isBreak)
                layout.glyphs.push_back({letter.font, letter.shape.glyph, size, pen + letter.shape.offset * size,
                                         letter.span->color.value_or(look.color)});
            pen.x += letter.Width() * scale;
        }
        top -= line.Height();
    }
    return layout;
}

String TextLayout::LinkAt(Vector2 point) const {
    for (auto& link : links)
        if (point.x >= link.low.x && point.x < link.high.x && point.y >= link.low.y && point.y < link.high.y)
            return link.id;
    return nullptr;
}

}
