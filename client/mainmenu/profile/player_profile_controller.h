#pragma once
#include "base/values/list.h"
#include "client/ui/open_close_screen.h"
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class PlayerProfileContent;
class ShopTimer;
struct GetArenasChallengeTimeArgs;
struct SendTopPlayerNumberArgs;

// The player's own profile, with his place in the top list and the time that is left of the arenas' season.
class PlayerProfileController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(PlayerProfileController, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class ServerRequests*) _server,
        (class Profile*) _profile,
        (class GlobalController*) _globalController,
        (Reference<class PanelShopSpecial>) _panelShopSpecial,
        (Reference<class HorizontalScrollSnap>) _pager)
    FIELDS(
        (Link<PlayerProfileContent>) pnlPlayerProfileContent,
        (Link<Text>) topNumberText,      // both may be absent
        (Link<ShopTimer>) seasonTimer,
        (List<Link<Animator>>) animators)  // run only while the page is open

    void PreOpen() override;
    void PostClose() override { LetAnimatorsRun(false); }

    void OnWake() override;
    void OnBegin() override;
    void OnEnabled() override;

private:
    void GetTopPlayerNumber();
    void OnSendTopPlayerNumber(Ref<SendTopPlayerNumberArgs> args);
    void CheckChallengeTime();
    void OnGetArenaChallengeTime(Ref<GetArenasChallengeTimeArgs> args);
    void EndTimer();
    void SendCheckArenaSeason();
    void LetAnimatorsRun(bool run);
};

}
