#include "client/mainmenu/battlepass/battle_pass_window.h"
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/battle_pass_profile_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battlepass/battle_pass_infos.h"
#include "client/mainmenu/battlepass/battle_pass_road_ends.h"
#include "client/mainmenu/battlepass/battle_pass_scroll_slot.h"
#include "client/mainmenu/battlepass/battle_pass_started_window.h"
#include "client/mainmenu/chests/get_crate_window.h"
#include "client/mainmenu/crates/get_power_cards_window.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_top_additional.h"
#include "client/offers/menu_offers.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "common/content/references_containers.h"
#include "common/data/common_chest_info.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

// MenuPanelTopAdditional may want its progress before the window has woken.
void BattlePassWindow::Init() {
    if (!std::exchange(_isInit, true)) WindowBehaviour::Init();
    UpdateWindow();
}

void BattlePassWindow::OnEnabled() {
    Hear(_profile->OnGetChestLootBattlePass, &BattlePassWindow::GetChestLootBattlePass);
    Hear(_profileController->OnGetBattlePassRewardPowerCards, &BattlePassWindow::GetBattlePassRewardPowerCards);
    Hear(_profileController->OnUpdateEmojiPack, [this](String, List<String>) { Hide(); });
    Hear(_battlePass->OnSetBattlePassInformation, [this] {
        Log::Debug("[BattlePassWindow][SetBattlePassInformation] call UpdateWindow");
        UpdateWindow();
        UpdatePanel();
    });
    Hear(_battlePass->OnGetBattlePassRewardDone, &BattlePassWindow::GetBattlePassRewardDone);
    Hear(_battlePass->OnGetBattlePassSeasonTime, &BattlePassWindow::OnGetBattlePassSeasonTime);
    Hear(_battlePass->OnBattlePassStartSeason, &BattlePassWindow::BattlePassStartSeason);
    Hear(_battlePass->OnBattlePassStopSeason, &BattlePassWindow::BattlePassStopSeason);
    Hear(_battlePass->OnCheckBattlePassStartSeason, &BattlePassWindow::CheckBattlePassStartSeason);
    Hear(timer->OnTimerEnd, &BattlePassWindow::CheckSeason);
}

void BattlePassWindow::OnBegin() {
    if (!_profileController->profileData) return;  // the scene is only looked at
    _battlePass->GetBattlePassSeasonTime();
    CheckSeason();
}

void BattlePassWindow::BattlePassClick() {
    Show();
    UpdateWindow();
    scroll->SetPosition({0, _profileController->playerData->isBattlePassWasScroll ? PlaceOfPlayer() : 1});
    ShowBattePassScrollAnim();
    _battlePass->GetBattlePassSeasonTime();
    CheckSeason();
}

void BattlePassWindow::Hide() {
    std::exchange(onCloseAction, {})();  // which may open another, before one of the queue comes
    WindowBehaviour::Hide();
    UpdatePanel();
}

void BattlePassWindow::UpdateWindow() {
    if (!_rewardsList->IsValid()) return Log::Debug("<color=lime>[UpdateWindow]</color> Battle Pass not started");
    int64_t season = _battlePass->Season;
    seasonNumber->text = season == -1 ? "" : Strings::Get("str_battlepass_season_title", season + 1);
    seasonName->text = season == -1 ? "" : Strings::Get(Format("str_battlepass_season_name_{0}", season + 1));
    seasonEnd->SetActive(!_battlePass->IsSeasonActive());
    seasonTime->SetActive(_battlePass->IsSeasonActive());
    FillLevels();
    PlaceNextLevel();

    int own = _profileController->profileData->battlePassProfile->currentMedals;
    int64_t collected = 0, all = 0;
    for (auto& [step, bunker] : _rewardsList->BattlePassRewards->trophyBunkerMap) {
        all += bunker->ammo;
        if (own >= bunker->medals) collected += bunker->ammo;
    }
    trophySlot->Repaint(all, collected);
    trophySlot->object->SetOrder(trophySlot->object->Parent()->ChildCount());

    auto progress = GetProgress();
    medals->text = progress.medals;
    nextLevel->text = progress.level;
    medalsFill->fill = progress.fill;
}

