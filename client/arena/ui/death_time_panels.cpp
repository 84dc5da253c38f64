#include "client/arena/ui/death_time_panels.h"
#include "base/log/log.h"
#include "client/arena/ui/event_clocks.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/clamped.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/scenes/scenes.h"

namespace Kestrova::Client {

struct Reward {
    EventLineRewardType type = EventLineRewardType::None;
    int count = 0;
};

static EventLineRewardType TypeOf(CardInfo::CardRarity rarity) {
    switch (rarity) {
        case CardInfo::CardRarity::Common: return EventLineRewardType::CardCommon;
        case CardInfo::CardRarity::Rare: return EventLineRewardType::CardRare;
        case CardInfo::CardRarity::Epic: return EventLineRewardType::CardEpic;
        default: return EventLineRewardType::None;
    }
}

static Reward FirstOf(const RewardElement& reward) {
    if (reward.ammo >= 1) return {EventLineRewardType::Ammo, reward.ammo};
    if (reward.dogTags >= 1) return {EventLineRewardType::DogTags, reward.dogTags};
    if (reward.cards.IsNull() || reward.cards.IsEmpty()) return {};
    return {TypeOf(reward.cards[0]->rarity), reward.cards[0]->count};
}

void EventRewardWndElement::Init(const RewardElement& reward) {
    BuildUp();
    auto [type, count] = FirstOf(reward);
    rewardIco->picture = _referencesContainers->eventLineRewardContainer->Item(type)->rewardIco;
    rewardIco->SetNativeSize();
    rewardCount->text = Format("x{0}", count);
}

void EventRewardLineElement::Init(const TimeReward& timeReward, int currentTick) {
    EventRewardWndElement::Init(*timeReward.reward);
    secondsGet = timeReward.timeGet;
    rewardGetTime->text = ClockText(secondsGet);
    if (eventDeathTimeTimer) Hear(eventDeathTimeTimer->TimeTick, &EventRewardLineElement::OnTimerTick);
    OnTimerTick(currentTick);
}

void EventRewardLineElement::OnTimerTick(int tick) {
    if (isWon) return;
    float left = secondsGet * 10.f - tick;
    object->rectangle->anchoredPosition = {left * 0.25f, 0};
    isWon = left <= 0;
    if (isWon) ScaleTo(object, 0, 1, {.onComplete = [this] { Destroy(object); }});
}

void EventDeathTimePnl::OnEnabled() { Hear(_battleUser->OnInitTimeReward, &EventDeathTimePnl::SetTimeLine); }

void EventDeathTimePnl::SetTimeLine(int currentTick, List<Ref<TimeReward>> timeRewardList) {
    SetVisible(true, false);
    for (auto* known : laneParent->GetAllBelow<EventRewardLineElement>()) Destroy(known->object);
    auto& prefab = _referencesContainers->arenaPrefabsContainer->eventRewardLineElement->Top();
    for (auto& reward : timeRewardList)
        Scenes::Copy(prefab, laneParent)->Get<EventRewardLineElement>()->Init(*reward, currentTick);
}

void EventDeathTimePnl::SetVisible(bool isVisible, bool needFade) {
    auto* group = Get<GroupFader>();
    group->isInteractable = isVisible;
    Fade(group, isVisible, needFade ? 0.1f : 0);
}

void DeathTimeRewardWnd::Show(List<Ref<RewardElement>> rewardList, int currentTime, int bestTime) {
    Log::Debug("rewardWndShow");
    SetRootActive(true);  // the rewards wake as they are made
    playerNoRewardText->SetActive(rewardList.IsEmpty());
    auto& prefab = _referencesContainers->arenaPrefabsContainer->eventRewardWndElement->Top();
    for (auto& reward : GroupReward(rewardList))
        Scenes::Copy(prefab, layoutParent)->Get<EventRewardWndElement>()->Init(*reward);
    if (_victoryPanel) player->Take(*_victoryPanel->player);
    player->playerName->text = _profileController->profileData->name;
    playerCurrentTimeText->text = ClockText(currentTime);
    playerBestTimeText->text = ClockText(bestTime);
    _audioManager->StopAllMusic();
    _audioManager->PlaySound("battle_win");
    WindowBehaviour::Show();
    ShowWndAnim();
    DoAfterDelay(0.01f, [this] { ShowBtnOk(); });
}

void DeathTimeRewardWnd::ShowBtnOk() {
    Fade(btnClickOk.Get(), 1, 0.5f, {.onComplete = [this] {
        btnClickOk->isInteractable = true;
        Log::Debug("rewardWndHide");
    }});
}

// Adds the reward to this one as far as both are of the same kind.
static bool Merge(RewardElement& sum, const RewardElement& reward) {
    auto hasCards = [](auto& one) { return !one.cards.IsNull() && !one.cards.IsEmpty(); };
    bool isAmmo = sum.ammo > 0 && reward.ammo > 0, isDogTags = sum.dogTags > 0 && reward.dogTags > 0;
    bool areCards = hasCards(sum) && hasCards(reward) && sum.cards[0]->rarity == reward.cards[0]->rarity;
    auto add = [](int& sum, int more) { sum = Clamped(int64_t(sum) + more); };
    if (isAmmo) add(sum.ammo, reward.ammo);
    if (isDogTags) add(sum.dogTags, reward.dogTags);
    if (areCards) add(sum.cards[0]->count, reward.cards[0]->count);
    return isAmmo || isDogTags || areCards;
}

List<Ref<RewardElement>> DeathTimeRewardWnd::GroupReward(const List<Ref<RewardElement>>& rewardList) {
    List<Ref<RewardElement>> sums;
    for (auto& reward : rewardList) {
        bool isMerged = false;
        for (auto& sum : sums) isMerged |= Merge(*sum, *reward);
        if (!isMerged) sums.Add(New<RewardElement>(*reward));
    }
    return sums;
}

void DeathTimeRewardWnd::OnBtnOkClick() {
    _globalController->LoadScene("main_menu");
}

}
