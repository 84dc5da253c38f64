#include <charconv>
#include <cmath>
#include "base/text/number.h"
#include "framework/data/data.h"

namespace Vantrel {

namespace {

template <class T> std::optional<T> Parse(std::string_view text) {
    if constexpr (std::is_same_v<T, std::string>) return T(text);
    else if constexpr (std::is_same_v<T, bool>) {
        if (IsSameInAnyCase(text, "true")) return true;
        if (IsSameInAnyCase(text, "false")) return false;
        return std::nullopt;
    } else return ToNumber<T>(text);
}

template <class T> std::string Text(const T& value) {
    if constexpr (std::is_same_v<T, std::string>) return value;
    else if constexpr (std::is_same_v<T, bool>) return value ? "true" : "false";
    else {
        char text[32];
        return std::string(text, std::to_chars(text, std::end(text), value).ptr);
    }
}

int Whole(float value) { return std::abs(value) < 2147483648.f ? int(value) : 0; }

template <class To, class From> To Convert(From from) {
    if constexpr (std::is_same_v<From, std::string_view>) return Parse<To>(from).value_or(To());
    else if constexpr (std::is_same_v<To, std::string>) return Text(from);
    else if constexpr (std::is_same_v<To, int> && std::is_same_v<From, float>) return Whole(std::nearbyint(from));
    else return To(from);
}

}

int Data::AsInt() const { return Parse<int>(Value()).value_or(0); }
float Data::AsFloat() const { return Parse<float>(Value()).value_or(0); }
bool Data::AsBool() const { return Parse<bool>(Value()).value_or(!Value().empty()); }
void Data::SetInt(int value) { SetValue(Text(value)); }
void Data::SetFloat(float value) { SetValue(Text(value)); }
void Data::SetBool(bool value) { SetValue(Text(value)); }

template <class T> DataValue<T>::DataValue(int from) : value(Convert<T>(from)) {}
template <class T> DataValue<T>::DataValue(float from) : value(Convert<T>(from)) {}
template <class T> DataValue<T>::DataValue(bool from) : value(Convert<T>(from)) {}
template <class T> DataValue<T>::DataValue(std::string_view from) : value(Convert<T>(from)) {}

template <class T> std::string DataValue<T>::Value() const { return Text(value); }
template <class T> void DataValue<T>::SetValue(std::string_view text) { value = Parse<T>(text).value_or(value); }
template <class T> int DataValue<T>::AsInt() const {
    if constexpr (std::is_same_v<T, float>) return Whole(value);
    else return Data::AsInt();
}
template <class T> void DataValue<T>::SetFloat(float number) {
    if constexpr (std::is_same_v<T, int>) value = Whole(number);
    else Data::SetFloat(number);
}

template <> DataType DataInt::GetDataType() const { return DataType::Int; }
template <> DataType DataFloat::GetDataType() const { return DataType::Float; }
template <> DataType DataBool::GetDataType() const { return DataType::Bool; }
template <> DataType DataString::GetDataType() const { return DataType::String; }

template <class T> std::string DataValue<T>::ToJsonString() const { return Value(); }
template <> std::string DataString::ToJsonString() const {
    std::string text = "\"";
    for (char c : value) {
        if (c == '"' || c == '\\') text += '\\';
        text += c;
    }
    return text + '"';
}

template class DataValue<int>;
template class DataValue<float>;
template class DataValue<bool>;
template class DataValue<std::string>;

}
