#include "engine/frame/aside.h"
#include <chrono>
#include <thread>
#include <unistd.h>
#include "base/values/exceptions.h"
#include "tests/support/scene_test.h"

using namespace Engine;

using AsideTest = SceneTest;

TEST_F(AsideTest, BringsEachResultToTheMainThreadInTurn) {
    std::vector<int> results;
    auto main = std::this_thread::get_id();
    for (int i = 0; i < 5; ++i) Aside([&, i] {
        EXPECT_NE(std::this_thread::get_id(), main);
        if (i == 2) throw FormatException("no result");  // which is logged, and ends nothing else
        return [&, i] {
            EXPECT_EQ(std::this_thread::get_id(), main);
            results.push_back(i);
        };
    });
    while (results.empty() || results.back() != 4) Run();
    EXPECT_EQ(results, (std::vector{0, 1, 3, 4}));
}

TEST_F(AsideTest, KeepsTheProgramFromEndingNoLongerThanOneOfManyTakes) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    auto end = [] {
        alarm(30);
        for (int i = 0; i < 1000; ++i) Aside([] {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            return [] {};
        });
        std::exit(0);
    };
    EXPECT_EXIT(end(), testing::ExitedWithCode(0), "");
}
