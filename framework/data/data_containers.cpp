#include "base/values/guid.h"
#include "framework/data/data.h"

namespace Vantrel {

std::string Data::Escape(std::string_view text) {
    std::string escaped;
    for (char c : text) {
        constexpr std::string_view special = "\b\t\n\f\r\"\\";
        auto found = special.find(c);
        if (found != special.npos) escaped += '\\', escaped += "btnfr\"\\"[found];
        else escaped += c;
    }
    return escaped;
}

std::string DataArray::ToJsonString() const {
    std::string text;
    for (auto& node : nodes) text += (text.empty() ? "" : ",") + node->ToJsonString();
    return "[" + text + "]";
}

Ref<Data> DataArray::Clone() const {
    auto clone = New<DataArray>();
    for (auto& node : nodes) clone->Add(node->Clone());
    return clone;
}

void DataArray::Add(Ref<Data> node) {
    if (node) nodes.Add(node);
}

void DataArray::Set(int index, Ref<Data> node) {
    if (node && Contains(index)) nodes[index] = node;
    else Add(node);
}

Ref<Data> DataArray::Remove(int index) {
    auto node = Get(index);
    if (node) nodes.RemoveAt(index);
    return node;
}

Ref<Data> DataArray::Remove(Ref<Data> node) {
    nodes.Remove(node);
    return node;
}

std::string DataTable::ToJsonString() const {
    std::string text;
    for (auto& [key, node] : nodes)
        text += (text.empty() ? "\"" : ",\"") + Escape(key) + "\":" + node->ToJsonString();
    return "{" + text + "}";
}

Ref<Data> DataTable::Clone() const {
    auto clone = New<DataTable>();
    for (auto& [key, node] : nodes) clone->nodes.Add(key, node->Clone());
    return clone;
}

Ref<Data> DataTable::Get(const String& key) const {
    auto* node = nodes.Find(key);
    return node ? *node : nullptr;
}

Ref<Data> DataTable::Get(int index) const {
    for (auto& [key, node] : nodes)
        if (index-- == 0) return node;
    return nullptr;
}

void DataTable::Set(const String& key, Ref<Data> node) {
    if (!key.IsNull() && node) nodes.Set(key, node);
}

void DataTable::Set(int index, Ref<Data> node) {
    if (!node) return;
    for (auto& [key, old] : nodes)
        if (index-- == 0) old = node;
}

void DataTable::Add(const String& key, Ref<Data> node) {
    Set(!key.IsNull() && key.IsNullOrEmpty() ? String(NewGuid()) : key, node);
}

Ref<Data> DataTable::Remove(const String& key) {
    auto node = Get(key);
    nodes.Remove(key);
    return node;
}

Ref<Data> DataTable::Remove(int index) {
    for (auto& [key, node] : nodes)
        if (index-- == 0) return Remove(String(key));
    return nullptr;
}

Ref<Data> DataTable::Remove(Ref<Data> wanted) {
    for (auto& [key, node] : nodes)
        if (node == wanted) return Remove(String(key));
    return nullptr;
}

}
