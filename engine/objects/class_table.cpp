#include "engine/objects/class_table.h"
#include <algorithm>
#include "base/values/exceptions.h"
#include "engine/objects/catalogue.h"

namespace Engine {

ClassTable BeginTable(const Type& type, const ClassTable* base) {
    ClassTable table = {.name = type.name, .type = &type, .base = base};
    if (auto colon = table.name.rfind(':'); colon != std::string_view::npos) table.name.remove_prefix(colon + 1);
    if (base) table.fields = base->fields;
    return table;
}

void EndTable(ClassTable& table) {
    if (!table.base) return;
    table.needs.insert(table.needs.end(), table.base->needs.begin(), table.base->needs.end());
    table.calls.insert(table.calls.end(), table.base->calls.begin(), table.base->calls.end());
}

static Catalogue* catalogues;

Catalogue::Catalogue(const char* file) : file(file), next(catalogues) { catalogues = this; }

static std::vector<const ClassTable*>& Classes() {
    static std::vector<const ClassTable*> classes;
    return classes;
}

void Catalogue::Enter(const ClassTable& table) {
    auto& all = Classes();
    if (std::find(all.begin(), all.end(), &table) == all.end()) all.push_back(&table);
}

// Catalogues register before main begins, in no certain order; they are read when the first class is needed.
static void ReadCatalogues() {
    if (!catalogues) return;
    std::vector<Catalogue*> sorted;
    for (auto* one = std::exchange(catalogues, nullptr); one; one = one->next) sorted.push_back(one);
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](auto* a, auto* b) { return std::string_view(a->file) < b->file; });
    for (auto* one : sorted) one->List();
}

const ClassTable& KnownTable(const ClassTable* const& table, const Type& type) {
    if (!table) ReadCatalogues();
    if (!table) throw ArgumentException("class " + std::string(type.name) + " stands in no catalogue");
    return *table;
}

std::span<const ClassTable* const> AllClasses() {
    ReadCatalogues();
    return Classes();
}

const ClassTable* FindClass(std::string_view name) {
    const ClassTable* found = nullptr;
    for (auto* table : AllClasses()) {
        if (table->name != name) continue;
        if (found)
            throw ArgumentException(std::string(found->type->name) + " and " + std::string(table->type->name) +
                                    " are called the same: give one another name in its catalogue");
        found = table;
    }
    return found;
}

const Field* ClassTable::FindField(std::string_view name) const {
    for (auto& field : fields)
        if (field.name == name) return &field;
    return nullptr;
}

const Call* ClassTable::FindCall(std::string_view name) const {
    for (auto& call : calls)
        if (call.name == name) return &call;
    return nullptr;
}

void CallByName(Object& object, std::string_view name, std::span<const String> arguments) {
    auto& table = object.Table();
    auto* call = table.FindCall(name);
    if (!call) throw ArgumentException(std::string(table.name) + " has no operation " + std::string(name));
    call->call(object, arguments);
}

}
