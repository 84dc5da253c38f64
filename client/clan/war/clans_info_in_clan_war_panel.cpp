#include "client/clan/war/clans_info_in_clan_war_panel.h"
#include "client/clan/info/clan_info_window.h"
#include "client/clan/war/clan_war_state.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/chests/buy_crate_window.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/ui/notification_wnd.h"
#include "common/clamped.h"
#include "engine/motion/moves.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr float _buttonOffset = 18, SlideTime = 0.3f;

void ClansInfoInClanWarPanel::InitSize() {
    float width = SizeOf(*memberInfo->Parent()).x;
    memberInfo->rectangle->SetSize({width, SizeOf(*memberInfo).y});
    _startPosXClanWindow = width + _buttonOffset;
    memberInfo->rectangle->anchoredPosition = {_startPosXClanWindow, 0};
}

void ClansInfoInClanWarPanel::SlideTo(float x) {
    Tween::StopAll(memberInfo);
    MoveAnchored(memberInfo, {x, 0}, SlideTime, {.ease = Ease::OutSine});
}

void ClansInfoInClanWarPanel::Show() {
    if (!_war->InClan()) return;
    btnShowMemberInfo->SetActive(false);
    SlideTo(0);
    OnShowPanel();
    GenerateClans();
    isShowing = true;
}

void ClansInfoInClanWarPanel::Hide() {
    if (!std::exchange(isShowing, false)) return;
    btnShowMemberInfo->SetActive(true);
    SlideTo(_startPosXClanWindow);
    OnHidePanel();
}

void ClansInfoInClanWarPanel::GenerateClans() {
    for (auto* item : std::exchange(_items, {})) ObjectPool::GiveBack(item);
    auto group = _war->Group();
    if (!group || group->clansWarPoints.IsNull()) return;
    std::vector<std::pair<String, int>> clans;
    for (auto& [clanId, points] : group->clansWarPoints) clans.emplace_back(clanId, points);
    std::ranges::stable_sort(clans, std::greater(), &std::pair<String, int>::second);
    auto captures = GetCaptureHexInfo();
    for (auto& [clanId, points] : clans) {
        auto* item = ObjectPool::Take(*memberClanInfoItem->object, clanMemeberContent)->Get<MemberClanInfoItem>();
        item->object->SetOrder(clanMemeberContent->ChildCount());
        item->OnClickClanInfoItem = item->OnClickReward = {};
        item->OnClickClanInfoItem.Add([this](String id) { _clanInfoWindow->ShowOnClanInfoScreen(id); });
        item->OnClickReward.Add(this, &ClansInfoInClanWarPanel::OnClanChestInfoBtnClick);
        _items.push_back(item->object);
        auto& capture = captures[clanId];
        item->Init(clanId, capture, int(_items.size()), HasChest(clanId, capture));
    }
}

Map<String, CaptureHexInfo> ClansInfoInClanWarPanel::GetCaptureHexInfo() const {
    Map<String, CaptureHexInfo> all;
    for (auto& [clanId, points] : _war->Group()->clansWarPoints) all.Add(clanId, {});
    if (!_war->Map()) return all;
    for (auto& [position, hex] : _war->Map()->hexMap) {
        if (hex->hexType == HexType::PlayerBase) continue;
        if (auto* owner = all.Find(hex->clanIdOwner)) {
            ++owner->captureHex;
            owner->captureCity += _war->IsCity(hex->hexType);
        }
        if (hex->invadersClanIds.IsNull()) continue;
        for (auto& [clanId, points] : hex->invadersClanIds)
            if (auto* invader = all.Find(clanId))
                invader->addedInfluencePoints = Clamped(int64_t(invader->addedInfluencePoints) + points);
    }
    return all;
}

int ClansInfoInClanWarPanel::GetPlayerInfluenceMax() const {
    auto& player = *_profileController->profileData;
    if (!player.clan || player.clan->membersData.IsNull()) return 0;
    auto himself = player.clan->membersData.Find([&](auto& member) { return member->userId == player.serverUserId; });
    return himself && himself->userClanWarData ? himself->userClanWarData->maxInfluencePoints : 0;
}

bool ClansInfoInClanWarPanel::HasChest(const String& clanId, const CaptureHexInfo& info) const {
    auto& rules = _war->Rules();
    return info.addedInfluencePoints >= rules.minInfluenceForRewardClan &&
           (clanId != _war->OwnClan() || GetPlayerInfluenceMax() >= rules.minInfluenceForRewardUser);
}

void ClansInfoInClanWarPanel::OnClanChestInfoBtnClick(String clanId) {
    auto capture = GetCaptureHexInfo()[clanId];
    if (HasChest(clanId, capture)) {
        _server->Ask("clanUser", "showCommonClanWarChestInfo", New<ShowCommonClanWarChestInfoArgs>(clanId),
                     {Answer(_profile->OnShowCommonChestInfo, this, &ClansInfoInClanWarPanel::ShowChestInfo)});
        return;
    }
    auto& rules = _war->Rules();
    int forClan = rules.minInfluenceForRewardClan - capture.addedInfluencePoints;
    int forPlayer = rules.minInfluenceForRewardUser - GetPlayerInfluenceMax();
    if (forClan >= 1) TellMissing("clanwar_no_chest_clan", forClan);
    else if (forPlayer >= 1) TellMissing("clanwar_no_chest_player", forPlayer);
}

void ClansInfoInClanWarPanel::TellMissing(const char* id, int missing) {
    _notificationWnd->Show(id, false, false);
    _notificationWnd->SetTextDesc(Format("str_notification_{0}_desc", id), missing);
}

void ClansInfoInClanWarPanel::ShowChestInfo(Ref<ShowCommonChestInfoClientArgs> args) {
    if (args->chestType == ChestType::ClanBP) _buyCrateWindow->ShowCrateInfo(args);
}

}
