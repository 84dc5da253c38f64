#include <gtest/gtest.h>
#include "client/rpc/match_finder/match_arguments.h"
#include "client/rpc/profile/events.h"
#include "server/battles/match_kind.h"
#include "server/player.h"
#include "tests/support/fresh_core.h"

namespace Server {

// The rules of the events, of the treasure hunt and of the raids, as the stand-in server keeps them
class PlayerInEvents : public testing::Test {
protected:
    // The calls that answer, or why it was refused.
    std::string Ask(const std::string& component, const std::string& request, Ref<Record> argument = nullptr) {
        std::string told;
        try {
            for (auto& call : player->Answer({component, request, argument}))
                told += (told.empty() ? "" : " ") + call->methodName.Text();
        } catch (const Refusal& refusal) {
            return refusal.what();
        }
        return told;
    }
    void BeginNext() {
        Event().eventInfo->timeUpdateEvent = 0;
        Ask("profile", "updateEvent");
    }
    PlayerEventProfileFixed& Event() { return *player->playerEventProfile; }
    std::string Fight(GameResults result, int seconds = 0) {
        auto price = Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", Event().currentStage, nullptr));
        GameResultArgs battle;
        battle.gameResults = result;
        return price + " " + player->FinishEvent(battle, seconds)->methodName.Text();
    }

    FreshCore game;
    Ref<Player> player = Player::Load("regular");
};

TEST_F(PlayerInEvents, TheAlpsAreTakenPassByPass) {
    int tags = player->dogTags;
    EXPECT_EQ(Fight(GameResults::Win), " GameResultEventAlps");
    EXPECT_EQ(Ask("profile", "sendGetRewardEvent"), "GetRewardChest") << "also for the first";
    EXPECT_EQ(Fight(GameResults::Lose), " GameResultEventAlps");
    EXPECT_EQ(Event().currentStage, 1);
    EXPECT_EQ(Fight(GameResults::Win), "UpdateProfileDataSuccess GameResultEventAlps");
    EXPECT_EQ(player->dogTags, tags - 5);
    EXPECT_EQ(Event().currentStage, 2);
    EXPECT_EQ(Ask("profile", "sendGetRewardEvent"), "GetRewardChest");
    EXPECT_EQ(Ask("profile", "sendGetRewardEvent"), "he has earned nothing");
    for (int pass = 2; pass < 5; ++pass) {
        EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinAlps), 0);
        Fight(GameResults::Win);
    }
    EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinAlps), 1);
}

TEST_F(PlayerInEvents, WhoeverWinsHisWayBackToAPassPaysThereAgain) {
    int tags = player->dogTags;
    Event().currentStage = 1;
    Fight(GameResults::Lose);
    Event().currentStage = 0;
    Fight(GameResults::Win);
    Fight(GameResults::Win);
    EXPECT_EQ(Event().currentStage, 2);
    EXPECT_EQ(player->dogTags, tags - 5);
}

TEST_F(PlayerInEvents, WhoeverGivesUpTheSearchForTheFirstPassKeepsTheOthers) {
    Event().currentStage = 3;
    Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 0, nullptr));
    Ask("matchFinder", "closeSearchMatch");
    EXPECT_EQ(Event().currentStage, 3);
    Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 0, nullptr));
    GameResultArgs battle;
    battle.gameResults = GameResults::Win;
    player->FinishEvent(battle, 0);
    EXPECT_EQ(Event().currentStage, 1) << "but the way begins anew with its battle";
}

TEST_F(PlayerInEvents, EachMarkOfTimeIsRewardedOnce) {
    BeginNext();
    ASSERT_EQ(Event().eventInfo->eventId, "DeathTime");
    auto earned = [this] {
        int count = 0;
        for (auto& one : Event().eventRewardStateList) count += one->state == EventRewardState::Unlocked;
        return count;
    };
    Fight(GameResults::Lose, 95);
    EXPECT_EQ(earned(), 2);
    Fight(GameResults::Lose, 59);
    EXPECT_EQ(Event().bestTime, 95);
    EXPECT_EQ(Ask("profile", "sendGetRewardEvent"), "GetRewardChest");
    Fight(GameResults::Lose, 120);
    EXPECT_EQ(earned(), 1);
    EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinDt), 0);
    Fight(GameResults::Lose, 3600);
    EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinDt), 1);
}

