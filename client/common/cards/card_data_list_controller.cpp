#include "client/common/cards/card_data_list_controller.h"
#include <optional>
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "common/data/statistics.h"
#include "common/extensions/random_order.h"

namespace Kestrova::Client {

// Without those of a later version: all that this one doesn't know would be the same card, None.
void CardDataListController::SetCardData(List<Ref<CardData>> cards) {
    cardData = {};
    for (auto& card : cards)
        if (card->key != CardInfo::CardType::None && card->cardRarity != CardInfo::CardRarity::None)
            cardData.Add(New<CardData>(*card));
}

Ref<CardData> CardDataListController::GetCardByType(CardInfo::CardType cardType) const {
    return cardData.Find([&](auto& card) { return card->key == cardType; });
}

bool CardDataListController::HasCommander(List<CardInfo::CardType> cards) const {
    return cards.FindIndex([&](auto cardType) {
        auto card = GetCardByType(cardType);
        return card && card->isCommander;
    }) >= 0;
}

int CardDataListController::GetMaxCardCount() const {
    int count = 0;
    for (auto& card : cardData)
        if (card->key != CardInfo::CardType::DeployBase && card->rankPlayerToOpenCard >= 0) ++count;
    return count;
}

CardInfo::CardType CardDataListController::GetFavoriteCardInfo(List<Ref<FavoriteCardInfo>> favoriteCard) const {
    int most = 0;
    for (auto& day : favoriteCard)
        for (auto& [cardType, count] : day->playedCards) most = std::max(most, count);

    List<CardInfo::CardType> favorites;
    auto rarest = CardInfo::CardRarity::Common;
    for (auto& day : favoriteCard) {
        for (auto& [cardType, count] : day->playedCards) {
            if (count != most) continue;
            auto card = GetCardByType(cardType);
            auto rarity = card ? card->cardRarity : CardInfo::CardRarity::Common;
            if (rarity > rarest) {
                rarest = rarity;
                favorites = {};
            }
            if (rarity == rarest) favorites.Add(cardType);
        }
    }
    return favorites.IsEmpty() ? CardInfo::CardType::None : RandomOf(favorites);
}

float CardDataListController::GetCostAverageCostCurrentDeck(List<CardInfo::CardType> cards) const {
    std::optional<GeneralModification> general;
    for (auto cardType : cards)
        if (!general && HasCommander({cardType}))
            general.emplace(cardToSquad, squads, generals->GetImprovementGeneralData(cardType));

    int64_t cost = 0, count = 0;
    for (auto cardType : cards) {
        auto card = GetCardByType(cardType);
        if (!card || card->isCommander) continue;
        cost += card->price;
        if (general) cost -= general->GetPriceCardModification(NameOf(cardType));
        ++count;
    }
    return count ? float(cost) / count : 0;
}

}
