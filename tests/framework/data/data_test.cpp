#include "framework/data/data_records.h"
#include <gtest/gtest.h>

using namespace Vantrel;

TEST(Data, ReadsItsOwnText) {
    struct { const char* text; const char* written; } cases[] = {
        {R"({"a":1, "b":[1.5,"x"], "c":"say \"hi\""})", R"({"a":1,"b":[1.5,"x"],"c":"say \"hi\""})"},
        {"[1,\n 2", "[1]"},                     // the last value of an open array is lost
        {"[true,null,2.0]", "[0,0,2]"},
        {R"([" { , \t\u0041\uD83D\uDE00"])", "[\" { , \tA😀\"]"},
        {R"({"a":{"b":[]}, "":5})", R"({"a":{"b":[]}})"},
    };
    for (auto& [text, written] : cases) EXPECT_EQ(Data::GetFromJsonString(text)->ToJsonString(), written) << text;
    EXPECT_FALSE(Data::GetFromJsonString(""));
    EXPECT_FALSE(Data::GetFromJsonString("5"));
}

TEST(Data, RefusesWhatItCannotRead) {
    for (auto* text : {"{}}", "[\"a]", "{a:1}}", "{:1}", "[\"\\u12\"]", "\\", "[\"\\"})
        EXPECT_THROW(Data::GetFromJsonString(text), Exception) << text;
}

TEST(Data, ConvertsBetweenItsTypes) {
    EXPECT_EQ(DataInt(true).value, 1);
    EXPECT_EQ(DataInt(2.5f).value, 2);
    EXPECT_EQ(DataInt("x").value, 0);
    EXPECT_TRUE(DataBool(5).value);
    EXPECT_TRUE(DataBool("TRUE").value);
    EXPECT_EQ(DataString(1.5f).value, "1.5");

    DataInt number(7);
    number.SetValue("seven");
    EXPECT_EQ(number.value, 7);
    number.SetFloat(-8.9f);
    EXPECT_EQ(number.AsInt(), -8);
    EXPECT_EQ(DataFloat(-8.9f).AsInt(), -8);
    EXPECT_TRUE(DataString("yes").AsBool());
}

TEST(Data, TablesKeepTheirOrder) {
    DataTable table;
    auto one = New<DataInt>(1);
    table.Add("a", one);
    table.Add("", 2.5);
    table.Add("", "3");
    table.Add("b", nullptr);
    EXPECT_EQ(table.Count(), 3);
    EXPECT_EQ(table.Get(2)->AsInt(), 3);
    auto clone = As<DataTable>(table.Clone());
    EXPECT_EQ(table.Remove(one), one);
    EXPECT_FALSE(table.Contains("a"));
    EXPECT_EQ(clone->Get("a")->AsInt(), 1);
    EXPECT_FALSE(clone->Remove(one));
}

TEST(Data, ArraysTakeNodesPastTheirEnd) {
    DataArray array;
    array.Set(5, New<DataInt>(1));
    array.Set("key", New<DataInt>(2));
    array.Set(0, New<DataInt>(3));
    EXPECT_EQ(array.ToJsonString(), "[3,2]");
    EXPECT_FALSE(array.Contains(2));
    EXPECT_FALSE(array.Remove(-1));
}

TEST(Data, HoldsListsAndMaps) {
    Map<String, List<float>> map = {{"a", {1.5f, 2}}, {"b", {}}};
    auto tree = MakeDataFromObject(map);
    EXPECT_EQ(tree->ToJsonString(), R"({"a":[1.5,2],"b":[]})");
    auto back = MakeObjectFromData<Map<String, List<float>>>(Data::GetFromJsonString(tree->ToJsonString()));
    EXPECT_EQ(back["a"][1], 2);
    EXPECT_EQ(back["b"].Count(), 0);
    EXPECT_EQ(MakeObjectFromData<int>(New<DataString>("5")), 0);
    EXPECT_THROW(MakeObjectFromData<DataType>(New<DataInt>(1)), FormatException);
    EXPECT_EQ(MakeObjectFromData<DataType>(New<DataArray>()), DataType::Null);
}

TEST(Data, HoldsMapsByNumberAndOtherTrees) {
    Map<int, Ref<Data>> map = {{7, New<DataInt>(1)}, {8, nullptr}};
    auto tree = MakeDataFromObject(map);
    EXPECT_EQ(tree->ToJsonString(), R"({"7":1})");
    auto back = MakeObjectFromData<Map<int, Ref<Data>>>(tree);
    EXPECT_EQ(back[7]->AsInt(), 1);
    EXPECT_NE(back[7], map[7]);
    tree->Add("x", true);
    EXPECT_THROW((MakeObjectFromData<Map<int, Ref<Data>>>(tree)), FormatException);
}
