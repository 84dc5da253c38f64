#include "base/values/codec.h"
#include <gtest/gtest.h>
#include "base/values/make_tables.h"
#include "tests/support/record_bytes.h"

namespace Vantrel {
namespace {

MESSAGE(OneInt, (int) a);
MESSAGE(OneSInt, (SInt) a);
MESSAGE(OneBool, (bool) a);
struct SecondFloat : Record { RETIRED(1) RECORD(SecondFloat, (float) a) };
MESSAGE(OneDouble, (double) a);
MESSAGE(OneText, (String) a);
MESSAGE(Ints, (List<int>) a);
struct Records : Record { RETIRED(1) RECORD(Records, (List<Ref<OneInt>>) a) };
MESSAGE(Ages, (Map<String, int>) a);
struct ThirdPoint : Record { RETIRED(1, 2) RECORD(ThirdPoint, (Vector2) a) };

TEST(Codec, WritesTheAgreedBytes) {
    EXPECT_EQ(Bytes(New<OneInt>(150)), "03 08 96 01");
    EXPECT_EQ(Bytes(New<OneInt>(-1)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Bytes(New<OneSInt>(-1)), "02 08 01");
    EXPECT_EQ(Bytes(New<OneBool>(true)), "02 08 01");
    EXPECT_EQ(Bytes(New<SecondFloat>(1.f)), "05 15 00 00 80 3F");
    EXPECT_EQ(Bytes(New<OneDouble>(1.0)), "09 09 00 00 00 00 00 00 F0 3F");
    EXPECT_EQ(Bytes(New<OneText>("abc")), "05 0A 03 61 62 63");
    EXPECT_EQ(Bytes(New<OneText>("")), "02 0A 00");
    EXPECT_EQ(Bytes(New<Ints>(List<int>{1, 2})), "04 08 01 08 02");
    EXPECT_EQ(Bytes(New<Ages>(Map<String, int>{{"a", 5}})), "05 0A 03 01 61 05");
    EXPECT_EQ(Bytes(Ref<OneInt>()), "00");
    EXPECT_EQ(Bytes(New<ThirdPoint>(Vector2{1, 2})), "0C 1A 0A 0D 00 00 80 3F 15 00 00 00 40");
    EXPECT_EQ(Bytes(New<ThirdPoint>(NoPoint)), "02 1A 00");
}

TEST(Codec, AnAbsentRecordInAListReadsBackAsANewOne) {
    auto records = New<Records>(List<Ref<OneInt>>{nullptr, New<OneInt>(7)});
    WireWriter out;
    Codec<Records>::Write(out, records);
    EXPECT_EQ(Hex(out.Bytes()), "06 12 00 12 02 08 07");
    WireReader in(out.Bytes());
    EXPECT_EQ(Codec<Records>::Read(in)->a[0]->a, 0);
}

TEST(Codec, SingleValuesHaveSizesAndDefaults) {
    EXPECT_EQ(Codec<Vector2>::ComputeSizeInner({1, 2}), 10);
    EXPECT_EQ(Codec<Vector2>::ComputeSizeInner(NoPoint), 0);
    WireReader atEnd("");
    EXPECT_EQ(Codec<int>::Read(atEnd), 0);
    EXPECT_FALSE(Codec<bool>::Read(atEnd));
    EXPECT_TRUE(Codec<String>::Read(atEnd).IsNull());
    EXPECT_THROW(Codec<OneInt>::Read(atEnd), WireException);
}

}
}
