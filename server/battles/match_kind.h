#pragma once
#include <memory>
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/profile/player_user_data.h"

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

class OnlineBattle;
struct Player;

// Who fights where, and with which cards. Threads can't share it, but as bytes it goes from one to the other.
MESSAGE(MatchPlan,
    (BattleType) type,
    (String) arena,
    (Ref<GetProfileServerArgs>) player,  // as this match knows him: the deck that he takes along is his only one
    (String) clan,                       // empty without one
    (ClanInfo::BadgeType) badge,
    (Ref<PlayerUserDataFixed>) opponent,  // none: somebody as good as the player
    (Ref<DeckData>) opponentsDeck,  // none: cards that suit the player
    (int) opponentsLead,            // levels by which those are better
    (int) streak,                   // of the player
    (bool) isWatched);              // by him, while a friend has his seat

void TakeAlong(MatchPlan& plan, CardInfo::Nation nation, List<CardInfo::CardType> cards);  // as the player's deck

// A kind of match, with its rules: where it is fought and with which cards, how it goes on, and how it ends. All kinds
// are in match_kinds.cpp.
class MatchKind {
public:
    static constexpr float VictoryPoints = 100;  // at first, of either side

    // The next match of this player. Throws a Refusal if he has no deck for it.
    static Ref<MatchPlan> Plan(const Player& player, BattleType type);
    static std::unique_ptr<MatchKind> Of(const MatchPlan& plan);
    virtual ~MatchKind() = default;

    virtual void Begin(OnlineBattle&) {}
    virtual GameResults Tick(OnlineBattle& match) = 0;  // None while it goes on
    virtual void Reward(GameResultArgs&) {}             // changes what an ordinary match would bring
    // Says in the snapshot how this match stands, and tells what comes after it.
    virtual void Restore(OnlineBattle& match, GetRestoreMatchDataArgs& snapshot);

protected:
    virtual void Prepare(const Player&, MatchPlan&) const {}  // begins with the player's own arena and cards

    int TicksLeft(const OnlineBattle& match) const;
    List<int> stages = {1800};  // their lengths in ticks, up to the present one: the regular time, then what is added
};

}
