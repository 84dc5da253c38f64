#include "base/json/json.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/events/event_lists.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_data.h"
#include "client/init/deck_needs.h"
#include "client/init/login_tables.h"
#include "client/rpc/profile/login_snapshot.h"
#include "engine/outside/recorder.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

struct FirstDataTest : LoggedIn {
    // "currency soft 350 card_upgrade", a line each
    std::string Needs() {
        Recorder::TakeNotes();
        game.Get<DeckNeeds>()->SendNeedAnalytics();
        std::string needs;
        for (std::string note : Recorder::TakeNotes()) {
            auto need = FromJson<Map<String, String>>(note.substr(note.find('{')));
            auto item = FromJson<Map<String, String>>(need["item_name"]);
            needs += item["name"] + " " + item["grade"] + " " + item["count"] + " " + need["type"] + "\n";
        }
        return needs;
    }
};

TEST_F(FirstDataTest, TellsWhatTheDeckLacks) {
    auto deck = profile->GetCurrentDeck();
    deck.Clear();
    deck.AddRange({CardType::DeployRookie, CardType::DeployTwoShermans, CardType::TacticalArtilleryAttack});
    auto& data = *profile->profileData;
    data.cards = {{CardType::DeployRookie, New<CardProfile>(0, 2, false)},
                  {CardType::DeployTwoShermans, New<CardProfile>(1, 3, false)}};
    auto levels = New<CardRarity>();
    levels->cardRarity = {New<CardRarityData>(2, 100, 1), New<CardRarityData>(3, 250, 1)};
    for (auto& [rarity, table] : game.Get<CardRarityController>()->cardRarity) table = levels;
    auto& bots = game.Get<BotsConfParamsController>()->botsConfParams;

    bots = nullptr;
    data.ammo = 0;
    EXPECT_EQ(Needs(), "currency soft 350 card_upgrade\n");
    data.ammo = 200;
    EXPECT_EQ(Needs(), "currency soft 50 card_upgrade\n");
    data.ammo = 250;
    EXPECT_EQ(Needs(), "");

    // The last bot below the player's battle points has cards of the third level, one of its kinds none at all.
    data.battlePoints = 150;
    bots = New<BotsConfParams>();
    for (int points : {0, 100, 200})
        bots->botDataShort.Add(New<BotDataShort>(Map<String, int>{{"Common", points / 50 + 1}}, points));
    EXPECT_EQ(Needs(), "card card_unknown 0 low_level\ncard card_unknown 0 low_level\n");
}

TEST_F(FirstDataTest, AnOfferEndsWithTheLoginThatLacksIt) {
    auto& tables = *game.Get<LoginTables>();
    EXPECT_TRUE(game.Get<OfferSaleParamsList>()->offerSaleParams);
    tables.Fill(*New<GetProfileServerArgs>());
    EXPECT_FALSE(game.Get<OfferSaleParamsList>()->GetData(OfferSaleInfo::OfferType::Axis));
    EXPECT_FALSE(game.Get<OfferCommonParamsList>()->GetData("StartPack"));
    EXPECT_FALSE(game.Get<OfferStarterParamsList>()->GetData(OfferStarterInfo::OfferType::Captain));
    EXPECT_FALSE(game.Get<PiggyBankListController>()->piggyBankData);
    EXPECT_TRUE(game.Get<ArenasChallengeParamsList>()->intArenasChallengeParams.IsEmpty());
    EXPECT_TRUE(game.Get<ClanParamsList>()->clanParamsData);
}

TEST_F(FirstDataTest, KeepsWhatItUnderstands) {
    auto squads = game.Get<CardToSquadController>();
    auto raids = game.Get<RaidParamsList>()->raidParams;
    login->cardToSquad = {{"DeployRookie", "Rookie"}, {"DeployDragon", "Rookie"}, {"DeployTwoShermans", "Dragon"}};
    login->raidParams = nullptr;
    game.TakeLog();
    game.Get<LoginTables>()->Fill(*login);
    EXPECT_EQ(squads->cardToSquadListList.Count(), 1);
    EXPECT_EQ(game.Get<RaidParamsList>()->raidParams, raids);
    auto log = game.TakeLog();
    for (auto* line : {R"(Not found cardType "DeployDragon" in Enum on client)",
                       R"(Not found squadType "Dragon" in Enum on client)", R"(Nothing new for "RaidParamsList")"})
        EXPECT_NE(log.find(line), std::string::npos) << line;
}

}
