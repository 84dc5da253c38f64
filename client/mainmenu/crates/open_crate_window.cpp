#include "client/mainmenu/crates/open_crate_window.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/audio/audio_manager.h"
#include "client/mainmenu/crates/crate_card_view.h"
#include "client/mainmenu/crates/crate_visualizer.h"
#include "client/mainmenu/crates/open_crate_reward.h"
#include "client/mainmenu/crates/special_crate_info.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/moves.h"
#include "engine/objects/life.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

void OpenCrateWindow::Init() {
    WindowBehaviour::Init();
    reward->CollectAllClicked.Add(this, &OpenCrateWindow::Close);
    ObjectPool::Make(reward->card->object, 10);
}

void OpenCrateWindow::Show(ChestType type, Ref<LootFromChestData> lootData) {
    auto& queue = _openChestRewardInfoList;
    auto isSame = [&](auto& other) { return other.type == type && other.lootData == lootData; };
    if (lootData && std::ranges::any_of(queue, isSame)) return;  // it would be shown twice
    queue.push_back({type, OrEmpty(lootData)});
    Log::Debug("[OpenCrateWindow] Show, add type {0} Count {1}", type, queue.size());
    if (queue.size() == 1) OpenNext();
    else Log::Debug("[OpenCrateWindow] Show, _openChestRewardInfoList.Count > 1: {0}", queue.size());
}

void OpenCrateWindow::SetRewardLootData(Ref<LootFromChestData> lootData) { reward->Init(OrEmpty(lootData)); }

// At once, whatever other window is open: the crate has to be seen. What came out of the one before fades first.
void OpenCrateWindow::OpenNext() {
    bool isOneThere = reward->object->IsActive();
    WindowBehaviour::Show();
    groupFader->opacity = 1;  // at once, or the menu would flash up after the wheel
    if (!isOneThere) return LayOut();
    auto* fader = reward->Get<GroupFader>();
    fader->catchesHits = false;
    Fade(fader, 0, _fadeTime);
    _next = DoAfterDelay(_fadeTime, [this] { LayOut(); });
}

void OpenCrateWindow::LayOut() {
    auto [type, loot] = _openChestRewardInfoList.front();
    Log::Debug("[OpenCrateWindow] Shown crate begin: {0}", type);
    reward->object->SetActive(false);
    crate->object->SetActive(false);
    auto* fader = reward->Get<GroupFader>();
    Tween::StopAll(fader);  // after a long frame it may still be on its way
    fader->SetShown(false);
    // Whatever of it can't be shown, he needs the button that leads on.
    Life::Guard("What is in a crate", *this, [&] { reward->Init(loot); });
    vignette->SetActive(true);
    pnlSpecialInfo->Show(type);
    Log::Debug("[OpenCrateWindow] Shown crate end: {0}", type);
    if (!reward->HasCards() || !crate->SetType(type)) return ShowReward();
    crate->object->SetActive(true);
    crate->PlayFirstFx(1.35f);
    crate->PlaySecondFx(2.3f);
}

void OpenCrateWindow::OnStateEntered(int nameHash) {
    if (nameHash != Animator::Hash("Open") || !isShowing) return;
    _audioManager->PlaySound("menu_open_common_crate");
    _next = DoAfterDelay(1.8f, [this] {
        vignette->SetActive(false);
        ShowReward();
    });
}

void OpenCrateWindow::ShowReward() {
    reward->Get<GroupFader>()->SetShown(true);
    reward->object->SetActive(true);
    reward->Show();
}

void OpenCrateWindow::Hide() {
    auto& queue = _openChestRewardInfoList;
    if (queue.empty()) return;
    // Whoever fails on the end of one crate holds no other back.
    auto guarded = [this](auto end) { Life::Guard("The end of a crate", *this, end); };
    Stop(_next);
    guarded([this] { WindowBehaviour::Hide(); });
    guarded([this] { reward->ResetRewards(); });
    guarded([this] { HideOpenCrateWindow(); });
    queue.erase(queue.begin());
    if (queue.empty()) return;
    Log::Debug("[OpenCrateWindow] openChestRewardInfoList not empty, size: {0}, start open next reward", queue.size());
    Log::Debug("[OpenCrateWindow] Show type {0} from stack", queue.front().type);
    OpenNext();
}

// It has to burst first, and a choice between two cards to be made.
void OpenCrateWindow::Close() {
    if (reward->HasChoice() || !reward->Get<GroupFader>()->catchesHits) return;
    Hide();
    CheckTutorial();
}

// The tutorial goes on from its first two chests.
void OpenCrateWindow::CheckTutorial() {
    using Step = TutorialTriggersList;
    using Flag = TriggerBoolParameters;
    auto isPast = [this](Step step) { return _triggerSystem->IsTriggerDisposed(NameOf(step)); };
    if (isPast(Step::tutorial_first_chest_open_0) && !isPast(Step::tutorial_first_open_decks))
        _analyticsController->SendTutorial(Step::tutorial_first_chest_continue);
    if (isPast(Step::tutorial_second_chest_open_0) && !isPast(Step::tutorial_decks_general_0))
        _analyticsController->SendTutorial(Step::tutorial_second_chest_continue);

    auto goOn = [this](Flag opened, Flag end, Flag next) {
        if (!_triggerSystem->GetBoolValue(opened).value_or(false)) return;
        _triggerSystem->SetBoolParameter(end, true);
        _triggerSystem->SetBoolParameter(next, true);
    };
    goOn(Flag::is_first_chest_open_click, Flag::is_first_chest_open_end, Flag::is_first_open_decks);
    goOn(Flag::is_second_chest_open_click, Flag::is_second_chest_open_end, Flag::is_open_decks_general);
}

}
