#pragma once
#include "framework/data/data.h"
#include "framework/values/record.h"

namespace Vantrel {

// How a type goes into a tree and comes back. What a tree can't hold becomes none, and reads as the type's default.
template <class T> struct DataForm {
    static Ref<Data> Write(const T&) { return nullptr; }
    static T Read(const Ref<Data>&) { return T(); }
};

// The value as a tree: records become tables, enumerations the names of their members.
template <class T> Ref<Data> MakeDataFromObject(const T& value) { return DataForm<T>::Write(value); }
template <class T> T MakeObjectFromData(const Ref<Data>& node) { return DataForm<T>::Read(node); }

template <> struct DataForm<int> {
    static Ref<Data> Write(int value) { return New<DataInt>(value); }
    static int Read(const Ref<Data>& node) { return node->GetDataType() == DataType::Int ? node->AsInt() : 0; }
};
template <> struct DataForm<float> {
    static Ref<Data> Write(float value) { return New<DataFloat>(value); }
    static float Read(const Ref<Data>& node) {
        bool isNumber = node->GetDataType() == DataType::Int || node->GetDataType() == DataType::Float;
        return isNumber ? node->AsFloat() : 0;
    }
};
template <> struct DataForm<bool> {
    static Ref<Data> Write(bool value) { return New<DataBool>(value); }
    static bool Read(const Ref<Data>& node) { return node->GetDataType() == DataType::Bool && node->AsBool(); }
};
template <> struct DataForm<String> {
    static Ref<Data> Write(const String& value) {
        return value.IsNull() ? Ref<Data>() : New<DataString>(std::string_view(value));
    }
    static String Read(const Ref<Data>& node) {
        return node->GetDataType() == DataType::String ? String(node->Value()) : String();
    }
};
template <Enumeration E> struct DataForm<E> {
    static Ref<Data> Write(E value) { return New<DataString>(std::string_view(NameOf(value))); }
    static E Read(const Ref<Data>& node) { return Parse<E>(node->Value()); }
};

template <class T> struct DataForm<List<T>> {
    static Ref<Data> Write(const List<T>& list) {
        if (list.IsNull()) return nullptr;
        auto array = New<DataArray>();
        for (const T& item : list) array->Add(MakeDataFromObject(item));
        return array;
    }
    static List<T> Read(const Ref<Data>& node) {
        auto array = As<DataArray>(node);
        if (!array) return nullptr;
        List<T> list;
        for (auto& item : array->nodes) list.Add(MakeObjectFromData<T>(item));
        return list;
    }
};
template <class T> struct DataForm<Map<String, T>> {
    static Ref<Data> Write(const Map<String, T>& map) {
        if (map.IsNull()) return nullptr;
        auto table = New<DataTable>();
        for (auto& [key, value] : map) table->Set(key, MakeDataFromObject(value));
        return table;
    }
    static Map<String, T> Read(const Ref<Data>& node) {
        auto table = As<DataTable>(node);
        if (!table) return nullptr;
        Map<String, T> map;
        for (auto& [key, item] : table->nodes) map.Add(key, MakeObjectFromData<T>(item));
        return map;
    }
};

template <class R> requires std::is_base_of_v<Data, R> struct DataForm<Ref<R>> {
    static Ref<Data> Write(const Ref<R>& node) { return node ? node->Clone() : nullptr; }
    static Ref<R> Read(const Ref<Data>& node) { return As<R>(node->Clone()); }
};
template <class R> requires std::is_base_of_v<Record, R> struct DataForm<Ref<R>> {
    static Ref<Data> Write(const Ref<R>& record) {
        if (!record) return nullptr;
        auto table = New<DataTable>();
        R::VisitFields([&](const char* name, auto field) { table->Set(name, MakeDataFromObject((*record).*field)); });
        return table;
    }
    static Ref<R> Read(const Ref<Data>& node) {
        if (node->GetDataType() != DataType::Table) return nullptr;
        auto record = New<R>();
        R::VisitFields([&](const char* name, auto field) {
            auto& value = (*record).*field;
            if (auto part = node->Get(name)) value = MakeObjectFromData<std::remove_reference_t<decltype(value)>>(part);
        });
        return record;
    }
};

}
