#include "client/clan/war/clan_war_window.h"
#include "client/clan/war/clan_war_rating_capture_panel.h"
#include "client/clan/war/clan_war_state.h"
#include "client/clan/war/clan_war_zoom.h"
#include "client/clan/war/clans_info_in_clan_war_panel.h"
#include "client/clan/war/hex_container_panel.h"
#include "client/clan/war/hex_info_window.h"
#include "client/clan/war/hex_item.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/server_requests.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/content/references_containers.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr int _additionalTimer = 15000;  // milliseconds, in which the server gets ready for a war's start and end
constexpr float BetweenUpdates = 30, BeforeMeasuring = 0.5f;

void ClanWarWindow::OnWake() {
    MenuPage::OnWake();
    _hexsContainerPanel = object->GetAllBelow<HexContainerPanel>();
    clansInfoInClanWarPanel->OnShowPanel.Add([this] {
        fieldHex->isInteractable = false;
        memberInfo->isInteractable = true;
    });
    clansInfoInClanWarPanel->OnHidePanel.Add([this] {
        fieldHex->isInteractable = true;
        memberInfo->isInteractable = false;
    });
}

void ClanWarWindow::OnBegin() {
    zoom->Center();
    DoAfterDelay(BeforeMeasuring, [this] {
        clanWarRatingCapturePanel->InitSize();
        clansInfoInClanWarPanel->InitSize();
    });
}

void ClanWarWindow::OnEnabled() {
    auto& profile = *_profileController;
    Hear(profile.OnSetClanWarState, &ClanWarWindow::OnSetClanWarState);
    Hear(profile.OnSetClanWarFieldState, [this](auto) { OnSetClanWarFieldState(); });
    Hear(profile.OnAddInfluenceToHexSuccess, &ClanWarWindow::OnAddInfluenceToHexSuccess);
    Hear(profile.OnEndClanWarDay, &ClanWarWindow::OnEndClanWarDay);
    Hear(profile.OnUpdateInfluencePoints, [this] { txtInfluencePoints->text = std::to_string(_war->Influence()); });
    Hear(profile.OnReceiveHexData, &ClanWarWindow::OnReceiveHexData);
    Hear(profile.OnRemoveUserFromClanSuccessfully, &ClanWarWindow::OnRemoveUserFromClanSuccessfully);
    Hear(profile.OnReceiveClanWarEndReward, &ClanWarWindow::OnReceiveClanWarEndReward);
    Hear(_clanUser->OnReceiveHexRewardUnsuccess, &ClanWarWindow::OnReceiveHexRewardUnsuccess);
    Hear(_clanUser->OnSetTimeStartClanWar, [this](auto args) { OnSetTimeStartClanWar(args->timeStartClanWar); });
    Hear(_clanUser->OnSetClanWarStateUnsuccess, [this] { SetInClanState(false); });
    Hear(timerStartClanWar->OnTimerEnd, &ClanWarWindow::GetClanWarData);
    Hear(endClanWarTimer->OnTimerEnd, &ClanWarWindow::EndClanWar);
    Hear(endClanWarDay->OnTimerEnd, &ClanWarWindow::EndClanWarDay);
}

// Opening and closing

void ClanWarWindow::Open() {
    if (IsLocked()) return;
    SetInClanState(_war->InClan());
    if (!_war->InClan()) return;
    TrySetClanWarField();
    if (_war->IsGoingOn()) TrySetClanWarInfo();  // as it was known last, until the server answers
    zoom->StartUpdateDoubleTouch();
    for (auto& [position, item] : _hexsItems) {
        item->SetInteractable(true);  // also one whose reward never came
        item->StartAnimations();
    }
    _server->Ask("clanUser", "getClanWarDataAndCheckReward", New<EmptyArgs>(), {
        Answer(_profileController->OnSetClanWarState), Answer(_profileController->OnReceiveClanWarEndReward),
        Answer(_clanUser->OnSetTimeStartClanWar), Answer(_clanUser->OnSetClanWarStateUnsuccess)});
}

void ClanWarWindow::Close() {
    StopAll();
    zoom->StopUpdateDoubleTouch();
    for (auto& [position, item] : _hexsItems) item->StopAnimations();
}

void ClanWarWindow::SetInClanState(bool isInClan) {
    header->SetActive(isInClan);
    pnlNoClanInfo->SetActive(!isInClan);
    if (!isInClan) {
        clansInfoInClanWarPanel->Hide();
        for (SceneObject* panel : {pnlStartWarTimer.Get(), pnlEndWarTimer.Get(), pnlZoomButtons.Get(),
                                   clansInfoInClanWarPanel->object})
            panel->SetActive(false);
        StopAll();
        return CleanClanWarField();
    }
    auto& clan = *_profileController->profileData->clan->clanData;
    imgMyClanIcon->Show(_referencesContainers->iconResourcesCommon->GetBadgeIcon(clan.badgeType));
    imgMyClanName->text = clan.name;
    txtInfluencePoints->text = std::to_string(_war->Influence());
    clanWarRatingCapturePanel->SetStartData();
}

