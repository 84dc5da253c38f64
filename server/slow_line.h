#pragma once
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <random>

namespace Server {

// One way of a line that takes its time, as a player's does: what it carries arrives on the main thread, in order, and
// late by the game's time. Until it is slowed down it carries all at once. Safe to use from any thread.
class SlowLine {
public:
    void SlowDown(float seconds, int seed);  // at most so many
    void Carry(std::function<void()> message, float seconds = 0);  // for which nothing else arrives
    void Lose();  // what is on its way

private:
    struct Way {
        const float slowest;
        std::minstd_rand chance;
        double delay = 0, last = 0;  // when the last message arrives
        std::deque<std::pair<double, std::function<void()>>> messages = {};  // and when each does
    };
    static void Deliver(std::weak_ptr<Way> way);
    std::shared_ptr<Way> Present();

    std::mutex lock;  // since the race detector takes an atomic pointer of g++ 12 for a race
    std::shared_ptr<Way> way;  // what is on it ends with it
};

}
