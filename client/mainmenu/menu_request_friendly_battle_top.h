#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class HorizontalScrollSnap;
class LineTextInfoStack;
class PanelClanTabs;
class Profile;
struct ShowRequestFriendlyBattleArgs;

// Tells over the menu that a friend wants to fight, and leads to him.
class MenuRequestFriendlyBattleTop : public BaseBehaviour {
public:
    CLASS(MenuRequestFriendlyBattleTop, BaseBehaviour)
    NEEDS(
        (Profile*) _profile,
        (Reference<LineTextInfoStack>) _lineTextInfoStack,
        (Reference<HorizontalScrollSnap>) _pager,
        (Reference<PanelClanTabs>) _panelClanTabs)
    FIELDS((Link<SceneObject>) requestFriendlyBattleTop, (Link<Text>) txtRequestFriendlyBattleTop)
    CALLS(GoToFriendTab)

    void ShowPanel() { requestFriendlyBattleTop->SetActive(true); }
    void HidePanel() { requestFriendlyBattleTop->SetActive(false); }
    void GoToFriendTab();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void ShowRequest(Ref<ShowRequestFriendlyBattleArgs> args);
    void HideRequest();
};

}
