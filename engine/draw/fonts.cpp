#include "engine/draw/fonts.h"
#include "base/log/log.h"
#include "engine/values/content_lines.h"

namespace Engine {

namespace {

struct Entry {
    std::string name;
    std::string bold;  // the font for its bold text
    std::unique_ptr<Font> font;
};

const std::vector<Entry>& Fonts() {
    static const auto& fonts = *new auto([] {
        std::vector<Entry> fonts;
        for (auto& line : ReadContentLines("style/fonts")) {
            auto name = line.Word(0, "the font's name");
            auto file = line.Word(1, "the font's file");
            auto bold = line.Find("bold").value_or(name);
            int detail = int(line.Number("detail", 48));
            line.CheckNamesRead();
            try {
                fonts.push_back({name, bold, std::make_unique<Font>(file, detail)});
            } catch (const Exception& fault) {
                Log::Error("Font {0}: {1}", name, std::string(fault.what()));
            }
        }
        if (fonts.empty()) throw OperationException("none of the fonts in content/style/fonts is installed");
        return fonts;
    }());  // for ever, since glyphs may be drawn aside until the program ends
    return fonts;
}

const Entry& FindEntry(std::string_view name) {
    for (auto& entry : Fonts())
        if (entry.name == name) return entry;
    return Fonts().front();
}

// The letter at the front of the text; takes it off. Broken bytes stand for themselves.
char32_t TakeLetter(std::string_view& text) {
    unsigned char first = text[0];
    size_t length = first < 0xc0 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
    length = std::min(length, text.size());
    char32_t letter = length == 1 ? first : first & (0x7f >> length);
    for (size_t i = 1; i < length; ++i) letter = letter << 6 | (text[i] & 0x3f);
    text.remove_prefix(length);
    return letter;
}

}

const Font& FindFont(std::string_view name, bool bold) {
    auto& entry = FindEntry(name);
    return bold ? *FindEntry(entry.bold).font : *entry.font;
}

void ForEachFont(std::string_view text, std::string_view name, bool bold,
                 const std::function<void(const Font&, std::string_view run)>& use) {
    auto& wanted = FindFont(name, bold);
    const Font* current = nullptr;
    auto fontWith = [&](char32_t letter) -> const Font* {
        bool joinsOrParts = letter >= U'\u200b' && letter <= U'\u200d';  // the letters beside it
        if (joinsOrParts && current) return current;
        if (letter <= ' ' || wanted.GlyphOf(letter)) return &wanted;
        for (auto& entry : Fonts())
            if (entry.font->GlyphOf(letter)) return entry.font.get();
        return &wanted;
    };
    auto runStart = text, rest = text;
    auto end = [&](std::string_view next) {
        auto run = runStart.substr(0, next.data() - runStart.data());
        if (!run.empty()) use(*current, run);
        runStart = next;
    };
    while (!rest.empty()) {
        auto here = rest;
        auto letter = TakeLetter(rest);
        if (letter >= U'\U0001f3fb' && letter <= U'\U0001f3ff') {  // the skin of the emoji before it: all have one colour
            end(here);
            runStart = rest;
            continue;
        }
        auto* font = fontWith(letter);
        if (font != current) end(here);
        current = font;
    }
    end(rest);
}

Symbol FindSymbol(const std::string& name) {
    std::string_view text = name;
    char32_t letter = TakeLetter(text);
    for (auto& entry : Fonts())
        if (int glyph = text.empty() ? entry.font->GlyphOf(letter) : entry.font->GlyphOf(name))
            return {entry.font.get(), glyph};
    return {};
}

}
