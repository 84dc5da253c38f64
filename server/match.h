#pragma once
#include <atomic>
#include <memory>
#include "server/battle.h"

namespace Server {

// Plays a written battle to the client, by the game's clock, from the moment at which it first asks for it. The battle
// lives on the main thread; requests come from any.
class Match : public std::enable_shared_from_this<Match> {
public:
    using Listener = std::function<void(const List<Ref<Invocation>>& calls)>;  // called on the main thread
    Match(const std::string& name, Listener tell) : battle(name), arena(battle.Arena()), tell(std::move(tell)) {}

    // False if the request is none for it.
    bool Take(const Invocation& request);
    // What the login says of it: none once it is over.
    Ref<LastBattle> State() const { return isOver ? nullptr : New<LastBattle>(arena, 0); }

private:
    void Join();
    void GoOn();
    void Later(std::function<void(Match&)> action);

    Battle battle;
    const String arena;
    const Listener tell;
    std::atomic<bool> isOver = false;
    bool isPlaying = false;
    double time = 0;  // until which it was played
};

}
