#include "base/values/event.h"
#include <gtest/gtest.h>
#include <thread>

using namespace Vantrel;

namespace {

struct Listener : Mortal {
    std::vector<int> heard;
    void Ignore() {}
    void Hear(int what) { heard.push_back(what); }
    void HearAndLeave(int) { event->Remove(this, &Listener::HearAndLeave), heard.push_back(-1); }
    Event<int>* event = nullptr;
    using Mortal::Vanish;
};

}

TEST(Event, CallsHandlersAsTheyStoodWhenTheRaiseBegan) {
    Event<int> event;
    Listener a, b;
    a.event = &event;
    event.Add(&a, &Listener::HearAndLeave);
    event.Add(&a, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    event.Add([&](int) { event.Add(&b, &Listener::Hear); });
    event(1);
    EXPECT_EQ(a.heard, (std::vector{-1, 1, 1}));
    EXPECT_TRUE(b.heard.empty());
    event.Remove(&a, &Listener::Hear);
    event.AddIfMissed(&a, &Listener::Hear);
    event(2);
    EXPECT_EQ(a.heard, (std::vector{-1, 1, 1, 2}));
    EXPECT_EQ(b.heard, std::vector{2});
}

TEST(Event, NamesWhoListens) {
    Event<int> event;
    Listener a;
    event.Add(&a, &Listener::Hear);
    event.Add([](int) {});
    EXPECT_EQ(event.Owners(), (std::vector<std::string>{"(anonymous namespace)::Listener", "a function"}));
}

TEST(Event, SkipsWhatIsGone) {
    Event<int> event;
    Listener a;
    event.Add(&a, &Listener::Hear);
    a.Vanish();
    event(1);
    EXPECT_TRUE(a.heard.empty());
}

TEST(Event, AnyThreadMayAddAndRemoveDuringARaise) {
    Event<int> event;
    Listener always, sometimes;
    event.Add(&always, &Listener::Hear);
    std::thread other([&] {
        for (int i = 0; i < 1000; ++i) {
            event.Add(&sometimes, &Listener::Ignore);
            event.Remove(&sometimes, &Listener::Ignore);
        }
    });
    for (int i = 0; i < 1000; ++i) event(i);
    other.join();
    EXPECT_EQ(always.heard.size(), 1000u);
}

TEST(Event, KeepsSharedListenersUntilTheyLeave) {
    struct Guest : Shared {
        explicit Guest(bool& isHere) : isHere(isHere) { isHere = true; }
        ~Guest() { isHere = false; }
        void Greet() {}
        bool& isHere;
    };
    bool isHere;
    Event<int> event;
    event.Add(New<Guest>(isHere).Get(), &Guest::Greet);
    event(1);
    EXPECT_TRUE(isHere);
    event.Clear();
    EXPECT_FALSE(isHere);
}
