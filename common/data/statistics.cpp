#include "common/data/statistics.h"

namespace Kestrova::Common::Data {

List<Ref<FavoriteCardInfo>> ConvertFavoriteCards(const List<Ref<FavoriteCardInfoFixed>>& days) {
    List<Ref<FavoriteCardInfo>> result;
    for (auto& day : days) {
        result.Add(New<FavoriteCardInfo>());
        for (auto& [card, times] : day->playedCards)
            result.Last()->playedCards.Add(Parse<CardInfo::CardType>(card), times);
    }
    return result;
}

}
