#include "common/strings.h"
#include "common/localisation_settings.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

const char* table =
    "key\tEN\tru\r\n\r\n"
    "title\tShop\tМагазин\r\n"
    "count\t\"{0} of {1}\"\n"
    "lines\tone<br>two\n"
    "tab\t\"a\tb\"\"c\"\n"
    "empty\t\tпусто\n"
    "emoji\tHi D83DDE00d83dde00\n"
    "task_other\tToday's task\n"
    "task_other_done\tDone\n"
    "title\tStore\n";

struct StringsTest : testing::Test {
    StringsTest() {
        auto settings = New<LocalisationSettings>();
        settings->defaultLocale = "en";
        game.Content("strings.tsv", table);
        strings.Load(settings);
    }
    ~StringsTest() { strings.LocaleChanged.Clear(); }
    FreshCore game;
    Strings& strings = Strings::Instance();
};

}

TEST_F(StringsTest, ReadsTheTable) {
    struct { const char* key; const char* text; } cases[] = {
        {"title", "Store"}, {"lines", "one\ntwo"}, {"tab", "a\tbc"}, {"empty", "empty"}, {"nobody", "nobody"}};
    for (auto& [key, text] : cases) EXPECT_EQ(Strings::Get(key), text);
    EXPECT_EQ(strings.Stats(), "Locale en : 8 strings\nLocale ru : 2 strings\n");
    EXPECT_EQ(Strings::GetWithEmoji("emoji"), "Hi 😀d83dde00");
}

TEST_F(StringsTest, OneTextStandsForAllWordsThatHaveNone) {
    struct { const char* key; const char* text; } cases[] = {
        {"task_run", "Today's task"}, {"task_run_and_hide", "Today's task"}, {"task_run_and_hide_done", "Done"},
        {"task", "task"}, {"_run", "_run"}};
    game.TakeLog();
    for (auto& [key, text] : cases) {
        EXPECT_EQ(Strings::Get(key), text);
        EXPECT_TRUE(String(game.TakeLog()).Contains("There are no string with key \"" + std::string(key)));
    }
}

TEST_F(StringsTest, FillsInArguments) {
    EXPECT_EQ(Strings::Get("count", 3, "ten"), "3 of ten");
    EXPECT_EQ(Strings::Get("count", List<FormatArgument>{}), "{0} of {1}");
    strings.SetString("en", "one", "<{0}>");
    EXPECT_EQ(Strings::Get("one", List<FormatArgument>(nullptr)), "<>");
    EXPECT_THROW(Strings::Get("count", 3), FormatException);
}

TEST_F(StringsTest, ChangesTheLanguageWhileTheGameRuns) {
    int changes = 0;
    strings.LocaleChanged.Add([&] { ++changes; });
    EXPECT_FALSE(strings.SetLocale("EN"));
    EXPECT_TRUE(strings.SetLocale("ru"));
    EXPECT_EQ(Strings::Get("title"), "Магазин");
    EXPECT_EQ(Strings::Get("lines"), "lines");  // not taken from another language
    EXPECT_TRUE(strings.SetLocale("ru"));
    EXPECT_TRUE(strings.SetLocale(nullptr));
    EXPECT_EQ(Strings::Get("title"), "title");
    EXPECT_EQ(changes, 2);
}

}
