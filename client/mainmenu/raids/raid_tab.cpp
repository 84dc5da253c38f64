#include "client/mainmenu/raids/raid_tab.h"
#include "base/text/format.h"
#include "base/values/or_empty.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/common/profile/raid_profile_controller.h"
#include "client/deck/special/raid_deck_window.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/raids/raid_item.h"
#include "client/mainmenu/search_match_controller.h"
#include "client/mainmenu/treasures/treasure_item.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/raid_user/messages.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/guide_window.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr Vector3 ReadyPlace = {0, 120, 0}, ReadySize = {2, 2, 1};

void RaidTab::OnWake() {
    BattlePage::OnWake();
    _chestStartPos = chestButton->LocalPosition();
    EnablePlay(false);
}

void RaidTab::OnEnabled() {
    auto& raids = *_raidProfileController;
    Hear(raids.OnSetRaidInformation, &RaidTab::Refresh);
    Hear(raids.OnReceiveRaidStageReward, &RaidTab::OnReceiveRaidStageReward);
    Hear(raids.OnReceiveRaidFinalReward, &RaidTab::OnReceiveRaidFinalReward);
    Hear(raids.OnUpdateRaidInformation, &RaidTab::Refresh);
    Hear(raids.OnUpdateRaidBattleInformation, &RaidTab::SetBattles);
    Hear(raids.OnResetRaidBattleTimer, &RaidTab::SetBattles);
    Hear(resetTimer->OnTimerEnd, &RaidTab::EndResetRaidBattle);
    Hear(_raidDeckWindow->OnChangeNation, &RaidTab::ShowNation);
}

RaidProfile& RaidTab::Raid() const { return *_profileController->profileData->raidProfile; }
const RaidParams& RaidTab::Rules() const { return *_raidParamsList->raidParams; }

// Whoever has no raid waits for new ones, too.
bool RaidTab::HasLastRaid() const {
    auto& queue = Rules().queueOfRaids;
    return !StageCount(Raid().raidId) || (!queue.IsEmpty() && Raid().raidsDone.Contains(queue.Last()));
}
bool RaidTab::AreAllDone() const { return HasLastRaid() && Raid().GetRewardRaid().IsNullOrEmpty(); }

int RaidTab::StageCount(String raidId) const {
    auto raid = Rules().raids.Get(raidId);
    return raid ? raid->raidStagesReward.Count() : 0;
}

int RaidTab::Price() const { return Rules().GetDogTagsForRaidsBattles(Raid().raidsBattlesAttempt); }

CardInfo::Nation RaidTab::FightingNation() const {
    auto& raid = _profileController->profileData->raidProfile;
    auto deck = raid ? raid->raidDeck.Get(raid->raidId) : nullptr;
    return deck ? deck->currentNation : CardInfo::Nation::USA;  // for which a new one begins
}

void RaidTab::Open() {
    if (IsLocked()) return;
    _triggerSystem->SetBoolParameter(TriggerBoolParameters::is_raid_start, true);
    if (_profileController->profileData->raidProfile) return Refresh();
    HideReset();
    _server->Ask("raidUser", "getRaidInformation", New<EmptyArgs>(),
                 {Answer(_raidProfileController->OnSetRaidInformation)});
}

void RaidTab::Refresh() {
    SetBattles();
    UpdateRaidState();
    if (IsOpen() && !IsLocked()) CheckRaidStageReward();
}

void RaidTab::SetBattles() {
    ShowBattles(Raid().raidsBattles, Price());
    if (Raid().raidsBattles < Rules().maxRaidBattles) ShowReset(Raid().resetRaidsBattles);
    else HideReset();
}

// The server says how many there are really.
void RaidTab::EndResetRaidBattle() {
    ++Raid().raidsBattles;
    _clientRpcController->Send("raidUser", "endResetRaidBattleTimer");
}

void RaidTab::UpdateRaidState() {
    ShowNation();
    auto won = Raid().GetRewardRaid();
    bool hasReward = !won.IsNullOrEmpty();
    // A battle that he had left has won the last stage: the server doesn't answer who asks for another.
    if (hasReward && _searchMatchController->IsSeeking(BattleType::RaidBattle))
        _searchMatchController->CancelSearchMatch();
    SetRaidState(hasReward, hasReward ? won : Raid().raidId);
    SetRaidStageState(AreAllDone());
    EnablePlay(!AreAllDone());
    allDone->SetActive(AreAllDone());
}

void RaidTab::SetRaidState(bool hasReward, String raidId) {
    _chestIsReady = hasReward;
    PlaceChest(hasReward);
    int stages = StageCount(raidId), done = hasReward ? stages : Raid().raidStage;
    stageProgress->fill = stages > 0 ? float(done) / stages : 0;
    stageCounter->text = Format("{0}/{1}", done, stages);
    auto look = _referencesContainers->raidContainer->GetRaidContainerDataByRaidId(raidId);
    if (look) raidPicture->picture = look->raidSprite;
}

