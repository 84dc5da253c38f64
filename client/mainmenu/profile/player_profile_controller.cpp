#include "client/mainmenu/profile/player_profile_controller.h"
#include "base/log/log.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/profile/player_profile_content.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/arena_challenge.h"
#include "client/rpc/profile/player_user_data.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/top_lists.h"
#include "client/rpc/server_requests.h"
#include "client/shop/panel_shop_special.h"
#include "client/ui/menu_timers.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "framework/rpc/empty_args.h"

namespace Kestrova::Client {

constexpr int BattlesBeforeOffer = 20, PlacesWithOffer = 100;

void PlayerProfileController::OnWake() {
    BuildUp();
    LetAnimatorsRun(false);
}

void PlayerProfileController::OnBegin() {
    CheckChallengeTime();
    GetTopPlayerNumber();
    SendCheckArenaSeason();
}

void PlayerProfileController::OnEnabled() {
    Hear(_profileController->OnUpdateProfile, [this] {
        pnlPlayerProfileContent->UpdateView(New<PlayerUserData>(*_profileController->profileData));
    });
    Hear(_profile->OnCheaterCheckArenasChallengeTime, &PlayerProfileController::EndTimer);
    if (seasonTimer) Hear(seasonTimer->OnTimerEnd, &PlayerProfileController::EndTimer);
}

// This comes again with each new profile. Whoever reads the page goes on where he is.
void PlayerProfileController::PreOpen() {
    auto own = New<PlayerUserData>(*_profileController->profileData);
    bool isInSight = _pager->CurrentScreen() == int(PanelScreenType::Player) && object->GetAbove<Canvas>()->isDrawn;
    if (isInSight) pnlPlayerProfileContent->UpdateView(own);
    else pnlPlayerProfileContent->InitView(own);
    if (topNumberText) GetTopPlayerNumber();
    CheckChallengeTime();
    LetAnimatorsRun(true);
}

void PlayerProfileController::LetAnimatorsRun(bool run) {
    for (auto& animator : animators) animator->SetEnabled(run);
}

void PlayerProfileController::GetTopPlayerNumber() {
    if (!_profileController->profileData) return;
    _server->AskQuietly("profile", "getTopUserNumber",
                        New<GetTopUserNumberArgs>(_profileController->profileData->serverUserId),
                        {Answer(_profile->OnSendTopPlayerNumber, this, &PlayerProfileController::OnSendTopPlayerNumber)});
}

// Whoever has come among the best is offered something.
void PlayerProfileController::OnSendTopPlayerNumber(Ref<SendTopPlayerNumberArgs> args) {
    int64_t place = args->topUserNumber;
    if (topNumberText) topNumberText->text = place == -1 ? "???" : Format("#{0}", place + 1);
    if (place >= 0 && place < PlacesWithOffer && !_globalController->isMainTutorialActive &&
        _profileController->GetBattleNumber() >= BattlesBeforeOffer && _profileController->AddOfferToShow("offer_top"))
        _panelShopSpecial->ShowPromoImmediately("offer_top");
}

void PlayerProfileController::CheckChallengeTime() {
    if (!seasonTimer) return;
    _server->AskQuietly("profile", "getArenaChallengeTime", New<EmptyArgs>(),
                        {Answer(_profile->OnGetArenaChallengeTime, this,
                                &PlayerProfileController::OnGetArenaChallengeTime)});
}

// The countdown sees to it, out of sight, that an end that has passed already isn't asked about again and again.
void PlayerProfileController::OnGetArenaChallengeTime(Ref<GetArenasChallengeTimeArgs> args) {
    auto& panel = *seasonTimer->object->Parent();
    panel.SetActive(true);
    seasonTimer->StartTimer(args->arenasChallengeTime);
    panel.Get<GroupFader>()->opacity = seasonTimer->secondsLeft >= 0;
}

void PlayerProfileController::EndTimer() {
    if (seasonTimer) seasonTimer->object->Parent()->SetActive(false);
    SendCheckArenaSeason();
    CheckChallengeTime();
}

void PlayerProfileController::SendCheckArenaSeason() {
    Log::Debug("[PlayerProfileController] start check seasons");
    _clientRpcController->Send("profile", "checkArenaSeason");
}

}
