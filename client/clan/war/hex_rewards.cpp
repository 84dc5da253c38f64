#include "client/clan/war/hex_rewards.h"
#include "base/log/log.h"
#include "base/values/or_empty.h"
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

static List<Ref<RewardPowerCards>> PowerCardsOf(const ReceiveHexRewardSuccessArgs& reward) {
    List<Ref<RewardPowerCards>> cards;
    for (auto& [name, count] : reward.powerCards) {
        CardInfo::CardRarity rarity;
        if (TryParse(name, rarity)) cards.Add(New<RewardPowerCards>(rarity, count));
        else Log::Error("[Clan War Map Window] Received Hex Reward with Power Cards, but rarity is incorrect: " + name);
    }
    return cards;
}

void HexRewards::OnReceiveHexReward(Ref<ReceiveHexRewardSuccessArgs> reward) {
    Taken taken{reward, New<LootFromChestData>(0, OrEmpty(reward->rewardCards), 0, 0), PowerCardsOf(*reward)};
    Credit(taken);
    _rewardToVisualizeQueue.push_back(taken);
    if (_rewardToVisualizeQueue.size() == 1) Start(ShowRewards());
}

// All of it at once: a new login in the middle of the showing brings a profile that has it already.
void HexRewards::Credit(Taken& taken) {
    auto& profile = *_profileController;
    auto& reward = *taken.reward;
    if (reward.chestType != ChestType::None) profile.OpenHexRewardChest(taken.reward);
    if (!taken.cards->cardByNation.IsEmpty()) profile.ReceiveHexRewardCards(taken.cards);
    if (!taken.powerCards.IsEmpty()) profile.ReceiveHexRewardPowerCards(taken.powerCards);
    if (reward.ammo > 0) {
        profile.AddAmmo(reward.ammo, "ClanWar");
        _analyticsController->SendReceiptCurrency("soft", "clan_war", reward.ammo, profile.profileData->ammo);
    }
    if (reward.dogTags > 0) {
        profile.AddDogTags(reward.dogTags, "ClanWar");
        _analyticsController->SendReceiptCurrency("hard", "clan_war", reward.dogTags, profile.profileData->dogTags);
    }
    taken.ammo = profile.profileData->ammo;
    taken.dogTags = profile.profileData->dogTags;
}

Routine HexRewards::ShowRewards() {
    for (auto& queue = _rewardToVisualizeQueue; !queue.empty(); queue.pop_front()) {
        auto [reward, cards, powerCards, ammo, dogTags] = queue.front();
        ShowTaken(*reward);
        auto isCrateClosed = [this] { return !_openCrateWindow->isShowing; };
        if (reward->chestType != ChestType::None) {
            _openCrateWindow->Show(reward->chestType, reward->lootFromChest);
            _analyticsController->SendChestActivity("chest_" + NameOf(reward->chestType), "opened");
            co_await Until(isCrateClosed);
        }
        if (!cards->cardByNation.IsEmpty()) {
            _openCrateWindow->Show(ChestType::None, cards);
            co_await Until(isCrateClosed);
        }
        if (!powerCards.IsEmpty()) {
            _getPowerCardsWindow->Show(powerCards);
            auto isClosed = [this] { return !_getPowerCardsWindow->isShowing; };
            co_await Until(isClosed);
        }
        ShowCurrencies(*reward, ammo, dogTags);
        co_await NextFrame();
    }
}

void HexRewards::ShowTaken(const ReceiveHexRewardSuccessArgs& reward) {
    auto* item = Get<ClanWarWindow>()->ItemAt(reward.hexPosition);
    if (!item) return;
    item->SetRewardHex(false);
    item->UpdateHexData(item->GetHexData());  // where another one may wait
    item->SetInteractable(true);
    if (_hexInfoWindow->isShowing && *_hexInfoWindow->hexPosition == *reward.hexPosition)
        _hexInfoWindow->SetHexData();
}

void HexRewards::ShowCurrencies(const ReceiveHexRewardSuccessArgs& reward, int ammo, int dogTags) {
    auto* item = Get<ClanWarWindow>()->ItemAt(reward.hexPosition);
    Vector2 from = item ? _pointsFly->StartAt(*item->object) : Vector2();
    constexpr int few = 20;
    if (reward.ammo > 0)
        _pointsFly->FlyToUpMenuAmmo(from, ammo - reward.ammo, ammo, reward.ammo <= few ? 2 : 5);
    if (reward.dogTags > 0) _pointsFly->FlyToUpMenuDogTag(from, dogTags - reward.dogTags, dogTags, 1);
}

}
