#include "engine/draw/rich_text.h"
#include <charconv>
#include "base/text/markup.h"

namespace Engine {

static std::string_view Unquoted(std::string_view value) {
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
    return value;
}

// Applies an opening tag to the look; false when it is none.
static bool Open(std::string_view tag, TextSpan& look) {
    auto equals = std::min(tag.find('='), tag.size());
    auto name = tag.substr(0, equals);
    auto value = Unquoted(tag.substr(std::min(equals + 1, tag.size())));
    if (tag == "b") return look.bold = true;
    if (name == "color") {
        Color color;
        if (!TryParse(value, color)) return false;
        look.color = color;
        return true;
    }
    if (name == "size") {
        float size = 0;
        std::from_chars(value.data(), value.data() + value.size(), size);
        if (size <= 0) return false;
        look.size = size;
        return true;
    }
    if (name == "link") look.link = value;
    return name == "link";
}

std::vector<TextSpan> ReadRichText(std::string_view text) {
    std::vector<TextSpan> spans;
    std::vector<std::pair<std::string_view, TextSpan>> open;  // tags with the look that returns when they close
    TextSpan look;
    auto put = [&](std::string_view part) {
        if (part.empty()) return;
        spans.push_back(look);
        spans.back().text = std::string(part);
    };
    while (!text.empty()) {
        auto start = std::min(text.find(TagStart), text.size());
        put(text.substr(0, start));
        text.remove_prefix(start);
        if (text.empty()) break;
        auto end = text.find('>');
        auto tag = end == text.npos ? "" : text.substr(1, end - 1);
        auto length = tag.size() + 2;
        auto name = tag.substr(0, tag.find('='));
        auto before = look;
        if (tag == "br") put("\n");
        else if (!open.empty() && tag.starts_with('/') && tag.substr(1) == open.back().first) {
            look = open.back().second;
            open.pop_back();
        } else if (Open(tag, look)) open.emplace_back(name, before);
        else {  // no tag: the bracket is text, and what follows it may hold a tag
            put("<");
            length = 1;
        }
        text.remove_prefix(length);
    }
    return spans;
}

}
