#pragma once
#include "server/player.h"

namespace Server {

// The clan that the player is in, as player.clan keeps it, and what can happen there. Each operation tells his client,
// whoever acts:
//
//     Clan clan(player);
//     clan.Write(clan.Someone(), "Well played");
//
// What the others do by themselves is put off: player.Later(20, SomeoneWrites).
class Clan {
public:
    using Person = PlayerUserDataFixed;
    using Kind = ClanInfo::ChatMessagePrefixType;

    explicit Clan(Player& player);  // a refusal, if he is in none
    // He comes into one of data/clans.json, or into a new one. His client hears of it by player.clan.
    static void Enter(Player& player, String clanId, bool asLeader = false);
    static void Found(Player& player, Ref<ClanData> clan);

    SendProfileClanArgs& all;
    ClanData& data;
    UserInClanDynamicData& own;            // his own counts there
    ClanWarUserDynamicData& ownWar;        // in the clan war
    ClanBuildUserDynamicData& ownBuilding;
    Person& Member(const String& userId);  // or a refusal
    Person& Himself() { return Member(player.serverUserId); }
    Person& Someone();                     // by chance, but not him
    bool IsLeader() const { return data.leaderUsersId == player.serverUserId; }

    void Refresh();  // his own record, since he may have fought, and what is still asked for
    void Join(Ref<Person> newcomer);
    void Leave(String userId);  // after him, none of this is there any more
    void Remove(String userId);
    void Appoint(String userId);
    void ComeOnline(Person& member, bool isOnline);
    void TellData();  // has changed
    void Earn(Person& member, int influence, int battles = 1);

    // The chat keeps the latest lines, each with an id of its own, which this gives back.
    String Add(Kind kind, const Person& who, Ref<ClanChatMessageData> line);
    void Forget(String lineId);
    void Write(const Person& who, const String& text);
    void Report(const Person& who, UserStatisticType achievement);
    // Requests for cards, by the rules in the login's clanParamsData
    void Ask(const Person& who, CardInfo::CardType card);
    void Give(const Person& who, const String& requestId, int count = 1);

private:
    static void Begin(Player& player, Ref<SendProfileClanArgs> clan);
    void FillChat();
    Ref<ClanChatInfoMessageArgs> Come(Ref<Person> newcomer);
    Ref<ClanChatInfoMessageArgs> Go(const String& userId, Kind kind);
    Ref<ClanChatInfoMessageArgs> Note(Kind kind, const Person& who);
    void Count(Person& member, int change);
    void SetLeader(Person& member);
    Ref<ClanDonateCardByRarityData> RuleOf(CardInfo::CardType card) const;
    int MostAsked(const Person& who, CardInfo::CardType card) const;
    void TakeFromHimself(CardInfo::CardType card, int count);
    void GiveToHimself(CardInfo::CardType card, int count, const String& giver);

    Player& player;
};

// Each is a Player::Deed.
void SomeoneWrites(Player& player);
void SomeoneGives(Player& player);  // to the player's requests, until they are full
void SomeoneAsks(Player& player);
void SomeoneJoins(Player& player);
void SomeoneLeaves(Player& player);
void SomeoneComesOrGoes(Player& player);
void SomeoneBuilds(Player& player);
void LeaderChangesSettings(Player& player);  // if that isn't the player
void LeaderHandsOver(Player& player);        // to the player, if he gives many cards
void FriendInvites(Player& player);          // who is in no clan
void ClanLivesOn(Player& player);  // one of these after the other, for ever

}
