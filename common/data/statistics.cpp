#include "common/data/statistics.h"
#include "base/values/or_empty.h"

namespace Kestrova::Common::Data {

List<Ref<FavoriteCardInfo>> ConvertFavoriteCards(const List<Ref<FavoriteCardInfoFixed>>& days) {
    List<Ref<FavoriteCardInfo>> result;
    for (auto& day : OrEmpty(days)) {
        result.Add(New<FavoriteCardInfo>());
        for (auto& [card, times] : OrEmpty(day->playedCards))
            result.Last()->playedCards.Add(Parse<CardInfo::CardType>(card), times);
    }
    return result;
}

}
