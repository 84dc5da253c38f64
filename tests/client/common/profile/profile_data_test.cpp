#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/login_snapshot.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;
using Bool = TriggerBoolParameters;

class LoginSnapshot : public LoggedIn {
protected:
    ProfileData Built() { return ProfileData(*profile->playerData, global, triggers, *login); }

    GlobalController& global = *game.Get<GlobalController>();
    TriggerSystem& triggers = *game.Get<TriggerSystem>();
};

TEST_F(LoginSnapshot, BecomesTheProfile) {
    auto data = Built();
    EXPECT_EQ(data.name, "Sparrow");
    EXPECT_EQ(data.ammo, 1240);
    EXPECT_EQ(data.cards[CardType::DeployRookie]->cardLevel, 2);
    EXPECT_EQ(data.decks[CardInfo::Nation::USA]->cards[0].Count(), 9);
    EXPECT_EQ(data.nationCurrentDeck[CardInfo::Nation::Germany], 0);
    EXPECT_EQ(data.GetPowerCards(CardInfo::CardRarity::Common), 4);
    EXPECT_EQ(data.GetArenaMaxNumber(), 2);
    EXPECT_EQ(data.GetUserStatistic(UserStatisticType::Victory), 8);
    EXPECT_FALSE(data.InClan());
    EXPECT_TRUE(global.cardsAfterTutorial.IsNull());
    EXPECT_EQ(profile->GetArenaNumber(), 2);
}

TEST_F(LoginSnapshot, LeavesOutWhatThisClientDoesNotKnow) {
    triggers.SetBoolParameter(Bool::is_name_player_end, false);
    login->cards.Add("DeployDragon", New<CardProfile>());
    login->powerCards.Add("Mythic", 1);
    login->decks["USA"]->decksList[0]->cards[1] = CardType::None;  // as the dragon's number is read
    game.TakeLog();
    auto data = Built();
    EXPECT_EQ(global.cardsAfterTutorial.Count(), login->cards.Count() - 1);
    EXPECT_FALSE(data.GetCurrentDeck().Contains(CardType::None)) << "nothing else could take its place";
    auto log = game.TakeLog();
    auto line = log.find(R"([Error-0] Not found cardType "DeployDragon" in Enum on client)");
    EXPECT_NE(line, std::string::npos);
    EXPECT_EQ(log.find("DeployDragon", line + 50), std::string::npos);
    EXPECT_NE(log.find("Mythic"), std::string::npos);
}

TEST_F(LoginSnapshot, MayLackANationThatWasNeverChosen) {
    login->decks.Remove("Germany");
    login->nationCurrentDeck.Remove("Germany");
    auto data = Built();
    data.currentNation = CardInfo::Nation::Germany;
    EXPECT_TRUE(data.GetCurrentDeck().IsEmpty());
    EXPECT_EQ(data.decks[CardInfo::Nation::Germany]->cards.Count(), 3);
}

TEST_F(LoginSnapshot, AlwaysHasADeckToPlayWith) {
    login->currentNation = CardInfo::Nation::None;  // one that this version doesn't know
    login->decks["USA"]->decksList = {login->decks["USA"]->decksList[0]};
    for (int deck : {7, -1}) {
        login->nationCurrentDeck.Set("USA", deck);
        auto data = Built();
        EXPECT_EQ(data.currentNation, CardInfo::Nation::USA);
        EXPECT_EQ(data.decks[CardInfo::Nation::USA]->cards.Count(), 3);
        EXPECT_NO_THROW(data.GetCurrentDeck());
    }
}

TEST_F(LoginSnapshot, BringsChestsInAnyOrderAndNoFreeSlots) {
    auto chest = New<ChestSlot>();
    chest->slotNumber = 2;
    chest->chestType = ChestType::Soldier;
    login->slots = {chest};
    auto data = Built();
    EXPECT_EQ(data.slots[0]->chestType, ChestType::None);
    EXPECT_EQ(data.slots[2]->chestType, ChestType::Soldier);
    EXPECT_EQ(data.slots[5]->chestType, ChestType::Glory);
}

TEST_F(LoginSnapshot, IsStagedForTheMainTutorial) {
    triggers.SetBoolParameter(Bool::is_name_player_end, false);
    struct Stage {
        int step;
        bool firstOpened, secondOpened;
        ChestType chest;
        int unseenAmmo, rookies, rookieLevel;
        bool hasCommander;
    };
    for (auto [step, firstOpened, secondOpened, chest, unseenAmmo, rookies, level, hasCommander] : {
             Stage{-1, false, false, ChestType::None, 39, 1, 0, false},
             Stage{-1, false, true, ChestType::None, 39, 1, 0, true},
             Stage{0, false, false, ChestType::Tutorial, 34, 1, 0, false},
             Stage{0, true, false, ChestType::None, 22, 3, 2, false},
             Stage{1, true, false, ChestType::Tutorial, 17, 3, 2, false},
             Stage{1, true, true, ChestType::None, 5, 3, 2, true},
             Stage{2, true, true, ChestType::Tutorial, 0, 3, 2, true}}) {
        SCOPED_TRACE(unseenAmmo);
        LogInAgain();  // the decks are changed in place
        profile->playerData->completedStepBattleTutorial = step;
        triggers.SetBoolParameter(Bool::is_first_chest_open_click, firstOpened);
        triggers.SetBoolParameter(Bool::is_second_chest_open_click, secondOpened);
        auto data = Built();
        EXPECT_EQ(data.slots[0]->chestType, chest);
        EXPECT_EQ(data.ammo, 1240 - unseenAmmo);
        EXPECT_EQ(data.cards[CardType::DeployRookie]->cardCount, rookies);
        EXPECT_EQ(data.cards[CardType::DeployRookie]->cardLevel, level);
        const auto commander = CardType::CommanderInfantryOperations;
        EXPECT_EQ(data.cards.Contains(commander), hasCommander);
        for (auto& deck : data.decks[CardInfo::Nation::USA]->cards) EXPECT_EQ(deck.Contains(commander), hasCommander);
        EXPECT_EQ(global.cardsAfterTutorial[CardType::DeployRookie]->cardCount, 3);
        EXPECT_EQ(global.slotsAfterTutorial[0]->chestType, ChestType::Soldier);
        EXPECT_EQ(global.experienceAfterTutorial, 236);
    }
    EXPECT_EQ(AmmoInTutorial(29, triggers, -1), 0) << "he has spent some before the device lost its memory";
}

TEST_F(LoginSnapshot, OpensTheTutorialsChestOnceItsTimeIsOver) {
    triggers.SetBoolParameter(Bool::is_name_player_end, false);
    triggers.SetBoolParameter(Bool::is_first_chest_end, true);
    profile->playerData->completedStepBattleTutorial = 0;
    EXPECT_EQ(Built().slots[0]->timeToOpen, 0);
    EXPECT_TRUE(*triggers.GetBoolValue(Bool::is_first_chest_open_start));
}

}
