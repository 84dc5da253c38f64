#include <unordered_map>
#include "base/values/exceptions.h"
#include "engine/draw/text_layout.h"
#include "engine/values/content_lines.h"

namespace Engine {

static std::unordered_map<std::string, TextLook> ReadLooks() {
    std::unordered_map<std::string, TextLook> looks;
    for (auto& line : ReadContentLines("style/texts")) {
        auto [entry, isNew] = looks.try_emplace(line.words[0]);
        if (!isNew) line.Fail("a second way to write '" + line.words[0] + "'");
        auto& look = entry->second;
        look.font = line.Find("font").value_or("text");
        look.size = line.Number("size", look.size);
        look.color = line.ReadColor("color", look.color);
        look.edgeColor = line.ReadColor("edge", look.edgeColor);
        look.edge = line.Number("width", 0);
        look.lineSpacing = line.Number("spacing", 1);
        line.CheckNamesRead();
    }
    return looks;
}

const TextLook& FindTextLook(std::string_view name) {
    static const auto looks = ReadLooks();
    auto found = looks.find(std::string(name));
    if (found == looks.end()) throw ArgumentException("content/style/texts has no '" + std::string(name) + "'");
    return found->second;
}

}
