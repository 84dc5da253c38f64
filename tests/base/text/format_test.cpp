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

TEST(Format, RoundsNumbersToTheirPattern) {
    struct Case {
        const char* pattern;
        double number;
        const char* text;
    } cases[] = {
        {"{0:#}", 12.5, "13"},     {"{0:#}", 0, ""},          {"{0:#}", 0.4, ""},        {"{0:#}", -0.4, ""},
        {"{0:0.#}", 2.25, "2.3"},  {"{0:0.#}", 3, "3"},       {"{0:0.#}", 0, "0"},       {"{0:0.#}", -0.04, "0"},
        {"{0:.#}", 0.5, ".5"},     {"{0:#.#}", 2, "2"},       {"{0:.#}", 0, ""},         {"{0:.#}", 9.96, "10"},
        {"{0:0.0}", 2, "2.0"},     {"{0:0.##}", 1.256, "1.26"}, {"{0:0.##}", 0.5, "0.5"}, {"{0:#.##}", 0.5, ".5"},
        {"{0:0.##}", 2.675, "2.68"}, {"{0:#}", -99.5, "-100"}, {"{0}", 2.5, "2.5"},      {"{0}", 100000, "100000"},
        {"{0:F1}", 0.25, "0.3"},
    };
    for (auto& [pattern, number, text] : cases) EXPECT_EQ(Format(pattern, number), text) << pattern << " of " << number;
    EXPECT_EQ(Format("{0:0.#} {1:#} {2:#}", 0.35f, 0, 1200), "0.4  1200");
}

TEST(Utf16Length, CountsUnits) { EXPECT_EQ(Utf16Length("aйの😀"), 5); }
