#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>
#include "base/values/names.h"
#include "base/values/vector2.h"
#include "engine/values/color.h"

namespace Engine {

// A line of the style, of a picture or of a model: words between blanks, then named values.
//
//     box 20,0 60,12 fill=steel round=4    # a remark runs to the line's end
//
// A wrong one ends the reading with the file, the line and what was expected.
class ContentLine {
public:
    ContentLine(std::string place, std::string_view text);

    std::string place;  // "content/models/tanks:12"
    bool isIndented;    // then it belongs to the last line that isn't
    std::vector<std::string> words;

    const std::string& Word(size_t position, const char* what) const;
    std::vector<float> Numbers(size_t position, const char* what, size_t count) const;  // "20,0"
    Vector2 Point(size_t position, const char* what) const;

    std::optional<std::string> Find(std::string_view name) const;
    float Number(std::string_view name, float otherwise) const;
    Color ReadColor(std::string_view name, Color otherwise) const;

    // All values that nobody has read yet, for lines whose names are not known beforehand.
    std::vector<std::pair<std::string, std::string>> Others() const;

    // To be called when a line is read: a misspelt name is a fault as well.
    void CheckNamesRead() const;
    [[noreturn]] void Fail(const std::string& fault) const;

private:
    struct Value {
        std::string name, text;
        mutable bool isRead = false;
    };
    std::vector<Value> values;
};

// The lines of a file below content/, or of all files of a folder there.
std::vector<ContentLine> ReadContentLines(const std::string& name);
// The same from a text, which the place names in its faults.
std::vector<ContentLine> ReadContentLines(std::string_view text, const std::string& place);

}
