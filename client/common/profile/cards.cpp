// The card collection and the decks.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/global_controller.h"
#include "client/common/improvements/upgrade_price.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/screen/deck_controller.h"
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/profile.h"
#include "common/clamped.h"
#include "common/content/references_containers.h"
#include "common/data/card_rarity.h"
#include "common/data/loot.h"
#include "common/data/rented_card.h"

namespace Kestrova::Client {

void ProfileController::HearOfCards() {
    using Me = ProfileController;
    _profile->OnGetRewardCards.Add(this, &Me::GetRewardCards);
    _profile->OnUpdateCards.Add(this, &Me::OnUpdateCards);
}

using CardType = CardInfo::CardType;

// The table row of a card's rarity, or none for a card that the server's tables don't know.
Ref<CardRarity> ProfileController::RarityOf(CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    return card ? _cardRarityController->cardRarity[card->cardRarity] : nullptr;
}

int ProfileController::GetTotalCardsByRarityWithLimitSize(CardInfo::CardRarity cardRarity, int size) {
    int64_t sum = 0;
    auto levels = _cardRarityController->cardRarity[cardRarity]->cardRarity;
    for (int i = 0; i < std::min(size, levels.Count()); ++i) sum += levels[i]->countCardForNextLevel;
    return Clamped(sum);
}

int ProfileController::GetTotalCards(CardType cardType) {
    auto rarity = RarityOf(cardType);
    if (!rarity) return Log::Warning("[GetTotalCards] cardType or cardInfo is null"), 0;
    return Clamped(int64_t(GetTotalCardsByRarity(cardType)) + rarity->extraCards);
}

int ProfileController::GetTotalCardsByRarity(CardType cardType) {
    auto rarity = RarityOf(cardType);
    if (!rarity) return Log::Warning("[GetTotalCardsByRarity] cardType or cardInfo is null"), 0;
    auto card = _cardDataListController->GetCardByType(cardType);
    return GetTotalCardsByRarityWithLimitSize(card->cardRarity, rarity->cardRarity.Count());
}

int ProfileController::GetCardsInUpgrade(CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    if (!card) return Log::Warning("[GetCardsInUpgrade] cardType or cardInfo is null"), 0;
    return GetTotalCardsByRarityWithLimitSize(card->cardRarity, profileData->GetCardLevel(cardType));
}

int ProfileController::GetExtraCards(CardType cardType) {
    int64_t held = int64_t(profileData->GetCardCount(cardType)) + GetCardsInUpgrade(cardType);
    return std::max(0, Clamped(held - GetTotalCardsByRarity(cardType)));
}

int ProfileController::GetExtraCards(CardType cardType, int count) {
    int64_t held = int64_t(profileData->GetCardCount(cardType)) + GetCardsInUpgrade(cardType);
    return std::max(0, Clamped(held + count - GetTotalCards(cardType)));
}

bool ProfileController::IsMaxLevel(CardType cardType) {
    auto rarity = RarityOf(cardType);
    return !rarity || profileData->GetCardLevel(cardType) >= rarity->cardRarity.Count() - 1;
}

// Copies beyond what the card can ever use are paid out in ammo.
int ProfileController::AddCardToProfile(CardType cardType, int count, bool isNeedCheckRent) {
    if (cardType == CardType::None) return 0;  // of a later version: it would stay "new", since nobody could look at it
    auto rarity = RarityOf(cardType);
    profileData->cards.AddIfMissed(cardType, New<CardProfile>(0, 0, true));
    auto& owned = *profileData->cards[cardType];
    int extra = GetExtraCards(cardType, count);
    owned.cardCount = Clamped(int64_t(owned.cardCount) + count - extra);

    int ammo = rarity ? Clamped(int64_t(extra) * rarity->priceForOneExtraCard) : 0;
    AddAmmo(ammo, "Extra");
    if (ammo > 0) _analyticsController->SendReceiptCurrency("soft", "for_max_card_count", ammo, profileData->ammo);
    if (count > 0) AddCardToDecks(cardType);
    CheckIsNewCards();
    CheckRentCard(cardType, isNeedCheckRent);
    OnChangeCardCount();
    return extra;
}

// The last place of a deck without a commander stays free for one.
void ProfileController::AddCardToDecks(CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    auto* decks = card ? profileData->decks.Find(card->nation) : nullptr;
    if (!decks) return;
    for (auto& deck : (*decks)->cards) {
        int free = _globalController->maxSlots - deck.Count();
        if (free <= 0 || deck.Contains(cardType)) continue;
        bool hasCommander = _cardDataListController->HasCommander(deck);
        if (card->isCommander ? !hasCommander : free >= 2 || hasCommander) deck.Add(cardType);
    }
}

void ProfileController::AddCard(Ref<SlotsCardData> card) { card->surplus = AddCardToProfile(card->key, card->count); }

void ProfileController::GetRewardCards(List<Ref<SlotsCardData>> cards) {
    for (auto& card : cards) AddCard(card);
    OnUpdateProfile();
}

void ProfileController::ReduceCardFromProfile(CardType cardType, int count) {
    auto* owned = profileData->cards.Find(cardType);
    if (!owned) return;
    auto& card = **owned;
    card.cardCount = std::max(0, Clamped(int64_t(card.cardCount) - count));
    bool isHis = card.cardCount > 0 || card.cardLevel > 0;
    if (!isHis && RentedCardType() == cardType) profileData->rentedCard->isInDeck = false;  // it is only lent again
    OnChangeCardCount();
}

void ProfileController::ChangeCardInChest(CardType oldCardType, CardType newCardType, int countCards) {
    ReplaceCardInChest(oldCardType, newCardType, countCards);
}

void ProfileController::ChooseCardInChest(CardType oldCardType, CardType newCardType, int countCards) {
    ReplaceCardInChest(oldCardType, newCardType, countCards);
}

void ProfileController::ReplaceCardInChest(CardType oldCardType, CardType newCardType, int countCards) {
    ReduceCardFromProfile(oldCardType, countCards);
    auto rarity = RarityOf(oldCardType);
    // What the surplus of these copies had earned when they came.
    int refund = rarity ? Clamped(int64_t(GetExtraCards(oldCardType, countCards)) * rarity->priceForOneExtraCard) : 0;
    AddAmmo(Clamped(-int64_t(refund)), "ReplaceCard");
    int left = profileData->GetCardCount(oldCardType);
    auto owned = profileData->cards.Get(oldCardType);
    bool cameWithThem = owned && owned->cardIsNew && owned->cardLevel == 0;  // else it was his before
    if (left < 1 && cameWithThem) ForgetCard(oldCardType);
    AddCardToProfile(newCardType, countCards);

    const String source = "replace_card_in_chest";
    if (refund > 0)
        _analyticsController->SendExpendCurrency("soft", source, refund, profileData->ammo, refund, source);
    _analyticsController->SendExpendCurrency(CardCurrency(oldCardType), source, countCards, left, countCards, source);
    SendCardReceiptCurrency(newCardType, countCards, source);
}

void ProfileController::ForgetCard(CardType cardType) {
    profileData->cards.Remove(cardType);
    for (auto& [nation, decks] : profileData->decks)
        for (auto& deck : decks->cards) deck.Remove(cardType);
}

void ProfileController::CheckIsNewCards() {
    int total = 0;
    Map<CardInfo::Nation, int> byNation;
    for (auto& [cardType, owned] : profileData->cards) {
        if (!owned->cardIsNew) continue;
        ++total;
        auto card = _cardDataListController->GetCardByType(cardType);
        if (card) byNation.Set(card->nation, byNation.Get(card->nation) + 1);
    }
    if (total == 0) return OnCardsNoHaveInNew();
    OnCardsNationHaveInNew(byNation);
    OnCardsHaveInNew(total);
}

void ProfileController::SetIsNewFalse(CardType cardType) {
    if (auto* owned = profileData->cards.Find(cardType)) (*owned)->cardIsNew = false;
    CheckIsNewCards();
}

List<CardType> ProfileController::GetCurrentDeck() { return profileData->GetCurrentDeck(); }
List<CardType> ProfileController::GetCardInHand() { return GetCurrentDeck(); }

int ProfileController::GetCanUpgradeCardInDeck() {
    int count = 0;
    for (auto card : GetCurrentDeck()) count += _deckController->CanUpgrade(card) == UpgradeStateCard::canUpgrade;
    return count;
}

// A card's name among the currencies of analytics. A scene may have no catalogues.
String ProfileController::CardCurrency(CardType cardType) {
    auto* catalogues = _referencesContainers.Value();
    return "card_" + (catalogues ? catalogues->cardIdContainer->GetMiniId(cardType) : "unknown");
}

void ProfileController::SendCardsReceiptCurrency(List<Ref<SlotsCardData>> cards, String chestName) {
    for (auto& card : cards) SendCardReceiptCurrency(card->key, card->count, chestName);
}

void ProfileController::SendCardReceiptCurrency(CardType cardType, int cardCount, String chestName) {
    auto* owned = profileData->cards.Find(cardType);
    _analyticsController->SendReceiptCurrency(CardCurrency(cardType), chestName, cardCount,
                                              owned ? (*owned)->cardCount : cardCount);
}

void ProfileController::OnUpdateCards(Ref<UpdateCardsArgs> args) {
    auto cards = ReadCards(args->cards, "[OnUpdateCards][Error-0] Not found cardType {0} in Enum on client");
    auto decks = ReadDecks(args->decks, "[OnUpdateCards][Error-1] Not found cardType {0} in Enum on client");
    profileData->cards = cards;
    if (!args->decks.IsEmpty()) profileData->decks = decks;  // else they were left out
    CheckIsNewCards();
    OnUpdateCardDeckRent();
}

Ref<UpgradePriceForMetric> ProfileController::GetPriceForUpgrade(CardType cardType) {
    auto price = New<UpgradePriceForMetric>();
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    price->price = _cardRarityController->NextLevel(rarity, profileData->GetCardLevel(cardType))->priceForNextLevel;
    price->inCanUpgrade = profileData->ammo >= price->price;
    return price;
}

bool ProfileController::IsEnoughAmmoForUpgrade(CardType cardType) { return GetPriceForUpgrade(cardType)->inCanUpgrade; }

}
