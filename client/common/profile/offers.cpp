// What the server grants for offers, and the piggy bank.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/piggy_bank.h"
#include "client/rpc/profile/profile.h"
#include "common/data/card_slot_machine.h"
#include "common/data/common_offers.h"
#include "common/data/loot.h"
#include "common/data/sale_offers.h"
#include "common/data/starter_offer.h"
#include "common/data/try_german_deck.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Client {

void ProfileController::HearOfOffers() {
    using Me = ProfileController;
    _profile->OnBuyGermanDeckSuccessfully.Add(this, &Me::BuyGermanDeckSuccessfully);
    _profile->OnSetEndOfferTryGermanDeck.Add(this, &Me::OnSetEndOfferTryGermanDeck);
    _profile->OnBuyOfferCommonSuccessfully.Add(this, &Me::BuyOfferCommonSuccessfully);
    _profile->OnBuyOfferSaleSuccessfully.Add(this, &Me::BuyOfferSaleSuccessfully);
    _profile->OnBuyOfferPromoSuccessfully.Add(this, &Me::BuyOfferPromoSuccessfully);
    _profile->OnSendOffersInfoList.Add(this, &Me::SendOffersInfoList);
    _profile->OnSetOfferCommonTimer.Add(this, &Me::SetOfferCommonTimer);
    _profile->OnSetOfferSaleShow.Add(this, &Me::SetOfferSaleShow);
    _profile->OnBuyOfferStarterSuccessfully.Add(this, &Me::BuyOfferStarterSuccessfully);
    _profile->OnSetOfferStarterShow.Add(this, &Me::SetOfferStarterShow);
    _profile->OnOpenPiggyBankChestSuccess.Add(this, &Me::OpenPiggyBankChestSuccess);
    _profile->OnSetPiggyCoolDownTime.Add(this, &Me::SetPiggyCoolDownTime);
    _profile->OnChangeCardSlotMachineGame.Add(this, &Me::ChangeCardSlotMachineGame);
    _profile->OnReceiveCardInCardSlotMachine.Add(this, &Me::ReceiveCardInCardSlotMachine);
}

void ProfileController::BuyGermanDeckSuccessfully(Ref<BuyGermanDeckSuccessfullyArgs> args) {
    auto cards = KeyedByMember<CardInfo::CardType>(args->cardList->deckData);
    auto& offer = *profileData->tryGermanDeckProfile;

    for (auto& [cardType, card] : cards) AddCardToProfile(cardType, card->cardCount);
    AddAmmo(args->ammo, "IAP");
    offer.tryGermanDeckState = TryGermanDeckInfo::TryGermanDeckState::Hide;
    OnUpdateProfile();
    OnBuyGermanDeckSuccessfully(args);

    const String source = "buy_offer_german_deck";
    _analyticsController->SendReceiptCurrency("soft", source, args->ammo, profileData->ammo);
    for (auto& [cardType, card] : cards) SendCardReceiptCurrency(cardType, card->cardCount, source);
}

void ProfileController::OnSetEndOfferTryGermanDeck(Ref<SetEndOfferTryGermanDeckArgs> args) {
    profileData->tryGermanDeckProfile->endOfferTime = args->endOfferTryGermanDeck;
    RemoveIdBattlePointsRewardNeedShow("axis_deck");  // until now the offer might have been lost with the line
}

void ProfileController::BuyOfferCommonSuccessfully(Ref<BuyOfferCommonSuccessfullyArgs> args) {
    String type = NameOf(args->offerType);
    auto& offers = *profileData->offerCommonProfile;
    auto loot = Together(args->loot, args->ammo, args->dogtags);
    AddLoot(loot, "IAP", args->piggyBankPercentCharge, args->piggyBankCoolDown, args->crateType);
    offers.SetState(type, OfferCommonInfo::OfferCommonState::Hide);
    OnUpdateProfile();
    OnBuyOfferCommonSuccessfully(args);

    ReportLoot(loot, type);
    if (args->offerType == OfferCommonInfo::OfferType::StartPack)
        for (auto& [id, element] : profileData->battlePointsRewardProfile->battlePointsRewardStateMap)
            if (id.Contains("offer_start_deck")) element->state = true;
}

