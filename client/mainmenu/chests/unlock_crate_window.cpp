#include "client/mainmenu/chests/unlock_crate_window.h"
#include "base/log/log.h"
#include "client/common/global_scene_object.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/special_crate_info.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"
#include "client/ui/price_label.h"
#include "common/strings.h"

namespace Kestrova::Client {

constexpr float OpenForceWidth = 400, OpenForceWidthAlone = 525;  // without a speed-up beside it

void UnlockCrateWindow::ShowUnlock(Contents contents, int secondUnlock, std::function<void()> onUnlockClick) {
    ShowContents(contents, {unlockBtn->object});
    timeUnlockText->text = TimeToString(secondUnlock);
    CloseBy(*unlockBtn, onUnlockClick);
}

void UnlockCrateWindow::ShowActive(Contents contents, TimeSpan timeOpen, int64_t millisecondsFromServer,
                                   double priceOpenForce, std::function<void()> onOpenForce, bool isUseSpeedUp,
                                   int64_t timeSpeedUp, std::function<void()> speedUpAction) {
    bool isOffered = timeSpeedUp > 0 && !isUseSpeedUp && GlobalSceneObject::isButtonChestSpeedUpEnable;
    ShowContents(contents, {openForceBtn->object, timeLeftSubpanel, isOffered ? speedUpBtn->object : nullptr});
    timeLeftText->StartTimer(timeOpen, millisecondsFromServer);
    SetOpenForce(priceOpenForce, onOpenForce);

    if (isOffered) Log::Debug("[SetButtonsPos] timeSpeedUp {0}", timeSpeedUp);
    timeSpeedUpText->text = _profileController->TimeInStringFormat(timeSpeedUp);
    speedUpBtn->ButtonPressed.Clear();
    speedUpBtn->ButtonPressed.Add(speedUpAction);
}

void UnlockCrateWindow::ShowOtherActive(Contents contents, double priceOpenForce, std::function<void()> onOpenForce) {
    ShowContents(contents, {openForceBtn->object, otherOpenSubpanel});
    SetOpenForce(priceOpenForce, onOpenForce);
}

void UnlockCrateWindow::ShowContents(const Contents& contents, std::initializer_list<SceneObject*> actions) {
    ShowCommonInfo(contents.chestType, contents.chestInfo, contents.range);
    pnlSpecialInfo->object->SetActive(false);  // only the other two windows explain a chest
    for (SceneObject* one : {unlockBtn->object, openForceBtn->object, speedUpBtn->object, timeLeftSubpanel.Get(),
                             otherOpenSubpanel.Get()})
        one->SetActive(std::ranges::count(actions, one));
}

void UnlockCrateWindow::SetOpenForce(double price, std::function<void()> onOpenForce) {
    auto& button = *openForceBtn->object->rectangle;
    button.SetSize({speedUpBtn->object->IsActiveSelf() ? OpenForceWidth : OpenForceWidthAlone, button.Size().y});
    ShowPriceOpenForce(price);
    CloseBy(*openForceBtn, onOpenForce);
}

void UnlockCrateWindow::ShowPriceOpenForce(double price) {
    ShowPrice(*priceOpenForceText, int(price), _profileController->profileData->dogTags);
}

void UnlockCrateWindow::CloseBy(ButtonClickHandler& button, std::function<void()> action) {
    button.ButtonPressed.Clear();
    button.ButtonPressed.Add([=, this] {
        Hide();
        if (action) action();
    });
}

void UnlockCrateWindow::Hide() {
    GetCrateWindow::Hide();
    timeLeftText->Stop();
}

SceneObject* UnlockCrateWindow::unlockBtnRect() const { return unlockBtn->object; }
SceneObject* UnlockCrateWindow::openForceBtRect() const { return openForceBtn->object; }

String UnlockCrateWindow::TimeToString(int second) {
    auto unit = [](int count, const char* name) {
        return Format("{0:D2} {1}", count, Strings::Get(Format("str_buy_loot_time_{0}_format", name)));
    };
    int hours = second / 3600, minutes = second / 60 % 60;
    return hours < 1 ? unit(minutes, "min") + " " + unit(second % 60, "sec") : unit(hours, "total") + " " + unit(minutes, "min");
}

}
