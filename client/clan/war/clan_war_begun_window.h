#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

class HorizontalScrollSnap;
class PanelBattleTabs;
class ProfileController;

// A clan war has begun. Its button leads to the war's battles.
class ClanWarBegunWindow : public WindowBehaviour {
public:
    CLASS(ClanWarBegunWindow, WindowBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (Reference<HorizontalScrollSnap>) _pager,
        (Reference<PanelBattleTabs>) _panelBattleTabs)
    FIELDS((Link<Animator>) animator)  // of the button
    CALLS(GoToWar)

    void Init() override;
    void ShowWnd() override;
    void OnEnabled() override;

private:
    void GoToWar();
};

}
