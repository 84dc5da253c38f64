#include "engine/objects/values.h"
#include "engine/draw/effect.h"
#include "engine/draw/picture.h"
#include "engine/effects/material.h"
#include "engine/scenes/template.h"
#include "engine/sound/clip.h"

namespace Engine {

void ValueReader::Fail(std::string_view expected) const {
    throw FormatException(place + ": '" + text + "' is not " + std::string(expected));
}

void ValueReader::Fail(std::string_view enumeration, std::span<const EnumMember> members) const {
    std::string names;
    for (auto& member : members) names += (names.empty() ? "" : ", ") + std::string(member.name);
    Fail("a " + std::string(enumeration.substr(enumeration.rfind(':') + 1)) + ", which is one of " + names);
}

std::vector<ValueReader> ValueReader::Split(char separator) const {
    std::vector<ValueReader> parts;
    for (size_t begin = 0; begin <= text.size();) {
        auto end = std::min(text.find(separator, begin), text.size());
        parts.push_back({text.substr(begin, end - begin), place, owner, later});
        begin = end + 1;
    }
    return parts;
}

float ValueReader::Number() const {
    auto number = ToNumber<float>(text);
    if (!number) Fail("a number");
    return *number;
}

void ReadLink(const ValueReader& reader, void* link, bool (*set)(void*, SceneObject*), const Type& type) {
    reader.later->push_back([=, &type] {
        if (!set(link, reader.FindObject())) reader.Fail("an object with " + std::string(type.name));
    });
}

static SceneObject* FindByName(SceneObject& tree, std::string_view name) {
    if (tree.name.Text() == name) return &tree;
    for (auto* child : tree.Children())
        if (auto* found = FindByName(*child, name)) return found;
    return nullptr;
}

SceneObject* ValueReader::FindObject() const {
    if (!owner) Fail("a reference here");
    if (text == ".") return owner;
    if (auto* below = owner->Find(text)) return below;
    auto slash = text.find('/');
    for (auto* above = owner; above; above = above->Parent()) {
        auto* first = FindByName(*above, text.substr(0, slash));
        if (first && slash != std::string::npos) first = first->Find(text.substr(slash + 1));
        if (first) return first;
    }
    Fail("the name of an object in this file");
}

void ReadField(Object& object, const std::string& name, ValueReader reader) {
    auto& table = object.Table();
    if (auto* field = table.FindField(name)) return field->read(object, reader);
    std::string known;
    for (auto& other : table.fields) known += (known.empty() ? "" : ", ") + std::string(other.name);
    throw FormatException(reader.place + ": " + std::string(table.name) + " has no field '" + name + "'; it has " +
                          (known.empty() ? "none" : known));
}

bool ReadBool(const ValueReader& reader) {
    if (reader.text == "yes" || reader.text == "true") return true;
    if (reader.text == "no" || reader.text == "false") return false;
    reader.Fail("yes or no");
}

const Template* ReadTemplate(const ValueReader& reader) {
    if (!Template::Exists(reader.text)) reader.Fail("a template below content/");
    return &Template::Get(reader.text);
}

const Picture* ReadPicture(const ValueReader& reader) {
    auto* picture = FindPicture(reader.text);
    if (!picture) reader.Fail("a picture of content/pictures");
    return picture;
}

const Effect* ReadEffect(const ValueReader& reader) {
    auto* effect = FindEffect(reader.text);
    if (!effect) reader.Fail("an effect of content/effects");
    return effect;
}

const Model* ReadModel(const ValueReader& reader) {
    auto* model = FindModel(reader.text);
    if (!model) reader.Fail("a model of content/models");
    return model;
}

void ReadValue(ValueReader& reader, Ref<AudioClip>& value) {
    value = FindClip(reader.text);
    if (!value) reader.Fail("a sound of content/sounds");
}

Ref<Material> ReadMaterial(const ValueReader& reader) {
    auto material = FindMaterial(reader.text);
    if (!material) reader.Fail("a material of content/style/materials");
    return material;
}

}