TEST_F(PlayerInEvents, ThreeMedalsLeadToTheNextLeague) {
    BeginNext();
    BeginNext();
    ASSERT_EQ(Event().eventInfo->eventId, "Rates");
    int tags = player->dogTags;
    for (int i = 0; i < 3; ++i) Fight(GameResults::Win);
    EXPECT_EQ(player->dogTags, tags + 15);
    EXPECT_EQ(Event().currentStage, 1);
    EXPECT_EQ(Event().tryEventCost, 10);
    player->dogTags = 9;
    EXPECT_EQ(Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 1, nullptr)),
              "it costs 10 dog tags, and he has 9");
    player->dogTags = 1000;
    for (int i = 0; i < 15; ++i) {
        EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinRates), 0);
        Fight(GameResults::Win);
    }
    EXPECT_EQ(player->Statistic(UserStatisticType::AchievementWinRates), 1) << "he is in the seventh league";
}

TEST_F(PlayerInEvents, ABattleCountsForTheEventInWhichItBegan) {
    Event().currentStage = 2;
    player->lastBattle = New<LastBattle>("arena_event_alps_3", 0);
    BeginNext();
    EXPECT_EQ(Event().eventInfo->eventId, "Alps");
    Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 0, nullptr));
    EXPECT_EQ(Event().currentStage, 2) << "he only returns to it";
    EXPECT_EQ(Fight(GameResults::Win), " GameResultEventAlps");
    player->lastBattle = nullptr;
    BeginNext();
    EXPECT_EQ(Event().eventInfo->eventId, "DeathTime");
}

TEST_F(PlayerInEvents, ABetComesBackWithoutABattle) {
    BeginNext();
    BeginNext();
    int tags = player->dogTags, bet = Event().tryEventCost;
    for (auto [component, request] : {std::pair{"matchFinder", "closeSearchMatch"}, {"profile", "getProfileUser"}}) {
        Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 0, nullptr));
        EXPECT_EQ(player->dogTags, tags - bet);
        for (int i = 0; i < 2; ++i) Ask(component, request, New<GetProfileUserArgs>("en"));
        EXPECT_EQ(player->dogTags, tags) << request;
    }
    player->lastBattle = New<LastBattle>("arena_1", 0);
    Ask("matchFinder", "findMatchEvent", New<FindMatchEventArgs>("", 0, nullptr));
    EXPECT_EQ(player->dogTags, tags) << "he only returns to a battle";
}

TEST_F(PlayerInEvents, WhoeverComesToTheRaidsAndTreasuresHasWonNothingThere) {
    for (auto name : {"newcomer", "regular"}) {
        player = Player::Load(name);
        EXPECT_EQ(Ask("raidUser", "getRaidStageReward"), "he has the cards of every stage that he won") << name;
        EXPECT_EQ(player->treasure->treasureProgress["1"]->currentAmmo, 0) << name;
    }
}

TEST_F(PlayerInEvents, AmmoOpensTreasures) {
    auto& hunt = *player->treasure;
    EXPECT_EQ(Ask("matchFinder", "findMatchTreasureBattle"), "");
    GameResultArgs battle;
    battle.battleType = BattleType::TreasureBattle;
    battle.ammo = 200;
    player->Finish(battle);
    EXPECT_EQ(hunt.treasureBattles, 2);
    EXPECT_TRUE(hunt.treasureProgress["1"]->isReward);
    EXPECT_EQ(Ask("treasureUser", "getTreasureReward", New<GetTreasureRewardArgs>("1")), "ReceiveTreasureReward");
    EXPECT_EQ(hunt.treasureId, "2");
    EXPECT_EQ(Ask("treasureUser", "getTreasureReward", New<GetTreasureRewardArgs>("1")), "SetTreasureInformation");
}

