#include "client/mainmenu/road/battle_points_fly_window.h"
#include "client/common/global_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/mainmenu/menu_panel_bottom_element.h"
#include "client/mainmenu/tabs/panel_battle_tabs.h"
#include "client/offers/piggybank/buy_piggy_bank_window.h"
#include "client/offers/piggybank/offer_piggy_bank.h"
#include "common/content/references_containers.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

constexpr float IconFlightTime = 0.4f, OpenTime = 0.3f;
constexpr float Darkness = 0.7f;

static Vector3 MiddleOf(const SceneObject& object) {
    auto middle = (object.rectangle->Low() + object.rectangle->High()) * 0.5f;
    return object.World().At({middle.x, middle.y, 0});
}

void BattlePointsFlyWindow::Show(BattlePointsRewardType type, SceneObject* pointObj, SceneObject* dialogObj,
                                 Action flyInAction) {
    _pointObj = pointObj;
    _dialogObj = dialogObj;
    _flyInAction = flyInAction;
    Show();
    Tween::StopAll(background);
    background->color = {0, 0, 0, pointObj ? 0 : Darkness};  // without one, it follows a window that has just closed
    auto look = _references->battlePointsRewardContainer->Item(type);
    icon->Show(look ? look->rewardBigIco : nullptr);
    icon->object->SetActive(false);
    dialogObj->SetLocalScale({});
    DoAfterDelay(0.05f, [this] {
        Fade(&*background, Darkness, _pointObj ? IconFlightTime : OpenTime);
        icon->object->SetActive(true);
        icon->object->SetLocalPosition({});
        if (!_pointObj) return OpenDialog();
        icon->object->SetWorldPosition(MiddleOf(*_pointObj));
        _pointObj->SetActive(false);
        MoveLocal(icon->object, {}, IconFlightTime, {.onComplete = [this] { OpenDialog(); }});
    });
}

// It comes and goes with its dialog.
void BattlePointsFlyWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    RemoveFromShownList();
}

void BattlePointsFlyWindow::OpenDialog() {
    ScaleDialog(1, [this] {
        if (auto action = std::exchange(_flyInAction, nullptr)) action();
    });
}

// The dialog ends all motions of its own when it is shown, which may happen on the way.
void BattlePointsFlyWindow::ScaleDialog(float size, Action onComplete) {
    auto scale = [dialog = Link<SceneObject>(_dialogObj), from = _dialogObj->LocalScale().x, size](float part, bool) {
        float now = from + (size - from) * part;
        if (dialog) dialog->SetLocalScale({now, now, now});
    };
    Tween::Start(object, OpenTime, scale, {.onComplete = onComplete});
}

void BattlePointsFlyWindow::CompleteViewEvent(String eventId, Action flyOutAction) {
    _flyOutAction = flyOutAction;
    Fade(&*background, 0, OpenTime);
    ScaleDialog(0, [=, this] { FlyOut(ButtonOf(eventId)); });
}

SceneObject* BattlePointsFlyWindow::TabButton(int tab) {
    _pager->MoveToScreen(int(PanelScreenType::Battle));
    _battleTabs->SelectTab(tab);
    return _battleTabs->GetButtonObj(tab);
}

SceneObject* BattlePointsFlyWindow::ButtonOf(const String& eventId) {
    if (eventId == "alliance") return _pager->buttons[int(PanelScreenType::Clans)]->object;
    if (eventId == "unlock_events") return TabButton(1);
    if (eventId == "unlock_raid") return TabButton(2);
    if (eventId == "unlock_treasure") return TabButton(3);
    if (eventId == "unlock_clan_war") return TabButton(4);
    if (eventId != "piggy_bank" || !_buyPiggyBankWindow || !_buyPiggyBankWindow->btnOfferPiggyBank) return nullptr;
    _battleTabs->SelectTab(0);
    _buyPiggyBankWindow->btnOfferPiggyBank->UpdateProgress();
    return _buyPiggyBankWindow->btnOfferPiggyBank->object;
}

void BattlePointsFlyWindow::FlyOut(SceneObject* target) {
    if (!target) return FlyOutEnd();
    // The button itself may be gliding into sight.
    auto follow = [this, from = icon->object->WorldPosition(), to = Link<SceneObject>(target)](float part, bool) {
        if (to) icon->object->SetWorldPosition(from + (MiddleOf(*to) - from) * part);
    };
    Tween::Start(icon->object, IconFlightTime, follow, {.onComplete = [this] { FlyOutEnd(); }});
}

void BattlePointsFlyWindow::FlyOutEnd() {
    if (_pointObj) Destroy(_pointObj);
    icon->object->SetActive(false);
    Hide();
    if (auto action = std::exchange(_flyOutAction, nullptr)) action();
}

}