void BattlePassWindow::FillLevels() {
    auto& levels = _rewardsList->BattlePassRewards->rewardByLevelMap;
    auto& taken = _profileController->profileData->battlePassProfile->rewardFromLevelMap;
    auto& icons = *_references->iconResourcesCommon;
    int current = _battlePass->GetCurrentLevel(false), level = 0;
    for (auto& [key, rewards] : levels) {
        if (level == int(_slots.size())) {
            auto* copy = ObjectPool::Take(*levelSlot->object, levelSlot->object->Parent());
            _slots.push_back(copy->Get<BattlePassScrollSlot>());
        }
        auto& slot = *_slots[level];
        slot.object->SetActive(true);
        slot.Init(*rewards, icons, level <= current, level, [this](int number, bool isFree) { ClickReward(number, isFree); });
        auto done = taken.IsNull() ? nullptr : taken.Get(level);
        slot.SetStateDone(done && done->isGetFreeSlot, done && done->isGetPassSlot);
        ++level;
    }
    for (; level < int(_slots.size()); ++level) _slots[level]->object->SetActive(false);  // of a longer season
}

void BattlePassWindow::PlaceNextLevel() {
    auto& levels = _rewardsList->BattlePassRewards->rewardByLevelMap;
    int current = _battlePass->GetCurrentLevel(false);
    bool isForSale = _battlePass->IsSeasonActive() && current >= 0 && current + 1 < levels.Count();
    nextLevelSlot->object->SetActive(isForSale);
    if (!isForSale) return;
    nextLevelSlot->Init(PriceOfNextLevel(), [this] { BuyNextLevel(); });
    nextLevelSlot->object->SetOrder(nextLevelSlot->object->Parent()->ChildCount());
    nextLevelSlot->object->SetOrder(_slots[current]->object->Order() + 1);
}

// Where the page shows the level that he has reached: 1 is the top.
float BattlePassWindow::PlaceOfPlayer() const {
    int level = _battlePass->GetCurrentLevel(false);
    if (level < 0 || level >= int(_slots.size())) return 1;
    auto* road = scroll->content.Get();
    Layout::Rebuild(*road);
    float seen = road->Parent()->rectangle->Size().y, hidden = road->rectangle->Size().y - seen;
    float above = -_slots[level]->object->LocalPosition().y - seen / 2;
    return hidden > 0 ? 1 - std::clamp(above / hidden, 0.f, 1.f) : 1;
}

int BattlePassWindow::PriceOfNextLevel() const {
    return _rewardsList->BattlePassRewards->rewardByLevelMap[std::to_string(_battlePass->GetCurrentLevel(false))]
        ->priceLevelUp;
}

BattlePassWindow::Progress BattlePassWindow::GetProgress() const {
    std::vector<int> thresholds;
    for (auto& [key, level] : _rewardsList->BattlePassRewards->rewardByLevelMap) thresholds.push_back(level->medals);
    for (auto& [key, bunker] : _rewardsList->BattlePassRewards->trophyBunkerMap) thresholds.push_back(bunker->medals);
    int current = _battlePass->GetCurrentLevel(true), next = current + 1;
    int64_t low = current < 0 || thresholds.empty() ? 0 : thresholds.at(current);
    if (next >= int(thresholds.size())) return {Format("{0} / {0}", low), "", 1};
    int64_t way = thresholds[next] - low;
    int64_t gone = _profileController->profileData->battlePassProfile->currentMedals - low;
    return {Format("{0} / {1}", gone, way), std::to_string(next), float(gone) / way};
}

void BattlePassWindow::UpdatePanel() {
    if (!_rewardsList->IsValid()) return Log::Debug("<color=lime>[UpdatePanel]</color> Battle Pass not started");
    auto progress = GetProgress();
    _topPanel->SetProgressBarMedalsText(progress.medals);
    _topPanel->SetTextLevelPanel(progress.level);
    _topPanel->SetProgressBarMedalsFill(progress.fill);
    _topPanel->SetRewardPanel(_battlePass->IsExistUncollectedReward());
}

void BattlePassWindow::ShowBattePassScrollAnim() {
    if (_profileController->playerData->isBattlePassWasScroll) return;
    _profileController->SetBattlePassWasScroll(true);
    constexpr float WayTime = 2;
    auto scrollTo = [this](float end) {
        return Tween::Between(scroll.Get(), [this] { return scroll->Position().y; },
                              [this](float y) { scroll->SetPosition({0, y}); }, end, WayTime, {.ease = Ease::InOutCubic});
    };
    groupFader->isInteractable = scroll->vertical = false;
    auto* bunkers = trophySlot->infoBack.Get();
    Sequence(scroll.Get()).Then(scrollTo(0)).Then(PunchScale(bunkers, {0.1f, 0.1f, 0}, 1, 5)).Then(scrollTo(1))
        .Call([this] { groupFader->isInteractable = scroll->vertical = true; }).Start();
}

