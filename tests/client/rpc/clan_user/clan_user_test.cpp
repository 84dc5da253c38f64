/*
 * Checks the clan messages in two ways: the bytes that their records are written as, and the
 * events that ClanUser raises when the server calls. The first tests need no ClanUser; those on
 * Calls listen to one and compare the words that its handlers leave behind, in order.
 */
#include "client/rpc/clan_user/clan_user.h"
#include <gtest/gtest.h>
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/membership.h"
#include "tests/support/record_bytes.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;

TEST(ClanMessages, HaveTheAgreedBytes) {
    // The length of what follows, 5, then the tag of the first field, the text's own length, 3,
    // and its letters.
    EXPECT_EQ(Bytes(New<GetClanInformationArgs>("abc")), "05 0A 03 61 62 63");
    EXPECT_EQ(Bytes(New<AppointUserToClanLeaderUnSuccessArgs>()), "00");
    auto info = New<ClanChatInfoMessageData>();
    info->userId = "u";
    info->playerName = "p";
    auto clan = New<SendProfileClanArgs>();
    clan->infoMessages.Add("k", info);
    // A map's entry has no tags inside: 0B is its length, 01 6B the key "k", and 08 the length of
    // the record that follows.
    EXPECT_EQ(Bytes(clan), "0D 3A 0B 01 6B 08 0A 01 75 12 01 70 18 00");
    EXPECT_EQ(Bytes(New<RequestCardToClanArgs>(CardType::None)), "0B 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Bytes(New<GetInfoAboutClanInClanWarGroupArgs>("g", "c", "N", ClanInfo::BadgeType::Badge_3)),
              "0B 0A 01 67 12 01 63 1A 01 4E 20 02");
    Map<String, Ref<HexPositionRewardListData>> rewards;
    rewards.Add("ForCapture", New<HexPositionRewardListData>(List{New<HexPosition>(1, -1)}));
    // The empty list leaves no trace, so tag 12 is missing. The coordinates 1 and -1 become 02 and
    // 01, because these are zigzag numbers, unlike CardType::None, which takes ten bytes.
    EXPECT_EQ(Bytes(New<SetClanWarFieldStateArgs>("g", List<Ref<HexData>>(), rewards, Map<String, int>{{"c1", 5}})),
              "1D 0A 01 67 1A 12 0A 46 6F 72 43 61 70 74 75 72 65 06 0A 04 08 02 10 01 22 04 02 63 31 05");
    // A list repeats its tag for each element: 08 00, then 08 01.
    EXPECT_EQ(Bytes(New<SetNewCardsInHandClanBattleArgs>(
                  List{CardType::DeployBase, CardType::DeployGrenadiers}, CardType::DeployGrenadiers, CardType::None)),
              "11 08 00 08 01 10 01 18 FF FF FF FF FF FF FF FF FF 01");
    // 150 needs two bytes, 96 01, for 22 + 1 * 128. A zero is written out, as 10 00, and not left
    // away.
    EXPECT_EQ(Bytes(New<ClanBuildOtherUserDonateArgs>(150, 0, "u1", 50)), "0B 08 96 01 10 00 1A 02 75 31 20 32");
}

TEST(ClanMessages, ChatLinesStartWithWhatIsTheirOwn) {
    auto achievement = New<ClanChatAchievementMessageData>();
    achievement->messageText = "t";
    achievement->achievementType = UserStatisticType::MaxBattlePoints;
    achievement->memberType = ClanInfo::MemberType::Member;
    achievement->userId = "u";
    achievement->playerName = "p";
    achievement->messageTime = 5;
    // The user's id has tag 22 here, the fourth field, but 0A in the info message above, the
    // first. A further field of a line's own would thus shift the shared ones behind it.
    EXPECT_EQ(Bytes(achievement), "0F 0A 01 74 10 03 18 01 22 01 75 2A 01 70 30 05");
}

TEST(ClanMessages, OnlyAnInvitationFromTheServerMayLackItsTexts) {
    EXPECT_EQ(New<InviteFriendToClanRequestData>()->clanId, "");
    // "00" is a record without fields. Its null tells that no id was sent, whereas a record made
    // here begins with an empty text.
    EXPECT_TRUE(FromBytes<InviteFriendToClanRequestData>("00")->clanId.IsNull());
}

// What is heard, in order, when the server calls.
class Calls : public testing::Test {
protected:
    // Each handler adds one word and a space, so the text holds both which events came and in what
    // order.
    void SetUp() override {
        clanUser.OnSendProfileClan.Add([this](auto) { heard += "clan "; });
        clanUser.OnClanCreateSuccessfully.Add([this](auto) { heard += "created "; });
        clanUser.OnJoinToClanSuccessfully.Add([this](auto) { heard += "joined "; });
        clanUser.OnResetClanBuildDonateTimer.Add([this](auto) { heard += "donations "; });
        clanUser.OnResetClanBuildForceTimeTimer.Add([this](auto) { heard += "speed-ups "; });
        clanUser.OnSetClanLeader.Add([this] { heard += "leader "; });
    }
    std::string Hear(String method, Ref<Record> arguments) {
        heard.clear();
        clanUser.Invoke({"clanUser", method, arguments});
        return heard;
    }

    ClanUser clanUser;
    std::string heard;
};

TEST_F(Calls, ANewClanIsKnownBeforeItIsCelebrated) {
    auto clan = New<SendProfileClanArgs>();
    // The clan that comes along is announced by OnSendProfileClan first, so whoever celebrates can
    // already look it up. Without one, as in the next line, that event is left out.
    EXPECT_EQ(Hear("ClanCreateSuccessfully", New<ClanCreateSuccessfullyArgs>(clan)), "clan created ");
    EXPECT_EQ(Hear("ClanCreateSuccessfully", New<ClanCreateSuccessfullyArgs>()), "created ");
    EXPECT_EQ(Hear("JoinToClanSuccessfully", New<JoinToClanSuccessfullyArgs>("c", clan)), "clan joined ");
}

TEST_F(Calls, EachRaisesItsOwnEvent) {
    // Both timers' calls take the same type of argument, so it is the method's name that has to
    // pick the event.
    EXPECT_EQ(Hear("ResetClanBuildForceTimeTimer", New<ResetClanBuildDonateTimerArgs>()), "speed-ups ");
    EXPECT_EQ(Hear("SetClanLeader", New<EmptyArgs>()), "leader ");
    // This call raises none of the six events listened to.
    EXPECT_EQ(Hear("NotifyUserOnlineToClanUser", New<NotifyUserOnlineToClanUserArgs>("u")), "");
}

}
}
