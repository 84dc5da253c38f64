#pragma once
#include "client/mainmenu/bar_buttons.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;

// The second bar above the battle, clan and player screens: their title, the daily rewards, and the progress of the
// battle pass, which tells it by the operations of the second group.
class MenuPanelTopAdditional : public BaseBehaviour {
public:
    CLASS(MenuPanelTopAdditional, BaseBehaviour)
    NEEDS(
        (Reference<class BattlePassWindow>) _battlePassWindow,
        (Reference<class HorizontalScrollSnap>) _pager,
        (class GlobalController*) _globalController)
    FIELDS(
        (Link<Text>) txtTitle,
        (String) battleMenuTitleId,
        (String) clanMenuTitleId,
        (String) profileMenuTitleId,
        (Link<SceneObject>) battlePassMain,    // the two looks of the battle pass: as usual,
        (Link<SceneObject>) battlePassReward,  // and with a reward that waits
        (Link<Text>) textLevelPanel,
        (Link<Text>) textProgressMedalsPanel,
        (Link<Image>) progressBarMedalsFillPanel,
        (Link<ButtonClickHandler>) battlePassButton)

    void Show(bool needFade);
    void Hide(bool needFade);
    void SetBattleMenuTitle();
    void SetClanMenuTitle();
    void SetProfileMenuTitle();
    void ActivateButtons() { SetButtonsActive(*object, true); }
    void DeactivateButtons() { SetButtonsActive(*object, false); }
    void UpdateStateBattlePass(bool isButtonActive);

    void SetProgressBarMedalsFill(float value);
    void SetProgressBarMedalsText(String text);
    void SetTextLevelPanel(String nextLevel);
    void SetRewardPanel(bool isReward);

    void OnWake() override;
    void OnEnabled() override;

private:
    void FollowScreen(int screen);
    void SetTitle(String id);

    Link<GroupFader> _canvasGroup;
};

}