// What the player asks for

void BattlePassWindow::ClickReward(int slotNumber, bool isFree) {
    if (_battlePass->GetCurrentLevel(false) < slotNumber) return Explain(slotNumber, isFree);
    Log::Debug("Attempt GET, slotNumber: {0} isFree: {1}", slotNumber, isFree);
    if (_battlePass->CheckShowOtherWindow(slotNumber, isFree)) return _level0Window->Show();
    _slots[slotNumber]->Reward(isFree).WaitForAnswer();
    _battlePass->GetBattlePassReward(slotNumber, isFree);
}

// What a level will bring that the player hasn't reached yet
void BattlePassWindow::Explain(int slotNumber, bool isFree) {
    auto level = _rewardsList->BattlePassRewards->rewardByLevelMap.Get(std::to_string(slotNumber));
    if (!level) return;
    auto& reward = isFree ? *level->freeSlot : *level->passSlot;
    if (reward.chestType == ChestType::None) {
        _slotInfoWindow->Show();
        return _slotInfoWindow->Init(BattlePassSlotInfoWindow::TypeOf(reward));
    }
    auto& chest = *reward.chestData;
    auto dogTags = chest.dogTagsData ? chest.dogTagsData->limitsMinMax : nullptr;
    _chestRewardWindow->ShowCommonInfo(reward.chestType, New<CommonChestInfo>(
        chest.ammo, chest.ammoRange, dogTags, chest.necessarilyDrop, chest.totalCards), -1);
}

void BattlePassWindow::BuyNextLevel() {
    Log::Debug("BuyNextLevel");
    int price = PriceOfNextLevel();
    Log::Debug("[BuyNextLevel] currentLevel: {0} priceLevelUp: {1}", _battlePass->GetCurrentLevel(false), price);
    if (_profileController->profileData->dogTags < price) {
        Hide();
        return _pager->MoveToScreen(int(PanelScreenType::Shop));
    }
    _server->Ask("battlePassUser", "battlePassBuyNextLevel", New<EmptyArgs>(), {
        Answer(_battlePass->OnBuyNextLevelDone, this, &BattlePassWindow::UpdateWindow)});
}

// What the server grants

void BattlePassWindow::GetChestLootBattlePass(Ref<GetChestLootBattlePassArgs> args) {
    _analyticsController->SendReceiptCurrency("chest_" + NameOf(args->chestType), "battlePass", 1, 1);
    _openCrateWindow->Show(args->chestType, OrEmpty(args->lootFromChest));
}

void BattlePassWindow::GetBattlePassRewardPowerCards(Ref<GetBattlePassRewardPowerCardsArgs> args) {
    _powerCardsWindow->Show(args->powerCards);
}

void BattlePassWindow::GetBattlePassRewardDone(Ref<GetBattlePassRewardDoneArgs> args) {
    UpdatePanel();  // the window may be closed by now
    if (args->slot < 0 || args->slot >= int(_slots.size())) return;
    auto& done = *_profileController->profileData->battlePassProfile->rewardFromLevelMap[args->slot];
    _slots[args->slot]->SetStateDone(done.isGetFreeSlot, done.isGetPassSlot);
}

// The season

void BattlePassWindow::CheckSeason() { _battlePass->SendCheckBattlePassSeason(); }

void BattlePassWindow::OnGetBattlePassSeasonTime(Ref<GetBattlePassSeasonTimeArgs> args) {
    if (_time->Until(args->seasonTimeEnd) < TimeSpan()) {
        timer->Stop();
        DoAfterDelay(1, [this] { CheckSeason(); });  // the server may well answer with the same season
        return;
    }
    seasonTime->SetActive(true);
    timer->StartTimer(args->seasonTimeEnd);
}

void BattlePassWindow::BattlePassStartSeason(Ref<BattlePassStartSeasonArgs> args) {
    _menuOffers->CheckOfferBattlePass(-1);
    UpdateWindow();
    OnGetBattlePassSeasonTime(New<GetBattlePassSeasonTimeArgs>(args->timeEnd, args->season, args->seasonHashId));
}

void BattlePassWindow::BattlePassStopSeason() {
    _menuOffers->CheckOfferBattlePass(-1);
    UpdateWindow();
}

void BattlePassWindow::CheckBattlePassStartSeason() {
    auto& season = _battlePass->GlobalSeasonHashId;
    if (season.IsNullOrEmpty() || _profileController->IsBattlePassSeasonShowed(season)) return;
    _startedWindow->ShowLine();
    _profileController->SetBattlePassSeasonStartShowed(season);
}

}
