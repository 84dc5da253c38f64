#pragma once
#include "server/battles/online_battle.h"

namespace Server {

// A friend's match, which has gone on for a while when the player comes to watch it.
class WatchedBattle : public OnlineBattle {
public:
    static Ref<MatchPlan> Plan(const Player& player, const String& friendId);
    explicit WatchedBattle(Ref<MatchPlan> plan);

    List<Ref<Invocation>> Tick() override;
    Ref<GetRestoreMatchDataArgs> Snapshot() override;
    void Take(const Invocation& request) override;
};

// For whoever doesn't play himself: a card of the player's hand, if he can pay for it, where it is needed most.
void PlayHand(OnlineBattle& match);

}
