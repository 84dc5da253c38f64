#include "engine/values/content_lines.h"
#include <sstream>
#include "base/text/number.h"
#include "base/values/exceptions.h"
#include "engine/scenes/resources.h"

namespace Engine {

ContentLine::ContentLine(std::string place, std::string_view text)
    : place(std::move(place)), isIndented(text.starts_with(' ')) {
    std::istringstream in{std::string(text)};
    for (std::string word; in >> word && word != "#";) {
        auto equals = word.find('=');
        if (equals == std::string::npos) words.push_back(word);
        else values.push_back({word.substr(0, equals), word.substr(equals + 1)});
    }
}

const std::string& ContentLine::Word(size_t position, const char* what) const {
    if (position >= words.size()) Fail(std::string(what) + " is missing");
    return words[position];
}

std::vector<float> ContentLine::Numbers(size_t position, const char* what, size_t count) const {
    std::vector<float> numbers;
    std::istringstream in(Word(position, what));
    for (std::string part; std::getline(in, part, ',');) {
        auto number = ToNumber<float>(part);
        if (!number) Fail("'" + part + "' is no number for " + what);
        numbers.push_back(*number);
    }
    if (numbers.size() != count) Fail(std::string(what) + " has " + std::to_string(count) + " numbers");
    return numbers;
}

Vector2 ContentLine::Point(size_t position, const char* what) const {
    auto numbers = Numbers(position, what, 2);
    return {numbers[0], numbers[1]};
}

std::optional<std::string> ContentLine::Find(std::string_view name) const {
    for (auto& value : values)
        if (value.name == name) {
            value.isRead = true;
            return value.text;
        }
    return std::nullopt;
}

float ContentLine::Number(std::string_view name, float otherwise) const {
    auto text = Find(name);
    if (!text) return otherwise;
    auto number = ToNumber<float>(*text);
    if (!number) Fail("'" + *text + "' is no number for " + std::string(name));
    return *number;
}

Color ContentLine::ReadColor(std::string_view name, Color otherwise) const {
    auto text = Find(name);
    if (text && !TryParse(*text, otherwise)) Fail("'" + *text + "' is no colour for " + std::string(name));
    return otherwise;
}

std::vector<std::pair<std::string, std::string>> ContentLine::Others() const {
    std::vector<std::pair<std::string, std::string>> others;
    for (auto& value : values)
        if (!std::exchange(value.isRead, true)) others.push_back({value.name, value.text});
    return others;
}

void ContentLine::CheckNamesRead() const {
    for (auto& value : values)
        if (!value.isRead) Fail("'" + value.name + "' means nothing here");
}

void ContentLine::Fail(const std::string& fault) const { throw FormatException(place + ": " + fault); }

std::vector<ContentLine> ReadContentLines(std::string_view text, const std::string& place) {
    std::vector<ContentLine> lines;
    std::istringstream in{std::string(text)};
    int number = 0;
    for (std::string row; std::getline(in, row);) {
        ContentLine line(place + ":" + std::to_string(++number), row);
        if (!line.words.empty()) lines.push_back(std::move(line));
        else if (!line.Others().empty()) line.Fail("values alone say nothing");
    }
    return lines;
}

std::vector<ContentLine> ReadContentLines(const std::string& name) {
    auto files = Resources::Exists(name) ? List<String>{name} : Resources::All(name);
    if (files.IsEmpty()) throw FormatException("there is no content/" + name);
    std::vector<ContentLine> lines;
    for (auto& file : files)
        for (auto& line : ReadContentLines(Resources::Text(file), "content/" + file.Text()))
            lines.push_back(std::move(line));
    return lines;
}

}
