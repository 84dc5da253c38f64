#pragma once
#include "client/tutorial/tutorial_controller.h"
#include "common/triggers/trigger_keys.h"

namespace Kestrova::Client {

// Leads a new player through the menu between his first battles, and later shows him each feature when he gets it.
// Until the last of these battles it also reminds him to go on when he does nothing.
class MenuTutorialController : public TutorialController {
public:
    CLASS(MenuTutorialController, TutorialController)
    NEEDS(
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (Reference<class ArenasInfoWindow>) _arenasInfoWindow,
        (Reference<class GameTimer>) _gameTimer,
        (Reference<class HorizontalScrollSnap>) _horizontalScrollSnap,
        (Reference<class LockPanel>) _lockPanel,
        (Reference<class PlayerProfileWindow>) _playerProfileWindow,
        (Reference<class SettingsWnd>) _settingsWnd,
        (Reference<class UpgradeWindow>) _upgradeWindow)

    int tickPlayerNotActive = 0;
    bool isClickPlay = false;  // no reminder at the Play button

    // Takes the player's touches until the guide's next screen is up. Should it not come, he gets them back.
    void Hold(float seconds);
    void LetGo() { _touches = nullptr; }
    bool IsHolding() const { return bool(_touches); }

    void OnBegin() override;
    void OnFrame() override;
    void OnDisabled() override;

protected:
    void SetBlocks() override;

private:
    void InitTriggerSystem();
    void OnTick();
    void CheckTutorial();
    void Remind(TutorialTriggersList reminder, TriggerBoolParameters isReminded);

    std::shared_ptr<void> _touches;
    double _heldUntil = 0;
};

}
