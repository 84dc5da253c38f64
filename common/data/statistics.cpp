#include "common/data/statistics.h"

namespace Kestrova::Common::Data {

List<Ref<FavoriteCardInfo>> ConvertFavoriteCards(const List<Ref<FavoriteCardInfoFixed>>& days) {
    List<Ref<FavoriteCardInfo>> result;
    for (auto& day : days.OrEmpty()) {
        result.Add(New<FavoriteCardInfo>());
        for (auto& [card, times] : day->playedCards.OrEmpty())
            result.Last()->playedCards.Add(Parse<CardInfo::CardType>(card), times);
    }
    return result;
}

}
