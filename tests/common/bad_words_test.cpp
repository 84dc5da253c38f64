#include "common/bad_words.h"
#include <gtest/gtest.h>

using Kestrova::Client::BadWords;

TEST(BadWords, AreMaskedWithTheWholeWord) {
    struct Case {
        const char *text, *masked;
    } cases[] = {
        {"", ""},
        {"Oh Sh1t, they hold the flag!", "Oh ****, they hold the flag!"},
        {"Вот СУКА, cyka и хyйня", "Вот ****, **** и *****"},
        {"BigFucker_77", "*********_77"},
        {"王小明 \xff ***", "王小明 \xff ***"},
    };
    for (auto harmless : {"Scunthorpe", "cockpit", "classic", "Чехов", "хлеб", "мандарин", "спидран"})
        EXPECT_FALSE(BadWords::AreIn(harmless)) << harmless;
    for (auto& [text, masked] : cases) {
        EXPECT_EQ(BadWords::Masked(text), masked);
        EXPECT_EQ(BadWords::AreIn(text), std::string_view(text) != masked) << text;
    }
}
