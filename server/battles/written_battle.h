#pragma once
#include <functional>
#include <vector>
#include "common/data/squad_improvement.h"
#include "server/battles/battle.h"
#include "server/data.h"

namespace Server {

// A battle that is written down, for looking at the arena. Its file in data/battles/ has a line for whatever happens,
// with its second: a squad that comes, on a lane or on a way of its own, or a call of the server as in answers.json.
//
//     {
//         "arena": "arena_1",
//         "begin": "@battles/begin.json",  // a GetRestoreMatchDataArgs: the match as it stands at first
//         "isSpectator": true,             // if the player only watches it
//         "story": [
//             [2, "Player", "Rookie", "Left"],
//             [3.5, "Enemy", "Watchtower", [20, 84]],
//             [12, "MoveToPoint", {"squadId": "#Rookie", "point": {"x": 0, "y": 4}}]
//         ]
//     }
//
// "#Rookie" stands for that squad's number, "#Player" and "#Enemy" for that of any squad of theirs. A record of a squad
// has the values of its type and level, except for those that are given.
//
// The squads march, shoot what comes near and fall by themselves (written_squads.cpp). The player can send his around,
// but his cards do nothing, and nobody wins before the story says so.
class WrittenBattle : public Battle {
public:
    explicit WrittenBattle(const std::string& name);
    explicit WrittenBattle(int squads);  // so many, half on each side, that march and shoot for ever

    List<Ref<Invocation>> Tick() override;
    Ref<GetRestoreMatchDataArgs> Snapshot() override;
    void Take(const Invocation& request) override;
    bool IsOver() const override { return isOver; }

    String arena;

private:
    struct Squad {
        Ref<SquadRestoreInfo> info;
        std::vector<Vector2> way;  // still to go
        int reload = 0;            // ticks
        bool isMoving = false, isImmortal = false;

        SquadSpawnData* operator->() const { return info->squadData.Get(); }
    };

    void Happen(const Json& line);
    void Come(WarringGroup side, const std::string& type, const Json& line);
    void Say(const std::string& call, Json argument);
    void FollowSquads(Ref<Record> argument);
    void FollowMatch(Ref<Record> argument);
    void Tell(const char* call, Ref<Record> argument);

    void Aim(Squad& squad);
    void March(Squad& squad);
    void Fire(Squad& squad);
    void Hit(Squad& squad, const SquadSpawnData& by);
    void BuryTheDead();
    void Remove(int squadId);
    void AddHp(const List<int>& squadIds, const std::function<float(const CombatantSpawnData&)>& gain);

    Ref<SquadSpawnData> NewSquad(const std::string& type, int level, int combatants);
    void Complete(Json& json);
    Squad* Find(int squadId);
    int NumberOf(const std::string& name) const;

    Map<String, Ref<ImprovementSquadData>> types;
    Json story;
    size_t next = 0;  // line of the story
    int tick = 0, stageEnd = 0, lastSquadId = 10;
    bool isOver = false;
    Ref<GetRestoreMatchDataArgs> state;
    std::vector<Squad> squads;
    List<Ref<Invocation>> told;
};

}
