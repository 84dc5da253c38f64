#include "engine/values/color.h"
#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

namespace Engine {

constexpr std::pair<std::string_view, uint32_t> Names[] = {
    {"white", 0xffffffff}, {"black", 0x000000ff}, {"red", 0xff0000ff}, {"green", 0x008000ff},
    {"blue", 0x0000ffff}, {"yellow", 0xffff00ff}, {"lime", 0x00ff00ff}, {"olive", 0x808000ff},
    {"orange", 0xffa500ff}, {"grey", 0x808080ff}, {"gray", 0x808080ff}, {"cyan", 0x00ffffff},
    {"magenta", 0xff00ffff}, {"purple", 0x800080ff}, {"brown", 0xa52a2aff}, {"clear", 0x00000000},
};

bool TryParse(std::string_view text, Color& color) {
    uint32_t bits = 0;
    if (text.starts_with('#') && (text.size() == 7 || text.size() == 9)) {
        auto [end, fault] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
        if (fault != std::errc() || end != text.data() + text.size()) return false;
        if (text.size() == 7) bits = bits << 8 | 0xff;
    } else {
        auto found = std::find_if(std::begin(Names), std::end(Names), [&](auto& name) { return name.first == text; });
        if (found == std::end(Names)) return false;
        bits = found->second;
    }
    color = {(bits >> 24) / 255.f, (bits >> 16 & 255) / 255.f, (bits >> 8 & 255) / 255.f, (bits & 255) / 255.f};
    return true;
}

}
