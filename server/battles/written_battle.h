#pragma once
#include <cmath>
#include <deque>
#include <functional>
#include <vector>
#include "client/common/improvements/general_improvement.h"
#include "client/common/improvements/squad_improvement.h"
#include "client/common/improvements/tactical_improvement.h"
#include "client/rpc/battle_user/match_restore.h"
#include "common/data/card_data.h"
#include "framework/rpc/invocation.h"
#include "server/data.h"

namespace Kestrova::Client { struct GetProfileServerArgs; }

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

inline float Distance(Vector2 a, Vector2 b) { return std::hypot(a.x - b.x, a.y - b.y); }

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
//             [12, "MoveToPoint", {"squadId": "#Rookie", "point": {"x": 0, "y": 4}}],
//             [14, "Play", "DeploySniper", "Right"]  # as if the player did
//         ]
//     }
//
// "#Rookie" stands for that squad's number, "#Player" and "#Enemy" for that of any squad of theirs. A record of a squad
// has the values of its type and level, except for those that are given.
//
// The squads march, shoot what comes near and fall by themselves. Nobody wins before the story says so, unless the
// battle is open ("isOpen": true): then there is an opponent, who plays, and the better one wins.
class Battle {
public:
    static constexpr float TickLength = 0.1f;  // in seconds

    explicit Battle(const std::string& name);
    explicit Battle(int squads);  // so many, half on each side, that march and shoot for ever

    // The player comes with his own name, cards and deck, instead of those in the file. An open battle is in his arena.
    void Seat(const GetProfileServerArgs& player);

    // What the server tells as the next tick passes: each call goes to the client, or straight to BattleUser by
    // Utils::RpcSendOnClient.
    List<Ref<Invocation>> Tick();
    // All that there is to know now, for a client that comes, or comes back.
    Ref<GetRestoreMatchDataArgs> Snapshot() const;

    // What the player does (battle_cards.cpp)
    void Order(int squadId, Vector2 place);  // sends a squad somewhere
    void Halt(int squadId);
    void Play(CardInfo::CardType card, BattleInfo::Lane lane);
    void Play(CardInfo::CardType card, Vector2 place);
    void HideFog();
    void ShowEmoji(const String& emoji);

    bool IsOver() const { return isOver; }  // after the result
    String Arena() const { return arena; }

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
    void Follow(Ref<Record> argument);
    void Tell(const char* call, Ref<Record> argument);

    void Aim(Squad& squad);
    void March(Squad& squad);
    void Fire(Squad& squad);
    void Hit(Squad& squad, const SquadSpawnData& by);
    void BuryTheDead();
    void Remove(int squadId);
    void Heal(const List<int>& squadIds, const std::function<float(const CombatantSpawnData&)>& gain);

    Ref<CardData> DataOf(CardInfo::CardType card) const;
    void Later(float seconds, Json line);
    void SetPoints(int points);
    void Refill();
    void Play(CardInfo::CardType card, Vector2 place, const Json& way);
    void Draw(CardInfo::CardType played);
    void Land(CardInfo::CardType card, const std::string& squad, Vector2 place);
    void Strike(CardInfo::CardType card, Vector2 place);
    void CallCommander(Vector2 place);
    void Hurt(Vector2 place, float radius, float damage, float delay);

    // Of an open battle (battle_rules.cpp)
    void Decide();
    void Look();
    void PlayForOpponent();
    void TakeFlag(BattleInfo::FlagType type);
    void Judge();

    Ref<SquadSpawnData> NewSquad(const std::string& type, int level, int combatants);
    void Complete(Json& json);
    Squad* Find(int squadId);
    int NumberOf(const std::string& name) const;

    Map<String, Ref<ImprovementSquadData>> types;
    List<Ref<CardData>> cards;
    Map<String, String> squadsOfCards;
    Map<String, Ref<ImprovementTacticalData>> tacticals;
    Map<String, Ref<ImprovementGeneralData>> commanders;
    struct Flag {
        WarringGroup owner = WarringGroup::None, taker = WarringGroup::None;
        int ticks = 0;  // for which it is being taken
    };
    std::map<BattleInfo::FlagType, Flag> flags;
    std::deque<CardInfo::CardType> opponentPile;
    int opponentPoints = 5;
    bool isOpen = false;

    std::map<CardInfo::CardType, int> levels;  // of the player's cards
    std::deque<CardInfo::CardType> pile;       // of his deck, from which he draws
    String arena;
    Json story;
    size_t next = 0;  // line of the story
    int tick = 0, stageEnd = 0, lastSquadId = 10;
    bool isOver = false;
    Ref<GetRestoreMatchDataArgs> state;
    std::vector<Squad> squads;
    List<Ref<Invocation>> told;
};

}
