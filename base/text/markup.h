#pragma once
#include <algorithm>
#include <string>
#include <string_view>

namespace Vantrel {

// Stands for the "<" of a tag. No text from outside has it.
constexpr char TagStart = '\2';

// Labels show a text as it is written, so that a player's name can't be read as markup. Texts of content/ may hold
// tags all the same; one written in code has to say so:
//
//     row->text = Format(Markup("<color=#ffc81e>{0}</color>/{1}"), name, count);
inline std::string Markup(std::string_view text) {
    std::string marked(text);
    std::replace(marked.begin(), marked.end(), '<', TagStart);
    return marked;
}

}
