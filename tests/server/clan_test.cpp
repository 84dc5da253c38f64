#include "server/clan.h"
#include <gtest/gtest.h>
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/profile/clan_requests.h"
#include "server/data.h"
#include "tests/support/fresh_core.h"

namespace Server {

using CardType = CardInfo::CardType;
using Joining = ClanInfo::JoiningType;

// The stand-in server's player and his clan.
class ServerClan : public testing::Test {
protected:
    std::string Ask(const std::string& request, Ref<Record> argument = nullptr) {
        size_t dot = request.find('.');
        try {
            return Hear(player->Answer({request.substr(0, dot), request.substr(dot + 1), argument}));
        } catch (const Refusal& refusal) {
            return refusal.what();
        }
    }
    std::string Hear(List<Ref<Invocation>> calls) {
        heard = calls;
        std::string told;
        for (auto& call : calls) told += (told.empty() ? "" : " ") + call->methodName;
        return told;
    }
    std::string Do(Player::Deed deed) {  // others, by themselves
        player->Later(1, deed);
        return Hear(player->Pass(1));
    }
    template <class R> Ref<R> Heard(int call = 0) { return As<R>(heard[call]->arguments); }
    std::string Join(const std::string& clan) { return Ask("profile.joinToClan", New<JoinToClanArgs>(clan)); }
    std::string Search(ClanSearchArgs wish) {
        Ask("clanUser.clanSearch", New<ClanSearchArgs>(wish));
        std::string names;
        for (auto& clan : Heard<SendFoundClansArgs>()->clans) names += (names.empty() ? "" : ", ") + clan->name;
        return names;
    }

