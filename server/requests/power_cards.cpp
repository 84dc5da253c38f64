// Power cards, and cards that are made from others.
#include "client/rpc/profile/crafting.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/upgrades.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr char CraftedPack[] = "LegendCraftPack";

// Nothing can be bought here, so the pack with his card comes by itself, once he has seen what it holds.
void Player::BringCraftedPack(Player& player) {
    using State = OfferCommonInfo::OfferCommonState;
    if (player.offerCommonProfile->GetState(CraftedPack) != State::ShowSmall) return;
    player.offerCommonProfile->SetState(CraftedPack, State::Hide);
    auto card = player.cardCraftingProfile->offerCardType;
    auto& rules = *player.cardCraftingParams->cardCraftingData;
    auto loot = New<LootFromChestData>();
    auto nothing = CardInfo::CardType::None;
    loot->SetCardByNation(NameOf(player.DataOf(card).nation),
                          {New<SlotsCardData>(card, rules.offerCardsCount, nothing, nothing)});
    loot->ammo = rules.offerAmmoCount;
    player.Add(*loot);
    player.Tell(New<BuyOfferCommonSuccessfullyArgs>(ChestType::None, OfferCommonInfo::OfferType::LegendCraftPack,
                                                    List{loot}, 0, 0, 0,
                                                    player.piggyBankProfile->endCoolDown));
}

// Further copies are no use to such a card.
static bool IsAtTop(const Player& player, CardInfo::CardType type) {
    auto* card = player.cards.Find(NameOf(type));
    return card && (*card)->cardLevel >= player.LevelsOf(type).cardRarity.Count() - 1;
}

REQUESTS(PowerCards) {
    On("profile.getPowerPackFree", [](Player& player) {
        if (player.nextFreePack > Now()) throw Refusal("he has had the day's power cards");
        player.nextFreePack = Midnight();
        Map<String, int> pack;
        for (auto& [rarity, count] : {std::pair("Common", 5), {"Rare", 2}, {"Epic", 1}}) {
            pack.Add(rarity, count);
            player.powerCards[rarity] += count;
        }
        player.Tell(New<GetPowerPackFreeSuccessfullyArgs>(pack));
    });
    On("profile.exchangePowercards", [](Player& player, ExchangePowercardsArgs& wish) {
        auto rarity = NameOf(player.DataOf(wish.cardType).cardRarity);
        auto& price = *player.powercardsExchangeData[rarity];
        auto& card = player.Card(wish.cardType);
        int copies = price.cardCurrency * wish.powercardCount, dogTags = price.dogtagCost * wish.powercardCount;
        if (wish.powercardCount < 1 || copies > card.cardCount) throw Refusal("he hasn't enough copies");
        player.PayDogTags(dogTags);
        card.cardCount -= copies;
        player.powerCards[rarity] += wish.powercardCount;
        player.Tell(New<ExchangePowercardsSuccessArgs>(wish.cardType, copies, dogTags));
    });

    On("profile.getCardCraftingCardsForChoose", [](Player& player) {
        if (player.cardCraftingProfile->shardsCount < player.cardCraftingParams->cardCraftingData->requiredShardsCount)
            throw Refusal("he hasn't enough shards");
        auto legendary = player.CardsOf("Legendary");
        legendary.RemoveAll([&](auto& card) { return IsAtTop(player, card->key); });
        if (legendary.IsEmpty()) legendary = player.CardsOf("Legendary", true);  // he has unlocked none so far
        List<CardInfo::CardType> cards;
        for (auto& card : legendary)
            if (cards.Count() < 6) cards.Add(card->key);
        player.Tell(New<SetCardCraftingCardsForChooseArgs>(cards));
    });
    On("profile.chooseCardCraftingCardType", [](Player& player, ChooseCardCraftingCardTypeArgs& wish) {
        auto& crafting = *player.cardCraftingProfile;
        auto& rules = *player.cardCraftingParams->cardCraftingData;
        if (crafting.shardsCount < rules.requiredShardsCount) throw Refusal("he hasn't enough shards");
        crafting.shardsCount -= rules.requiredShardsCount;
        crafting.offerCardType = wish.chosenCard;
        int64_t end = Now() + rules.offerTimeEnable * Second;
        player.offerCommonProfile->SetState(CraftedPack, OfferCommonInfo::OfferCommonState::ShowSmall);
        player.offerCommonProfile->SetEndTime(CraftedPack, end);
        player.Tell(New<ChooseCardCraftingTypeSuccessArgs>(wish.chosenCard, crafting.shardsCount, end));
        player.Later(3, Player::BringCraftedPack);
    });
}

}
