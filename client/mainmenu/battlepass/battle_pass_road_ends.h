#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

// Stands behind the last level that the player has reached, and sells him the next one.
class BattlePassScrollNextLevelSlot : public BaseBehaviour {
public:
    CLASS(BattlePassScrollNextLevelSlot, BaseBehaviour)
    NEEDS((Reference<class NotificationWnd>) _notificationWindow, (class ProfileController*) _profileController)
    FIELDS((Link<Text>) priceText)
    CALLS(NextLevel)

    void Init(int price, std::function<void()> callbackBuy);

    void OnWake() override { BuildUp(); }

private:
    void NextLevel();  // asks first

    int _price = 0;
    std::function<void()> _callbackBuy;
};

// Behind the last level: ammunition for every further step.
class BattlePassScrollSlotTrophy : public BaseBehaviour {
public:
    CLASS(BattlePassScrollSlotTrophy, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) infoBack,  // leaps when the road is shown for the first time
        (Link<Text>) countText,
        (Link<Text>) maxText)

    void Repaint(int64_t countMax, int64_t countCurrent);
};

}
