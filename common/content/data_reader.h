#pragma once
#include "common/content/data_container.h"
#include "engine/objects/values.h"

namespace Kestrova::Client {

// Reads catalogues. Only the files that list classes with such fields include it.
struct DataField {
    std::string_view name;
    std::function<void(ValueReader&)> read;
    std::function<std::vector<DataField>()> add;  // in its place for a list: adds an entry
};
void ReadCatalogue(const std::string& file, const std::vector<DataField>& fields);

template <class T> std::vector<DataField> FieldsOf(T& data);

template <class T> struct DataVisitor {
    template <class> static constexpr bool isFor = true;
    T& data;
    std::vector<DataField> fields;

    template <auto member> void operator()(const char* name) { Add(name, data.*member); }
    template <class Value> void Add(const char* name, Value& value) {
        fields.push_back({name, [&value](ValueReader& text) { ReadValue(text, value); }, nullptr});
    }
    template <std::derived_from<DataContainer> Entry> void Add(const char* name, List<Ref<Entry>>& entries) {
        fields.push_back({name, nullptr, [&entries] {
                              entries.Add(New<Entry>());
                              return FieldsOf(*entries.Last());
                          }});
    }
};
template <class T> std::vector<DataField> FieldsOf(T& data) {
    DataVisitor<T> visitor{data, {}};
    T::VisitFields(visitor);
    return std::move(visitor.fields);
}

// A scene names the file. All who do share one catalogue.
template <std::derived_from<DataContainer> T> void ReadValue(ValueReader& reader, Ref<T>& value) {
    static auto& known = *new std::map<std::string, Ref<T>>;
    auto& data = known[reader.text];
    if (!data) {
        auto made = New<T>();
        ReadCatalogue(reader.text, FieldsOf(*made));
        data = made;
    }
    value = data;
}

}
