#pragma once
#include "common/data/card_data.h"

namespace Kestrova::Client {

class CardDataListController;

// Ways to order the cards of the deck screen. Equal cards keep their order, and those of a later version are left out.
struct ISorting {
    virtual ~ISorting() = default;
    List<CardInfo::CardType> UseSorting(const List<CardInfo::CardType>& cards,
                                        const CardDataListController& table) const;

private:
    virtual int Key(const CardData& card) const = 0;
};

struct SortingByRarity : ISorting {
    int Key(const CardData& card) const override { return int(card.cardRarity); }
};
struct SortingByArena : ISorting {
    int Key(const CardData& card) const override { return card.rankPlayerToOpenCard; }
};
struct SortingByPoints : ISorting {
    int Key(const CardData& card) const override { return card.price; }
};

}
