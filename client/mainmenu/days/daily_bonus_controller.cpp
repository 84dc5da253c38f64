#include "client/mainmenu/days/daily_bonus_controller.h"
#include "base/values/calendar.h"
#include "base/values/or_empty.h"
#include "client/common/global_controller.h"
#include "client/common/notifications/notification_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/days/daily_bonus_element.h"
#include "client/mainmenu/days/daily_controller.h"
#include "client/mainmenu/marks/daily_marks.h"
#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "common/strings.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void DailyBonusController::OnWake() {
    BuildUp();
    // The window opens by itself neither in the tutorial nor for a player without quests.
    auto& player = _profileController->profileData;
    if (!player || OrEmpty(player->dailyQuestsProfile->questsList).IsEmpty() || _globalController->isMainTutorialActive)
        _globalController->SetShowBonusReward(true);
    for (auto& element : bonusElements)
        element->dailyTimer->OnTimerEnd.Add(this, &DailyBonusController::SendUpdateDailyBonus);
}

void DailyBonusController::OnEnabled() {
    Hear(_profile->OnUpdateDailyBonus, &DailyBonusController::Init);
    Hear(_profile->OnSetRestoreMainMenuData, &DailyBonusController::Init);
}

void DailyBonusController::Init() {
    InitElements();
    Stop(_opening);
    if (IsRewardAvailable() && !_globalController->isShowBonusReward) _opening = Start(OpenWindow());
}

// The rewards for trophies come first.
Routine DailyBonusController::OpenWindow() {
    while (_road && _road->IsBusy()) co_await NextFrame();
    if (!_globalController->isShowBonusReward) _dailyController->ShowBonusForced();  // he may have been there meanwhile
}

void DailyBonusController::SendUpdateDailyBonus() {
    _clientRpcController->Send("profile", "sendUpdateDailyBonus");
}

void DailyBonusController::ButtonEnable() {
    _globalController->SetShowBonusReward(true);
    Init();
}

List<Ref<DailyBonusRewardProfile2>> DailyBonusController::Days() const {
    return _profileController->profileData->dailyBonusProfile->dailyBonusRewardList;
}

bool DailyBonusController::IsRewardAvailable() const {
    return MarkDailyBonus::Count(*_profileController) > 0;
}

// The week in which the bonus lies that waits, or that comes next. A cycle that has not begun yet shows all days as taken.
void DailyBonusController::InitElements() {
    auto days = Days();
    int next = days.Count();
    while (next > 0 && days[next - 1]->rewardState == DailyBonusRewardState::Locked) --next;
    int waiting = days.FindIndex([](auto& day) { return day->rewardState == DailyBonusRewardState::Unlocked; });
    int shown = std::min(waiting >= 0 ? waiting : next, std::max(days.Count() - 1, 0));
    _firstDay = shown - shown % bonusElements.Count();
    for (int place = 0; place < bonusElements.Count(); ++place) {
        int day = _firstDay + place;
        auto& element = *bonusElements[place];
        element.object->SetActive(day < days.Count());
        if (day >= days.Count()) continue;
        element.Init(*days[day], day);
        if (next == 0) element.SetRewardTakenEnd();
    }
    if (next > 0 && next < days.Count()) CountDownTo(next);
}

// None if it lies in another week than the one that is shown.
DailyBonusElement* DailyBonusController::ElementOf(int day) const {
    int place = day - _firstDay;
    return place >= 0 && place < bonusElements.Count() ? bonusElements[place].Get() : nullptr;
}

void DailyBonusController::CountDownTo(int day) {
    auto now = _time->ServerNow(), tomorrow = Calendar::StartOfDay(now) + Calendar::Day;
    if (auto* element = ElementOf(day)) element->dailyTimer->StartTimer(tomorrow);
    _notificationController->Send("daily_bonus", Strings::Get("str_local_notification_daily_bonus_reward_ready"),
                                  int64_t((tomorrow - now).TotalSeconds()));
}

void DailyBonusController::GetReward(int place) {
    int day = _firstDay + place;
    auto taken = &DailyBonusController::SetTaken;
    if (!_server->Ask("profile", "getBonusReward", New<GetBonusRewardArgs>(day), {
            Answer(_profile->OnGetRewardChest, this, &DailyBonusController::GetRewardChest),
            Answer(_profile->OnGetRewardAmmo, this, taken), Answer(_profile->OnGetRewardDogTags, this, taken),
            Answer(_profile->OnGetRewardCards, this, taken),
            Answer(_profile->OnGetRewardChestUnsuccess, this, &DailyBonusController::GetRewardUnsuccess)})) return;
    rewardIndex = day;
    SetTaken();
    _profileController->_rewardSourceExtra = Format("daily_bonus_{0}", day + 1);
}

// Once more when the reward comes, since the server may have told in between how the days stood before.
void DailyBonusController::SetTaken() {
    Days()[rewardIndex]->rewardState = DailyBonusRewardState::Taken;
    if (auto* element = ElementOf(rewardIndex)) element->SetRewardTaken();
    _profileController->OnUpdateDailyBonus(_profileController->profileData->dailyBonusProfile);
}

void DailyBonusController::GetRewardChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
    SetTaken();
    // The last day gets its tick when the page is laid out anew.
    if (Days().FindIndex([](auto& day) { return day->rewardState != DailyBonusRewardState::Taken; }) >= 0)
        _openCrateWindow->HideOpenCrateWindow.AddIfMissed(this, &DailyBonusController::PlayAnimDone);
    _openCrateWindow->Show(type, loot);
}

void DailyBonusController::GetRewardUnsuccess() {
    _profileController->_rewardSourceExtra = "";
    SendUpdateDailyBonus();
}

// The day gets its tick once the player can see it, unless the next week has begun by then.
void DailyBonusController::PlayAnimDone() {
    _openCrateWindow->HideOpenCrateWindow.Remove(this, &DailyBonusController::PlayAnimDone);
    int day = std::exchange(rewardIndex, -1);
    auto* element = day >= 0 ? ElementOf(day) : nullptr;
    if (element && Days()[day]->rewardState == DailyBonusRewardState::Taken) element->PlayAnimDone();
}

}
