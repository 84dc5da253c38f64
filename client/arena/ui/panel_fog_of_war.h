#pragma once
#include "client/ui/button_click_handler.h"
#include "common/base_behaviour.h"
#include "engine/ui/image.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct FogOfWarRestoreArgs;
struct SetBtnFogOfWarTimeArgs;
struct SetShowFogOfWarArgs;

// The button that lifts the fog of war for a while. Its ring shows how far it is charged, and it flares when that is
// done. The server decides that and everything else about it.
class PanelFogOfWar : public BaseBehaviour {
public:
    CLASS(PanelFogOfWar, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class ClientRpcController*) _rpcController,
        (class GameState*) _gameState,
        (Reference<class PanelEmoji>) _panelEmoji)
    FIELDS(
        (Link<SceneObject>) btnFogOfWarRectTransform,
        (Link<SceneObject>) imgFogOfWar,  // how it looks when charged
        (Link<Image>) imgFogOfWarProgress,
        (Link<ButtonClickHandler>) btnFogOfWar,
        (Link<SceneObject>) flareAnimator)

    void OnChargeBtnFogOfWar();
    void OnSetBtnFogOfWarTime(Ref<SetBtnFogOfWarTimeArgs> args);
    void OnSetShowFogOfWar(Ref<SetShowFogOfWarArgs> args);
    void RestoreFogOfWarPanel(Ref<FogOfWarRestoreArgs> args);
    void OnChangeState(bool isOpened);  // makes room for the emoji
    virtual void HideFogOfWarClick();

    void OnWake() override;
    void OnEnabled() override;

protected:
    bool IsReady() const { return _isActiveBtn && _isShowFogOfWar; }

    bool _isActiveBtn = false;     // it is charged
    bool _isShowFogOfWar = false;  // there is fog to lift

private:
    void SetIsActiveBtn(bool isActiveBtn);
    void Charge(float from, float seconds);

    Ref<Tween> makingRoom;
};

// The same in the first battles, which run on the device.
class TutorialPanelFogOfWar : public PanelFogOfWar {
public:
    CLASS(TutorialPanelFogOfWar, PanelFogOfWar)
    NEEDS((Reference<class TutorialArenaLoader>) _tutorialArenaLoader)

    void ShowInTutorial();
    void HideFogOfWarClick() override;
};

}
