#include <gtest/gtest.h>
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_war.h"
#include "server/battles/match_kind.h"
#include "server/clan.h"
#include "server/data.h"
#include "tests/support/fresh_core.h"

namespace Server {

// The rules of the clan war, as the stand-in server keeps them
class PlayerInClanWar : public testing::Test {
protected:
    // The calls that answer, or why it was refused.
    std::string Ask(const char* request, Ref<Record> argument = nullptr) {
        std::string told;
        try {
            for (auto& call : player->Answer({"clanUser", request, argument}))
                told += (told.empty() ? "" : " ") + call->methodName.Text();
        } catch (const Refusal& refusal) {
            for (auto& call : refusal.told) told += call->methodName + ", ";
            return told + refusal.what();
        }
        return told;
    }
    std::string Spend(HexPosition at, int points) {
        return Ask("addInfluenceToHex",
                   New<AddInfluenceToHexArgs>(New<HexPosition>(at), "", "", points, nullptr, nullptr));
    }
    std::string Take(HexPosition at) {
        return Ask("getHexReward", New<GetHexRewardArgs>(New<HexPosition>(at), "", "", nullptr));
    }
    ClanWar& War() { return ClanWar::Of(*player); }
    ClanWarUserDynamicData& Own() { return Clan(*player).ownWar; }

    // One that has just begun, so that nobody has done anything yet.
    void Begin() {
        *player->clanWar = ClanWar();
        base = *War().hexData.Find([&](auto& hex) { return hex->clanIdOwner == War().clanId; })->hexPosition;
        depot = HexPosition(base.x * 4 / 5, base.y * 4 / 5);
    }

