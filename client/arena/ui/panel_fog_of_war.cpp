#include "client/arena/ui/panel_fog_of_war.h"
#include "base/log/log.h"
#include "client/arena/simulation/game_state.h"
#include "client/arena/tutorial/tutorial_arena_loader.h"
#include "client/arena/ui/panel_emoji.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/motion/animator.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float AboveEmoji = 45;

void PanelFogOfWar::OnWake() {
    BuildUp();
    btnFogOfWar->ButtonPressed.Add(this, &PanelFogOfWar::HideFogOfWarClick);
}

void PanelFogOfWar::OnEnabled() {
    Hear(_battleUser->OnChargeBtnFogOfWar, &PanelFogOfWar::OnChargeBtnFogOfWar);
    Hear(_battleUser->OnSetBtnFogOfWarTime, &PanelFogOfWar::OnSetBtnFogOfWarTime);
    Hear(_battleUser->OnSetShowFogOfWar, &PanelFogOfWar::OnSetShowFogOfWar);
    if (_panelEmoji) Hear(_panelEmoji->OnChangeState, &PanelFogOfWar::OnChangeState);
}

void PanelFogOfWar::SetIsActiveBtn(bool isActiveBtn) {
    _isActiveBtn = isActiveBtn;
    imgFogOfWar->SetActive(isActiveBtn);
    if (isActiveBtn) Charge(1, 0);
    else flareAnimator->SetActive(false);
}

void PanelFogOfWar::OnChargeBtnFogOfWar() {
    SetIsActiveBtn(true);
    flareAnimator->SetActive(true);
}

void PanelFogOfWar::Charge(float from, float seconds) {
    Tween::StopAll(imgFogOfWarProgress);
    imgFogOfWarProgress->fill = from;
    Tween::To(imgFogOfWarProgress.Get(), imgFogOfWarProgress->fill, 1.f, seconds);
}

// A full ring isn't enough: the server says when the button is charged.
void PanelFogOfWar::OnSetBtnFogOfWarTime(Ref<SetBtnFogOfWarTimeArgs> args) {
    SetIsActiveBtn(false);
    _isShowFogOfWar = false;
    Charge(0, args->timeTicks / 10.f);
}

void PanelFogOfWar::OnSetShowFogOfWar(Ref<SetShowFogOfWarArgs> args) { _isShowFogOfWar = args->isShowFogOfWar; }

void PanelFogOfWar::RestoreFogOfWarPanel(Ref<FogOfWarRestoreArgs> args) {
    if (args->isHideFogOfWarForce) return object->SetActive(false);
    _isShowFogOfWar = args->isShowFogOfWar;
    float all = args->coolDownFogOfWar, passed = args->currentCoolDownFogOfWarTick;
    SetIsActiveBtn(all == passed);
    if (!_isActiveBtn && all > 0) Charge(passed / all, (all - passed) / 10);
}

void PanelFogOfWar::OnChangeState(bool isOpened) {
    auto* button = btnFogOfWarRectTransform.Get();
    if (makingRoom) makingRoom->Stop();
    makingRoom = MoveAnchored(button, {button->rectangle->anchoredPosition.x, isOpened ? AboveEmoji : 0}, 0.5f);
}

void PanelFogOfWar::HideFogOfWarClick() {
    if (!IsReady()) return;
    _isActiveBtn = false;
    _rpcController->Send("battleUser", "hideFogOfWar");
    if (auto player = _gameState->GetPlayer(WarringGroup::Player)) ++player->countRadarUse;
}

void TutorialPanelFogOfWar::HideFogOfWarClick() {
    Log::Debug("[HideFogOfWarClick] _isShowFogOfWar {0} _isActiveBtn {1}", _isShowFogOfWar, _isActiveBtn);
    if (!IsReady()) return;
    _isActiveBtn = false;
    _tutorialArenaLoader->HideFogOfWar();
}

void TutorialPanelFogOfWar::ShowInTutorial() { ScaleTo(btnFogOfWarRectTransform, 1, 0.35f); }

}
