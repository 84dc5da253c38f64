// The hexes of the clan war's map: how they come there, and what a tap on one does.
#include "client/clan/war/clan_war_rating_capture_panel.h"
#include "client/clan/war/clan_war_state.h"
#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/clan_war_zoom.h"
#include "client/clan/war/clans_info_in_clan_war_panel.h"
#include "client/clan/war/hex_container_panel.h"
#include "client/clan/war/hex_info_window.h"
#include "client/clan/war/hex_item.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

constexpr struct { int x, y; } _hexDirections[] = {{0, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 0}, {1, -1}};

void ClanWarWindow::ComeNear() {
    if (_war->InClan()) ObjectPool::Make(hexItem->object, int(_hexsContainerPanel.size()));
}

HexItem* ClanWarWindow::ItemAt(const Ref<HexPosition>& at) { return at ? _hexsItems.Get(*at) : nullptr; }

void ClanWarWindow::TrySetClanWarField() {
    if (!_war->Map()) return GiveBackHexes();  // until the server has told a new login of it
    for (auto& [position, hex] : _war->Map()->hexMap) {
        auto* item = _hexsItems.Get(position);
        if (!item) {
            auto place = std::ranges::find_if(_hexsContainerPanel, [&](auto* one) {
                return one->X == position.x && one->Y == position.y;
            });
            if (place == _hexsContainerPanel.end()) continue;
            item = ObjectPool::Take(*hexItem->object, (*place)->object)->Get<HexItem>();
            item->Init(hex);
            (*place)->AddHex(*item->object);
            item->SetDataFrame();
            item->OnHexClick = {};
            item->OnHexClick.Add(this, &ClanWarWindow::OnHexClick);
            _hexsItems.Add(position, item);
        }
        item->UpdateHexData(hex);
    }
    if (std::exchange(_firstTimeAfterWarEnd, false)) zoom->ZoomOut();
}

void ClanWarWindow::CleanClanWarField() {
    _firstTimeAfterWarEnd = true;
    GiveBackHexes();
}

void ClanWarWindow::GiveBackHexes() {
    for (auto& [position, item] : _hexsItems) ObjectPool::GiveBack(item->object);
    _hexsItems.Clear();
}

void ClanWarWindow::OnHexClick(Ref<HexPosition> position) {
    if (!_war->InClan()) return _lineTextInfoStack->Tell("str_clan_info_noclan");
    if (!_war->IsGoingOn()) return _lineTextInfoStack->Tell("str_clan_war_end_info");
    auto hex = _war->Map()->GetHexDataByHexPosition(position);
    if (hex && hex->hexType == HexType::PlayerBase)
        return _lineTextInfoStack->Tell("str_clan_war_can_not_capture_playerbase");
    auto& userId = _profileController->profileData->serverUserId;
    if (_war->Map()->IsRewardHex(position)) {
        ItemAt(position)->SetInteractable(false);
        _clientRpcController->Send("clanUser", "getHexReward", New<GetHexRewardArgs>(
            position, userId, _war->OwnClan(), New<Callback>("clanUser", "ReceiveHexRewardUnsuccess")));
        return;
    }
    if (!IsCanCaptureHex(*position)) return _lineTextInfoStack->Tell("str_clan_war_cant_capture_hex");
    _choosenHex = position;
    _server->Ask("clanUser", "getHexData", New<GetHexDataArgs>(
        position, userId, _war->OwnClan(), New<Callback>("clanUser", "ReceiveHexData")),
        {Answer(_profileController->OnReceiveHexData), Answer(_clanUser->OnSetClanWarStateUnsuccess)});
}

// Beside one that the player's clan owns. All else is the server's business.
bool ClanWarWindow::IsCanCaptureHex(const HexPosition& position) const {
    for (auto& step : _hexDirections) {
        auto* neighbour = _hexsItems.Get({position.x + step.x, position.y + step.y});
        if (neighbour && neighbour->GetHexData()->clanIdOwner == _war->OwnClan()) return true;
    }
    return false;
}

void ClanWarWindow::OnReceiveHexData(Ref<ReceiveHexDataArgs> args) {
    auto* item = ItemAt(args->hexPosition);
    if (!item) return;
    item->UpdateHexData(_war->Map()->GetHexDataByHexPosition(args->hexPosition));
    if (_choosenHex && *_choosenHex == *args->hexPosition) _hexInfoWindow->Show(args->hexPosition);
}

void ClanWarWindow::OnAddInfluenceToHexSuccess(Ref<AddInfluenceToHexSuccessArgs> args) {
    auto* item = args->hexData ? ItemAt(args->hexData->hexPosition) : nullptr;
    if (!item) return;
    int added = args->addedInfluencePoints;
    _profileController->AddInfluencePoints(-added);
    item->UpdateHexData(args->hexData);
    clanWarRatingCapturePanel->SetData();
    if (_hexInfoWindow->isShowing && *_hexInfoWindow->hexPosition == *args->hexData->hexPosition)
        _hexInfoWindow->SetHexData();
    if (clansInfoInClanWarPanel->isShowing) clansInfoInClanWarPanel->GenerateClans();
    _analyticsController->SendExpendCurrency("influence_points", "clan_war", added, _war->Influence(), added,
                                             "clan_war");
}

void ClanWarWindow::OnReceiveHexRewardUnsuccess(Ref<ReceiveHexRewardUnsuccessArgs> args) {
    if (!_war->InClan()) return _lineTextInfoStack->Tell("str_clan_info_noclan");
    if (auto* item = args->hexData ? ItemAt(args->hexData->hexPosition) : nullptr) item->SetInteractable(true);
}

}
