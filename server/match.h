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
    // A number instead of a name: so many squads that march and shoot for ever.
    Match(const std::string& name, const GetProfileServerArgs& player, Listener tell)
        : battle(std::isdigit(name[0]) ? Battle(std::stoi(name)) : Battle(name)), tell(std::move(tell)) {
        battle.Seat(player);
        arena = battle.Arena();
    }

    // The player awaits an opponent, who takes some seconds to be found, unless the player gives up before.
    void Seek(BattleType type);
    void GiveUp();

    // False if the request is none for it.
    bool Take(const Invocation& request);
    // What the login says of it: none before it begins and once it is over.
    Ref<LastBattle> State() const { return stage == Running ? New<LastBattle>(arena, 0) : nullptr; }

private:
    enum Stage { Sought, Running, Over };

    void Find(double time, BattleType type);
    void Join();
    void Leave();
    void GoOn();
    void Later(std::function<void(Match&)> action);

    Battle battle;
    String arena;  // stays as it is
    const Listener tell;
    std::atomic<Stage> stage = Running;
    bool isPlaying = false;
    double time = 0;  // until which it was played
};

}
