#pragma once
#include "base/values/enumeration.h"
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// Lies over a screen or page of the menu while the player has not unlocked its feature, and says how he can. It comes
// and goes by itself.
class LockScreenWindow : public BaseBehaviour {
public:
    CLASS(LockScreenWindow, BaseBehaviour)
    MEMBER_PLAIN_ENUM(LockScreenType, Shop, Clan, Events, Raid, Treasure, ClanWar, ClanBattle)
    NEEDS(
        (class BattlePointsRewardList*) _battlePointsRewardList,
        (class LevelRewardParamsList*) _levelRewardParamsList,
        (class MenuUnlocks*) _menuUnlocks,
        (class ProfileController*) _profileController,
        (Reference<class MenuPanelTop>) _menuPanelTop,
        (Reference<class PopupHintWindow>) _popupHintWindow)
    FIELDS(
        (LockScreenType) type,
        (Link<Text>) titleText,  // may be absent
        (Link<Text>) descriptionText,
        (Link<Text>) infoBubbleText,
        (Link<SceneObject>) imageCup,  // leads to what the player has of it
        (Link<SceneObject>) hides)  // what lies below it, until it is unlocked
    CALLS(ShowProgress)

    void ShowProgress();  // points at his level or his trophies in the top bar
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    void OnWake() override;
    void OnEnabled() override;

private:
    void SetParameters();
    int UnlockedAt() const;  // by what the description names
    bool IsLocked(int level) const;  // to a player of that level
    void Check();
    void SetShown(bool isShown);
};

}
