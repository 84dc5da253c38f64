#include "server/slow_line.h"
#include "engine/frame/frame.h"
#include "engine/time/clock.h"

namespace Server {

using Engine::Clock, Engine::Frame;

void SlowLine::SlowDown(float seconds, int seed) {
    std::lock_guard guard(lock);
    way = std::make_shared<Way>(seconds, std::minstd_rand(seed));
}

void SlowLine::Lose() {
    std::lock_guard guard(lock);
    if (way) way = std::make_shared<Way>(way->slowest, way->chance);
}

std::shared_ptr<SlowLine::Way> SlowLine::Present() {
    std::lock_guard guard(lock);
    return way;
}

// A line is quick or slow for some messages in a row.
void SlowLine::Carry(std::function<void()> message, float seconds) {
    auto here = Present();
    if (!here) return message();
    Frame::Post([=, here = std::weak_ptr(here), message = std::move(message)] {
        auto way = here.lock();
        if (!way) return;
        if (way->chance() % 5 == 0) way->delay = std::uniform_real_distribution(0.f, way->slowest)(way->chance);
        way->last = std::max(way->last, Clock::RealTime() + way->delay) + seconds;
        way->messages.emplace_back(way->last, message);
        Deliver(here);
    });
}

// Each message has its turn once, but what arrives is the first that is on its way.
void SlowLine::Deliver(std::weak_ptr<Way> here) {
    auto way = here.lock();
    if (!way) return;
    if (Clock::RealTime() < way->messages.front().first) return Frame::Post([=] { Deliver(here); });
    auto message = std::move(way->messages.front().second);
    way->messages.pop_front();
    message();
}

}
