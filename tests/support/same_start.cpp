#include "tests/support/same_start.h"
#include <gtest/gtest.h>
#include "engine/time/clock.h"
#include "engine/values/random.h"
#include "server/player.h"

void StartTheSame(int chance) {
    Engine::Clock::UseManual(-1);  // after which it begins anew
    Engine::Clock::UseManual(0.02f);
    Engine::Random::Seed(chance);
    Server::Player::luck = chance;
}

struct SameStart : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { StartTheSame(); }
};
static const bool isListening = (testing::UnitTest::GetInstance()->listeners().Append(new SameStart), true);
