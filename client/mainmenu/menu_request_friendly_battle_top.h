#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

struct ShowRequestFriendlyBattleArgs;

// Tells over the menu that a friend wants to fight, and leads to him.
class MenuRequestFriendlyBattleTop : public BaseBehaviour {
public:
    CLASS(MenuRequestFriendlyBattleTop, BaseBehaviour)
    NEEDS(
        (class Profile*) _profile,
        (class ProfileController*) _profileController,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class PanelClanTabs>) _panelClanTabs)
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