void ClanWarWindow::SetWaitingForStartWar(bool isWaiting) {
    if (isWaiting) {
        zoom->ZoomOut();
        clansInfoInClanWarPanel->Hide();
    }
    ShowWarTimers(!isWaiting);
    pnlZoomButtons->SetActive(!isWaiting);
    clansInfoInClanWarPanel->object->SetActive(!isWaiting);
    clanWarRatingCapturePanel->SetStartData();
    if (isWaiting) zoom->StopUpdateDoubleTouch();
    else if (IsOpen()) zoom->StartUpdateDoubleTouch();
}

void ClanWarWindow::ShowWarTimers(bool isGoingOn) {
    pnlStartWarTimer->SetActive(!isGoingOn);
    pnlEndWarTimer->SetActive(isGoingOn);
}

void ClanWarWindow::TrySetClanWarInfo() {
    if (_war->Group()) imgMyClanColor->color = _war->ColorOf(_war->OwnClan());
    clanWarRatingCapturePanel->SetData();
}

// Countdowns. One that is over leads on at once, but not more often than once a second.

void ClanWarWindow::StartTimerStartWar(int64_t timeStartClanWar) {
    timerStartClanWar->StartTimer(timeStartClanWar + _additionalTimer);
    SetWaitingForStartWar(timerStartClanWar->secondsLeft > 0);
}

void ClanWarWindow::GetClanWarData() { _clientRpcController->Send("clanUser", "getClanWarData"); }

void ClanWarWindow::EndClanWar() {
    if (!_war->InClan()) return;
    if (_hexInfoWindow->isShowing) _hexInfoWindow->Hide();
    endClanWarDay->Stop();
    StopUpdate();
    _clientRpcController->Send("clanUser", "getEndClanWarReward");
}

void ClanWarWindow::EndClanWarDay() {
    if (_war->InClan()) _clientRpcController->Send("clanUser", "getEndClanWarDayReward");
}

void ClanWarWindow::StopAll() {
    timerStartClanWar->Stop();
    endClanWarTimer->Stop();
    endClanWarDay->Stop();
    StopUpdate();
}

void ClanWarWindow::StopUpdate() { Stop(std::exchange(_updateClanWarState, 0)); }

Routine ClanWarWindow::UpdateClanWarState() {
    while (IsOpen()) {
        co_await Seconds(BetweenUpdates);
        _clientRpcController->Send("clanUser", "getClanWarFieldData");
    }
}

// What the server tells of the war

void ClanWarWindow::OnSetClanWarState(Ref<SetClanWarStateArgs> args) {
    if (!_war->InClan()) return _lineTextInfoStack->Tell("str_clan_info_noclan");
    if (!IsOpen()) return;
    if (!args->clanWarIsGoOn) {
        TrySetClanWarInfo();
        endClanWarTimer->Stop();
        endClanWarDay->Stop();
        StopUpdate();
        StartTimerStartWar(args->timeStartClanWar);
        CloseHexInfo();
        return CleanClanWarField();
    }
    timerStartClanWar->Stop();
    SetWaitingForStartWar(false);
    TrySetClanWarField();
    TrySetClanWarInfo();
    endClanWarTimer->StartTimer(args->timeEndClanWar + _additionalTimer);
    StopUpdate();
    _updateClanWarState = Start(UpdateClanWarState());
    endClanWarDay->StartTimer(args->endClanWarDay);
    RefreshHexInfo();
}

void ClanWarWindow::OnSetClanWarFieldState() {
    TrySetClanWarField();
    TrySetClanWarInfo();
    RefreshHexInfo();
}

void ClanWarWindow::OnSetTimeStartClanWar(int64_t timeStartClanWar) {
    ShowWarTimers(false);
    StartTimerStartWar(timeStartClanWar);
}

void ClanWarWindow::OnEndClanWarDay(Ref<EndClanWarDayArgs> args) {
    for (auto& [type, positions] : args->hexPositionRewardMap)
        for (auto& position : positions->hexPositionRewardList)
            if (auto* item = ItemAt(position)) item->SetRewardHex(true);
    RefreshHexInfo();
    endClanWarDay->StartTimer(args->endClanWarDay);
}

void ClanWarWindow::OnReceiveClanWarEndReward(Ref<ReceiveClanWarEndRewardArgs> args) {
    CloseHexInfo();
    clansInfoInClanWarPanel->Hide();
    ShowWarTimers(args->clanWarIsGoOn);
    if (!args->clanWarIsGoOn) {
        if (IsOpen()) StartTimerStartWar(args->timeStartClanWar);
        StopUpdate();
        CleanClanWarField();
    }
    if (IsOpen() && args->clanWarIsGoOn) GetClanWarData();  // the next one has begun
    for (auto& [position, item] : _hexsItems)
        item->SetRewardHex(_war->Map()->IsRewardHex(item->GetHexData()->hexPosition));
}

void ClanWarWindow::OnRemoveUserFromClanSuccessfully(Ref<RemoveUserFromClanSuccessfullyArgs>) {
    if (!_war->InClan()) SetInClanState(false);
}

void ClanWarWindow::CloseHexInfo() {
    if (!_hexInfoWindow->isShowing) return;
    _lineTextInfoStack->Tell("str_clan_war_end_info");
    _hexInfoWindow->Hide();
}

void ClanWarWindow::RefreshHexInfo() {
    if (_hexInfoWindow->isShowing) _hexInfoWindow->SetHexData();
}

}
