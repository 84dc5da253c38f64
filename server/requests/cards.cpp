// The collection, the decks and upgrades.
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/upgrades.h"
#include "server/requests.h"

namespace Server {

// Power cards stand in for the copies that he lacks. Gives what he has left of them.
static int Upgrade(Player& player, CardInfo::CardType type, void (Player::*pay)(int price)) {
    auto& card = player.Card(type);
    auto& levels = player.LevelsOf(type).cardRarity;
    if (card.cardLevel >= levels.Count() - 1) throw Refusal(NameOf(type) + " is at its last level");
    auto& next = *levels[card.cardLevel];
    auto& powerCards = player.powerCards[NameOf(player.DataOf(type).cardRarity)];
    int missing = std::max(next.countCardForNextLevel - card.cardCount, 0);
    if (missing > powerCards) throw Refusal(NameOf(type) + " needs more copies");

    (player.*pay)(next.priceForNextLevel);
    card.cardCount -= next.countCardForNextLevel - missing;
    powerCards -= missing;
    ++card.cardLevel;
    player.experience += next.pointsForUpgrade;
    player.TellBalances();
    return powerCards;
}

using CardType = CardInfo::CardType;

static Ref<RentedCardData> Rental(const Player& player) {
    return New<RentedCardData>(player.cards, player.decks, player.rentedCard);
}

// A lent card lies in his collection and decks like any other. Where it goes, the card that it replaced comes back.
static void TakeBackRentedCard(Player& player) {
    auto& rented = *player.rentedCard;
    auto type = rented.cardElement->cardType;
    if (type == CardType::None) throw Refusal("no card is lent");
    player.cards.Remove(NameOf(type));
    auto& decks = player.decks[NameOf(player.DataOf(type).nation)]->decksList;
    for (int i = 0; i < decks.Count(); ++i) {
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

REQUESTS(Cards) {
    On("profile.sendDecks", [](Player& player, SendDecksArgs& wish) {
        player.decks = wish.decks;
        auto& rented = *player.rentedCard;
        auto type = rented.cardElement->cardType;
        int deck = player.nationCurrentDeck.Get(NameOf(player.currentNation));
        if (type == CardType::None || deck >= rented.rentedCardChangeThisCards.Count()) return;
        if (wish.newCardInDeck == type) rented.rentedCardChangeThisCards[deck] = wish.oldCardInDeck;
        if (wish.oldCardInDeck == type) rented.rentedCardChangeThisCards[deck] = CardType::None;
    });
    On("profile.rentCard", [](Player& player) {
        auto type = player.shopRentCards->cardType;
        if (type == CardType::None || player.cards.Contains(NameOf(type))) throw Refusal("there is no card to lend");
        player.PayDogTags(player.shopListData->rentCardPrice);
        player.TellBalances();
        player.cards.Add(NameOf(type), New<CardProfile>(0, 0, false));
        player.shopRentCards->isGaveCardForRent = true;
        player.rentedCard = New<RentedCard>();
        player.rentedCard->cardElement = New<PlayerShopCardsElement>(type, 0, 0);
        player.rentedCard->rentedCardChangeThisCards = {CardType::None, CardType::None, CardType::None};
        player.Tell(New<SendRentedCardArgs>(Rental(player), player.shopRentCards));
    });
    On("profile.removeRentedCard", TakeBackRentedCard);
    On("profile.rentTimerEnd", TakeBackRentedCard);
    On("profile.sendNationCurrentDeck", [](Player& player, SendNationCurrentDeckArgs& wish) {
        player.nationCurrentDeck = wish.nationCurrentDeck;
    });
    On("profile.sendCurrentNation", [](Player& player, SendCurrentNationArgs& wish) {
        player.currentNation = wish.currentNation;
    });
    On("profile.sendCardIsNewFalse", [](Player& player, SendCardIsNewFalseArgs& seen) {
        player.Card(seen.cardType).cardIsNew = false;
    });

    On("profile.getUpgradeByAmmo", [](Player& player, GetUpgradeByAmmoArgs& wish) {
        Upgrade(player, wish.cardType, &Player::PayAmmo);
    });
    On("profile.getUpgradeByDogTags", [](Player& player, GetUpgradeByDogTagsArgs& wish) {
        Upgrade(player, wish.cardType, &Player::PayAmmoWithDogTags);
    });
    On("profile.upgradePowerCardByAmmo", [](Player& player, UpgradePowerCardByAmmoArgs& wish) {
        int left = Upgrade(player, wish.cardType, &Player::PayAmmo);
        player.Tell(New<UpgradePowerCardByAmmoSuccessArgs>(player.DataOf(wish.cardType).cardRarity, left));
    });
    On("profile.upgradePowerCardByDogTags", [](Player& player, UpgradePowerCardByDogTagsArgs& wish) {
        int left = Upgrade(player, wish.cardType, &Player::PayAmmoWithDogTags);
        player.Tell(New<UpgradePowerCardByDogTagsSuccessArgs>(player.DataOf(wish.cardType).cardRarity, left));
    });

    On("profile.changeEmojiInHand", [](Player& player, ChangeEmojiInHandArgs& wish) {
        auto& hand = player.emojiProfile->emojiInHand;
        int place = hand.IndexOf(wish.oldEmojiInHand);
        if (place < 0) throw Refusal(wish.oldEmojiInHand.Text() + " isn't in his hand");
        hand[place] = wish.newEmojiInHand;
    });
}

}
