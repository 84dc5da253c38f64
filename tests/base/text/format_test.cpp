#include "base/text/format.h"
#include <gtest/gtest.h>
#include "base/text/utf16.h"

using namespace Vantrel;

TEST(Format, FillsNumberedPlaces) {
    EXPECT_EQ(Format("{1}/{0} {{{0}}}", 3, "x"), "x/3 {3}");
    EXPECT_EQ(Format("{0:D2}:{1:00} {2:F1}% {3}", 5, 123, 40.04, 0.1f), "05:123 40.0% 0.1");
    EXPECT_EQ(Format("{0:D2}", -5), "-05");
    for (auto bad : {"{0", "}", "{}", "{x}", "{1}", "{0:Q}", "{-1}", "{0:D99999999999}"})
        EXPECT_THROW(Format(bad, 1), FormatException) << bad;
}

TEST(Utf16Length, CountsUnits) { EXPECT_EQ(Utf16Length("aйの😀"), 5); }
