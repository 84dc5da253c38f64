#include "server/battles/online_battle.h"
#include <gtest/gtest.h>
#include "base/json/json.h"
#include "client/arena/controllers/recast_lib.h"
#include "client/arena/simulation/tutorial_squad.h"
#include "client/rpc/battle_user/cards.h"
#include "client/rpc/profile/battle_result.h"
#include "engine/values/random.h"
#include "server/player.h"

namespace Server {

using CardType = CardInfo::CardType;
using Lane = BattleInfo::Lane;

class OnlineBattles : public testing::Test {
protected:
    ~OnlineBattles() override { RecastLib::ReleaseShell(); }

    void Begin(uint32_t seed = 1, BattleType type = BattleType::MainBattle) {
        Engine::Random::Seed(seed);
        told.clear();
        result = nullptr;
        battle = std::make_unique<OnlineBattle>(MatchKind::Plan(*player, type));
    }
    void BeginKind(BattleType type) { Begin(1, type); }
    void BeginEvent(const String& id, int stage = 0) {
        for (auto& event = player->playerEventProfile; event->eventInfo->eventId != id;) {
            event->eventInfo->timeUpdateEvent = 0;
            player->Answer({"profile", "updateEvent", nullptr});
        }
        player->playerEventProfile->currentStage = player->soughtStage = stage;
        BeginKind(BattleType::EventBattle);
    }
    // From now on an opponent has nothing but smoke, and nobody to blind with it.
    void Disarm() {
        player->cardData.RemoveAll([](auto& card) {
            return card->nation == CardInfo::Nation::Germany && card->key != CardType::TacticalSmokes;
        });
        player->improvementGeneral["CommanderInfantryOperations"]->cooldown = 1e6f;
    }
    void Pass(float seconds) {
        for (int i = 0; i < seconds / Battle::TickLength && !battle->IsOver(); ++i)
            for (auto& call : battle->Tick()) {
                told += call->methodName.Text() + (call->arguments ? ToJson(*call->arguments) : "") + "\n";
                if (auto end = As<GameResultArgs>(call->arguments)) result = end;
            }
    }
    void Play(CardType card, Lane lane) {
        battle->Take({"battleUser", "activateCardAtLane",
                      New<ActivateCardAtLaneArgs>(New<CardActivationInfo>(card, lane), "")});
    }
    void Deck(List<CardType> cards) { player->decks["USA"]->decksList[0]->cards = cards; }
    std::string State() {
        auto now = battle->Snapshot();
        return Format("{0} points, {1} cards, {2} squads", now->updateMobilPointsArgs->mobilizationPoints,
                      now->cardsInHand.Count(), now->squads.Count());
    }

