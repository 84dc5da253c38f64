#pragma once
#include "base/values/date_time.h"
#include "client/mainmenu/chests/get_crate_window.h"

namespace Kestrova::Client {

class ButtonClickHandler;
class ChestTimer;

// What the chest in a slot can hold, with all that brings the player nearer to it. He can begin to unlock it; while it
// counts down, or another one does, he can open it at once for dog tags; and an advertisement makes it faster.
class UnlockCrateWindow : public GetCrateWindow {
public:
    CLASS(UnlockCrateWindow, GetCrateWindow)
    NEEDS((class ProfileController*) _profileController)
    FIELDS(
        (Link<ButtonClickHandler>) unlockBtn,
        (Link<Text>) timeUnlockText,
        (Link<ButtonClickHandler>) openForceBtn,
        (Link<Text>) priceOpenForceText,
        (Link<ButtonClickHandler>) speedUpBtn,
        (Link<Text>) timeSpeedUpText,
        (Link<SceneObject>) timeLeftSubpanel,
        (Link<ChestTimer>) timeLeftText,
        (Link<SceneObject>) otherOpenSubpanel)

    struct Contents {
        ChestType chestType;
        Ref<CommonChestInfo> chestInfo;
        int range;
    };
    void ShowUnlock(Contents contents, int secondUnlock, std::function<void()> onUnlockClick);
    // An advertisement is offered when it saves some seconds and the player has one left.
    void ShowActive(Contents contents, TimeSpan timeOpen, int64_t millisecondsFromServer, double priceOpenForce,
                    std::function<void()> onOpenForce, bool isUseSpeedUp, int64_t timeSpeedUp,
                    std::function<void()> speedUpAction);
    void ShowOtherActive(Contents contents, double priceOpenForce, std::function<void()> onOpenForce);
    void ShowPriceOpenForce(double price);
    void Hide() override;

    // What the tutorial points at
    SceneObject* unlockBtnRect() const;
    SceneObject* openForceBtRect() const;

    static String TimeToString(int second);

private:
    void ShowContents(const Contents& contents, std::initializer_list<SceneObject*> actions);
    void SetOpenForce(double price, std::function<void()> onOpenForce);
    void CloseBy(ButtonClickHandler& button, std::function<void()> action);
};

}