    FreshCore game;
    Ref<Player> player = Player::Load("regular");
    List<Ref<Invocation>> heard;
};

constexpr auto Everywhere = ClanInfo::Location::All;

TEST_F(ServerClan, IsFoundByTheFilter) {
    EXPECT_EQ(Search({"TIGER", 1, 50, 0, false, Everywhere}), "Paper Tigers");
    EXPECT_EQ(Search({"", 1, 50, 0, false, ClanInfo::Location::Korean}), "한국 전선");
    EXPECT_EQ(Search({"", 1, 50, 60'000, false, Everywhere}), "Night Shift, Iron Fist, Сибирь, Wolves");
    EXPECT_EQ(Search({"", 50, 50, 0, false, Everywhere}), "");
    auto open = Search({"", 1, 50, 0, true, Everywhere});
    EXPECT_NE(open.find("Rookies United"), open.npos);
    EXPECT_EQ(open.find("Wolves"), open.npos);
}

TEST_F(ServerClan, TakesWhomItWants) {
    auto why = [&] { return Heard<JoinToClanUnSuccessfullyArgs>()->joinToClanUnSuccessfullyType; };
    using Why = ClanInfo::JoinToClanUnSuccessfullyType;
    for (auto& [clan, reason] : std::map<std::string, Why>{{"clan-1", Why::MaxMembers},
            {"clan-6", Why::NotEnoughBattlePoints}, {"clan-20", Why::ClanIsClosed}, {"gone", Why::ClanRemoved}}) {
        EXPECT_EQ(Join(clan), "JoinToClanUnSuccessfully");
        EXPECT_EQ(why(), reason) << clan;
    }
    EXPECT_EQ(Join("clan-17"), "JoinToClanSuccessfully");
    auto& clan = *Heard<JoinToClanSuccessfullyArgs>()->sendProfileClanArgs;
    EXPECT_EQ(clan.clanData->currentMembers, 22);
    EXPECT_EQ(clan.clanMember.Count(), 22);
    EXPECT_EQ(clan.messagesId.Count(), 94) << "100, but for what nobody waits for any more";
    EXPECT_EQ(Clan(*player).ownWar.influencePoints, 0);
    EXPECT_TRUE(clan.messagesId.Last().Contains("jcl"));
    EXPECT_EQ(Join("clan-18"), "he is in a clan");

    EXPECT_EQ(Ask("clanUser.leaveClan", New<LeaveClanArgs>("clan-17", nullptr)), "LeaveClanSuccessfully");
    EXPECT_EQ(Ask("clanUser.leaveClan"), "he is in no clan");
}

TEST_F(ServerClan, IsFoundedForAmmo) {
    auto found = [&](const char* name) {
        return Ask("clanUser.createClan", New<ClanCreateArgs>(name, ClanInfo::BadgeType::Badge_4, "", Joining::Open, 0,
                                                              ClanInfo::Location::Russian));
    };
    EXPECT_EQ(found("wolves"), "ClanCreateUnsuccessfully");
    EXPECT_EQ(Heard<ClanCreateUnsuccessfullyArgs>()->clanCreateResult, ClanCreateResult::ErrorAlreadyExist);
    int ammo = player->ammo;
    EXPECT_EQ(found("Herons"), "ClanCreateSuccessfully");
    EXPECT_EQ(player->ammo, ammo - 1000);
    EXPECT_TRUE(Clan(*player).IsLeader());
    EXPECT_EQ(Search({"herons", 1, 50, 0, false, Everywhere}), "Herons");

    EXPECT_EQ(Hear(player->Pass(15)), "JoinToClanSuccessfullyToOtherUsers");
    EXPECT_EQ(Clan(*player).data.currentMembers, 2);
    Ask("clanUser.leaveClan");
    EXPECT_EQ(Search({"herons", 1, 50, 0, false, Everywhere}), "Herons") << "whose other member is still there";
    auto herons = Heard<SendFoundClansArgs>()->clans[0]->clanId;
    EXPECT_EQ(found("Herons"), "ClanCreateUnsuccessfully");
    EXPECT_EQ(Heard<ClanCreateUnsuccessfullyArgs>()->clanCreateResult, ClanCreateResult::ErrorInsufficientFunds);
    Join(herons);
    EXPECT_EQ(player->clan->messagesId.Count(), 4) << "each who came or went, since it was founded";
}

TEST_F(ServerClan, InvitesByAFriend) {
    EXPECT_EQ(Ask("profile.acceptJoinToClan"), "JoinToClanUnSuccessfully");
    EXPECT_EQ(Do(FriendInvites), "InviteFriendToClanRequest");
    Ask("profile.declineJoinToClan");
    EXPECT_TRUE(player->inviteFriendToClanRequestData->fromUserId.IsNullOrEmpty()) << "or the menu goes on telling of it";
    EXPECT_EQ(Ask("profile.acceptJoinToClan"), "JoinToClanUnSuccessfully");
    Do(FriendInvites);
    EXPECT_EQ(Ask("profile.acceptJoinToClan"), "JoinToClanSuccessfully");
    EXPECT_EQ(Clan(*player).data.name, "Quiet Ones");
    EXPECT_EQ(Do(FriendInvites), "");

    EXPECT_EQ(Ask("clanUser.removeUserFromClan", New<RemoveUserFromClanArgs>("player-3")), "he doesn't lead his clan");
    EXPECT_EQ(Do(LeaderChangesSettings), "UpdateClanData");
    for (int i = 0; i < 100; ++i) player->Pass(40);
    EXPECT_TRUE(player->clan) << "who only looks around, or has lost his line, stays in his clan";
}

TEST_F(ServerClan, ObeysItsLeader) {
    player = Player::Load("veteran", game.folder + "/account.json");
    EXPECT_EQ(Ask("clanUser.getProfileClanUser"), "SendProfileClan");
    auto& clan = *player->clan;
    int members = clan.clanMember.Count();
    EXPECT_GT(members, 30);
    EXPECT_EQ(clan.clanData->currentMembers, members);
    auto someone = Clan(*player).Someone().userId;

    Ask("clanUser.clanChangeData", New<ClanChangeDataArgs>(clan.clanData->clanId, "Come in", 0, 500,
        ClanInfo::BadgeType::Badge_9, Everywhere, Joining::Closed));
    EXPECT_EQ(Heard<UpdateClanDataArgs>()->clanData->description, "Come in");
    EXPECT_EQ(Do(SomeoneJoins), "") << "it is closed";
    auto remove = [&] { return Ask("clanUser.removeUserFromClan", New<RemoveUserFromClanArgs>(someone)); };
    EXPECT_EQ(remove(), "RemoveUserFromClanSuccessfully");
    EXPECT_TRUE(Heard<RemoveUserFromClanSuccessfullyArgs>()->infoMessage->messageId.Contains("rcl"));
    EXPECT_EQ(remove(), someone + " isn't in his clan");
    auto next = Clan(*player).Someone().userId;
    EXPECT_EQ(Ask("clanUser.appointUserToClanLeader", New<AppointUserToClanLeaderArgs>(next)), "ChangeClanLeader");
    EXPECT_FALSE(Clan(*player).IsLeader());

    player = Player::Load("veteran", game.folder + "/account.json");
    EXPECT_EQ(player->clan->clanMember.Count(), members - 1);
    EXPECT_EQ(player->clan->clanData->leaderUsersId, next);
}

TEST_F(ServerClan, GivesCards) {
    Join("clan-17");
    Clan clan(*player);
    int& cards = player->Card(CardType::DeployRookie).cardCount;
    cards = 9;
    EXPECT_THROW(clan.Ask(clan.Himself(), CardType::DeployTeslaTank), Refusal) << "it is too rare to be given";
    clan.Ask(clan.Himself(), CardType::DeployRookie);
    EXPECT_THROW(clan.Ask(clan.Himself(), CardType::DeployRookie), Refusal);
    EXPECT_EQ(Do(SomeoneGives), "UpdateCardRequestingMessage");
    EXPECT_GT(cards, 9);
    EXPECT_EQ(clan.own.cardsReceivedData->listUsers.Count(), 1);
    auto request = Heard<UpdateCardRequestingMessageArgs>()->messageId;
    EXPECT_THROW(clan.Give(clan.Himself(), request), Refusal);

    clan.Ask(clan.Someone(), CardType::DeployRookie);
    auto other = clan.all.messagesId.Last();
    int before = cards;
    clan.Give(clan.Himself(), other, 6);
    EXPECT_EQ(cards, before - 6);
    EXPECT_THROW(clan.Give(clan.Himself(), other), Refusal);

    EXPECT_EQ(Do(LeaderHandsOver), "");
    clan.own.currentCountDonationsCards = 10;
    EXPECT_EQ(Do(LeaderHandsOver), "ChangeClanLeader SetClanLeader");
}

TEST_F(ServerClan, LivesOn) {
    Join("clan-17");
    for (int i = 0; i < 300 && player->clan; ++i) player->Pass(7);
    for (auto deed : {SomeoneWrites, SomeoneAsks, SomeoneJoins, SomeoneLeaves, SomeoneComesOrGoes})
        EXPECT_TRUE(!player->clan || !Do(deed).empty());
    EXPECT_TRUE(!player->clan || player->clan->messagesId.Count() <= 100);
}

}
