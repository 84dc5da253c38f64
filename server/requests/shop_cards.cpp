// The shop's cards: those of the day, and one that it lends.
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/shop.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using CardType = CardInfo::CardType;

static Ref<RentedCardData> Rental(const Player& player) {
    return New<RentedCardData>(player.cards, player.decks, player.rentedCard);
}

// So that he is asked whether he wants to keep it
void Player::PlayLentCard() {
    auto lent = rentedCard->cardElement->cardType;
    if (rentedCard->cardElement->cardsLeft < 1) return;  // none is lent, or he has bought it
    if (!DeckOf(*this).Contains(lent)) return;
    rentedCard->playedThisCard = true;
    Tell(New<UpdateBuyShopRentCardsArgs>(Rental(*this)));
}

// A lent card lies in his collection and decks like any other. Where it goes, the card that it replaced comes back. If
// he has bought copies of it, it stays.
static void TakeBackRentedCard(Player& player) {
    auto& rented = *player.rentedCard;
    auto type = rented.cardElement->cardType;
    if (type == CardType::None) throw Refusal("no card is lent");
    bool isHis = player.Card(type).cardCount > 0 || player.Card(type).cardLevel > 0;
    if (!isHis) player.cards.Remove(NameOf(type));
    auto& decks = player.decks[NameOf(player.DataOf(type).nation)]->decksList;
    for (int i = 0; !isHis && i < decks.Count(); ++i) {
        auto& cards = decks[i]->cards;
        int place = cards.IndexOf(type);
        auto old = i < rented.rentedCardChangeThisCards.Count() ? rented.rentedCardChangeThisCards[i] : CardType::None;
        if (place < 0) continue;
        if (old == CardType::None || cards.Contains(old)) cards.RemoveAt(place);
        else cards[place] = old;
    }
    rented.cardElement = New<PlayerShopCardsElement>(CardType::None, 0, 0);
    player.Tell(New<RemoveRentedCardArgs>(Rental(player)));
}

// All copies of a card have one price.
static Ref<PlayerShopCardsElement> Lot(const Player& player, CardType type) {
    auto& copy = *player.shopListData->cardsPrices[NameOf(player.DataOf(type).cardRarity)]->shopCardsPriceElement[0];
    return New<PlayerShopCardsElement>(type, copy.maxCount, copy.maxCount * copy.price);
}

static CardType AnyCard(Player& player, const std::function<bool(const CardData&)>& isWanted) {
    List<CardType> cards;
    for (auto& card : player.cardData)
        if (player.IsUnlocked(*card) && isWanted(*card)) cards.Add(card->key);
    return cards.IsEmpty() ? CardType::None : cards[player.Between(0, cards.Count() - 1)];
}

static void RollCards(Player& player) {
    auto& shop = *player.shopCards;
    shop.cardList = {};
    for (auto rarity : {"Common", "Common", "Rare", "Common", "Rare", "Epic"}) {
        auto isNew = [&](auto& card) {
            return shop.cardList.FindIndex([&](auto& lot) { return lot->cardType == card.key; }) < 0;
        };
        auto type = AnyCard(player, [&](auto& card) { return isNew(card) && NameOf(card.cardRarity) == rarity; });
        if (type == CardType::None) type = AnyCard(player, isNew);  // a beginner has found few rare ones
        if (type != CardType::None) shop.cardList.Add(Lot(player, type));
    }
    player.Tell(New<UpdateShopCardsArgs>(player.shopCards));
}

static void SwapCards(Player& player, int price) try {
    if (player.shopCards->swapTimeCooldown > Now()) throw Refusal("he has swapped a short while ago");
    player.PayDogTags(price);
    if (price) player.TellBalances();
    player.shopCards->swapTimeCooldown = Now() + Hour;
    RollCards(player);
} catch (const Refusal&) {
    player.Tell(New<UpdateShopCardsArgs>(player.shopCards));  // as they are: he waits for that
    throw;
}

static void OfferAnotherToRent(Player& player) {
    auto type = AnyCard(player, [&](auto& card) { return !player.cards.Contains(NameOf(card.key)); });
    player.shopRentCards = New<PlayerShopRentCards>(type, Now() + 8 * Hour, false);
    player.Tell(New<UpdateShopRentCardsArgs>(player.shopRentCards));
}

