#include "client/deck/cards/card_factory.h"
#include "client/deck/cards/card.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "framework/core.h"

namespace Kestrova::Client {

constexpr float LevelSize = 24, ArenaSize = 30;
constexpr Color ArenaColor(1, 200 / 255.f, 30 / 255.f);

template <class State> static ICardState* The() {
    static State state;
    return &state;
}

ICardFactory::ICardFactory() { Core::BuildUp(*this); }

void ICardFactory::ShowPicture(Card& card, CardInfo::CardType type) const {
    auto& look = *card.cardVisualizer;
    look.SetImage(_referencesContainers->cardContainer->GetCardBack(type));
    look.SetType(NameOf(type));
}

void CardFactoryStore::SetCard(Card& card) {
    auto& look = *card.cardVisualizer;
    look.SetCard(*card.cardInfo, *_referencesContainers);
    look.SetNormalMaterial();
    look.SetPrice(card.cardInfo->price - card.GetPriceModifier());
    look.SetIsNoPrice(card.cardInfo->isCommander);
    look.SetBackVisible(true);
    look.SetLevelTextFontSize(LevelSize);
    look.SetLevelVisible(true);
    look.SetLevelAvailableVisible(false);
    look.SetNotFoundVisible(false);
    look.SetNameVisible(false);
    look.SetRentedImageVisible(false);
    look.SetUpgradeVisible(true);
    look.SetBackBlackActive(true);
}

void CardFactoryStoreForWindow::SetCard(Card& card) {
    CardFactoryStore::SetCard(card);
    card.cardVisualizer->SetUpgradeVisible(false);
    card.cardVisualizer->SetBackBlackActive(false);
}

void CardFactoryPowercardsExchange::SetCard(Card& card) {
    CardFactoryStore::SetCard(card);
    card.cardVisualizer->SetStartVisible(false);
}

void ICardFactory::SetUnowned(Card& card, const String& level, CardInfo::CardRarity rarity) const {
    auto& look = *card.cardVisualizer;
    look.SetGeryMaterial(_referencesContainers->iconResourcesMenu->grayMaterial);
    look.SetStartVisible(false);
    look.SetBackVisible(false);
    look.SetLevel(level);
    look.SetLevelColor({1, 1, 1});
    look.SetLevelTextFontSize(LevelSize);
    look.SetLevelVisible(true);
    look.SetLevelBack(_referencesContainers->cardRarityContainer->Item(rarity)->colorTextLine);
    look.SetLevelBackVisible(true);
    look.SetLevelAvailableVisible(false);
    look.SetNotFoundVisible(false);
    look.SetNameVisible(false);
    look.SetNewMarkVisible(false);
    look.SetRentedImageVisible(false);
    look.SetChooseBackVisible(false);
    look.SetUpgradeVisible(false);
    look.SetBackBlackActive(false);
    look.SetGeneralPassiveEffectVisible(false, false);
}

void CardFactoryNotFound::SetCard(Card& card) {
    ShowPicture(card, card.cardInfo->key);
    SetUnowned(card, Strings::Get("str_deck_card_not_found"), CardInfo::CardRarity::Common);
    card.SetICardState(The<CardStateNotFound>());
}

void CardFactoryUnlocksAt::SetCard(Card& card) {
    auto& look = *card.cardVisualizer;
    ShowPicture(card, card.cardInfo->key);
    SetUnowned(card, Strings::Get("str_deck_arena") + " " + std::to_string(card.cardInfo->rankPlayerToOpenCard),
               CardInfo::CardRarity::Common);
    look.SetLevelColor(ArenaColor);
    look.SetLevelTextFontSize(ArenaSize);
    look.SetLevelAvailable(Strings::Get("str_deck_unlocks_at"));
    look.SetLevelAvailableVisible(true);
    card.SetICardState(The<CardStateUnlocksAt>());
}

// It stays a secret.
void CardFactoryAvailableSoon::SetCard(Card& card) {
    auto& look = *card.cardVisualizer;
    ShowPicture(card, CardInfo::CardType::None);
    SetUnowned(card, Strings::Get("str_deck_soon"), card.cardInfo->cardRarity);
    look.SetLevelAvailable(Strings::Get("str_deck_available"));
    look.SetLevelAvailableVisible(true);
    card.SetICardState(The<CardStateAvailableSoon>());
}

}
