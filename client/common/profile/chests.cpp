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
    OpenChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
    OnChargeChest(args->slot);
}

void ProfileController::OnGetChestLootShop(Ref<GetChestLootShopArgs> args) {
    OpenChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
}

void ProfileController::OnGetChestLootBattlePass(Ref<GetChestLootBattlePassArgs> args) {
    OpenChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, ChestType::Season);
}

void ProfileController::OnGetChestSeason(Ref<OpenSeasonChestArgs> args) {
    profileData->arenasChallengeProfile->isEndArenasChallenge = false;
    OpenChestSeason(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown);
    SetLastOpenedChest(ChestType::Season);
}

void ProfileController::OpenChestSeason(Ref<LootFromChestData> lootFromChest, int piggyBankPercentCharge,
                                        int64_t piggyBankCoolDown) {
    lootFromChest = OrEmpty(lootFromChest);
    OpenChest(lootFromChest, piggyBankPercentCharge, piggyBankCoolDown, ChestType::Season, false);
    OnOpenChestSeason(lootFromChest);
}

void ProfileController::OnNoSeasonChest() {
    profileData->arenasChallengeProfile->isEndArenasChallenge = false;
    OnNoChestSeason();
}

void ProfileController::OpenChest(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown,
                                  ChestType chestType, bool isSaveChest) {
    AddLoot(loot, "Chest", piggyCharge, piggyCoolDown, chestType);
    OnUpdateProfile();
    if (isSaveChest) SetLastOpenedChest(chestType);
    ReportLoot(loot, "chest_" + NameOf(chestType));
}

void ProfileController::TakeChest(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown,
                                  ChestType chestType, String label, String takenFrom) {
    AddLoot(loot, label, piggyCharge, piggyCoolDown, chestType);
    String source = "chest_" + NameOf(chestType);
    if (!takenFrom.IsNull()) _analyticsController->SendReceiptCurrency(source, takenFrom, 1, 1);
    ReportLoot(loot, source);
}

void ProfileController::AddLoot(Ref<LootFromChestData> loot, String label, int piggyCharge, int64_t piggyCoolDown,
                                ChestType chestType) {
    loot = OrEmpty(loot);
    AddAmmo(loot->ammo, label);
    AddDogTags(loot->dogTags, label);
    AddInfluencePoints(loot->influencePoints);
    AddPiggyCharging(piggyCharge, piggyCoolDown, chestType);
    auto cards = openedChestTempCardData = loot->GetCards();
    cards.RemoveAll([](auto& card) { return card->key == CardInfo::CardType::None; });
    for (auto& card : cards) AddCard(card);
}

void ProfileController::ReportLoot(Ref<LootFromChestData> loot, String source, bool isInfluenceTold) {
    loot = OrEmpty(loot);
    _analyticsController->SendReceiptCurrency("soft", source, loot->ammo, profileData->ammo);
    _analyticsController->SendReceiptCurrency("hard", source, loot->dogTags, profileData->dogTags);
    if (isInfluenceTold)
        _analyticsController->SendReceiptCurrency("influence_points", source, loot->influencePoints,
                                                  profileData->GetInfluencePoints());
    SendCardsReceiptCurrency(loot->GetCards(), source);
}

// What several loots hold
Ref<LootFromChestData> ProfileController::Together(List<Ref<LootFromChestData>> loots, int ammo, int dogTags) {
    auto all = New<LootFromChestData>(ammo, Map<String, Ref<SlotsCardByNationData>>(), dogTags, 0);
    List<Ref<SlotsCardData>> cards;
    auto add = [](int& sum, int more) { sum = Clamped(int64_t(sum) + more); };
    for (auto& loot : loots) {
        add(all->ammo, loot->ammo);
        add(all->dogTags, loot->dogTags);
        add(all->influencePoints, loot->influencePoints);
        cards.AddRange(loot->GetCards());
    }
    all->SetCardByNation("None", cards);
    return all;
}

void ProfileController::GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot,
                                       MailSourceType mailSourceType) {
    AddLoot(loot, "Chest");
    OnUpdateProfile();

    String source = "chest_" + NameOf(chestType);
    if (mailSourceType == MailSourceType::Mail) source = "mail";
    if (mailSourceType == MailSourceType::Promocode) source = "promocode";
    if (!_rewardSourceExtra.IsNullOrEmpty()) {
        if (chestType == ChestType::None) source = _rewardSourceExtra;
        else _analyticsController->SendReceiptCurrency("chest_" + NameOf(chestType), _rewardSourceExtra, 1, 1);
        _rewardSourceExtra = "";
    }
    ReportLoot(loot, source, false);
}

void ProfileController::GetRewardChestPiggyCharging(int percent, ChestType chestType, int64_t cooldown) {
    AddPiggyCharging(percent, cooldown, chestType);
}

void ProfileController::GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args) {
    List<Ref<LootFromChestData>> chest;
    if (args->loot && args->chestType != ChestType::None) chest.Add(args->loot);
    auto reward = Together(chest, 0, args->dogTags);
    AddLoot(reward, "Update", args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType);
    if (profileData->rewardForUpdateProfile) profileData->rewardForUpdateProfile->rewardReceived = true;
    OnUpdateProfile();
    OnGetRewardForUpdate(args);
    ReportLoot(reward, "chest_" + NameOf(args->chestType), false);
}

void ProfileController::AddForceRewardsAfterEndSeason(Ref<AddForceRewardsAfterEndSeasonArgs> args) {
    const String source = "battlePassEndSeason";
    for (auto& loot : args->loots) AddLoot(loot, "EndSession");
    AddPowerCards(args->powerCardsList, source);
    if (!args->idPack.IsNullOrEmpty()) AddEmojiPack(args->idPack, args->idSmileList);  // or the shop offers it
    OnUpdateProfile();
    auto all = Together(args->loots);
    Map<CardInfo::CardType, int> cards;  // each once, however many loots brought it
    for (auto& card : all->GetCards()) cards.Set(card->key, Clamped(int64_t(cards.Get(card->key)) + card->count));
    all->cardByNation.Clear();
    ReportLoot(all, source);
    for (auto& [card, count] : cards) SendCardReceiptCurrency(card, count, source);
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