void Player::OfferOnlyWhatHeLacks() {
    auto type = shopRentCards->cardType;
    bool isLent = rentedCard->cardElement->cardType == type;
    if (!isLent && cards.Contains(NameOf(type))) OfferAnotherToRent(*this);
}

// The client adds the copies itself once it knows the new balance.
static void Sell(Player& player, PlayerShopCardsElement& lot, int price) {
    if (lot.cardsLeft < 1) throw Refusal(NameOf(lot.cardType) + " is sold out");
    player.PayAmmo(price);
    player.TellBalances();
    player.AddCards(lot.cardType, std::exchange(lot.cardsLeft, 0));
}

static PlayerShopCardsElement& LotAt(Player& player, int number) {
    auto& lots = player.shopCards->cardList;
    if (number < 0 || number >= lots.Count()) throw Refusal("there is no such card");
    return *lots[number];
}

static void Lend(Player& player, int price) try {
    auto type = player.shopRentCards->cardType;
    if (type == CardType::None || player.cards.Contains(NameOf(type))) throw Refusal("there is no card to lend");
    player.PayDogTags(price);
    if (price) player.TellBalances();
    player.cards.Add(NameOf(type), New<CardProfile>(0, 0, false));
    player.shopRentCards->isGaveCardForRent = true;
    player.rentedCard = New<RentedCard>();
    auto lot = Lot(player, type);  // of which he may keep one copy, for the price that the client shows
    player.rentedCard->cardElement = New<PlayerShopCardsElement>(type, 1, lot->price / lot->cardsLeft);
    player.rentedCard->rentalEndTime = std::max(player.shopRentCards->timeToUpdate, Now() + Hour);
    player.rentedCard->rentedCardChangeThisCards = {CardType::None, CardType::None, CardType::None};
    player.Tell(New<SendRentedCardArgs>(Rental(player), player.shopRentCards));
} catch (const Refusal&) {
    player.Tell(New<UpdateShopRentCardsArgs>(player.shopRentCards));
    throw;
}

REQUESTS(ShopCards) {
    On("profile.updateShopCards", [](Player& player) {
        if (player.shopCards->timeToUpdate > Now()) return player.Tell(New<UpdateShopCardsArgs>(player.shopCards));
        player.shopCards->timeToUpdate = Now() + 8 * Hour;
        RollCards(player);
    });
    On("profile.swapShopCards", [](Player& player) { SwapCards(player, 0); });  // he has seen an advertisement
    On("profile.swapShopCardsBuy", [](Player& player) { SwapCards(player, player.shopListData->swapPrice); });
    On("profile.shopBuyCards", [](Player& player, ShopBuyCardsArgs& wish) {
        auto& lot = LotAt(player, wish.slotNum);
        Sell(player, lot, lot.price);
        player.Tell(New<UpdateShopCardsArgs>(player.shopCards));
    });
    On("profile.shopAddCardsByAds", [](Player& player, ShopAddCardsByAdsArgs& wish) {
        Sell(player, LotAt(player, wish.slotNum), 0);
        player.Tell(New<UpdateShopCardsArgs>(player.shopCards));
    });

    On("profile.rentCard", [](Player& player) { Lend(player, 0); });
    On("profile.rentBuy", [](Player& player) { Lend(player, player.shopListData->rentCardPrice); });
    On("profile.shopBuyRentCards", [](Player& player, ShopBuyRentCardsArgs&) {
        auto& lot = *player.rentedCard->cardElement;
        Sell(player, lot, lot.price);
        player.Tell(New<UpdateBuyShopRentCardsArgs>(Rental(player)));
    });
    On("profile.setRentedCardOfferToBuy", [](Player& player) { player.rentedCard->offerToBuy = true; });
    On("profile.removeRentedCard", TakeBackRentedCard);
    On("profile.rentTimerEnd", [](Player& player) {
        if (player.rentedCard->cardElement->cardType != CardType::None) TakeBackRentedCard(player);
        OfferAnotherToRent(player);
    });
}

}
