#pragma once
#include "base/json/json.h"
#include "engine/objects/class_table.h"

namespace Vantrel {

// Turns what the storage keeps into text and back.
class SerializationProvider {
public:
    virtual ~SerializationProvider() = default;

    template <class T> std::string serialize(const T& value) const { return Write(ValueTypeOf<T>, &value); }
    template <class T> T deserialize(std::string_view text, JsonItems items = JsonItems::All) const {
        T value = Initial<T>::Value();
        Read(text, ValueTypeOf<T>, &value, items);
        return value;
    }

    // Classes that give one type of record a form of its own (see json_converter.h), each once.
    template <class Converter> void AddConverterType() {
        auto* one = &One<Converter>();
        if (std::ranges::find(converters, one) == converters.end()) converters.push_back(one);
    }
    template <class Converter> void RemoveConverterType() { std::erase(converters, &One<Converter>()); }

protected:
    virtual std::string Write(const ValueType& type, const void* value) const = 0;
    virtual void Read(std::string_view text, const ValueType& type, void* value, JsonItems items) const = 0;

    JsonConverters converters;

private:
    template <class Converter> static const JsonConverter& One() {
        static const Converter converter{};
        return converter;
    }
};

class JsonSerializationProvider : public Object, public SerializationProvider {
public:
    CLASS(JsonSerializationProvider, Object)

protected:
    std::string Write(const ValueType& type, const void* value) const override {
        return WriteJson(type, value, JsonForm::Compact, converters);
    }
    void Read(std::string_view text, const ValueType& type, void* value, JsonItems items) const override {
        ReadJson(text, type, value, items, converters);
    }
};

}
