#pragma once
#include "common/data/card.h"

namespace Kestrova::Client {

// A card rises one level for ammo or dog tags. Power cards stand in for the copies that the player lacks.
MESSAGE(GetUpgradeByAmmoArgs, (CardInfo::CardType) cardType);
MESSAGE(GetUpgradeByDogTagsArgs, (CardInfo::CardType) cardType);
MESSAGE(ShowUpgradeForDogTagsArgs, (int) dogTags);
MESSAGE(UpgradePowerCardByAmmoArgs, (CardInfo::CardType) cardType);
MESSAGE(UpgradePowerCardByDogTagsArgs, (CardInfo::CardType) cardType);
// powerCard is what the player has left of that rarity.
MESSAGE(UpgradePowerCardByAmmoSuccessArgs, (CardInfo::CardRarity) cardRarity, (int) powerCard);
MESSAGE(UpgradePowerCardByDogTagsSuccessArgs, (CardInfo::CardRarity) cardRarity, (int) powerCard);
MESSAGE(GetDogTagsFromServerArgs, (CardInfo::CardType) cardType);

// Power cards granted, under the rarity's name.
MESSAGE(BuyPowerPackSuccessfullyArgs, (Map<String, int>) powerCards);
MESSAGE(GetPowerPackFreeSuccessfullyArgs, (Map<String, int>) powerCards);

// Copies of a card given up for power cards of its rarity.
MESSAGE(ExchangePowercardsArgs, (CardInfo::CardType) cardType, (int) powercardCount);
MESSAGE(ExchangePowercardsSuccessArgs, (CardInfo::CardType) cardType, (int) cardCount, (int) dogtagCost);

}
