#pragma once
#include <functional>
#include <optional>
#include "base/text/markup.h"
#include "base/text/number.h"
#include "base/values/enumeration.h"
#include "base/values/list.h"
#include "base/values/record.h"
#include "engine/effects/material.h"
#include "engine/scenes/tree_copy.h"
#include "engine/space/vector3.h"
#include "engine/values/color.h"

namespace Engine {

class Template;
struct AudioClip;
struct Effect;
struct Model;
struct Picture;

// One value of a content file on its way into a field.
class ValueReader {
public:
    std::string text;
    std::string place;    // "content/scenes/init:12"
    SceneObject* owner = nullptr;
    // References wait until the whole tree is there.
    std::vector<std::function<void()>>* later = nullptr;

    [[noreturn]] void Fail(std::string_view expected) const;
    [[noreturn]] void Fail(std::string_view enumeration, std::span<const EnumMember> members) const;
    std::vector<ValueReader> Split(char separator) const;
    float Number() const;
    // The object that the text names: by path from the owner, else the first of this name in the whole file.
    SceneObject* FindObject() const;
};

// Sets the field of this name.
void ReadField(Object& object, const std::string& name, ValueReader reader);

bool ReadBool(const ValueReader& reader);
const Template* ReadTemplate(const ValueReader& reader);
const Picture* ReadPicture(const ValueReader& reader);
const Effect* ReadEffect(const ValueReader& reader);
const Model* ReadModel(const ValueReader& reader);
Ref<Material> ReadMaterial(const ValueReader& reader);

inline void ReadValue(ValueReader& reader, String& value) { value = Markup(reader.text); }
inline void ReadValue(ValueReader& reader, bool& value) { value = ReadBool(reader); }
inline void ReadValue(ValueReader& reader, float& value) { value = reader.Number(); }
inline void ReadValue(ValueReader& reader, double& value) { value = reader.Number(); }
inline void ReadValue(ValueReader& reader, Vector2& value) {
    auto parts = reader.Split(',');
    if (parts.size() != 2) reader.Fail("two numbers such as 10,20");
    value = {parts[0].Number(), parts[1].Number()};
}
inline void ReadValue(ValueReader& reader, Vector3& value) {
    auto parts = reader.Split(',');
    if (parts.size() != 3) reader.Fail("three numbers such as 10,20,30");
    value = {parts[0].Number(), parts[1].Number(), parts[2].Number()};
}
inline void ReadValue(ValueReader& reader, Color& value) {
    if (!TryParse(reader.text, value)) reader.Fail("a colour");
}
inline void ReadValue(ValueReader& reader, SceneObject*& value) { value = reader.FindObject(); }
inline void ReadValue(ValueReader& reader, const Template*& value) { value = ReadTemplate(reader); }
inline void ReadValue(ValueReader& reader, const Picture*& value) { value = ReadPicture(reader); }
inline void ReadValue(ValueReader& reader, const Effect*& value) { value = ReadEffect(reader); }
inline void ReadValue(ValueReader& reader, const Model*& value) { value = ReadModel(reader); }
void ReadValue(ValueReader& reader, Ref<AudioClip>& value);
inline void ReadValue(ValueReader& reader, Ref<Material>& value) { value = ReadMaterial(reader); }
template <std::integral T> void ReadValue(ValueReader& reader, T& value) {
    auto number = ToNumber<T>(reader.text);
    if (!number) reader.Fail("a whole number");
    value = *number;
}
template <class T> void ReadValue(ValueReader& reader, std::optional<T>& value) { ReadValue(reader, value.emplace()); }
template <Enumeration E> void ReadValue(ValueReader& reader, E& value) {
    if (!Vantrel::TryParse(reader.text, value)) reader.Fail(typeOf<E>.name, Members<E>());
}
// Only `set` is compiled for each type of reference: it tells whether the object has what the field asks for.
void ReadLink(const ValueReader& reader, void* link, bool (*set)(void* link, SceneObject* object), const Type& type);
template <class T> void ReadValue(ValueReader& reader, Link<T>& value) {
    ReadLink(reader, &value, [](void* link, SceneObject* object) {
        auto& value = *static_cast<Link<T>*>(link);
        if constexpr (std::is_same_v<T, SceneObject>) value = object;
        else value = object->template Get<T>();
        return bool(value);
    }, typeOf<T>);
}
// "Shop|Deck|Battle"
template <class T> void ReadValue(ValueReader& reader, List<T>& value) {
    auto parts = reader.text.empty() ? std::vector<ValueReader>() : reader.Split('|');
    value = List<T>(std::vector<T>(parts.size()));
    for (size_t i = 0; i < parts.size(); ++i) {
        if constexpr (std::is_same_v<T, bool>) value[i] = ReadBool(parts[i]);
        else ReadValue(parts[i], value[i]);
    }
}

template <class T> void CopyValue(const T& from, T& to, const Copies&) { to = from; }
template <class T> void CopyValue(const Link<T>& from, Link<T>& to, const Copies& copies) { to = copies.Of(from); }
template <class T> void CopyValue(const List<T>& from, List<T>& to, const Copies& copies) {
    if (from.IsNull()) return void(to = nullptr);
    to = List<T>(std::vector<T>(from.Count()));
    for (int i = 0; i < from.Count(); ++i) {
        if constexpr (std::is_same_v<T, bool>) to[i] = from[i];
        else CopyValue(from[i], to[i], copies);
    }
}

// The argument of an operation that is called by name.
template <class T> T ReadArgument(const String& text) {
    T value{};
    if (text.IsNull()) return value;
    ValueReader reader;
    reader.text = text.Text();
    reader.place = "an argument";
    ReadValue(reader, value);
    return value;
}

}
