// Chest slots and what opened chests hold.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "common/clamped.h"
#include "common/data/arenas_challenge.h"
#include "common/data/loot.h"
#include "common/data/piggy_bank.h"
#include "common/data/update_reward.h"
#include "common/strings.h"

namespace Kestrova::Client {

void ProfileController::HearOfChests() {
    using Me = ProfileController;
    _profile->OnAddChest.Add(this, &Me::OnAddChest);
    _profile->OnChargeChest.Add(this, &Me::OnChargeChest);
    _profile->OnGetChestLoot.Add(this, &Me::OnGetChestLoot);
    _profile->OnOpenSeasonChest.Add(this, &Me::OnGetChestSeason);
    _profile->OnNoSeasonChest.Add(this, &Me::OnNoSeasonChest);
    _profile->OnGetRewardForUpdate.Add(this, &Me::GetRewardForUpdate);
    _profile->OnGetChestLootShop.Add(this, &Me::OnGetChestLootShop);
    _profile->OnGetChestLootBattlePass.Add(this, &Me::OnGetChestLootBattlePass);
    _profile->OnGetChestLootEvent.Add(this, &Me::OnGetChestLoot);
    _profile->OnGetRewardChest.Add(this, &Me::GetRewardChest);
    _profile->OnGetRewardChestPiggyCharging.Add(this, &Me::GetRewardChestPiggyCharging);
    _profile->OnAddForceRewardsAfterEndSeason.Add(this, &Me::AddForceRewardsAfterEndSeason);
}

void ProfileController::OnAddChest(Ref<ChestSlot> slot) {
    Log::Debug("[ProfileData] OnAddChest {0} slotNumber {1} timeToOpen {2} totalTime {3}",
               slot->chestType, slot->slotNumber, slot->timeToOpen, slot->totalTime);
    profileData->slots[slot->slotNumber] = slot;
    _globalController->newChestSlotNumber = slot->slotNumber;
    _analyticsController->SendReceiptCurrency("chest_" + NameOf(slot->chestType), "win", 1,
                                              _analyticsController->GetChestCount());
}

void ProfileController::OnChargeChest(Ref<ChestSlot> slot) {
    if (slot && slot->slotNumber >= 0) profileData->slots[slot->slotNumber] = slot;
}

void ProfileController::OnGetChestLoot(Ref<GetChestLootArgs> args) {
    if (args->slot && args->slot->slotNumber >= 0) profileData->slots[args->slot->slotNumber];  // it must exist
    OpenLoot(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
    OnChargeChest(args->slot);
}

void ProfileController::OnGetChestLootShop(Ref<GetChestLootShopArgs> args) {
    OpenLoot(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
}

void ProfileController::OnGetChestLootBattlePass(Ref<GetChestLootBattlePassArgs> args) {
    OpenLoot(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, ChestType::Season);
}

void ProfileController::OnGetChestSeason(Ref<OpenSeasonChestArgs> args) {
    profileData->arenasChallengeProfile->isEndArenasChallenge = false;
    OpenChestSeason(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown);
    SetLastOpenedChest(ChestType::Season);
}

void ProfileController::OpenChestSeason(Ref<LootFromChestData> lootFromChest, int piggyBankPercentCharge,
                                        int64_t piggyBankCoolDown) {
    lootFromChest = OrEmpty(lootFromChest);
    OpenLoot(lootFromChest, piggyBankPercentCharge, piggyBankCoolDown, ChestType::Season, false);
    OnOpenChestSeason(lootFromChest);
}

void ProfileController::OnNoSeasonChest() {
    profileData->arenasChallengeProfile->isEndArenasChallenge = false;
    OnNoChestSeason();
}

void ProfileController::OpenLoot(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown,
                                 ChestType chestType, bool isSaveChest) {
    loot = OrEmpty(loot);
    OpenChest(loot->ammo, loot->dogTags, loot->influencePoints, piggyCharge, piggyCoolDown, chestType, loot->GetCards(),
              isSaveChest);
}

void ProfileController::OpenChest(int ammo, int dogTags, int influencePoints, int count, int64_t coolDown,
                                  ChestType chestType, List<Ref<SlotsCardData>> cards, bool isSaveChest) {
    AddAmmo(ammo, "Chest");
    AddDogTags(dogTags, "Chest");
    AddInfluencePoints(influencePoints);
    AddPiggyCharging(count, coolDown, chestType);
    AddOpenedCards(cards);
    OnUpdateProfile();
    if (isSaveChest) SetLastOpenedChest(chestType);

    String source = "chest_" + NameOf(chestType);
    ReportReceived(source, ammo, dogTags, influencePoints);
    SendCardsReceiptCurrency(cards, source);
}

// Adds a loot's cards and keeps them for the window that shows them.
void ProfileController::AddOpenedCards(List<Ref<SlotsCardData>> cards) {
    openedChestTempCardData.Clear();
    for (auto& card : cards) {
        openedChestTempCardData.Add(card);
        AddCard(card);
    }
}

void ProfileController::TakeChest(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown,
                                  ChestType chestType, String label, String takenFrom) {
    loot = OrEmpty(loot);
    auto cards = loot->GetCards();
    AddAmmo(loot->ammo, label);
    AddDogTags(loot->dogTags, label);
    AddInfluencePoints(loot->influencePoints);
    AddPiggyCharging(piggyCharge, piggyCoolDown, chestType);
    for (auto& card : cards) AddCard(card);

    String source = "chest_" + NameOf(chestType);
    if (!takenFrom.IsNull()) _analyticsController->SendReceiptCurrency(source, takenFrom, 1, 1);
    ReportReceived(source, loot->ammo, loot->dogTags, loot->influencePoints);
    SendCardsReceiptCurrency(cards, source);
}

void ProfileController::ReportReceived(String source, int ammo, int dogTags, int influencePoints) {
    _analyticsController->SendReceiptCurrency("soft", source, ammo, profileData->ammo);
    _analyticsController->SendReceiptCurrency("hard", source, dogTags, profileData->dogTags);
    _analyticsController->SendReceiptCurrency("influence_points", source, influencePoints,
                                              profileData->GetInfluencePoints());
}

void ProfileController::GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot,
                                       MailSourceType mailSourceType) {
    loot = OrEmpty(loot);
    auto cards = loot->GetCards();
    AddAmmo(loot->ammo, "Chest");
    AddDogTags(loot->dogTags, "Chest");
    AddInfluencePoints(loot->influencePoints);
    auto known = cards.Copy();
    known.RemoveAll([](auto& card) { return card->key == CardInfo::CardType::None; });
    AddOpenedCards(known);
    OnUpdateProfile();

    String source = "chest_" + NameOf(chestType);
    if (mailSourceType == MailSourceType::Mail) source = "mail";
    if (mailSourceType == MailSourceType::Promocode) source = "promocode";
    if (!_rewardSourceExtra.IsNullOrEmpty()) {
        if (chestType == ChestType::None) source = _rewardSourceExtra;
        else _analyticsController->SendReceiptCurrency("chest_" + NameOf(chestType), _rewardSourceExtra, 1, 1);
        _rewardSourceExtra = "";
    }
    ReportReceived(source, loot->ammo, loot->dogTags);
    SendCardsReceiptCurrency(cards, source);
}

void ProfileController::GetRewardChestPiggyCharging(int percent, ChestType chestType, int64_t cooldown) {
    AddPiggyCharging(percent, cooldown, chestType);
}

void ProfileController::GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args) {
    auto loot = OrEmpty(args->loot);
    auto cards = loot->GetCards();
    int dogTags = args->dogTags;
    if (args->chestType != ChestType::None) {
        dogTags = Clamped(int64_t(dogTags) + loot->dogTags);
        AddAmmo(loot->ammo, "Update");
        AddDogTags(dogTags, "Update");
        AddInfluencePoints(loot->influencePoints);
        AddPiggyCharging(args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
        AddOpenedCards(cards);
    } else {
        AddDogTags(dogTags, "Update");
    }
    if (profileData->rewardForUpdateProfile) profileData->rewardForUpdateProfile->rewardReceived = true;
    OnUpdateProfile();
    OnGetRewardForUpdate(args);

    String source = "chest_" + NameOf(args->chestType);
    _analyticsController->SendReceiptCurrency("hard", source, dogTags, profileData->dogTags);
    if (!args->loot) return;
    _analyticsController->SendReceiptCurrency("soft", source, loot->ammo, profileData->ammo);
    SendCardsReceiptCurrency(cards, source);
}

void ProfileController::AddForceRewardsAfterEndSeason(Ref<AddForceRewardsAfterEndSeasonArgs> args) {
    const String source = "battlePassEndSeason";
    int64_t ammo = 0, dogTags = 0, influence = 0;
    List<Ref<SlotsCardData>> summary;  // one entry a card type
    for (auto& loot : args->loots) {
        AddAmmo(loot->ammo, "EndSession");
        AddDogTags(loot->dogTags, "EndSession");
        AddInfluencePoints(loot->influencePoints);
        ammo += loot->ammo;
        dogTags += loot->dogTags;
        influence += loot->influencePoints;
        for (auto& card : loot->GetCards()) {
            AddCard(card);
            auto same = summary.Find([&](auto& other) { return other->key == card->key; });
            if (!same) summary.Add(same = New<SlotsCardData>()), same->key = card->key;
            same->count = Clamped(int64_t(same->count) + card->count);
        }
    }
    AddPowerCards(args->powerCardsList, source);
    if (!args->idPack.IsNullOrEmpty()) AddEmojiPack(args->idPack, args->idSmileList);  // or the shop offers it
    OnUpdateProfile();

    ReportReceived(source, Clamped(ammo), Clamped(dogTags), Clamped(influence));
    SendCardsReceiptCurrency(summary, source);
}

void ProfileController::AddPiggyCharging(int count, int64_t coolDown, ChestType chestType) {
    if (count <= 0 || chestType == ChestType::None) return;
    auto& piggyBank = *profileData->piggyBankProfile;
    _oldChargePiggyBank = piggyBank.charging;
    piggyBank.charging = int(std::min<int64_t>(int64_t(piggyBank.charging) + count, 100));
    piggyBank.endCoolDown = coolDown;
    OnChangePiggyBankCharging();
}

void ProfileController::SetPiggyCharging(int count) {
    profileData->piggyBankProfile->charging = _oldChargePiggyBank = std::min(count, 100);
    OnChangePiggyBankCharging();
}

bool ProfileController::IsExistFreeSlot() { return GetFreeSlotCount() > 0; }

int ProfileController::GetFreeSlotCount() {
    int free = 0;
    for (int i = 0; i < 4; ++i) {
        auto slot = profileData->slots[i];
        free += !slot || slot->chestType == ChestType::None;
    }
    return free;
}

String ProfileController::TimeInStringFormat(int64_t seconds) {
    int64_t hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    auto two = [](int64_t number) { return (std::abs(number) < 10 ? "0" : "") + std::to_string(number); };
    String minutesText = two(minutes) + Strings::Get("str_buy_loot_time_min_format").Text();
    if (hours <= 0) return "-" + minutesText;
    return "-" + two(hours) + Strings::Get("str_buy_loot_time_total_format").Text() + ":" + minutesText;
}

}
