#pragma once
#include "client/mainmenu/player_user_data.h"
#include "client/mainmenu/top_lists.h"
#include "server/player.h"

namespace Server {

// The other players and their clans. data/people.json has a line for each, with his trophies; his arena, his level and
// his deck follow from these. data/clans.json has the clans.
class People {
public:
    explicit People(const Player& player);  // who is one of them

    Ref<PlayerUserDataFixed> Find(const String& userId) const;  // or a refusal
    List<Ref<TopUser>> Top() const;                             // the best first
    Ref<TopUser> Himself() const;                               // in place -1 if he is not among the best

    static List<Ref<TopClan>> TopClans();

private:
    Ref<TopClan> ClanOf(const PlayerUserDataFixed& person) const;
    void GiveDeck(PlayerUserDataFixed& person) const;

    const Player& player;
    List<Ref<PlayerUserDataFixed>> all;  // the best first
    List<Ref<TopClan>> clans = TopClans();
};

}
