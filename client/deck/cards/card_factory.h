#pragma once
#include "common/data/card.h"
#include "engine/objects/class_table.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Card;

// Gives a card the look of where it comes from. What a tap does, it says only for cards that the player doesn't have.
class ICardFactory : public Object {
public:
    CLASS(ICardFactory, Object)
    NEEDS((Reference<class ReferencesContainers>) _referencesContainers)
    ICardFactory();
    virtual void SetCard(Card& card) = 0;

protected:
    void ShowPicture(Card& card, CardInfo::CardType type) const;
    void SetUnowned(Card& card, const String& level, CardInfo::CardRarity rarity) const;  // grey, and without progress
};

// A card that the player has
struct CardFactoryStore : ICardFactory { void SetCard(Card& card) override; };
struct CardFactoryComander : CardFactoryStore {};
// For the decks of raids, treasures and clan battles, which upgrade nothing
struct CardFactoryStoreForWindow : CardFactoryStore { void SetCard(Card& card) override; };
struct CardFactoryPowercardsExchange : CardFactoryStore { void SetCard(Card& card) override; };

// One that he can find in chests, one of a later arena, and one that is only announced
struct CardFactoryNotFound : ICardFactory { void SetCard(Card& card) override; };
struct CardFactoryUnlocksAt : ICardFactory { void SetCard(Card& card) override; };
struct CardFactoryAvailableSoon : ICardFactory { void SetCard(Card& card) override; };

}
