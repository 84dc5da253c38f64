#include "client/mainmenu/road/battle_points_reward_controller.h"
#include "base/log/log.h"
#include "client/common/global_controller.h"
#include "client/common/offers/offer_lists.h"
#include "client/common/params/reward_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/buttons_bottom_and_marks_list.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/road/battle_points_details_window.h"
#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/mainmenu/road/battle_points_point.h"
#include "client/mainmenu/road/battle_points_reward_wnd.h"
#include "client/offers/menu_offers.h"
#include "client/offers/offer_common_window.h"
#include "client/offers/try_german_deck_window.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "client/ui/window_line_controller.h"
#include "common/clamped.h"
#include "engine/scenes/scenes.h"
#include "engine/time/clock.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float TimeForAnswer = 5;

// The road has many kinds of rewards. What a kind is called stands somewhere in the id.
static bool Is(const String& id, const char* kind) { return id.Contains(kind); }

void BattlePointsRewardController::OnWake() {
    BuildUp();
    _server->AskQuietly("profile", "getAllPlayersUserDataFromFriend", New<EmptyArgs>(), {});
}

void BattlePointsRewardController::OnEnabled() {
    Hear(_profile->OnUpdateBattlePointsRewardProfile, &BattlePointsRewardController::CheckGetReward);
    Hear(_profile->OnGameResult, [this](auto) { Init(); });  // of a battle that he has left for the menu
    Hear(_profileController->OnUpdateProfile, [this] { SetStartParams(_profileController->profileData->battlePoints); });
    Hear(_openCrateWindow->HideOpenCrateWindow, &BattlePointsRewardController::TryFlyPoint);
    // However they end, and also if they were open for another reason when a reward came
    Hear(_detailsWindow->OnHideWindow, &BattlePointsRewardController::GoOn);
    Hear(_offerCommonWindow->OnHideWindow, &BattlePointsRewardController::GoOn);
    Hear(_tryGermanDeckWindow->OnHideWindow, &BattlePointsRewardController::GoOn);
}

void BattlePointsRewardController::Init() {
    auto& data = *_profileController->profileData;
    _isDeckAsked = false;  // the line may be a new one
    Log::Debug("[BattlePointsRewardController] CheckGetReward");
    CheckGetReward(data.battlePointsRewardProfile, data.battlePoints);
    if (_globalController->isMainTutorialActive) SetActivePanel(false);
}

void BattlePointsRewardController::SetActivePanel(bool isActive) { activeObj->SetActive(isActive); }

void BattlePointsRewardController::ChangeWindowState() {
    if (_rewardWindow->isShowing) _rewardWindow->Hide();
    else _rewardWindow->Show();
}

void BattlePointsRewardController::CheckGetReward(Ref<BattlePointsRewardProfile> profile, int battlePoints) {
    SetStartParams(battlePoints);
    for (auto& [id, element] : profile->battlePointsRewardStateMap)  // the server grants none that has run out
        element->state |= element->timeEnd && _time->Until(element->timeEnd) < TimeSpan();
    List<String> reached;
    for (auto& reward : _rewardList->battlePointRewardDataList) {
        if (reward->battlePoints > battlePoints || profile->GetRewardState(reward->id)) continue;
        reached.Add(reward->id);
        if (ChestType chest; TryParse(reward->rewardId, chest)) break;  // only one chest is heard of in an answer
    }
    Stop(_asking);
    _expectedUntil = reached.IsEmpty() ? 0 : Clock::RealTime() + TimeForAnswer;
    if (!reached.IsEmpty()) {
        // An answer that still holds the old state leads here again.
        float wait = _lastAsked < 0 ? 0 : float(std::max(_lastAsked + 1 - Clock::RealTime(), 0.));
        _asking = DoAfterDelay(wait, [=, this] { AskFor(reached); });
    }
    TryFlyPoint();
}

void BattlePointsRewardController::AskFor(List<String> ids) {
    _lastAsked = Clock::RealTime();
    Event<ChestType, Ref<LootFromChestData>, MailSourceType> chestCame;
    String last = ids.Last();  // whose chest it is, if one comes
    if (!Is(last, "unlock_arena")) chestCame.Add(this, &BattlePointsRewardController::ShowChest);
    else chestCame.Add([=, kept = _arenaChests](ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
        kept->chests.Set(last, {type, OrEmpty(loot)});
    });
    _server->AskQuietly("profile", "getBattlePointsReward", New<GetBattlePointsRewardArgs>(ids), {
        Answer(_profile->OnGetRewardChest, chestCame), Answer(_profile->OnUpdateBattlePointsRewardProfile)});
}

void BattlePointsRewardController::ShowChest(ChestType type, Ref<LootFromChestData> loot, MailSourceType) {
    _openCrateWindow->Show(type, OrEmpty(loot));
}

