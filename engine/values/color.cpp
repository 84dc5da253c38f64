#include "engine/values/color.h"
#include <charconv>
#include <cstdint>
#include <unordered_map>
#include "engine/values/content_lines.h"

namespace Engine {

static bool TryParseDigits(std::string_view text, Color& color) {
    uint32_t bits = 0;
    if (text.size() != 7 && text.size() != 9) return false;
    auto [end, fault] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (fault != std::errc() || end != text.data() + text.size()) return false;
    if (text.size() == 7) bits = bits << 8 | 0xff;
    color = {(bits >> 24) / 255.f, (bits >> 16 & 255) / 255.f, (bits >> 8 & 255) / 255.f, (bits & 255) / 255.f};
    return true;
}

static std::unordered_map<std::string, Color> ReadPalette() {
    std::unordered_map<std::string, Color> palette;
    for (auto& line : ReadContentLines("style/colors")) {
        auto [entry, isNew] = palette.try_emplace(line.words[0]);
        if (!isNew) line.Fail("a second colour '" + line.words[0] + "'");
        if (!TryParseDigits(line.Word(1, "the colour"), entry->second)) line.Fail("expected #RRGGBB");
    }
    return palette;
}

bool TryParse(std::string_view text, Color& color) {
    if (text.starts_with('#')) return TryParseDigits(text, color);
    static const auto palette = ReadPalette();
    auto found = palette.find(std::string(text));
    if (found == palette.end()) return false;
    color = found->second;
    return true;
}

}
