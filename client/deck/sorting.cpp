#include "client/deck/sorting.h"
#include "client/common/cards/card_data_list_controller.h"

namespace Kestrova::Client {

List<CardInfo::CardType> ISorting::UseSorting(const List<CardInfo::CardType>& cards,
                                              const CardDataListController& table) const {
    auto sorted = cards.Copy();
    sorted.RemoveAll([&](auto card) { return !table.GetCardByType(card); });
    sorted.Sort([&](auto a, auto b) { return Key(*table.GetCardByType(a)) < Key(*table.GetCardByType(b)); });
    return sorted;
}

}
