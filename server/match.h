#pragma once
#include <atomic>
#include <memory>
#include "server/battles/battle.h"

namespace Server {

// Plays a battle to the client, by the game's clock, from the moment at which it first asks for it. The battle lives on
// the main thread, as do its records and the ground on which it is fought; requests come from any.
class Match : public std::enable_shared_from_this<Match> {
public:
    using Begin = std::function<std::unique_ptr<Battle>()>;                 // both are called on the main thread
    using Listener = std::function<void(const List<Ref<Invocation>>& calls)>;
    Match(BattleType type, std::string arena, Begin begin, Listener tell)
        : type(type), arena(std::move(arena)), begin(std::move(begin)), tell(std::move(tell)) {}

    // The player awaits an opponent, who takes some seconds to be found, unless the player gives up before.
    void Seek();
    void GiveUp();
    void Return();     // he has left it for the menu, and comes back
    // He has a new line. If the old one didn't bring him the result, he finds the match as it ended.
    void Reconnect(bool isResultLost);

    // False if the request is none for it.
    bool Take(const Invocation& request);
    // What the login says of it: none before it begins and once it is over.
    Ref<LastBattle> State() const { return stage == Running ? New<LastBattle>(arena, 0) : nullptr; }
    int Seconds() const { return int(time - began); }  // that were played
    bool IsLeft() const { return isLeft; }  // the player is in the menu meanwhile
    const Battle* Played() const { return stage == Running ? battle.get() : nullptr; }

private:
    enum Stage { Sought, Running, Over };

    void Find(double time);
    void Hear(const Invocation& request);
    void Join();
    void GoOn();
    void Later(std::function<void(Match&)> action);

    const BattleType type;
    const std::string arena;
    const Begin begin;
    const Listener tell;
    std::atomic<Stage> stage = Running;
    std::atomic<bool> isPlayerNew = false;  // or comes back, but heard nothing of the battle meanwhile
    std::atomic<bool> isLeft = false;
    std::unique_ptr<Battle> battle;  // none before the client asks for it
    double began = 0, time = 0;      // what was played of it lies between them
};

}