TEST_F(PlayerInEvents, ARaidIsWonStageByStage) {
    auto& raid = *player->raid;
    raid.raidStage = raid.collectedStageRaidReward = 5;
    raid.raidsBattles = 1;
    GameResultArgs battle;
    battle.battleType = BattleType::RaidBattle;
    int tags = player->dogTags;
    for (auto result : {GameResults::Lose, GameResults::Win}) {
        EXPECT_EQ(Ask("matchFinder", "findMatchRaidBattle"), "");
        battle.gameResults = result;
        player->Finish(battle);
    }
    EXPECT_EQ(player->dogTags, tags - 10) << "for the second one";
    EXPECT_EQ(battle.battlePoints, 0);
    EXPECT_EQ(Ask("matchFinder", "findMatchRaidBattle"), "there is no stage to be won");
    EXPECT_EQ(Ask("raidUser", "getRaidStageReward"), "ReceiveRaidStageReward");
    EXPECT_EQ(Ask("raidUser", "getRaidStageReward"), "he has the cards of every stage that he won");
    EXPECT_EQ(Ask("raidUser", "getRaidFinalReward"), "ReceiveRaidFinalReward");
    EXPECT_EQ(Ask("raidUser", "getRaidFinalReward"), "he hasn't won the raid");
    EXPECT_EQ(raid.raidId, "noCardsLessPrice");

    raid.resetRaidsBattlesTime = 0;
    Ask("raidUser", "endResetRaidBattleTimer");
    EXPECT_EQ(raid.raidsBattles, 3);

    raid.raidsDone.Set(player->raidParams->queueOfRaids.Last(), false);
    Ask("raidUser", "getRaidInformation");
    EXPECT_EQ(raid.raidId, "noUseVehicleSquads") << "they begin anew";
}

TEST_F(PlayerInEvents, ATrialOfADeckIsOneOfItsOwn) {
    player->rentedCard->cardElement->cardType = player->decks["USA"]->decksList[0]->cards[0];
    player->rentedCard->cardElement->cardsLeft = 1;
    GameResultArgs battle;
    for (auto type : {BattleType::TryGermanDeck, BattleType::MainBattle}) {
        battle.battleType = type;
        player->Finish(battle);
        EXPECT_EQ(player->rentedCard->playedThisCard, type == BattleType::MainBattle) << "which the shop has lent him";
    }
    using enum TryGermanDeckInfo::TryGermanDeckState;
    auto& state = player->tryGermanDeckProfile->tryGermanDeckState;
    EXPECT_EQ(state, PlayedShow);
    for (auto later : {PlayedShowSmall, Hide}) {
        state = later;
        battle.battleType = BattleType::TryGermanDeck;  // another one that he has left
        player->Finish(battle);
        EXPECT_EQ(state, later);
    }
}

TEST_F(PlayerInEvents, SomeBattlesHaveADeckOfTheirOwn) {
    using Nation = CardInfo::Nation;
    List<CardInfo::CardType> hand = {CardInfo::CardType::DeployTigerTank};
    Ask("raidUser", "setNewNationRaidBattle", New<SetNewNationRaidBattleArgs>(Nation::Germany));
    Ask("raidUser", "setNewCardsInHandRaidBattle", New<SetNewCardsInHandRaidBattleArgs>(
        Nation::Germany, hand, CardInfo::CardType::None, CardInfo::CardType::None));
    player->raid->raidStage = 2;
    auto match = MatchKind::Plan(*player, BattleType::RaidBattle);
    auto there = match->player;
    EXPECT_EQ(match->opponentsLead, 1) << "later stages are harder";
    EXPECT_EQ(there->currentNation, Nation::Germany);
    EXPECT_EQ(there->decks["Germany"]->decksList[0]->cards.Count(), 1);
    EXPECT_EQ(MatchKind::Plan(*player, BattleType::MainBattle)->player->decks["USA"]->decksList.Count(), 3);
}

}