    Ref<Player> player = Player::Load("regular");
    std::unique_ptr<OnlineBattle> battle;
    std::string told;
    Ref<GameResultArgs> result;
};

TEST_F(OnlineBattles, DealTheDeckButForWhatNobodyHasTaughtAnything) {
    Deck({CardType::DeployRookie, CardType::TacticalFort, CardType::CommanderSupportTactic, CardType::DeploySniper,
          CardType::TacticalArtilleryAttack});
    player->cardToSquad.Remove("TacticalFort");
    Begin();
    auto match = battle->Snapshot();
    EXPECT_EQ(match->commanderCard, CardType::CommanderSupportTactic);
    EXPECT_EQ(match->cardsInHand.Count(), 3);
    EXPECT_FALSE(match->cardsInHand.Contains(CardType::TacticalFort));
    EXPECT_EQ(match->timeTickMatch, 1800);
    EXPECT_GT(match->setParametersArgs->deckEnemy.Count(), 4);
}

TEST_F(OnlineBattles, BringTheSquadOfEachCardToItsPoint) {
    for (auto& card : player->cardData) {
        if (!card->isTactical || card->deploySquadKey.IsNullOrEmpty()) continue;
        Begin();
        auto& squads = battle->simulation.squads;
        battle->simulation.cards.PlayTactical(CardActivationInfoWithPos(card->key, {0, -40}, 0), WarringGroup::Player);
        Pass(3.2f);
        auto came = squads.GetSquadsInRadius({0, -40}, 30, WarringGroup::Enemy);
        ASSERT_EQ(came.size(), 1u) << NameOf(card->key);
        EXPECT_EQ(NameOf(came[0]->squadType), card->deploySquadKey.Text());
        EXPECT_TRUE(came[0]->CanFire()) << NameOf(card->key);
    }
}

TEST_F(OnlineBattles, TakeThePlayersCardsAtTheirLevels) {
    Deck({CardType::DeployRookie, CardType::DeployWillysGun});
    Begin();
    EXPECT_EQ(State(), "5 points, 2 cards, 2 squads");
    Play(CardType::DeployRookie, Lane::Left);
    Play(CardType::DeployRookie, Lane::Left);        // which he has played
    Play(CardType::DeployTwoShermans, Lane::Left);   // which he never had
    EXPECT_EQ(State(), "3 points, 1 cards, 2 squads");
    battle->simulation.state.GetPlayer(WarringGroup::Player)->mobilizationPoints = 0;
    Play(CardType::DeployWillysGun, Lane::Left);
    Pass(0.1f);
    EXPECT_NE(told.find("AddCardsToHand{\"cards\":[\"DeployWillysGun\"]"), told.npos) << "which he can't pay for";
    Play(CardType::DeployWillysGun, Lane::Left);
    battle->Snapshot();
    told.clear();
    Pass(0.1f);
    EXPECT_EQ(told.find("AddCardsToHand"), told.npos) << "which who comes back has seen";
    Pass(2.1f);
    auto rookies = battle->Snapshot()->squads.Find([](auto& one) {
        return one->squadData->squadType == SquadInfo::SquadType::Rookie && one->player == WarringGroup::Player;
    });
    ASSERT_TRUE(rookies);
    EXPECT_EQ(rookies->squadData->squadLvl, player->cards["DeployRookie"]->cardLevel);
    EXPECT_EQ(rookies->squadData->squadCombatants[0]->maxHp, player->improvementSquad["Rookie"]->GetHp(2));
}

TEST_F(OnlineBattles, GiveBasesAndTheSquadsOfFlagsThePlayersLevel) {
    player->experience = player->expForLevelList[4];
    Begin();
    auto& base = battle->Base(WarringGroup::Player);
    EXPECT_EQ(base.level, 4);
    EXPECT_EQ(base.hp, player->improvementSquad["Base"]->GetHp(4)) << "as the window of a new level promises";
}

TEST_F(OnlineBattles, RememberWhatThePlayerDoes) {
    Deck({CardType::DeployRookie, CardType::DeployWillysGun});
    Begin();
    Play(CardType::DeployRookie, Lane::Left);
    Play(CardType::DeployTwoShermans, Lane::Left);  // which he never had
    battle->simulation.cards.PlaySquad(CardActivationInfo(CardType::DeployPanzerTank, Lane::Left), WarringGroup::Enemy);
    battle->simulation.squads.squadsList.back()->TakeDamage(1e6f);
    battle->simulation.state.GetPlayer(WarringGroup::Player)->countCapturedFlag = 2;
    battle->Take({"cheater", "cheaterWin", nullptr});
    Pass(1);
    auto match = As<MatchResult>(result);
    ASSERT_TRUE(match);
    EXPECT_EQ(ToJson(match->playedCards), R"({"DeployRookie":1})");
    EXPECT_EQ(match->destroyedVehicles, 1);
    EXPECT_EQ(match->capturedFlags, 2);
}

TEST_F(OnlineBattles, GiveBeginnersTime) {
    auto cardsAgainst = [this](int trophies) {
        player->battlePoints = trophies;
        Begin();
        Pass(60);
        auto enemy = battle->simulation.state.GetPlayer(WarringGroup::Enemy);
        int played = 0;
        for (auto card : enemy->deck) played += battle->opponent->Played(card);
        return played;
    };
    EXPECT_LT(cardsAgainst(1), cardsAgainst(300));
}

TEST_F(OnlineBattles, BringStrikesAndACommanderOfTheOpponents) {
    using enum CardInfo::Nation;
    struct {
        CardInfo::Nation own, others;
        CardType sent, strike;
        const char* effect;
    } cases[] = {
        {USA, Germany, CardType::DeployWillysGun, CardType::TacticalSmokes, "SetIsAttackEnabledOnSquads"},
        {Germany, USA, CardType::DeployMotorcycle, CardType::TacticalArtilleryAttack, "SendSquadDamageSplash"},
    };
    auto all = player->cardData;
    for (auto& [own, others, sent, strike, effect] : cases) {
        player->cardData = all.Copy();
        player->cardData.RemoveAll([&](auto& card) { return card->nation == others && card->key != strike; });
        player->currentNation = own;
        player->decks[NameOf(own)]->decksList[0]->cards = {sent};
        Begin();
        Play(sent, Lane::Left);
        Pass(45);
        for (auto call : {"PlayTacticalCardWithPosList{\"cardType\":\"" + NameOf(strike), std::string(effect),
                          std::string("PlayCommanderCard{"), std::string("InfantryOperations{")})
            EXPECT_NE(told.find(call), told.npos) << call;
    }
}

TEST_F(OnlineBattles, AreLostByWhoOnlyWatches) {
    Begin();
    RecastLib::ReleaseShell();  // by another player, whose battle ends on this machine
    Pass(200);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Lose);
    EXPECT_EQ(result->ammo, 0) << "he isn't told of any";
    EXPECT_NE(told.find("FlagCaptured"), told.npos);
    EXPECT_NE(told.find("UpdateHpBase"), told.npos);
}

