#include "client/common/localisation/strings_initializer.h"
#include <cstdlib>
#include "base/text/upper_case.h"
#include "client/common/localisation/strings_getter.h"
#include "common/strings.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {
namespace {

struct Languages : FreshCore {
    Languages() { setenv("LC_ALL", "ru_RU.UTF-8", 1); }
    ~Languages() {
        unsetenv("LC_ALL");
        Strings::Instance().SetLocale("en");
    }
    String Locale() { return Get<StringsInitializer>()->CurrentLocaleKey(); }
    void Settings(const char* forced, const char* available) {
        Content("localisationSettings.json", Format(R"({{
            "defaultLocale": "en", "forceDefaultLocale": {0}, "localeMap": [
                {{"language": "en", "localeKey": "en"}},
                {{"language": "ru", "localeKey": "ru", "availableDefault": {1}}}]}})",
            forced, available));
    }
};

}

TEST(StringsInitializer, TakesTheDevicesLanguageUntilThePlayerPicksOne) {
    Languages game;
    game.Start<StringsInitializer>();
    auto strings = game.Get<StringsInitializer>();
    EXPECT_TRUE(strings->isInitialized);
    EXPECT_EQ(game.Locale(), "ru");
    EXPECT_EQ(strings->CurrentLanguage(), "ru");
    EXPECT_FALSE(game.Get<Storage>()->Get<StringsInitializer::State>("strings"));

    strings->ChangeLanguage("tlh");
    EXPECT_EQ(game.Locale(), "ru");
    strings->ChangeLanguage("en");
    game.Frames(1);
    game.Restart<StringsInitializer>();
    EXPECT_EQ(game.Locale(), "en");
    EXPECT_EQ(Strings::Instance().CurrentLocale(), "en");
}

TEST(StringsInitializer, AChoiceThatCantBeReadIsNone) {
    Languages game;
    game.Start<StringsInitializer>();
    game.Get<Storage>()->PutSerialized("strings", "nonsense");
    game.Restart<StringsInitializer>();
    EXPECT_EQ(game.Locale(), "ru");
}

TEST(StringsInitializer, FollowsItsSettings) {
    const char* cases[][3] = {{"false", "true", "ru"}, {"false", "false", "en"}, {"true", "true", "en"}};
    for (auto& [forced, available, locale] : cases) {
        Languages game;
        game.Settings(forced, available);
        game.Start<StringsInitializer>();
        EXPECT_EQ(game.Locale(), locale) << forced << available;
    }
}

TEST(UpperCase, KnowsOtherAlphabets) { EXPECT_EQ(UpperCase("Ёлка, café 3 €"), "ЁЛКА, CAFÉ 3 €"); }

}
