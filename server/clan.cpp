#include "server/clan.h"
#include "server/data.h"
#include "server/people.h"

namespace Server {

using MemberType = ClanInfo::MemberType;

template <class R> static Ref<R> Read(const char* file) {
    Json json = ReadData(file);
    FillIn(json);
    CheckNames(json, &TableOf<R>);
    return ReadRecord<R>(json);
}

static SendProfileClanArgs& ClanOf(Player& player) {
    if (!player.clan) throw Refusal("he is in no clan");
    return *player.clan;
}

Clan::Clan(Player& player)
    : all(ClanOf(player)), data(*all.clanData), own(*all.userInClanDynamicData), ownWar(*own.clanWarUserDynamicData),
      ownBuilding(*own.clanBuildUserDynamicData), player(player) {}

void Clan::Enter(Player& player, String clanId, bool asLeader) {
    auto prepared = std::exchange(player.clan, nullptr);
    People people(player);
    auto himself = people.Find(player.serverUserId);
    if (auto left = player.leftClans.Find([&](auto& one) { return one->clanData->clanId == clanId; })) {
        Begin(player, left);
        player.leftClans.Remove(left);
        Clan(player).Come(himself);
        return;
    }
    auto all = New<SendProfileClanArgs>();
    all->clanData = people.FindClan(clanId);
    auto members = all->clanMember = people.MembersOf(*all->clanData);
    auto buildings = all->clanBuildData = Read<ClanBuildData>("clan/buildings.json");
    for (auto& member : members)
        buildings->usersClanBuildData.Add(member->userId, New<ClanBuildUserData>(buildings->currentDonation, 0));
    buildings->currentDonation *= members.Count();
    Begin(player, all);
    Clan clan(player);
    if (asLeader) {
        members.Insert(0, himself);
        clan.Count(*himself, 1);
        clan.Appoint(himself->userId);
        clan.ownWar.influencePoints = prepared->userInClanDynamicData->clanWarUserDynamicData->influencePoints;
    }
    clan.FillChat();
    if (!asLeader) clan.Come(himself);
}

void Clan::Found(Player& player, Ref<ClanData> data) {
    auto himself = People(player).Find(player.serverUserId);
    data->leaderUsersId = himself->userId;
    auto all = New<SendProfileClanArgs>();
    all->clanData = data;
    all->clanBuildData = New<ClanBuildData>();
    Begin(player, all);
    Clan(player).Come(himself);
    himself->clanMemberType = MemberType::Leader;
}

void Clan::Begin(Player& player, Ref<SendProfileClanArgs> clan) {
    player.inviteFriendToClanRequestData = New<InviteFriendToClanRequestData>();
    player.clan = clan;
    auto left = player.leftClans.IsEmpty() ? nullptr : player.leftClans.Last()->userInClanDynamicData;
    auto own = clan->userInClanDynamicData = Read<UserInClanDynamicData>("clan/newcomer.json");
    if (!left) return;  // else he has had what a day brings
    own->timeRequestCardForClan = left->timeRequestCardForClan;
    own->clanBuildUserDynamicData = left->clanBuildUserDynamicData;
}

Clan::Person& Clan::Member(const String& userId) {
    auto member = all.clanMember.Find([&](auto& one) { return one->userId == userId; });
    if (!member) throw Refusal(userId + " isn't in his clan");
    return *member;
}

Clan::Person& Clan::Someone() {
    auto others = all.clanMember.Copy();
    others.RemoveAll([&](auto& one) { return one->userId == player.serverUserId; });
    if (others.IsEmpty()) throw Refusal("he is alone in his clan");
    return *others[player.Between(0, others.Count() - 1)];
}

void Clan::Refresh() {
    auto now = People(player).Find(player.serverUserId);
    auto& kept = all.clanMember[all.clanMember.IndexOf(&Himself())];
    data.totalBattlePoints += now->battlePoints - kept->battlePoints;
    now->clanMemberType = kept->clanMemberType;
    now->userClanWarData = kept->userClanWarData;
    now->isOnline = true;
    kept = now;
    for (auto& [id, request] : all.cardRequestingMessages.Copy())
        if (request->messageTime + player.clanParamsData->timeRequestCard * Second <= Now()) Forget(id);
}

void Clan::Join(Ref<Person> newcomer) {
    auto line = Come(newcomer);
    player.Tell(New<JoinToClanSuccessfullyToOtherUsersArgs>(&data, newcomer, line));
}

Ref<ClanChatInfoMessageArgs> Clan::Come(Ref<Person> newcomer) {
    all.clanMember.Add(newcomer);
    Count(*newcomer, 1);
    return Note(Kind::jcl, *newcomer);
}

void Clan::Leave(String userId) {
    auto line = Go(userId, Kind::lcl);
    player.Tell(New<LeaveClanSuccessfullyArgs>(userId, data.leaderUsersId, &data, line, nullptr));
}

void Clan::Remove(String userId) {
    auto line = Go(userId, Kind::rcl);
    player.Tell(New<RemoveUserFromClanSuccessfullyArgs>(userId, &data, line));
}

// If he was the leader, the member with the most points follows him. The player's clan waits for him.
Ref<ClanChatInfoMessageArgs> Clan::Go(const String& userId, Kind kind) {
    Ref<Person> member = &Member(userId);
    all.clanMember.Remove(member);
    Count(*member, -1);
    for (auto& [id, request] : all.cardRequestingMessages.Copy())
        if (request->userId == member->userId) Forget(id);
    if (data.leaderUsersId == member->userId) {
        data.leaderUsersId = "";
        Ref<Person> best;
        for (auto& one : all.clanMember)
            if (!best || one->battlePoints > best->battlePoints) best = one;
        if (best) SetLeader(*best);
    }
    auto line = Note(kind, *member);
    if (member->userId == player.serverUserId) player.leftClans.Add(std::exchange(player.clan, nullptr));
    return line;
}

void Clan::Count(Person& member, int change) {
    data.currentMembers += change;
    data.totalBattlePoints += change * member.battlePoints;
    member.clanId = change > 0 ? data.clanId : "";
    member.clanName = change > 0 ? data.name : "";
    member.clanBadgeType = change > 0 ? data.badgeType : ClanInfo::BadgeType::None;
    member.clanMemberType = change > 0 ? MemberType::Member : MemberType::NoClan;
    member.isOnline = true;
    member.lastOnlineDate = Now();
}

void Clan::Appoint(String userId) {
    auto& next = Member(userId);
    auto old = data.leaderUsersId;
    Member(old).clanMemberType = MemberType::Member;
    SetLeader(next);
    player.Tell(New<ChangeClanLeaderArgs>(old, userId));
    if (userId == player.serverUserId) player.Tell("clanUser.SetClanLeader");
}

void Clan::SetLeader(Person& member) {
    data.leaderUsersId = member.userId;
    member.clanMemberType = MemberType::Leader;
}

void Clan::ComeOnline(Person& member, bool isOnline) {
    member.isOnline = isOnline;
    member.lastOnlineDate = Now();
    if (isOnline) player.Tell(New<NotifyUserOnlineInClanArgs>(member.userId));
    else player.Tell(New<NotifyUserOfflineInClanArgs>(member.userId));
}

void Clan::TellData() { player.Tell(New<UpdateClanDataArgs>(&data)); }

}
