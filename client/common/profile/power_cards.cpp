// Power cards, their exchange, and card crafting.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/crafting.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/profile/upgrades.h"
#include "common/clamped.h"
#include "common/lists/powercards_exchange_params.h"

namespace Kestrova::Client {

void ProfileController::HearOfPowerCards() {
    using Me = ProfileController;
    _profile->OnUpgradePowerCardByAmmoSuccess.Add(this, &Me::OnUpgradePowerCardByAmmoSuccess);
    _profile->OnUpgradePowerCardByDogTagsSuccess.Add(this, &Me::OnUpgradePowerCardByDogTagsSuccess);
    _profile->OnGetPowerPackFreeSuccessfully.Add(this, &Me::OnGetPowerPackFreeSuccessfully);
    _profile->OnBuyPowerPackSuccessfully.Add(this, &Me::OnBuyPowerPackSuccessfully);
    _profile->OnChooseCardCraftingTypeSuccess.Add(this, &Me::OnChooseCardCraftingTypeSuccess);
    _profile->OnExchangePowercardsSuccess.Add(this, &Me::ExchangePowerCardsSuccess);
    _profile->OnGetBattlePassRewardPowerCards.Add(this, &Me::GetBattlePassRewardPowerCards);
}

void ProfileController::AddPowerCardToProfile(CardInfo::CardRarity cardRarity, int addCardCount) {
    int count = Clamped(int64_t(profileData->GetPowerCards(cardRarity)) + addCardCount);
    if (profileData->powerCards.IsNull()) profileData->powerCards = {};
    profileData->powerCards.Set(cardRarity, count);
    String source = _rewardSourceExtra.IsNullOrEmpty() ? "shop" : _rewardSourceExtra;
    _rewardSourceExtra = "";
    _analyticsController->SendReceiptCurrency(_analyticsController->GetPowerCardName(cardRarity), source, addCardCount,
                                              count);
    OnChangePowerCard(cardRarity, addCardCount);
}

void ProfileController::SetPowerCardToProfile(CardInfo::CardRarity cardRarity, int cardCount) {
    int old = profileData->GetPowerCards(cardRarity);
    if (profileData->powerCards.IsNull()) profileData->powerCards = {};
    profileData->powerCards.Set(cardRarity, cardCount);
    OnChangePowerCard(cardRarity, Clamped(int64_t(cardCount) - old));
}

// A card that is only lent can't be upgraded.
int ProfileController::GetPowerCardsFor(CardInfo::CardType cardType) {
    auto card = _cardDataListController->GetCardByType(cardType);
    return card && RentedCardOutsideDeck() != cardType ? profileData->GetPowerCards(card->cardRarity) : 0;
}

void ProfileController::AddPowerCards(List<Ref<RewardPowerCards>> powerCards, String source) {
    if (powerCards.IsNull()) return;
    for (auto& reward : powerCards) {
        _rewardSourceExtra = source;
        AddPowerCardToProfile(reward->rarity, reward->count);
    }
}

void ProfileController::OnUpgradePowerCardByAmmoSuccess(Ref<UpgradePowerCardByAmmoSuccessArgs> args) {
    SetPowerCardToProfile(args->cardRarity, args->powerCard);
}

void ProfileController::OnUpgradePowerCardByDogTagsSuccess(Ref<UpgradePowerCardByDogTagsSuccessArgs> args) {
    SetPowerCardToProfile(args->cardRarity, args->powerCard);
}

void ProfileController::OnGetPowerPackFreeSuccessfully(Ref<GetPowerPackFreeSuccessfullyArgs> args) {
    AddPowerPack(args->powerCards, "shop_free");
}

void ProfileController::OnBuyPowerPackSuccessfully(Ref<BuyPowerPackSuccessfullyArgs> args) {
    AddPowerPack(args->powerCards, "shop_buy");
}

void ProfileController::AddPowerPack(Map<String, int> powerCards, String source) {
    for (auto& [name, count] : powerCards) {
        CardInfo::CardRarity rarity;
        if (!TryParseAnyCase(name, rarity)) {
            Log::Error("No rarity of power cards is called {0}", name);
            continue;
        }
        _rewardSourceExtra = source;
        AddPowerCardToProfile(rarity, count);
    }
}

void ProfileController::GetBattlePassRewardPowerCards(Ref<GetBattlePassRewardPowerCardsArgs> args) {
    AddPowerCards(args->powerCards, "battlepass_rewards");
    OnGetBattlePassRewardPowerCards(args);
}

void ProfileController::ExchangePowerCardsSuccess(Ref<ExchangePowercardsSuccessArgs> args) {
    auto rarity = _cardDataListController->GetCardByType(args->cardType)->cardRarity;
    int cardCurrency = _powercardsExchangeParams->exchangeDataList[rarity]->cardCurrency;
    AddPowerCardToProfile(rarity, cardCurrency == 0 ? 0 : Clamped(int64_t(args->cardCount) / cardCurrency));
    AddCardToProfile(args->cardType, Clamped(-int64_t(args->cardCount)));
    AddDogTags(Clamped(-int64_t(args->dogtagCost)), "PowerCard");
    OnExchangePowercardsSuccess();
}

bool ProfileController::IsCardCraftingAvailable() {
    return GetArenaNumber() >= _cardCraftingParamsList->cardCraftingParams->cardCraftingData->minimalArenaRank;
}

void ProfileController::AddCardCraftingShards(int count) {
    profileData->cardCraftingProfile->AddShards(count);
    profileData->cardCraftingProfile->isNeedShowWindow = true;
    OnUpdateCardCraftingShards();
}

void ProfileController::OnChooseCardCraftingTypeSuccess(Ref<ChooseCardCraftingTypeSuccessArgs> args) {
    auto& crafting = *profileData->cardCraftingProfile;
    crafting.shardsCount = args->shardsCount;
    crafting.offerCardType = args->offerCardType;
    OnUpdateCardCraftingShards();
}

}
