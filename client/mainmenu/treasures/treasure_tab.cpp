#include "client/mainmenu/treasures/treasure_tab.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/treasure_profile_controller.h"
#include "client/deck/special/treasure_deck_window.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/rpc/treasure_user/messages.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/guide_window.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/layout.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

void TreasureTab::OnEnabled() {
    auto& hunt = *_treasureProfileController;
    Hear(hunt.OnSetTreasureInformation, &TreasureTab::OnSetTreasureInformation);
    Hear(hunt.OnReceiveTreasureReward, &TreasureTab::OnReceiveTreasureReward);
    Hear(hunt.OnUpdateTreasureInformation, &TreasureTab::SetTreasureStageState);
    Hear(hunt.OnResetTreasureBattleTimer, &TreasureTab::SetBattles);
    Hear(hunt.OnUpdateTreasureBattleInformation, &TreasureTab::SetBattles);
    Hear(resetTimer->OnTimerEnd, &TreasureTab::EndResetTreasureBattle);
    Hear(_treasureDeckWindow->OnChangeNation, &TreasureTab::ShowNation);
}

TreasureProfile& TreasureTab::Hunt() const { return *_profileController->profileData->treasureProfile; }
const TreasureParams& TreasureTab::Rules() const { return *_treasureParamsList->treasureParams; }

// Also if there is no treasure
bool TreasureTab::IsDone() const {
    auto treasure = Rules().treasures.Get(Hunt().treasureId);
    return !treasure || Hunt().treasureStage >= treasure->treasureStagesAmmo.Count();
}

int TreasureTab::Price() const { return Rules().GetDogTagsForTreasureBattles(Hunt().treasureBattlesAttempt); }

// An empty hand is about to be filled from the main deck.
CardInfo::Nation TreasureTab::FightingNation() const {
    auto& hunt = _profileController->profileData->treasureProfile;
    bool hasHand = hunt && !hunt->GetCardsInHand().IsEmpty();
    return hasHand ? hunt->treasureDeck->currentNation : BattlePage::FightingNation();
}

void TreasureTab::Open() {
    if (IsLocked()) return;
    _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_treasure_start, true);
    if (_profileController->profileData->treasureProfile) return OnSetTreasureInformation();
    HideReset();
    _server->Ask("treasureUser", "getTreasureInformation", New<EmptyArgs>(),
                 {Answer(_treasureProfileController->OnSetTreasureInformation)});
}

void TreasureTab::Close() { resetTimer->Stop(); }

void TreasureTab::OnSetTreasureInformation() {
    if (_treasuresItem.Count() == 0) GenerateTreasure();
    SetTreasureStageState();
}

// The last treasure stands on top.
void TreasureTab::GenerateTreasure() {
    auto& queue = Rules().queueOfTreasure;
    for (int i = 0; i < queue.Count(); ++i) {
        if (!Rules().treasures.Contains(queue[i])) continue;
        auto* item = ObjectPool::Take(*treasure->object, treasure->object->Parent())->Get<TreasureItem>();
        item->Init(queue[i], i, _referencesContainers->treasureContainer->GetTreasureContainerData(queue[i])->treasureBackSprite);
        item->OnGetTreasureReward.Add(this, &TreasureTab::OnGetTreasureReward);
        item->object->SetOrder(0);
        _treasuresItem.Add(queue[i], item);
        auto* icon = ObjectPool::Take(*treasureIcon->object, treasureIcon->object->Parent());
        _icons.push_back(icon->Get<PanelTreasureInfoIcon>());
    }
    // Many of them get smaller, since the stars stand beside them.
    auto& icons = *treasureIcon->object->Parent();
    float fit = icons.rectangle->Size().x / icons.Get<Row>()->PreferredSize().x;
    if (fit < 1) icons.SetLocalScale({fit, fit, 1});
}

void TreasureTab::SetTreasureStageState() {
    ShowNation();
    int place = 0;
    for (auto& [id, item] : _treasuresItem) ShowTreasure(*item, *_icons[place++]);
    for (int i = 0; i < stars.Count(); ++i) stars[i]->SetActive(i < Hunt().treasureStage);
    allFound->SetActive(IsDone());
    ShowPlayable(!IsDone());
    SetBattles();
}

// Only those that the player works on, or whose chest waits, can be seen. The icon tells of the others.
void TreasureTab::ShowTreasure(TreasureItem& item, PanelTreasureInfoIcon& icon) {
    auto progress = Hunt().treasureProgress.Get(item.TreasureId);
    bool isDone = IsDone() || (progress && progress->isDone && !progress->isReward);
    bool isActive = !isDone && progress;
    item.object->SetActive(isActive);
    if (isDone) return icon.SetDone();
    if (!isActive) return icon.SetLock();
    auto& targets = Rules().treasures[item.TreasureId]->treasureStagesAmmo;
    item.SetActiveTreasure(*progress, targets[std::clamp(Hunt().treasureStage, 0, targets.Count() - 1)]);
    icon.SetActive();
}

void TreasureTab::SetBattles() {
    ShowBattles(Hunt().treasureBattles, Price());
    if (Hunt().treasureBattles < Rules().maxTreasureBattles) ShowReset(Hunt().resetTreasureBattlesTime);
    else HideReset();
}

void TreasureTab::EndResetTreasureBattle() {
    _clientRpcController->Send("treasureUser", "endResetTreasureBattleTimer");
}

void TreasureTab::OnGetTreasureReward(String treasureId) {
    _server->Ask("treasureUser", "getTreasureReward", New<GetTreasureRewardArgs>(treasureId), {
        Answer(_treasureProfileController->OnReceiveTreasureReward),
        Answer(_treasureProfileController->OnSetTreasureInformation)});
}

void TreasureTab::OnReceiveTreasureReward(Ref<ReceiveTreasureRewardArgs> args) {
    _openCrateWindow->Show(ChestType::Treasure, args->lootFromChest);
    SetTreasureStageState();
}

void TreasureTab::GetChestRewardInfo() {
    _server->AskQuietly(
        "treasureUser", "getRewardChestInfo", New<EmptyArgs>(),
        {Answer(_profile->OnShowCommonChestInfo, _buyCrateWindow.Value(), &BuyCrateWindow::ShowCrateInfo)});
}

void TreasureTab::ShowGuide() { _guideWindow->Show(GuideWindow::GuideType::Treasure); }

void TreasureTab::OpenDeck() {
    if (IsDone()) _lineTextInfoStack->Tell("str_treasure_all_completed_hint");
    else _treasureDeckWindow->Show();
}

void TreasureTab::TryPlay() {
    if (Hunt().GetRewardTreasure()) return _lineTextInfoStack->Tell("str_treasure_should_get_result_reward");
    if (IsDone()) return _lineTextInfoStack->Tell("str_treasure_all_completed_hint");
    if (Hunt().GetCardsInHand().Count() < Rules().minCardsForTreasure || !_treasureProfileController->IsHasComander()) {
        _lineTextInfoStack->Tell("str_treasure_deck_not_correct");
        return OpenDeck();
    }
    Play(&SearchMatchController::FindMatchTreasureBattle, Hunt().treasureBattles, Price(), "Treasure",
         "add_attempt_bounty_hunt");
}

void TreasureTab::OpenShop() { _pager->MoveToScreen(int(PanelScreenType::Shop)); }

}
