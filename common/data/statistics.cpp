#include "common/data/statistics.h"
#include "base/values/or_empty.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Common::Data {

List<Ref<FavoriteCardInfo>> ConvertFavoriteCards(const List<Ref<FavoriteCardInfoFixed>>& days) {
    List<Ref<FavoriteCardInfo>> result;
    for (auto& day : OrEmpty(days)) {
        result.Add(New<FavoriteCardInfo>());
        result.Last()->playedCards = KeyedByMember<CardInfo::CardType>(day->playedCards);
    }
    return result;
}

}