// The bar spans the way from the last arena to the next one; behind the last of all it stays full.
void BattlePointsRewardController::SetStartParams(int battlePoints) {
    _start = 0, _size = 200;
    noArenaIcon->SetActive(true);
    int last = 0;
    for (auto& reward : _rewardList->battlePointRewardDataList) {
        if (!Is(reward->id, "unlock_arena")) continue;
        _start = last;
        _size = Clamped(int64_t(reward->battlePoints) - last);
        last = reward->battlePoints;
        if (battlePoints >= last) continue;
        noArenaIcon->SetActive(false);
        break;
    }
    fill->fill = std::clamp((float(battlePoints) - _start) / _size, 0.f, 1.f);
    score->text = std::to_string(battlePoints);
}

float BattlePointsRewardController::GetPointPosX(int battlePoints) const {
    return points->rectangle->Size().x * (float(std::max(battlePoints, _start)) - _start) / _size;
}

// Ammunition needs no words. The German deck comes with the server's answer, for which no other reward waits.
Ref<BattlePointsRewardData> BattlePointsRewardController::NextToShow() const {
    auto waiting = _profileController->GetIdBattlePointsRewardNeedShow();
    return _rewardList->battlePointRewardDataList.Find([&](auto& reward) {
        bool isAsked = _isDeckAsked && reward->id == "axis_deck";
        return waiting.Contains(reward->id) && !Is(reward->id, "ammo_bp") && !isAsked;
    });
}

bool BattlePointsRewardController::IsShowing() const {
    return _flyWindow->isShowing || _detailsWindow->isShowing || _openCrateWindow->isShowing ||
           _offerCommonWindow->isShowing || _tryGermanDeckWindow->isShowing;
}

bool BattlePointsRewardController::IsBusy() const {
    return IsShowing() || NextToShow() || Clock::RealTime() < _expectedUntil;
}

void BattlePointsRewardController::TryFlyPoint() {
    if (IsShowing()) return;
    auto reward = NextToShow();
    if (!reward) return;
    if (_windowLineController->IsActiveShowWindow()) return GoOn();  // or one would hide the other
    String id = reward->id;
    if (Is(id, "unlock_events")) {
        _profileController->SetMarkRed(true, 4);
        _markList->CheckMarks(4);
    }
    auto* shown = Scenes::Copy(*point->object, points);
    shown->SetActive(true);
    shown->rectangle->anchoredPosition = {GetPointPosX(reward->battlePoints), 0};
    shown->Get<BattlePointsPoint>()->SetIcon(reward->rewardType, reward->rewardId);
    if (Is(id, "offer_") || id == "axis_deck") return ShowOffer(*reward, shown);
    _detailsWindow->Show(id, reward->rewardType, [=, this] { Confirm(id); }, false);
    _flyWindow->Show(reward->rewardType, shown, _detailsWindow->GetDialogPanel(), nullptr);
}

// Once what was there before has gone
void BattlePointsRewardController::GoOn() { DoAfterDelay(0.5f, [this] { TryFlyPoint(); }); }

// An offer has a window of its own, which darkens the screen as soon as the picture has flown there.
void BattlePointsRewardController::ShowOffer(const BattlePointsRewardData& reward, SceneObject* shown) {
    auto goOn = [this] { GoOn(); };
    if (reward.id == "axis_deck") {
        _isDeckAsked = true;
        _expectedUntil = Clock::RealTime() + TimeForAnswer;
        _menuOffers->ShowTryGermanDeckAfterFlyPoint(goOn);
        return _flyWindow->Show(reward.rewardType, shown, _tryGermanDeckWindow->GetDialogPanel(), [this] {
            _flyWindow->FlyOutEnd();
            _menuOffers->SetBlackBackTryGermanDeck(true);
            DoAfterDelay(TimeForAnswer, [this] { TryFlyPoint(); });
        });
    }
    _profileController->RemoveIdBattlePointsRewardNeedShow(reward.id);
    String offer = Is(reward.id, "offer_start_deck") ? "offer_start_deck" : reward.id;
    _menuOffers->ShowOfferCommonAfterFlyPoint(_offers->GetTypeByBattlePointId(offer), goOn, goOn);
    _offerCommonWindow->SetBlackBack(false);
    _flyWindow->Show(reward.rewardType, shown, _offerCommonWindow->GetDialogPanel(), [this] {
        _flyWindow->FlyOutEnd();
        _offerCommonWindow->SetBlackBack(true);
    });
}

// The chest of an arena comes first, and then whatever else there is to see.
void BattlePointsRewardController::Confirm(String id) {
    _profileController->RemoveIdBattlePointsRewardNeedShow(id);
    if (auto* kept = _arenaChests->chests.Find(id)) {
        auto [chest, loot] = *kept;
        _arenaChests->chests.Remove(id);
        _detailsWindow->Hide();
        _flyWindow->FlyOutEnd();
        return _openCrateWindow->Show(chest, loot);
    }
    _flyWindow->CompleteViewEvent(id, [this] {
        _detailsWindow->Hide();
        TryFlyPoint();
    });
}

}
