// The collection, the decks and upgrades.
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/emoji.h"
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

REQUESTS(Cards) {
    On("profile.sendDecks", [](Player& player, SendDecksArgs& wish) {
        player.decks = wish.decks;
        auto lent = player.rentedCard->cardElement->cardType;
        if (lent == CardInfo::CardType::None) return;
        int deck = player.nationCurrentDeck.Get(NameOf(player.DataOf(lent).nation));
        player.rentedCard->FollowExchange(deck, wish.newCardInDeck, wish.oldCardInDeck);
    });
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
