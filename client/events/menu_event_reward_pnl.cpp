#include "client/events/menu_event_reward_pnl.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/events/event_death_time_controller.h"
#include "client/rpc/client_rpc_controller.h"
#include "common/data/event_records.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr int FirstMark = 60, LastMark = 420, BetweenMarks = 30;  // seconds

void EventDeathTimeController::SetNextRewardInfoText(int bestTime) {
    nextRewardText->SetEnabled(bestTime < LastMark);
    int mark = bestTime <= FirstMark ? FirstMark : bestTime / BetweenMarks * BetweenMarks + BetweenMarks;
    nextRewardText->text = Format("{0} {1}:{2:D2}", Strings::Get("str_event_nextreward_at"), mark / 60, mark % 60);
}

void MenuEventRewardPnl::InitReward(const List<Ref<RewardElement>>& rewards) {
    BuildUp();
    for (auto* old : std::exchange(_rewards, {})) ObjectPool::GiveBack(old);
    for (auto& one : SortReward(rewards)) {
        auto* shown = ObjectPool::Take(*reward->object, reward->object->Parent());
        shown->SetOrder(int(_rewards.size()) + 1);  // after the one that is copied
        shown->Get<EventRewardWndElement>()->Init(*one);
        _rewards.push_back(shown);
    }
}

// The most precious first. A chest alone has no place here.
List<Ref<RewardElement>> MenuEventRewardPnl::SortReward(const List<Ref<RewardElement>>& rewards) {
    using Rarity = CardInfo::CardRarity;
    List<Ref<RewardElement>> sorted;
    auto addFirst = [&](int RewardElement::*currency) {
        if (auto found = rewards.Find([=](auto& one) { return (*one).*currency > 0; })) sorted.Add(found);
    };
    addFirst(&RewardElement::dogTags);
    for (auto rarity : {Rarity::Epic, Rarity::Rare, Rarity::Common})
        for (auto& one : rewards)
            if (!one->cards.IsNull() && !one->cards.IsEmpty() && one->cards[0]->rarity == rarity) sorted.Add(one);
    addFirst(&RewardElement::ammo);
    return sorted;
}

// "1m 05s"
static String TimeText(int seconds) {
    return Format("{0}{1} {2:D2}{3}", seconds / 60, Strings::Get("str_buy_loot_time_min_format"), seconds % 60,
                  Strings::Get("str_buy_loot_time_sec_format"));
}

void MenuEventRewardPnl::UpdateBestTime(int time, const List<Ref<DeathTimeTopItem>>& dtBestTimes) {
    BuildUp();
    int count = dtBestTimes.IsNull() ? 0 : dtBestTimes.Count();
    for (int i = 0; i < bestTimeNames.Count(); ++i) {
        bool isThere = i < count;
        auto name = isThere ? dtBestTimes[i]->playerName : String("");
        bestTimeNames[i]->text = isThere && name.IsNullOrEmpty() ? "Unknown" : name;
        bestTimeLabels[i]->text = isThere ? TimeText(dtBestTimes[i]->seconds) : "";
    }
    for (int i = 0; i < count; ++i)
        if (dtBestTimes[i]->userId == _clientRpcController->userId) time = dtBestTimes[i]->seconds;
    bestTimeText->text = Format("{0} {1}", Strings::Get("str_events_your_time"), TimeText(time));
}

}
