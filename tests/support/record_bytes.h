#pragma once
#include <gtest/gtest.h>
#include "base/values/codec.h"
#include "tests/support/hex.h"

// Writes a record, checks that it reads back the same, and gives its bytes.
template <class R> std::string Bytes(Vantrel::Ref<R> record) {
    using Codec = Vantrel::Codec<R>;
    Vantrel::WireWriter out;
    Codec::Write(out, record);
    Vantrel::WireReader in(out.Bytes());
    if (record) { EXPECT_TRUE(Codec::Equals(record, Codec::Read(in))); }
    EXPECT_EQ(Codec::ComputeSize(record), int(out.Size()));
    return Hex(out.Bytes());
}

template <class R> Vantrel::Ref<R> FromBytes(std::string_view hex) {
    auto bytes = FromHex(hex);
    Vantrel::WireReader in(bytes);
    return Vantrel::Codec<R>::Read(in);
}