void ProfileController::BuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args) {
    String type = NameOf(args->offerType);
    auto& offers = *profileData->offerSaleProfile;
    auto loot = Together(args->loot);
    AddLoot(loot, "IAP", args->piggyBankPercentCharge, args->piggyBankCoolDown,
            args->crateType.IsEmpty() ? ChestType::None : args->crateType.First());
    if (args->offerType == OfferSaleInfo::OfferType::StartSessionCards)
        offers.SetState(type, OfferSaleInfo::OfferSaleState::Hide);
    OnUpdateProfile();
    OnBuyOfferSaleSuccessfully(args);
    ReportLoot(loot, type);
}

void ProfileController::BuyOfferStarterSuccessfully(Ref<BuyOfferStarterSuccessfullyArgs> args) {
    profileData->offerStarterProfile->allStates.Set(NameOf(args->offerType), true);
    OpenChest(args->loot, args->piggyBankPercentCharge, args->piggyBankCoolDown, ChestType::Season);
}

void ProfileController::BuyOfferPromoSuccessfully(Ref<BuyOfferPromoSuccessfullyArgs> args) {
    const String source = AnalyticsController::PromoOfferSource + lastPromoOfferId;
    auto money = Together({}, args->ammo, args->dogtags);
    AddLoot(money, "IAP");
    ReportLoot(money, source);
    for (auto& chest : args->lootList) {
        AddLoot(chest->lootFromChest, "IAP", chest->piggyBankPercentCharge, chest->piggyBankCoolDown, chest->chestType);
        _analyticsController->SendReceiptCurrency(source, source, 1, 1);
        ReportLoot(chest->lootFromChest, source);
    }
    AddPowerCards(args->powerCards, source);
    OnBuyOfferPromoSuccessfully(args);
    _analyticsController->SendPromoOfferBuy(lastPromoOfferId);
    Log::Debug("[BuyOfferPromoSuccessfully] analytics send lastPromoOfferId={0}", lastPromoOfferId);
}

void ProfileController::SetOfferCommonTimer(Ref<SetOfferCommonTimerArgs> args) {
    profileData->offerCommonProfile->SetEndTime(NameOf(args->offerType), args->endOfferTime);
}

void ProfileController::SetOfferSaleShow(Ref<SetOfferSaleShowArgs> args) {
    profileData->offerSaleProfile->SetEndTime(NameOf(args->offerType), args->endOfferTime, args->endOfferShowFull);
    OnSetOfferSaleShow(args);
}

void ProfileController::SetOfferStarterShow(Ref<SetOfferStarterShowArgs> args) {
    profileData->offerStarterProfile->endOfferTime = args->endOfferTime;
    OnSetOfferStarterShow(args);
}

void ProfileController::SendOffersInfoList(Ref<SendOffersInfoListArgs> args) {
    playerData->offersRewardMap = args->offersInfoList;
    profileData->SetPlayerOffers(args->playerOffers, *playerData);
}

void ProfileController::SetWeeklyOfferLastBuy(String offerId, int64_t time) {
    playerData->weeklyOffersLastBuy.Set(offerId, time);
    SaveProfile();
    profileData->SetPlayerOffers(profileData->playerOffers, *playerData);
}

// The new total of dog tags has those of the loot.
void ProfileController::OpenPiggyBankChestSuccess(Ref<OpenPiggyBankChestSuccessArgs> args) {
    auto loot = OrEmpty(args->loot);
    auto& piggyBank = *profileData->piggyBankProfile;
    SetDogTags(args->dogTags, "IAP");
    AddLoot(New<LootFromChestData>(loot->ammo, loot->cardByNation, 0, 0), "IAP");
    piggyBank.level = args->levelPiggyBank;
    SetPiggyCharging(0);
    OnUpdateProfile();
    SetLastOpenedChest(ChestType::PiggyBank);
    ReportLoot(loot, "chest_PiggyBank");
}

void ProfileController::SetPiggyCoolDownTime(Ref<SetPiggyCoolDownTimeArgs> args) {
    profileData->piggyBankProfile->endCoolDown = args->endCoolDown;
    OnChangePiggyBankCharging();
}

void ProfileController::ChangeCardSlotMachineGame(Ref<ChangeCardSlotMachineGameArgs> args) {
    profileData->cardSlotMachineProfile->currentCountBattles = args->newCardSlotMachineGame;
    OnChangeCardSlotMachineGame(args);
}

// A match may have begun since he asked for it. Then it waits for him in the machine.
void ProfileController::ReceiveCardInCardSlotMachine(Ref<ReceiveCardInCardSlotMachineArgs> args) {
    if (args->cardType != CardInfo::CardType::None) profileData->cardSlotMachineProfile->cardType = args->cardType;
}

}
