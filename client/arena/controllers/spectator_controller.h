#pragma once
#include "client/ui/edge_panel.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

struct GetRestoreMatchDataArgs;

// For who only watches a battle: his hand is covered, and a panel brings the way out. Everybody sees how many watch.
class SpectatorController : public BaseBehaviour {
public:
    CLASS(SpectatorController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class ClientRpcController*) _clientRpcController,
        (class GlobalController*) _globalController,
        (class Profile*) _profile,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class PanelEmoji>) _panelEmoji)
    FIELDS(
        (Link<EdgePanel>) rectTransformPanel,
        (Link<SceneObject>) eyeImage,
        (Link<Text>) eyeText,
        (Link<SceneObject>) overlay,
        (Link<SceneObject>) exitBtn,
        (Link<SceneObject>) playersExit)         // which doesn't tell the server, since a player may come back
    CALLS(BattleExit)

    bool IsSpectator() const { return _isSpectator; }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void BattleExit();
    void GetRestoreMatchData(Ref<GetRestoreMatchDataArgs> args);
    void BecomeSpectator();
    void ShowCount(int count);

    bool _isSpectator = false;
};

}