void RaidTab::PlaceChest(bool isReady) {
    chestButton->SetLocalPosition(isReady ? ReadyPlace : _chestStartPos);
    chestButton->SetLocalScale(isReady ? ReadySize : Vector3(1, 1, 1));
}

void RaidTab::SetRaidStageState(bool markAllCompleted) {
    auto stages = OrEmpty(Rules().raids.Get(Raid().raidId))->raidStagesReward;
    int done = markAllCompleted ? stages.Count() : Raid().raidStage, stage = 0;
    auto fill = [&](RaidItem& item, RaidStageReward& reward) {
        item.Init(Raid().raidId, stage, _referencesContainers->raidContainer->GetRraidsStage(stage));
        if (stage < done) item.SetDoneRaid();
        else stage == done ? item.SetActiveRaid(reward) : item.SetLockRaid();
        item.object->SetOrder(0);  // above the stages before it
        item.object->SetActive(stage == done);
        ++stage;
    };
    _raidsItem.Show(*raidItem, stages, [](RaidItem&) {}, fill);
    for (int i = 0; i < treasureInfoIcons.Count(); ++i) {
        auto& icon = *treasureInfoIcons[i];
        icon.object->SetActive(i < stages.Count());
        if (i < done) icon.SetDone();
        else i == done ? icon.SetActive() : icon.SetLock();
    }
}

void RaidTab::EnablePlay(bool isEnabled) {
    ShowPlayable(isEnabled);
    chestButton->SetActive(isEnabled);
    if (isEnabled) return;
    stageProgress->fill = 1;
    stageCounter->text = "6/6";
}

// One reward after the other, until all that was won is there.
void RaidTab::CheckRaidStageReward() {
    if (Raid().collectedStageRaidReward >= Raid().raidStage) return;
    _server->Claim("raidUser", "getRaidStageReward", New<EmptyArgs>(),
                   {Answer(_raidProfileController->OnReceiveRaidStageReward)});
}

void RaidTab::OnReceiveRaidStageReward(Ref<ReceiveRaidStageRewardArgs> args) {
    if (!args->rewardCards.IsEmpty())
        _openCrateWindow->Show(ChestType::None, New<LootFromChestData>(0, args->rewardCards, 0, 0));
    Refresh();
}

void RaidTab::GetRaidFinalReward() {
    PlaceChest(false);
    if (_chestIsReady)
        _server->Claim("raidUser", "getRaidFinalReward", New<EmptyArgs>(),
                       {Answer(_raidProfileController->OnReceiveRaidFinalReward)});
    else
        _server->AskQuietly(
            "raidUser", "showCommonRaidChestInfo", New<ShowCommonRaidChestInfoArgs>(Raid().raidId),
            {Answer(_profile->OnShowCommonChestInfo, _buyCrateWindow.Value(), &BuyCrateWindow::ShowCrateInfo)});
}

void RaidTab::OnReceiveRaidFinalReward(Ref<ReceiveRaidFinalRewardArgs> args) {
    _openCrateWindow->Show(ChestType::Raid, args->lootFromChest);
    SetBattles();
    UpdateRaidState();
}

void RaidTab::ShowGuide() { _guideWindow->Show(GuideWindow::GuideType::Raid); }

void RaidTab::OpenDeck() {
    if (HasLastRaid()) _lineTextInfoStack->Tell("str_raid_all_completed_hint");
    else _raidDeckWindow->Show(Raid().raidId, Raid().raidStage);
}

void RaidTab::TryPlay() {
    if (!Raid().GetRewardRaid().IsNullOrEmpty()) return _lineTextInfoStack->Tell("str_raid_should_get_result_reward");
    if (HasLastRaid()) return _lineTextInfoStack->Tell("str_raid_all_completed_hint");
    auto id = Raid().raidId;
    _raidProfileController->TryAddRaidDeck(id);
    auto& deck = *Raid().raidDeck[id];
    auto hand = deck.cardsInHandByNation.Get(deck.currentNation);
    if (!hand || hand->cardsInHand.IsEmpty()) _raidDeckWindow->SetCorrectCardsInHand(id, deck.currentNation);
    if (!_raidProfileController->CheckRaidDeck(id)) {
        _lineTextInfoStack->Tell("str_raid_deck_not_correct");
        return OpenDeck();
    }
    Play(&SearchMatchController::FindMatchRaidBattle, Raid().raidsBattles, Price(), "Raid", "add_attempt_raid");
}

}
