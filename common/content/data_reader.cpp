#include "common/content/data_reader.h"
#include "engine/values/content_lines.h"

namespace Kestrova::Client {

using Fields = std::vector<DataField>;

static const DataField& Find(const Fields& fields, const std::string& name, const ContentLine& line) {
    std::string known;
    for (auto& field : fields) {
        if (field.name == name) return field;
        known += " " + std::string(field.name);
    }
    line.Fail("there is no field '" + name + "', only" + known);
}

static void Set(const Fields& fields, const std::string& name, std::string text, const ContentLine& line) {
    auto& field = Find(fields, name, line);
    if (!field.read) line.Fail("'" + name + "' is a list");
    if (text == "-") return;
    if (auto star = text.find('*'); star != text.npos) text.replace(star, 1, line.words[0]);
    ValueReader reader{text, line.place};
    field.read(reader);
}

void ReadCatalogue(const std::string& file, const Fields& catalogue) {
    const DataField* list = nullptr;
    std::vector<std::string> columns;
    std::vector<std::pair<std::string, std::string>> alike;  // in all entries of the list
    for (auto& line : ReadContentLines(file)) {
        if (!line.isIndented) {
            auto& field = Find(catalogue, line.words[0], line);
            list = field.add ? &field : nullptr;
            columns.assign(line.words.begin() + 1, line.words.end());
            alike = line.Others();
            if (!list) Set(catalogue, line.words[0], line.Word(1, "the value"), line);
            continue;
        }
        if (!list) line.Fail("an entry without a list");
        if (line.words.size() != columns.size())
            line.Fail("the list has " + std::to_string(columns.size()) + " columns");
        auto entry = list->add();
        for (auto& [name, text] : alike) Set(entry, name, line.Find(name).value_or(text), line);
        for (size_t i = 0; i < columns.size(); ++i) Set(entry, columns[i], line.words[i], line);
        for (auto& [name, text] : line.Others()) Set(entry, name, text, line);
    }
}

}
