#include "client/mainmenu/road/arenas_info_window.h"
#include <map>
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/chests/chest_range_data_controller.h"
#include "client/common/events/event_lists.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/sorting.h"
#include "client/mainmenu/menu_tutorials.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/content/references_containers.h"
#include "common/lists/arenas_info_list.h"
#include "common/strings.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

using Flag = TriggerBoolParameters;

constexpr float GuidedScrollTime = 10;

void ArenaInfoCardView::Init(const CardData& card) {
    BuildUp();
    _type = card.key;
    rarity->color = _referencesContainers->cardRarityContainer->Item(card.cardRarity)->color;
    rarity->object->SetActive(card.cardRarity != CardInfo::CardRarity::Common);
    icon->picture = _referencesContainers->cardContainer->GetCardBack(card.key);
    if (card.isCommander) frame->picture = commanderFrame;
}

void ArenaInfoCardView::SetLock() {
    bool isFound = _profileController->profileData->cards.Contains(_type);
    plate->material = rarity->material = icon->material = frame->material =
        isFound ? nullptr : _referencesContainers->iconResourcesMenu->grayMaterial;
}

void ArenaInfoView::Init(Ref<ArenasInfoElement> arena) {
    BuildUp();
    _arena = arena;
    auto& common = *_referencesContainers->iconResourcesCommon;
    nameText->text = ArenasInfoList::NameOf(arena->arenaKey);
    scoreText->text = std::to_string(arena->battlePoints) + "+";
    rankText->text = Strings::Get(common.GetRangId(arena->arenaKey));
    rankIcon->Show(common.GetRangSprite(arena->arenaKey));
    preview->picture = _referencesContainers->iconResourcesMenu->GetPreviewArenaSprite(arena->arenaKey);
    preview->object->SetActive(preview->picture);  // an arena of a later version has none
    lineImage->SetActive(ArenasInfoList::NumberOf(arena->arenaKey) > 1);

    auto& elevations = _arenasChallengeParamsList->intArenasChallengeParams;
    int elevation = elevations.IsNull() ? 0 : elevations.Get(std::to_string(arena->battlePoints));
    battlePointElevationPanel->SetActive(elevation > 0);
    battlePointCount->text = std::to_string(elevation);

    for (auto type : SortingByRarity().UseSorting(arena->cardList, *_cardDataListController)) {
        _cards.push_back(ObjectPool::Take(*card->object, card->object->Parent())->Get<ArenaInfoCardView>());
        _cards.back()->Init(*_cardDataListController->GetCardByType(type));
    }
    SetLock();
}

void ArenaInfoView::SetLock() {
    bool isLocked = _profileController->profileData->battlePoints < _arena->battlePoints;
    preview->color = isLocked ? Color(0.5f, 0.5f, 0.5f) : Color(1, 1, 1);
    for (auto* one : _cards) one->SetLock();
}

void ArenaRewardWindow::Show(const ArenasInfoElement& arena) {
    titleText->text = ArenasInfoList::NameOf(arena.arenaKey);
    for (auto* one : _crates) ObjectPool::GiveBack(one);
    _crates.clear();
    auto& common = *_referencesContainers->iconResourcesCommon;
    static const List<String> notFromBattles = {"Warlord", "Heroic", "Mulligan", "Resolve"};
    std::map<String, Ref<ChestData>> chests;  // in the order of their names
    for (auto& [type, chest] : _chestRangeDataController->GetDataByKey(ArenasInfoList::NumberOf(arena.arenaKey))->chestData)
        if (!notFromBattles.Contains(type) && common.GetChestSprite(type)) chests.emplace(type, chest);
    for (auto& [type, chest] : chests) {
        auto* one = ObjectPool::Take(*crate, crate->Parent());
        one->Find("Icon")->Get<Image>()->picture = common.GetChestSprite(type);
        one->Find("Name")->Get<Text>()->text = Strings::Get(common.GetChestNameId(type));
        one->Find("Count")->Get<Text>()->text = "x" + std::to_string(chest->totalCards);
        _crates.push_back(one);
    }
    auto count = [](Text& label, int number) { label.text = "x" + std::to_string(number); };
    victoryRewardCountText->text = std::to_string(arena.ammoReward);
    clanRequestsTitle->text = Strings::Get("str_arena_reward_request_title", arena.clanRequestsCooldownHours);
    count(*clanRequestsCommonCountText, arena.clanRequestsCommonCount);
    count(*clanRequestsRareCountText, arena.clanRequestsRareCount);
    count(*clanDonateCommonCountText, arena.clanDonateCommonCount);
    count(*clanDonateRareCountText, arena.clanDonateRareCount);
    WindowBehaviour::Show();
}

bool ArenasInfoWindow::IsGuided() const {
    return _globalController->isMainTutorialActive && _triggerSystem->GetBoolValue(Flag::is_list_arenas_start) == true &&
           _triggerSystem->GetBoolValue(Flag::is_list_arenas_end) == false;
}

void ArenasInfoWindow::Show() {
    WindowBehaviour::Show();
    Start(ScrollToPos(_arenasInfoList->GetArenaIndex(_profileController->profileData->arenaKey) - 1));
}

void ArenasInfoWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    GenerateArenas();
}

void ArenasInfoWindow::GenerateArenas() {
    for (auto* view : _arenas) view->SetLock();
    if (!_arenas.empty()) return;
    for (auto& one : _arenasInfoList->arenasInfoList) {
        auto* view = ObjectPool::Take(*arena->object, arena->object->Parent())->Get<ArenaInfoView>();
        view->Init(one);
        view->RewardClicked.Add([this](Ref<ArenasInfoElement> chosen) { _arenaRewardWindow->Show(*chosen); });
        _arenas.push_back(view);
    }
}

// The first arena lies at the top. The tutorial goes slowly from there through all others.
Routine ArenasInfoWindow::ScrollToPos(int index) {
    Layout::Rebuild(*object);
    auto* page = scroll->content.Get();
    auto& place = page->rectangle->anchoredPosition;
    auto& view = *_arenas[std::clamp(index, 0, int(_arenas.size()) - 1)]->object;
    float room = page->Parent()->rectangle->Size().y, range = std::max(page->rectangle->Size().y - room, 0.f);
    float top = -view.LocalPosition().y - view.rectangle->High().y;
    place.y = IsGuided() ? 0 : std::clamp(top, 0.f, range);
    if (!IsGuided()) co_return;
    scroll->SetEnabled(false);
    co_await Seconds(0.2f);
    MoveAnchored(page, {place.x, range}, GuidedScrollTime, {.ease = Ease::InSine});
    co_await Seconds(GuidedScrollTime);
    scroll->SetEnabled(true);
}

void ArenasInfoWindow::Hide() {
    WindowBehaviour::Hide();
    if (!_globalController->isMainTutorialActive) return;
    Tween::StopAll(scroll->content.Get());
    scroll->SetEnabled(true);
    _analyticsController->SendTutorial(TutorialTriggersList::tutorial_list_arenas_0);
}

void ArenasInfoWindow::Close() {
    bool isGuided = IsGuided();
    if (_arenaRewardWindow->isShowing) _arenaRewardWindow->Hide();
    Hide();
    if (!isGuided) return;
    _triggerSystem->SetBoolParameter(Flag::is_list_arenas_end, true);
    _menuTutorials->CheckTutorial();  // which asks for the name
}

}
