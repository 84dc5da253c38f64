#include <gtest/gtest.h>
#include <set>
#include "base/json/json.h"
#include "base/values/codec.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/login_snapshot.h"
#include "server/player.h"

namespace Kestrova::Client {

// The player whom the stand-in server knows, as the client gets to see him.
class Login : public testing::Test {
protected:
    Ref<Server::Player> login = Server::Player::Load("regular");
};

TEST_F(Login, ComesWithTheOtherAnswersThatTheGameWaitsFor) {
    EXPECT_TRUE(login->raidParams->raids.Contains(login->raid->raidId));
    EXPECT_TRUE(login->treasureParams->treasures.Contains(login->treasure->treasureId));
    EXPECT_FALSE(login->battlePass->battlePassRewards->rewardByLevelMap.IsEmpty());
}

TEST_F(Login, StaysTheSameAsJson) {
    auto copy = FromJson<GetProfileServerArgs>(ToJson(*login));
    EXPECT_TRUE(Codec<GetProfileServerArgs>::Equals(login, copy));
}

TEST_F(Login, KnowsEveryCardAndSquad) {
    std::set<CardInfo::CardType> cards, inArenas;
    for (auto& arena : login->arenasInfoList)
        for (auto card : arena->cardList) inArenas.insert(card);
    for (auto& card : login->cardData) {
        EXPECT_TRUE(cards.insert(card->key).second) << NameOf(card->key);
        auto name = NameOf(card->key);
        EXPECT_TRUE(card->rankPlayerToOpenCard < 0 || inArenas.contains(card->key)) << "no arena unlocks " << name;
        EXPECT_TRUE(login->cardRarity.Contains(NameOf(card->cardRarity))) << name;
        if (card->isCommander) EXPECT_TRUE(login->improvementGeneral.Contains(name)) << name;
        else if (card->isTactical) EXPECT_TRUE(login->improvementTactical.Contains(name)) << name;
        else EXPECT_TRUE(login->improvementSquad.Contains(login->cardToSquad[name])) << name;
    }
    for (auto& card : Members<CardInfo::CardType>())
        EXPECT_TRUE(card.name == "None" || cards.contains(CardInfo::CardType(card.value)))
            << "cards.json lacks " << card.name;
}

TEST_F(Login, MakesTheBaseStrongerWithEachLevelOfThePlayer) {
    for (auto squad : {"Base", "Universal"})
        EXPECT_EQ(login->improvementSquad[squad]->hp.Count(), login->expForLevelList.Count()) << squad;
}

TEST_F(Login, HasADeckOfOwnCards) {
    for (auto& [nation, decks] : login->decks)
        for (auto& deck : decks->decksList)
            for (auto card : deck->cards) EXPECT_TRUE(login->cards.Contains(NameOf(card))) << NameOf(card);
    auto nation = NameOf(login->currentNation);
    EXPECT_EQ(login->decks[nation]->decksList[login->nationCurrentDeck[nation]]->cards.Count(), 9);
}

}
