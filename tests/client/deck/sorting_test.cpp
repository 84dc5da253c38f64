#include "client/deck/sorting.h"
#include <gtest/gtest.h>
#include "client/common/cards/card_data_list_controller.h"

namespace Kestrova::Client {

TEST(Sorting, EqualCardsKeepTheirOrder) {
    using CardType = CardInfo::CardType;
    CardDataListController table;
    struct { CardType type; int price, arena; CardInfo::CardRarity rarity; } cards[] = {
        {CardType::DeployRookie, 5, 1, CardInfo::CardRarity::Epic},
        {CardType::DeploySniper, 3, 1, CardInfo::CardRarity::Rare},
        {CardType::DeployRangers, 5, 0, CardInfo::CardRarity::Common},
        {CardType::DeployMiner, 2, 1, CardInfo::CardRarity::Rare}};
    List<CardType> shown;
    for (auto& [type, price, arena, rarity] : cards) {
        auto card = New<CardData>();
        card->key = type;
        card->price = price;
        card->rankPlayerToOpenCard = arena;
        card->cardRarity = rarity;
        table.cardData.Add(card);
        shown.Add(type);
    }
    auto sorted = [&](const ISorting& sorting) {
        std::string names;
        for (auto card : sorting.UseSorting(shown, table)) names += NameOf(card).substr(6) + ' ';
        return names;
    };
    EXPECT_EQ(sorted(SortingByPoints()), "Miner Sniper Rookie Rangers ");
    EXPECT_EQ(sorted(SortingByArena()), "Rangers Rookie Sniper Miner ");
    EXPECT_EQ(sorted(SortingByRarity()), "Rangers Sniper Miner Rookie ");
}

}
