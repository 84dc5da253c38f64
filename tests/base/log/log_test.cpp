#include "base/log/log.h"
#include <gtest/gtest.h>
#include "base/log/check.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {
namespace {

PLAIN_ENUM(Side, Left, Right)

std::string lines;
void Keep(std::string_view kind, std::string_view line) { lines += std::string(kind) + " " + std::string(line) + "\n"; }

struct Shop {
    template <class... Args> static std::vector<int> Say(Args... args) {
        Log::Warning(args...);
        return {};
    }
    void Open() {
        Log::Warning("no {0} and {1}", "abc", nullptr);
        [] { Log::Error("{{{0}}} {1} {2}", Side::Left, 5, New<Callback>("time", nullptr)); }();
    }
};

struct LogTest : testing::Test {
    LogTest() { Log::output = Keep, lines = ""; }
    ~LogTest() { Log::output = before, Log::Enable(); }
    decltype(Log::output) before = Log::output;
};

TEST_F(LogTest, NamesTheClassAndShowsArgumentsAsJson) {
    Shop().Open();
    EXPECT_EQ(lines, "warning <b>[Shop]</b> no \"abc\" and null\n"
                     "error <b>[Shop]</b> {\"Left\"} 5 {\"componentId\":\"time\",\"methodName\":null}\n");
}

TEST_F(LogTest, TakesOutsideTextAsItIs) {
    Log::Error(String("{5} {"));
    EXPECT_TRUE(lines.ends_with("{5} {\n"));
    EXPECT_THROW(Log::Error("{1}", 5), FormatException);
    Log::Debug("{0} says {1}", Side::Left, String("{1}"));
    EXPECT_TRUE(lines.ends_with("debug Left says {1}\n"));
}

TEST_F(LogTest, WritesOnlyForDevelopersWhenDisabled) {
    Log::Info("nothing");
    Log::Disable();
    Log::Error("nothing {7}");
    Log::Debug("ws open");
    EXPECT_EQ(lines, "debug ws open\n");
}

TEST(Check, ThrowsWithItsMessage) {
    Check::NotNull(String(""), "{7}");
    EXPECT_THROW(Check::IsNull(String(""), "there"), CheckingException);
    EXPECT_THROW(Check::False<ArgumentException>(true, "there"), ArgumentException);
    try {
        Check::True(false, "Class {0} must be a base class of {1}", "A", String("B"));
        FAIL();
    } catch (const CheckingException& failure) {
        EXPECT_STREQ(failure.what(), "Class \"A\" must be a base class of \"B\"");
    }
}

}
}
