#pragma once
#include "client/arena/simulation/battle_simulation.h"
#include "server/battles/battle.h"
#include "server/battles/opponent.h"

namespace Kestrova::Client { struct GetProfileServerArgs; }

namespace Server {

// A match by the rules, between the player and somebody as strong as he is. The simulation that plays the first battles
// on the device plays this one here. Whoever's base stands better after three minutes has won, or at once when one
// falls.
//
// online_battle.cpp has the match, online_snapshot.cpp what a client hears that comes, or comes back.
class OnlineBattle : public Battle {
public:
    struct Clan {
        std::string name;
        ClanInfo::BadgeType badge = ClanInfo::BadgeType::None;
    };
    OnlineBattle(const GetProfileServerArgs& player, BattleType type, const Clan& clan);

    List<Ref<Invocation>> Tick() override;
    Ref<GetRestoreMatchDataArgs> Snapshot() override;
    void Take(const Invocation& request) override;
    bool IsOver() const override { return isOver; }

private:
    static constexpr int Length = 1800, WaveLength = 300;  // ticks

    static BattleSetup Setup(const GetProfileServerArgs& player);
    void Seat(const GetProfileServerArgs& player, const Clan& clan);
    void SeatOpponent(const GetProfileServerArgs& player);
    void AddBase(WarringGroup side);
    void Play(Ref<CardActivationInfo> card);
    void Redeal(List<CardInfo::CardType> cards);
    void Judge();

    List<Ref<SquadRestoreInfo>> Squads();
    List<Ref<FlagCapturingRestoreArgs>> Flags();
    Ref<GameplayEnvironmentArgs> Things();

    const BattleType type;
    const String arena;
    const int arenaNumber, ammoReward;
    GameState state;
    List<Ref<Invocation>> told;
    BattleSimulation simulation;
    std::unique_ptr<Opponent> opponent;
    int tick = 0;
    bool isOver = false;
};

}
