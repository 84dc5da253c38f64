#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// A clan war has begun. Its button leads to the war's battles.
class ClanWarBegunWindow : public WindowBehaviour {
public:
    CLASS(ClanWarBegunWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class PanelBattleTabs>) _panelBattleTabs)
    FIELDS((Link<Animator>) animator)  // of the button
    CALLS(GoToWar)

    void Init() override;
    void ShowWnd() override;
    void OnEnabled() override;

private:
    void GoToWar();
};

}
