#include "client/arena/controllers/spectator_controller.h"
#include "base/log/log.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/panel_emoji.h"
#include "client/common/global_controller.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/profile.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

void SpectatorController::OnEnabled() {
    Hear(_battleUser->OnGetRestoreMatchData, &SpectatorController::GetRestoreMatchData);
    Hear(_battleUser->OnUpdateSpectatorsCount, &SpectatorController::ShowCount);
    Hear(_battleUser->OnPlayCommanderCard, [this](auto&&...) {
        if (_isSpectator) _bottomPanelView->SpectatorCardCommander();
    });
    Hear(_profile->OnFinishBattle, [this] {
        if (!_isSpectator) return;
        _globalController->LoadScene("main_menu");
    });
}

void SpectatorController::GetRestoreMatchData(Ref<GetRestoreMatchDataArgs> args) {
    if (args->isSpectator) BecomeSpectator();
    ShowCount(args->spectatorsCount);
}

void SpectatorController::BecomeSpectator() {
    rectTransformPanel->SlideIn(0.3f, 1);
    _isSpectator = true;
    Log::Debug("[GetRestoreMatchData] _isSpectator {0}", _isSpectator);
    auto* group = Get<GroupFader>();
    group->isInteractable = group->catchesHits = true;
    exitBtn->SetActive(true);
    playersExit->SetActive(false);
    overlay->SetActive(true);
    _bottomPanelView->SetSpectatorParameters();
    if (_panelEmoji) _panelEmoji->SetSpectatorParameters();
}

void SpectatorController::ShowCount(int count) {
    eyeImage->SetActive(count > 0);
    eyeText->object->SetActive(count > 0);
    eyeText->text = std::to_string(count);
}

// The server only hears of it.
void SpectatorController::BattleExit() {
    _clientRpcController->Send("battleUser", "battleExit");
    _globalController->LoadScene("main_menu");
}

}