TEST_F(OnlineBattles, TellWhoComesBackHowTheyStand) {
    Begin();
    Pass(60);
    auto match = battle->Snapshot();
    EXPECT_EQ(match->timeTickMatch, 1200);
    EXPECT_EQ(match->setParametersArgs->waveCounter, 3);
    auto base = match->squads.First()->squadData->squadCombatants.First();
    EXPECT_LT(base->currentHp, base->maxHp);
    EXPECT_TRUE(match->flagCapturingRestoreArgs.Find([](auto& flag) {
        return flag->flagType <= BattleInfo::FlagType::Right && flag->currentWarringGroup == WarringGroup::Enemy;
    }));

    battle->simulation.squads.squadsList.back()->Hasten(35);
    Pass(0.1f);
    told.clear();
    battle->RepeatSpeeds();
    Pass(0.1f);
    EXPECT_NE(told.find("SpeedModifier{"), told.npos) << "or that squad would be slower once its charge is over";
}

TEST_F(OnlineBattles, ArePlayedWhereAndWithWhatTheirKindSays) {
    BeginEvent("Alps", 2);
    EXPECT_EQ(battle->plan->arena, "arena_event_alps_3");
    auto sides = battle->Snapshot()->setParametersArgs;
    EXPECT_EQ(sides->enemyCardCommanderType, CardType::CommanderInfantryOperations);
    EXPECT_EQ(sides->deckEnemy.Count(), 4);
    EXPECT_EQ(sides->deckEnemy[0], CardType::DeployPanzerTank);
    BeginEvent("DeathTime");
    EXPECT_EQ(battle->plan->arena, "arena_event_deathtime");
    BeginEvent("Rates", 7);
    EXPECT_EQ(battle->plan->arena, "arena_event_rates_8");

    BeginKind(BattleType::TryGermanDeck);
    EXPECT_EQ(battle->plan->arena, "arena_try_german_deck");
    EXPECT_EQ(battle->Snapshot()->setParametersArgs->deckPlayer.Count(), 9);
    EXPECT_EQ(battle->plan->player->cards["DeployPanzerTank"]->cardLevel, 2);

    EXPECT_THROW(BeginKind(BattleType::TreasureBattle), Refusal) << "without a deck for it";
}

TEST_F(OnlineBattles, LastLongerWhileBothBasesStandAlike) {
    Disarm();
    Begin();
    Pass(180);
    EXPECT_EQ(battle->Snapshot()->timeTickMatch, 300);
    Pass(40);
    auto match = battle->Snapshot();
    EXPECT_EQ(match->matchStage, 1);
    EXPECT_EQ(match->timeTickMatch, 500);
    EXPECT_EQ(match->timeTickMatchByStage.Count(), 3);
    Pass(60);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Draw);
    EXPECT_EQ(result->gameResultsType, GameResultsType::DestroyBase) << "both have burnt down";

    Begin();
    Pass(215);
    battle->Base(WarringGroup::Enemy).TakeDamage(500);
    Pass(60);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Win);
    EXPECT_EQ(result->playerMedals, 3);
}

