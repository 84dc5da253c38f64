#include "base/json/json.h"
#include <gtest/gtest.h>
#include "base/json/json_converter.h"
#include "base/values/make_tables.h"

namespace Kestrova::Client {
namespace {

PLAIN_ENUM(Colour, Red, Green)

struct Shape : Record {
    RECORD(Shape, (String) name)
    virtual double Area() const = 0;
};
struct Square : Shape {
    DERIVED(Square, Shape, (float) side)
    double Area() const override { return side * side; }
};
struct Folder : Record { RECORD(Folder, (String) name, (Ref<Folder>) inner, (Colour) colour) };
RECORD_TABLES(Shape, Square, Folder)

struct Player : Record {
    RECORD(Player,
        (String) name,
        (int64_t) id,
        (Colour) colour,
        (List<bool>) flags,
        (Map<Colour, List<int>>) counts,
        (Ref<Shape>) shape,
        (Vector2) place)
    KEPT((int) visits)
    void SetDefaults() { visits = 1; }
};

TEST(Json, RoundTrip) {
    auto square = New<Square>();
    square->side = 0.1f;
    auto player = New<Player>("a\"\n", (1ll << 60) + 1, Colour::Green, List<bool>{true, false},
                              Map<Colour, List<int>>{{Colour::Red, {1, 2}}}, square, Vector2{1, 2.5});
    auto text = ToJson(player);
    EXPECT_EQ(text, R"({"name":"a\"\n","id":1152921504606846977,"colour":"Green","flags":[true,false],)"
                    R"("counts":{"Red":[1,2]},"shape":{"$type":")" + TableOf<Square>().name + R"(",)"
                    R"("name":null,"side":0.1},"place":{"x":1.0,"y":2.5},"visits":0})");
    EXPECT_EQ(ToJson(FromJson<Player>(text)), text);
    EXPECT_EQ(ToJson(FromJson<Player>(ToJson(player, JsonForm::Indented))), text);
    EXPECT_EQ(FromJson<Player>(text)->shape->Area(), 0.1f * 0.1f);
}

TEST(Json, MissingMembersKeepDefaultsAndUnknownOnesAreIgnored) {
    auto player = FromJson<Player>(R"({"unknown": [], "flags": null, "id": 7})");
    EXPECT_EQ(player->visits, 1);
    EXPECT_EQ(player->id, 7);
    EXPECT_TRUE(player->name.IsNull() && player->flags.IsNull());
    EXPECT_TRUE(player->counts.IsEmpty());
    EXPECT_EQ(player->place, NoPoint);
}

TEST(Json, WhatDoesNotFitSaysWhere) {
    const std::pair<std::string, const char*> cases[] = {
        {R"({"id": 1.5})", "id/"},
        {R"({"id": "1"})", "id/"},
        {R"({"visits": 3000000000})", "visits/"},
        {R"({"colour": "Blue"})", "colour/"},
        {R"({"flags": [true, 1]})", "flags/1/"},
        {R"({"counts": {"Red": [1], "Blue": [1]}})", "counts/"},
        {R"({"shape": {}})", "shape/"},
        {R"({"shape": {"$type": "Kestrova::Client::Player"}})", "shape/"},
        {R"({"place": {"x": 1}})", "place/"},
        {"", "parse error"},
        {"{", "parse error"},
        {"[]", "array"},
        {std::string(100'000, '['), "levels"},
        {R"({"id": )" + std::string(100'000, '[') + std::string(100'000, ']') + "}", "levels"},
        {R"({"id": )" + std::string(100, '[') + std::string(100, ']') + "}", "id/"},
    };
    for (auto& [text, fault] : cases) {
        try {
            FromJson<Player>(text);
            ADD_FAILURE() << text;
        } catch (const FormatException& failure) {
            EXPECT_NE(std::string(failure.what()).find(fault), std::string::npos) << failure.what();
        }
    }
    EXPECT_THROW((FromJson<Map<int, int>>(R"({"99999999999": 1})")), FormatException);
}

TEST(Json, WhatAnotherVersionWroteIsReadAsFarAsItFits) {
    auto read = [](const char* text) { return ToJson(FromJson<Player>(text, JsonItems::LeaveOutBad)); };
    EXPECT_EQ(read(R"({"name": "a", "id": "1", "visits": 1.5, "flags": [true, 1, false], "colour": "Green",
                       "counts": {"Blue": [1], "Green": 7, "Red": [1, null, 2]}, "shape": {"$type": "Circle"}})"),
              R"({"name":"a","id":0,"colour":"Green","flags":[true,false],"counts":{"Red":[1,2]},"shape":null,)"
              R"("place":{"x":-10000.0,"y":-10000.0},"visits":1})");
    EXPECT_EQ(read(R"({"flags": {}, "counts": [], "place": [1]})"), read("{}"));
    EXPECT_THROW(read("{"), FormatException);
    EXPECT_THROW(read("[]"), FormatException);
}

// An empty folder is only its name.
struct FolderConverter : JsonConverter {
    const RecordTable& Type() const override { return TableOf<Folder>(); }
    Json Write(const Record& record, const UsualWriter& write) const override {
        auto& folder = static_cast<const Folder&>(record);
        return folder.inner ? write(folder) : Json(folder.name.Text());
    }
    Ref<Record> Read(const Json& json, const UsualReader& read) const override {
        return json.is_string() ? New<Folder>(json.get<std::string>(), nullptr, Colour::Red) : read(json, Type());
    }
};

struct ShapeConverter : JsonConverter {
    const RecordTable& Type() const override { return TableOf<Shape>(); }
    Json Write(const Record& record, const UsualWriter& write) const override { return write(record); }
    Ref<Record> Read(const Json& json, const UsualReader& read) const override { return read(json, Type()); }
};

TEST(Json, AConverterKeepsTheTypeOfADerivedRecord) {
    ShapeConverter converter;
    auto square = New<Square>();
    square->side = 2;
    auto text = ToJson(Ref<Shape>(square), JsonForm::Compact, {&converter});
    EXPECT_EQ(FromJson<Shape>(text, JsonItems::All, {&converter})->Area(), 4) << text;
}

TEST(Json, AConverterGivesATypeAFormOfItsOwn) {
    FolderConverter converter;
    auto folder = New<Folder>("a", New<Folder>("b", nullptr, Colour::Red), Colour::Green);
    std::string text = R"({"name":"a","inner":"b","colour":"Green"})";
    EXPECT_EQ(ToJson(folder, JsonForm::Compact, {&converter}), text);
    EXPECT_EQ(ToJson(*folder, JsonForm::Compact, {&converter}), text);
    EXPECT_EQ(FromJson<Folder>(text, JsonItems::All, {&converter})->inner->name, "b");

    auto read = [&](JsonItems items) {
        return FromJson<List<Ref<Folder>>>(R"(["a",{"inner":{"colour":"Blue"}}])", items, {&converter}).Count();
    };
    EXPECT_EQ(read(JsonItems::LeaveOutBad), 1) << "half a folder is none";
    try {
        read(JsonItems::All);
        ADD_FAILURE();
    } catch (const FormatException& fault) {
        EXPECT_TRUE(std::string(fault.what()).starts_with("1/inner/colour/ ")) << fault.what();
    }
    folder->inner->inner = folder;
    EXPECT_THROW(ToJson(folder, JsonForm::Compact, {&converter}), OperationException);
    folder->inner = nullptr;
}

}
}
