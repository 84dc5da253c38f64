#include "engine/outside/local_rules.h"
#include <gtest/gtest.h>

using namespace Engine;

TEST(LocalRules, FollowTheLanguage) {
    auto date = DateTime::FromUnixSeconds(1'709'596'800);  // 5 March 2024
    EXPECT_EQ(LocalRules::Date("en", date, "MMM dd, yyyy"), "Mar 05, 2024");
    EXPECT_EQ(LocalRules::Date("ru", date, "MMM dd, yyyy"), "мар. 05, 2024");
    EXPECT_TRUE(LocalRules::IsBefore("en", "anna", "Boris"));
    EXPECT_TRUE(LocalRules::IsBefore("ru", "ёж", "жук"));
    EXPECT_FALSE(LocalRules::IsBefore("en", "Zoe", "Émile"));
}
