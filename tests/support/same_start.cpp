#include <gtest/gtest.h>
#include "engine/time/clock.h"
#include "engine/values/random.h"
#include "server/player.h"

// Each test begins in the same moment and with the same chance, whatever ran before it.
struct SameStart : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Engine::Clock::UseManual(-1);  // after which it begins anew
        Engine::Clock::UseManual(0.02f);
        Engine::Random::Seed(1);
        Server::Player::luck = 1;
    }
};
static const bool isListening = (testing::UnitTest::GetInstance()->listeners().Append(new SameStart), true);
