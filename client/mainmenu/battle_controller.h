#pragma once
#include "client/ui/open_close_screen.h"
#include "client/ui/visuals_controller.h"
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Kestrova::Client {

// How many of the three tutorial battles the player has reached
class BattleTutorialPanel : public BaseBehaviour {
public:
    CLASS(BattleTutorialPanel, BaseBehaviour)
    FIELDS((Link<Image>) fill, (Link<Text>) progressText)

    static constexpr int MAX_FILL = 3;
    void SetFill(int count);
};

// The battle screen, the middle one of the menu.
class BattleController : public BaseBehaviour, public IOpenCloseScreen {
public:
    CLASS(BattleController, BaseBehaviour)
    NEEDS(
        (class TriggerSystem*) _triggerSystem,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class PanelBattleTabs>) _panelBattleTabs,
        (Reference<class MenuTutorialController>) _guide,
        (Reference<class TutorialPanel>) _tutorialPanel)
    FIELDS(
        (Link<BattleTutorialPanel>) battleTutorialPanel,
        (Link<SceneObject>) playBtn,
        (Link<Button>) skipTutorBtn,
        (Link<Text>) playBtnNationText)

    void SetActiveBattleTutorialPanel(bool active);  // with the button that skips the rest
    void SetBattleTutorialPanel(int count) { battleTutorialPanel->SetFill(count); }
    void AddAnimators(const std::vector<Animator*>& animators) { _animators.AddItems(animators); }

    void PreOpen() override;
    void PostOpen() override;
    void PreClose() override;
    void PostClose() override;

    void OnWake() override;
    void OnFrame() override;

private:
    bool IsGuided() const;

    BehavioursStateController _animators;  // they run only while the screen is open
    bool _canSendUserProperties = true;    // for analytics, once
};

}
