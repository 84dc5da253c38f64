#pragma once
#include "client/arena/simulation/battle_simulation.h"
#include "server/battles/battle.h"
#include "server/battles/match_kind.h"
#include "server/battles/match_result.h"
#include "server/battles/opponent.h"

namespace Server {

// A match by the rules of its kind, between the player and somebody as strong as he is. The simulation that plays the
// first battles on the device plays this one here.
//
// online_battle.cpp has the match, online_snapshot.cpp what a client hears that comes, or comes back.
class OnlineBattle : public Battle {
public:
    static constexpr int WaveLength = 300;  // ticks

    explicit OnlineBattle(Ref<MatchPlan> plan);

    List<Ref<Invocation>> Tick() override;
    Ref<GetRestoreMatchDataArgs> Snapshot() override;
    void RepeatSpeeds() override;
    void Take(const Invocation& request) override;
    bool IsOver() const override { return isOver; }

    // For the kind of match, which says how it goes on
    TutorialSquad& Base(WarringGroup side) const { return *simulation.squads.baseSquads[int(side)]; }
    float Health(WarringGroup side) const;  // of that base; 0 when it has fallen
    bool IsBaseFallen() const { return !Health(WarringGroup::Player) || !Health(WarringGroup::Enemy); }

    const Ref<MatchPlan> plan;
    int tick = 0;

private:
    static BattleSetup Setup(const GetProfileServerArgs& player);
    void Seat();
    void SeatOpponent();
    void AddBase(WarringGroup side);
    void Play(Ref<CardActivationInfo> card);
    void Deal(List<CardInfo::CardType> cards);
    void Redeal(List<CardInfo::CardType> cards);
    int MedalsOf(WarringGroup winner) const;
    void End(GameResults verdict);

    List<Ref<SquadRestoreInfo>> Squads();
    List<Ref<FlagCapturingRestoreArgs>> Flags();
    Ref<GameplayEnvironmentArgs> Things();

    const int arenaNumber;  // of the player's own one
    const std::unique_ptr<MatchKind> kind;
    GameState state;
    List<Ref<Invocation>> told;
    const Ref<MatchResult> result = New<MatchResult>();  // fills up as he plays
    bool isOver = false;

public:
    BattleSimulation simulation;
    std::unique_ptr<Opponent> opponent;
};

}
