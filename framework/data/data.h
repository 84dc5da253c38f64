#pragma once
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "base/values/map.h"

namespace Vantrel {

PLAIN_ENUM(DataType, Null, Int, Float, Bool, String, Array, Table)

// A tree of typed values: numbers, flags and texts in arrays and in tables with text keys. It is forgiving:
// what a node can't do it ignores, and reading what is not there gives none, 0 or an empty text.
class Data : public Shared {
public:
    // Reads the tree's own tolerant, JSON-like text. Gives none for a text without a table or an array.
    static Ref<Data> GetFromJsonString(std::string_view text);
    static std::string Escape(std::string_view text);

    virtual DataType GetDataType() const = 0;
    virtual std::string ToJsonString() const = 0;
    virtual Ref<Data> Clone() const = 0;

    // The value as text. A node takes a text only if it reads as a value of its own type.
    virtual std::string Value() const { return ""; }
    virtual void SetValue(std::string_view) {}
    virtual int AsInt() const;
    virtual float AsFloat() const;
    bool AsBool() const;
    void SetInt(int value);
    virtual void SetFloat(float value);
    void SetBool(bool value);

    // Children, by position or by key. An array takes a node at a key or past its end as a new last one.
    virtual int Count() const { return 0; }
    virtual Ref<Data> Get(int) const { return nullptr; }
    virtual Ref<Data> Get(const String&) const { return nullptr; }
    virtual void Set(int, Ref<Data>) {}
    virtual void Set(const String&, Ref<Data>) {}
    virtual void Add(const String&, Ref<Data>) {}  // an empty key stands for a new one of its own
    virtual void Add(Ref<Data> node) { Add("", node); }
    // A number, a flag or a text: table.Add("count", 2).
    template <class T> requires(!std::is_convertible_v<T, Ref<Data>>) void Add(const String& key, const T& value) {
        Add(key, NodeOf(value));
    }
    template <class T> requires(!std::is_convertible_v<T, Ref<Data>>) void Add(const T& value) { Add(NodeOf(value)); }
    virtual Ref<Data> Remove(int) { return nullptr; }
    virtual Ref<Data> Remove(const String&) { return nullptr; }
    virtual Ref<Data> Remove(Ref<Data> node) { return node; }
    virtual bool Contains(int) const { return false; }
    virtual bool Contains(const String&) const { return false; }

private:
    template <class T> static Ref<Data> NodeOf(const T& value);
};

// One plain value. Made from a value of another type, it converts it: DataInt(true) is 1, DataBool(5) true.
template <class T> class DataValue : public Data {
public:
    DataValue() = default;
    explicit DataValue(int from);
    explicit DataValue(float from);
    explicit DataValue(bool from);
    explicit DataValue(std::string_view from);
    explicit DataValue(const char* from) : DataValue(std::string_view(from)) {}

    DataType GetDataType() const override;
    std::string ToJsonString() const override;
    Ref<Data> Clone() const override { return New<DataValue>(*this); }
    std::string Value() const override;
    void SetValue(std::string_view text) override;
    int AsInt() const override;
    void SetFloat(float number) override;

    T value{};
};
using DataInt = DataValue<int>;
using DataFloat = DataValue<float>;
using DataBool = DataValue<bool>;
using DataString = DataValue<std::string>;

template <class T> Ref<Data> Data::NodeOf(const T& value) {
    if constexpr (std::is_floating_point_v<T>) return New<DataFloat>(float(value));
    else if constexpr (std::is_arithmetic_v<T>) return New<DataValue<T>>(value);
    else return New<DataString>(std::string_view(value));
}

class DataArray : public Data {
public:
    DataType GetDataType() const override { return DataType::Array; }
    std::string ToJsonString() const override;
    Ref<Data> Clone() const override;

    int Count() const override { return nodes.Count(); }
    Ref<Data> Get(int index) const override { return Contains(index) ? Ref<Data>(nodes[index]) : nullptr; }
    void Set(int index, Ref<Data> node) override;
    void Set(const String&, Ref<Data> node) override { Add(node); }
    using Data::Add;
    void Add(Ref<Data> node) override;
    using Data::Remove;
    Ref<Data> Remove(int index) override;
    Ref<Data> Remove(Ref<Data> node) override;
    using Data::Contains;
    bool Contains(int index) const override { return index >= 0 && index < Count(); }

    List<Ref<Data>> nodes;
};

class DataTable : public Data {
public:
    DataType GetDataType() const override { return DataType::Table; }
    std::string ToJsonString() const override;
    Ref<Data> Clone() const override;

    int Count() const override { return nodes.Count(); }
    Ref<Data> Get(int index) const override;
    Ref<Data> Get(const String& key) const override;
    void Set(int index, Ref<Data> node) override;
    void Set(const String& key, Ref<Data> node) override;
    using Data::Add;
    void Add(const String& key, Ref<Data> node) override;
    Ref<Data> Remove(int index) override;
    Ref<Data> Remove(const String& key) override;
    Ref<Data> Remove(Ref<Data> node) override;
    using Data::Contains;
    bool Contains(const String& key) const override { return nodes.Contains(key); }

    Map<String, Ref<Data>> nodes;
};

}
