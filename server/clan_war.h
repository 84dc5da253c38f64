#pragma once
#include "client/rpc/clan_user/clan_war.h"

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

struct Player;

// The war that the player's clan fights against five others, as the client is told of it. A hex belongs to the clan
// that has put the most influence into it, once that reaches its price. This then rises to what it takes to outdo it.
struct ClanWar : SetClanWarStateArgs {
    DERIVED(ClanWar, SetClanWarStateArgs)
    KEPT(
        (String) clanId,        // the player's
        (int64_t) foughtUntil,  // where the other players have come to
        (bool) isAnnounced)     // to the player

    // As it is now: the others have gone on since anybody last asked, and the player is told if that has ended it.
    // Refuses a player without a clan.
    static ClanWar& Of(Player& player);

    HexData& Hex(const HexPosition& at) const;  // or a refusal
    bool IsBeside(const HexData& hex, const String& clan) const;  // what that clan owns
    void AddInfluence(const ClanWarParams& rules, HexData& hex, const String& clan, int points);
    int InfluenceOf(const String& clan) const;   // in all that can be won
    int ChestLevelOf(const String& clan) const;  // 5 for the first place, 0 for the last

private:
    void Begin(Player& player, int64_t time);
    void GoOnWithAnotherClan(Player& player);
    void Fight(Player& player);
    void EndDay(const ClanWarParams& rules);
    void Stop(const ClanWarParams& rules);
    void End(Player& player);
    void AddReward(const HexData& hex, HexRewardType type);
};

}
