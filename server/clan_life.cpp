// What the members of the player's clan do by themselves.
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/profile/clan_requests.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/people.h"

namespace Server {

template <class List> static auto& AnyOf(Player& player, List& list, int count) {
    return list[player.Between(0, count - 1)];
}

void SomeoneWrites(Player& player) {
    Clan clan(player);
    Json texts = ReadData("clan/talk.json");
    clan.Write(clan.Someone(), AnyOf(player, texts, int(texts.size())).get<std::string>());
}

// To the player, one after the other, and each all that he may
void SomeoneGives(Player& player) {
    Clan clan(player);
    for (auto& [id, request] : clan.all.cardRequestingMessages.Copy()) {
        if (request->userId != player.serverUserId) continue;
        player.Later(4 * 60, SomeoneGives);
        return clan.Give(clan.Someone(), id, request->maxRequestingCount);
    }
}

void SomeoneAsks(Player& player) {
    auto cards = player.CardsOf("Common");
    Clan clan(player);
    auto members = clan.all.clanMember.Copy();
    members.Remove(&clan.Himself());
    for (auto& [id, request] : clan.all.cardRequestingMessages)  // whoever has asked still waits for those
        members.RemoveAll([&](auto& one) { return one->userId == request->userId; });
    if (!members.IsEmpty())
        clan.Ask(*AnyOf(player, members, members.Count()), AnyOf(player, cards, cards.Count())->key);
}

// One of the weaker half of those who could come
void SomeoneJoins(Player& player) {
    Clan clan(player);
    auto& data = clan.data;
    if (data.currentMembers >= data.maxMembers || data.joiningType != ClanInfo::JoiningType::Open) return;
    ClanData none;
    none.clanId = "";
    auto homeless = People(player).MembersOf(none);
    homeless.RemoveAll([&](auto& one) { return one->battlePoints < data.necessaryBattlePoints; });
    if (!homeless.IsEmpty()) clan.Join(homeless[player.Between(homeless.Count() / 2, homeless.Count() - 1)]);
}

void SomeoneLeaves(Player& player) {
    Clan clan(player);
    clan.Leave(clan.Someone().userId);
}

void SomeoneComesOrGoes(Player& player) {
    Clan clan(player);
    auto& member = clan.Someone();
    clan.ComeOnline(member, !member.isOnline);
}

void LeaderChangesSettings(Player& player) {
    Clan clan(player);
    if (clan.IsLeader()) return;
    clan.data.necessaryBattlePoints = clan.data.necessaryBattlePoints ? 0 : 100;
    clan.TellData();
}

void LeaderHandsOver(Player& player) {
    Clan clan(player);
    if (!clan.IsLeader() && clan.own.currentCountDonationsCards >= 10) clan.Appoint(player.serverUserId);
}

// Into his own clan, if there is room for the player
void FriendInvites(Player& player) {
    if (player.clan) return;
    People people(player);
    for (auto& friendId : player.friendsId) {
        auto inviting = people.Find(friendId);
        if (inviting->clanId.IsNullOrEmpty()) continue;
        auto clan = people.FindClan(inviting->clanId);
        if (clan->currentMembers >= clan->maxMembers || clan->necessaryBattlePoints > player.battlePoints) continue;
        player.inviteFriendToClanRequestData =
            New<InviteFriendToClanRequestData>(inviting->playerName, friendId, clan->clanId, clan);
        return player.Tell(New<InviteFriendToClanRequestArgs>(inviting->playerName, friendId, clan->clanId, clan));
    }
}

void ClanLivesOn(Player& player) {
    static constexpr Player::Deed deeds[] = {
        SomeoneComesOrGoes, SomeoneComesOrGoes, SomeoneComesOrGoes, SomeoneWrites, SomeoneWrites, SomeoneWrites,
        SomeoneBuilds, SomeoneBuilds, SomeoneBuilds, SomeoneAsks, SomeoneJoins, SomeoneLeaves,
        LeaderChangesSettings, LeaderHandsOver};
    player.Later(40, ClanLivesOn);
    ClanWar::Of(player);  // which may end meanwhile
    AnyOf(player, deeds, std::size(deeds))(player);
}

}
