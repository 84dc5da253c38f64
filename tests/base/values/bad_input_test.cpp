#include <gtest/gtest.h>
#include <random>
#include "base/text/markup.h"
#include "base/values/codec.h"
#include "base/values/make_tables.h"

// Whatever bytes arrive, the caller gets a record or an exception.
namespace Vantrel {
namespace {

struct Chain : Record {
    RECORD(Chain,
        (int) number,
        (String) name,
        (Ref<Chain>) next,
        (List<Ref<Chain>>) links,
        (List<float>) weights,
        (List<int>) counts,
        (Map<String, Ref<Chain>>) byName,
        (Map<String, int>) ages,
        (Vector2) place,
        (double) length)
};

Ref<Chain> Read(std::string_view bytes) {
    WireReader in(bytes);
    return Codec<Chain>::Read(in);
}
std::string Write(const Ref<Chain>& chain) {
    WireWriter out;
    Codec<Chain>::Write(out, chain);
    return std::string(out.Bytes());
}
std::string Sized(const std::string& body) {
    WireWriter out;
    out.Raw(body.data(), body.size());
    out.Length(0);
    return std::string(out.Bytes());
}

TEST(BadInput, CannotSmuggleMarkupIntoAText) {
    auto chain = New<Chain>();
    chain->name = Markup("<size=300>me");
    chain->ages.Add(Markup("<b>"), 5);
    auto read = Read(Write(chain));
    EXPECT_EQ(read->name, "<size=300>me");
    EXPECT_TRUE(read->ages.Contains("<b>"));
}

TEST(BadInput, EndsInAnException) {
    using namespace std::string_literals;
    const std::string cases[] = {
        "",
        "\x05\x08\x01"s,                                              // shorter than it says
        "\x02\x08\x80"s,                                              // a number that goes on past the end
        "\x0c\x08\xff\xff\xff\xff\xff\xff\xff\xff\xff\xff\x01"s,      // a number of eleven bytes
        "\x02\x00\x01"s,                                              // field number 0
        "\xff\xff\xff\xff\x7f\x08"s,                                  // 34 GB
        "\x04\x12\xff\xff\x03"s,                                      // a text beyond the record
        "\x03\x2d\x00\x00"s,                                          // half a float
        "\x02\x0b\x0c"s,                                              // a group
        "\x02\x3a\x00"s,                                              // a map's entry without a key
        "\x04\x3a\x02\x01\x61"s,                                      // one without its record
        "\x0a\x42\x03\x01\x61\x05\x42\x03\x01\x61\x06"s,              // the same key twice
    };
    for (auto& bytes : cases) EXPECT_THROW(Read(bytes), Exception) << testing::PrintToString(bytes);

    std::string nested = "\0"s;
    for (int i = 0; i < 1000; ++i) nested = Sized("\x1a" + Sized(nested));
    EXPECT_THROW(Read(nested), WireException);
}

TEST(BadInput, WhatIsNotKnownIsPassedOver) {
    auto chain = Read(Sized("\x78\x05" "\x7a\x01x" "\x7d" "1234" "\x79" "12345678"  // unknown, of every kind
                            "\x0a\x01x"                                            // a text where a number belongs
                            "\x32\x02\x01\x02"                                     // a packed list
                            "\x08\x05" "\x08\x06"));                              // the same number twice
    EXPECT_EQ(chain->number, 6);
    EXPECT_TRUE(chain->counts.IsEmpty());
    // An entry may lack its number.
    EXPECT_EQ(Read("\x04\x42\x02\x01" "a")->ages["a"], 0);
}

TEST(BadInput, AnAbsentTextIsNotSent) {
    auto chain = New<Chain>();
    EXPECT_THROW(Write(chain), NullException);
    WireWriter out;
    EXPECT_THROW(Codec<Chain>::Write(out, chain), NullException);
    EXPECT_EQ(out.Size(), 0u) << "half a record";
    chain->name = "";
    EXPECT_EQ(Read(Write(chain))->name, String(""));
}

// Changes a good message in many small ways. What is still read has to be written and read again alike.
TEST(BadInput, RandomBytes) {
    std::mt19937 random(7);
    auto inner = New<Chain>(1, "inner", nullptr, List<Ref<Chain>>(), List<float>{1, 2}, List<int>{-1, 300},
                            Map<String, Ref<Chain>>(), Map<String, int>{{"a", 1}}, Vector2{1, 2}, 0.5);
    auto outer = New<Chain>(-5, "", inner, List<Ref<Chain>>{inner, inner}, List<float>(), List<int>(),
                            Map<String, Ref<Chain>>{{"x", inner}, {"y", inner}}, Map<String, int>(), NoPoint, 1e300);
    auto good = Write(outer);
    int readable = 0;
    for (int round = 0; round < 20000; ++round) {
        auto bytes = good;
        for (int changes = random() % 4 + 1; changes; --changes) {
            size_t place = random() % bytes.size();
            if (random() % 4) bytes[place] = char(random());
            else bytes.erase(place, random() % 8);
            if (bytes.empty()) bytes = "\x01";
        }
        try {
            auto chain = Read(bytes);
            auto again = Write(chain);
            EXPECT_TRUE(Codec<Chain>::Equals(chain, Read(again)));
            ++readable;
        } catch (const Exception&) {
        }
    }
    EXPECT_GT(readable, 100);
}

}
}
