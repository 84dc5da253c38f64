#pragma once
#include "client/rpc/profile/player_user_data.h"
#include "client/rpc/profile/top_lists.h"
#include "server/player.h"

namespace Server {

// The other players and their clans. data/people.json has a line for each, with his trophies; his arena, his level and
// his deck follow from these. data/clans.json has the clans. Those in which the player is or was are as he knows them.
class People {
public:
    using Person = PlayerUserDataFixed;

    explicit People(const Player& player);  // who is one of them

    bool Has(const String& userId) const;
    Ref<Person> Find(const String& userId) const;  // or a refusal
    List<Ref<TopUser>> Top() const;                // the best first
    Ref<TopUser> Himself() const;                  // in place -1 if he is not among the best

    List<Ref<ClanData>> clans;                          // the best first
    Ref<ClanData> FindClan(const String& clanId) const;  // or a refusal
    List<Ref<Person>> MembersOf(const ClanData& clan) const;
    int LevelOf(const ClanData& clan) const;  // of its members, on average
    List<Ref<TopClan>> TopClans() const;

private:
    void Add(const String& userId, const String& name, int battlePoints, const ClanData* clan = nullptr);
    void FillClans();
    void TakeFrom(const SendProfileClanArgs& clan);
    void Describe(Person& person) const;
    void GiveDeck(Person& person) const;

    const Player& player;
    List<Ref<Person>> all;  // the best first
};

}
