#include "client/clan/war/hex_rewards.h"
#include "base/log/log.h"
#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/hex_info_window.h"
#include "client/clan/war/hex_item.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/points/points_fly.h"

namespace Kestrova::Client {

void HexRewards::OnEnabled() {
    Hear(_profileController->OnReceiveHexRewardSuccess, &HexRewards::OnReceiveHexReward);
}

void HexRewards::OnReceiveHexReward(Ref<ReceiveHexRewardSuccessArgs> reward) {
    _rewardToVisualizeQueue.push_back(reward);
    if (_rewardToVisualizeQueue.size() == 1) Start(ShowRewards());
}

static List<Ref<RewardPowerCards>> PowerCardsOf(const ReceiveHexRewardSuccessArgs& reward) {
    List<Ref<RewardPowerCards>> cards;
    for (auto& [name, count] : reward.powerCards) {
        CardInfo::CardRarity rarity;
        if (TryParse(name, rarity)) cards.Add(New<RewardPowerCards>(rarity, count));
        else Log::Error("[Clan War Map Window] Received Hex Reward with Power Cards, but rarity is incorrect: " + name);
    }
    return cards;
}

Routine HexRewards::ShowRewards() {
    for (auto& queue = _rewardToVisualizeQueue; !queue.empty(); queue.pop_front()) {
        auto reward = queue.front();
        ShowTaken(*reward);
        auto isCrateClosed = [this] { return !_openCrateWindow->isShowing; };
        if (reward->chestType != ChestType::None) {
            _profileController->OpenHexRewardChest(reward);
            _openCrateWindow->Show(reward->chestType, reward->lootFromChest);
            _analyticsController->SendChestActivity("chest_" + NameOf(reward->chestType), "opened");
            co_await Until(isCrateClosed);
        }
        if (!reward->rewardCards.IsNull() && !reward->rewardCards.IsEmpty()) {
            auto loot = New<LootFromChestData>(0, reward->rewardCards, 0, 0);
            _profileController->ReceiveHexRewardCards(loot);
            _openCrateWindow->Show(ChestType::None, loot);
            co_await Until(isCrateClosed);
        }
        if (auto powerCards = PowerCardsOf(*reward); !powerCards.IsEmpty()) {
            _profileController->ReceiveHexRewardPowerCards(powerCards);
            _getPowerCardsWindow->Show(powerCards);
            auto isClosed = [this] { return !_getPowerCardsWindow->isShowing; };
            co_await Until(isClosed);
        }
        GiveCurrencies(*reward);
        co_await NextFrame();
    }
}

void HexRewards::ShowTaken(const ReceiveHexRewardSuccessArgs& reward) {
    auto* item = Get<ClanWarWindow>()->ItemAt(reward.hexPosition);
    if (!item) return;
    item->UpdateHexData(item->GetHexData());
    item->SetInteractable(true);
    if (_hexInfoWindow->isShowing && *_hexInfoWindow->hexPosition == *reward.hexPosition)
        _hexInfoWindow->UpdateRewardButton();
}

void HexRewards::GiveCurrencies(const ReceiveHexRewardSuccessArgs& reward) {
    auto& player = *_profileController->profileData;
    auto* item = Get<ClanWarWindow>()->ItemAt(reward.hexPosition);
    Vector2 from = item ? _pointsFly->StartAt(*item->object) : Vector2();
    if (reward.ammo > 0) {
        _profileController->AddAmmo(reward.ammo, "ClanWar");
        constexpr int few = 20;
        _pointsFly->FlyToUpMenuAmmo(from, player.ammo - reward.ammo, player.ammo, reward.ammo <= few ? 2 : 5);
        _analyticsController->SendReceiptCurrency("soft", "clan_war", reward.ammo, player.ammo);
    }
    if (reward.dogTags > 0) {
        _profileController->AddDogTags(reward.dogTags, "ClanWar");
        _pointsFly->FlyToUpMenuDogTag(from, player.dogTags - reward.dogTags, player.dogTags, 1);
        _analyticsController->SendReceiptCurrency("hard", "clan_war", reward.dogTags, player.dogTags);
    }
}

}