    FreshCore game;
    Ref<Player> player = Player::Load("veteran");
    HexPosition base{0, 0}, depot{0, 0};  // which lies beside it
};

TEST_F(PlayerInClanWar, SixClansBeginAtTheCorners) {
    Begin();
    EXPECT_EQ(War().hexData.Count(), 91);
    EXPECT_EQ(War().clansWarPoins.Count(), 6);
    EXPECT_EQ(War().Hex({0, 0}).hexType, HexType::Capital);
    for (auto& hex : War().hexData) EXPECT_EQ(hex->hexType == HexType::PlayerBase, hex->clanIdOwner != "");
    std::string names;
    for (int i = 0; i < 6; ++i) names += " GetInfoAboutClanInClanWarGroup";
    EXPECT_EQ(Ask("getClanWarData"), "SetClanWarState" + names);
    EXPECT_EQ(Ask("getClanWarStartupCheck"), "SendClanWarStartupCheck");
    EXPECT_TRUE(War().isAnnounced);
}

TEST_F(PlayerInClanWar, InfluenceTakesAHexWhoseRewardIsGivenOnce) {
    Begin();
    Own().influencePoints = 500;
    int ammo = player->ammo;
    EXPECT_EQ(Spend({0, 0}, 10), "his clan can't capture this hex");
    EXPECT_EQ(Spend(base, 10), "his clan can't capture this hex");
    EXPECT_EQ(Spend(depot, 501), "he has 500 influence points");
    Spend(depot, 299);
    EXPECT_EQ(War().Hex(depot).clanIdOwner, "");
    EXPECT_EQ(Take(depot), "nothing waits for him there");
    Spend(depot, 1);
    EXPECT_EQ(War().Hex(depot).clanIdOwner, War().clanId);
    EXPECT_EQ(Own().influencePoints, 200);
    EXPECT_EQ(Take(depot), "ReceiveHexRewardSuccess");
    EXPECT_EQ(player->ammo, ammo + 600);
    EXPECT_EQ(Take(depot), "nothing waits for him there");
    // Whoever puts in more takes it over.
    auto other = War().clansWarPoins.begin();
    while ((*other).key == War().clanId) ++other;
    War().AddInfluence(*player->clanWarParams, War().Hex(depot), (*other).key, 300);
    EXPECT_EQ(War().Hex(depot).clanIdOwner, War().clanId);
    War().AddInfluence(*player->clanWarParams, War().Hex(depot), (*other).key, 1);
    EXPECT_EQ(War().Hex(depot).clanIdOwner, (*other).key);
    // "Capture" spends what the price still wants.
    Spend(depot, War().Hex(depot).captureCost - War().Hex(depot).invadersClanIds[War().clanId]);
    EXPECT_EQ(War().Hex(depot).clanIdOwner, War().clanId);
}

TEST_F(PlayerInClanWar, ADayPaysForWhatTheClanHolds) {
    Begin();
    Own().influencePoints = 300;
    Spend(depot, 300);
    Take(depot);
    War().endClanWarDay = Now() - 1;
    EXPECT_EQ(Ask("getEndClanWarDayReward"), "EndClanWarDay");
    EXPECT_GT(War().endClanWarDay, Now());
    EXPECT_EQ(Take(depot), "ReceiveHexRewardSuccess");
}

TEST_F(PlayerInClanWar, AtItsEndWaitsAChestForWhoHasDoneEnough) {
    for (bool hasDoneEnough : {false, true}) {
        Own().influencePoints = 2000;
        Begin();
        if (hasDoneEnough) Spend(depot, 1200);
        War().timeEndClanWar = War().endClanWarDay = Now() - 20 * Second;
        EXPECT_EQ(Spend(depot, 800), "ReceiveClanWarEndReward, ReceiveClanWarEndRewardToBattle, the war is over");
        EXPECT_FALSE(War().clanWarIsGoOn);
        EXPECT_EQ(Ask("getEndClanWarRewardFromBattle"), "") << "he knows it already";
        EXPECT_EQ(Own().influencePoints, 0);
        War().timeStartClanWar = Now();
        EXPECT_EQ(War().clanWarIsGoOn, !hasDoneEnough) << "the next one waits for him";
        EXPECT_EQ(Ask("clanWarRewardClaim"), hasDoneEnough ? "OpenClanWarRewardChest" : "he has earned no chest");
        EXPECT_EQ(Ask("clanWarRewardClaim"), "he has earned no chest");
    }
    EXPECT_TRUE(War().clanWarIsGoOn) << "the next one begins";
    player->experience = 0;
    War().timeEndClanWar = War().endClanWarDay = Now() - 20 * Second;
    EXPECT_EQ(Spend(depot, 800), "the war is over") << "of which he hears nothing until wars are open to him";
}

TEST_F(PlayerInClanWar, ClanBattlesBringInfluenceAndComeBack) {
    Begin();
    EXPECT_EQ(Ask("getClanWarDataToBattle"), "SetClanWarDataToBattleSuccess");
    Own().countBattles = 3;
    int before = Own().influencePoints;  // which he has saved
    GameResultArgs battle;
    battle.battleType = BattleType::ClanBattle;
    battle.gameResults = GameResults::Win;
    player->Finish(battle);
    EXPECT_EQ(battle.battlePoints, 0);
    EXPECT_EQ(Own().countBattles, 2);
    EXPECT_EQ(Clan(*player).Himself().userClanWarData->countBattles, 1) << "the others see how many he has fought";
    EXPECT_GE(Own().influencePoints, before + player->clanWarParams->influencePointsForWin->min);
    EXPECT_EQ(Clan(*player).Himself().userClanWarData->maxInfluencePoints, Own().influencePoints);
    Own().timeResetBattle = 0;
    EXPECT_EQ(Ask("endResetBattleTimer"), "ResetClanBattleTimer");
    EXPECT_EQ(Own().countBattles, 3);
    EXPECT_GT(Own().timeResetBattle, Now()) << "or the client would ask again at once";
    War().timeEndClanWar = War().endClanWarDay = Now() - 20 * Second;
    Clan(*player).Refresh();  // by a new login
    EXPECT_EQ(Clan(*player).Himself().userClanWarData->maxInfluencePoints, Own().influencePoints);
}

TEST_F(PlayerInClanWar, GoesOnForWhoeverChangesClans) {
    int64_t end = War().timeEndClanWar;
    Ask("getClanWarStartupCheck");
    Ask("leaveClan");
    player->ammo = 100'000;
    Ask("createClan", New<ClanCreateArgs>("Alone", ClanInfo::BadgeType::Badge_4, "", ClanInfo::JoiningType::Open, 0,
                                          ClanInfo::Location::All));
    EXPECT_EQ(War().timeEndClanWar, end);
    EXPECT_EQ(War().clanId, Clan(*player).data.clanId);
    EXPECT_TRUE(War().isAnnounced);
    EXPECT_EQ(War().ChestLevelOf(War().clanId), 0) << "nobody has fought for it";
    War().timeEndClanWar = War().endClanWarDay = Now() - 1;
    War().clanId = "another";
    Ask("getClanWarStartupCheck");
    EXPECT_FALSE(War().clanWarIsGoOn) << "nor does he hear of a war that ended without him";
}

TEST_F(PlayerInClanWar, WhoeverReturnsFindsWhatHeHasCaptured) {
    Begin();
    Own().influencePoints = 300;
    Spend(depot, 300);
    String own = War().clanId;
    for (auto& clan : {String("clan-1"), own}) {
        Ask("leaveClan");
        Clan::Enter(*player, clan);
        EXPECT_EQ(War().Hex(depot).clanIdOwner, clan == own ? own : "");
    }
    EXPECT_EQ(Take(depot), "ReceiveHexRewardSuccess") << "which still waits for him";
}

TEST_F(PlayerInClanWar, ItsDeckHoldsWhatTheWarAllows) {
    Begin();
    Ask("getClanWarDataToBattle");
    auto allowed = Own().allCards;
    List<CardInfo::CardType> hand = {allowed[0], allowed[1]};
    Ask("setNewCardsInHandClanBattle", New<SetNewCardsInHandClanBattleArgs>(
        hand, CardInfo::CardType::None, CardInfo::CardType::None));
    Ask("getClanWarDataToBattle");
    EXPECT_EQ(Own().cardsInHand.Count(), 2);
    auto plan = MatchKind::Plan(*player, BattleType::ClanBattle);
    EXPECT_EQ(plan->player->decks["USA"]->decksList[0]->cards.Count(), 2);
    EXPECT_TRUE(War().clansWarPoins.Contains(plan->opponent->clanId) && plan->opponent->clanId != War().clanId);
    Own().cardsInHand.Add(CardInfo::CardType::None);  // of the last war
    Ask("getClanWarDataToBattle");
    EXPECT_TRUE(Own().cardsInHand.IsEmpty());
}

}
