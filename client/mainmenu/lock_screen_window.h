#pragma once
#include "common/base_behaviour.h"
#include "engine/ui/group_fader.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class BattlePointsRewardList;
class LevelRewardParamsList;
class MenuUnlocks;
class ProfileController;

// Lies over a screen or page of the menu while the player has not unlocked its feature, and says how he can. It comes
// and goes by itself.
class LockScreenWindow : public BaseBehaviour {
public:
    CLASS(LockScreenWindow, BaseBehaviour)
    MEMBER_PLAIN_ENUM(LockScreenType, Shop, Clan, Events, Raid, Treasure, ClanWar, ClanBattle)
    NEEDS(
        (BattlePointsRewardList*) _battlePointsRewardList,
        (LevelRewardParamsList*) _levelRewardParamsList,
        (MenuUnlocks*) _menuUnlocks,
        (ProfileController*) _profileController)
    FIELDS(
        (LockScreenType) type,
        (Link<Text>) titleText,  // may be absent, like the cup
        (Link<Text>) descriptionText,
        (Link<Text>) infoBubbleText,
        (Link<SceneObject>) imageCup,
        (Link<SceneObject>) hides)  // what lies below it, until it is unlocked

    bool IsLocked() const;
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }

    void OnWake() override;
    void OnEnabled() override;

private:
    void SetParameters();
    int UnlockedAt() const;  // by what the description names
    void Check() { SetShown(IsLocked()); }
    void SetShown(bool isShown);
};

}