TEST_F(OnlineBattles, CanBeWonByPoints) {
    Disarm();
    BeginEvent("Rates");
    auto center = battle->simulation.state.GetFlag(BattleInfo::FlagType::Center);
    center->playerType = WarringGroup::Player;
    center->captureLevel = 120;
    Pass(100);
    auto points = battle->Snapshot()->updateVictoryPointsArgs;
    EXPECT_NEAR(points->enemy, 70, 0.1f);
    EXPECT_EQ(points->player, 100);
    EXPECT_NE(told.find("UpdateVictoryPoints"), told.npos);
    Pass(81);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Win);
    EXPECT_EQ(result->gameResultsType, GameResultsType::CaptureFlags);
}

TEST_F(OnlineBattles, BringTheAmmoOfAllWhoFellInATreasureHunt) {
    auto deck = player->treasure->treasureDeck = New<TreasureDeckFixed>();
    deck->currentNation = CardInfo::Nation::USA;
    deck->cardsInHandByNation.Add("USA", New<TreasureCardsInHand>(List{CardType::DeployRookie}));
    BeginKind(BattleType::TreasureBattle);
    EXPECT_EQ(battle->plan->arena, "arena_treasure_1");
    auto& squads = battle->simulation.squads;
    for (int fallen = 0; fallen < 2; Pass(1))
        for (auto* squad : squads.GetAllSquadsByPlayer(WarringGroup::Enemy))
            if (squad != &battle->Base(WarringGroup::Enemy)) squad->TakeDamage(1e6f), ++fallen;
    battle->Base(WarringGroup::Player).armor = 1e6f;  // since nobody defends it
    battle->Snapshot();
    told.clear();
    Pass(0.1f);
    EXPECT_NE(told.find("InitTreasureBattleData{\"currentTick\":"), told.npos);
    Pass(120);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Win);
    EXPECT_GE(result->ammo, 12);
}

TEST_F(OnlineBattles, GoOnUntilThePlayersBaseFallsWhenTimeCounts) {
    BeginEvent("DeathTime");
    battle->Take({"cheater", "cheaterWin", nullptr});
    Pass(70);
    ASSERT_FALSE(result);
    battle->Snapshot();
    told.clear();
    Pass(0.1f);
    EXPECT_EQ(told.find("\"timeGet\":60"), told.npos);
    EXPECT_NE(told.find("InitTimeReward{\"timeRewardList\":[{\"timeGet\":90"), told.npos);
    Pass(900);
    ASSERT_TRUE(result);
    EXPECT_EQ(result->gameResults, GameResults::Lose);
    EXPECT_LT(battle->tick, 6000);
}

TEST_F(OnlineBattles, BringNoChestWithoutRoom) {
    for (bool hasRoom : {true, false}) {
        GameResultArgs win;
        win.gameResults = GameResults::Win;
        win.chestType = ChestType::Soldier;
        for (int i = 0; i < 4; ++i) player->slots[i]->chestType = hasRoom ? ChestType::None : ChestType::Soldier;
        player->Finish(win);
        EXPECT_EQ(win.chestType == ChestType::Soldier, hasRoom);
        EXPECT_EQ(win.isShowNoneChest, !hasRoom);
    }
}

TEST_F(OnlineBattles, GoTheSameWayFromTheSameSeed) {
    std::string first;
    for (uint32_t seed : {1, 1, 2}) {
        Begin(seed);
        Pass(200);
        if (first.empty()) first = told;
        EXPECT_EQ(told == first, seed == 1);
    }
}

// Who marches stops before whatever stands in his way.
TEST_F(OnlineBattles, LetEverySquadReachWhatItFiresAt) {
    for (auto& [name, squad] : player->improvementSquad) {
        if (squad->GetSpeed(0) <= 0 || squad->GetDamageAttack(0) <= 0) continue;
        for (auto& [targetName, target] : player->improvementSquad) {
            if (!squad->target.Contains(target->type)) continue;
            EXPECT_GE(squad->GetRadiusAttack(0), 2 * (squad->sizeRadius + target->sizeRadius))
                << name << " and " << targetName;
        }
    }
}

}
