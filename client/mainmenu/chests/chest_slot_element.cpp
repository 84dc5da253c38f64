#include "client/mainmenu/chests/chest_slot_element.h"
#include <cmath>
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/battle_controller.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/chests/tutorial_chest_logic.h"
#include "client/mainmenu/chests/unlock_crate_window.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/menu_timers.h"
#include "client/ui/price_label.h"
#include "common/clamped.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/image.h"
#include "framework/rpc/empty_args.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ChestSlotElement::OnWake() {
    BuildUp();
    chestTimer->OnTimerEnd.Add(this, &ChestSlotElement::Init);
    chestTimer->OnCostChanged.Add(this, &ChestSlotElement::ChangeCost);
    if (_battleController) _battleController->AddAnimators(object->GetAllBelow<Animator>(true));
}

void ChestSlotElement::SetChestState(Ref<ChestSlot> chestInfo) {
    _chestSlot = chestInfo;
    Init();
}

TimeSpan ChestSlotElement::GetTimeLeft() const { return _time->Until(_chestSlot->timeToOpen); }

ChestSlotElement::SlotStates ChestSlotElement::FindState() const {
    using enum SlotStates;
    bool isFlyingIn = _chestSlot && _chestSlot->slotNumber == _globalController->newChestSlotNumber;
    if (!_chestSlot || _chestSlot->chestType == ChestType::None || isFlyingIn) return Empty;
    if (_chestSlot->timeToOpen == -1) return Locked;
    return GetTimeLeft() > TimeSpan() ? Active : Open;
}

void ChestSlotElement::Init() {
    _slotState = FindState();
    chestTimer->Stop();
    for (int i = 0; i < groups.Count(); ++i) groups[i]->SetActive(i == int(_slotState));
    speedUpPanel->SetActive(false);
    bool isEmpty = _slotState == SlotStates::Empty;
    chest->object->SetActive(!isEmpty);
    PlayAnimators(Get<Animator>(), NameOf(_slotState), true);
    if (_chestSlot && _slotState != SlotStates::Open)
        _profileController->SetChestSlotsFirstOpen(_chestSlot->slotNumber, isEmpty);
    if (isEmpty) return;

    chest->picture = _referencesContainers->iconResourcesCommon->GetChestSprite(NameOf(_chestSlot->chestType));
    arenaText->text = Strings::Get("str_chest_arena", _chestSlot->arena);
    _currentCost = _chestSlot->openCost;  // until it counts down
    if (_slotState == SlotStates::Active) ShowActive();
    if (_slotState == SlotStates::Open) ShowOpen();
}

void ChestSlotElement::ShowActive() {
    UpdateSpeedUpPanel();
    chestTimer->StartTimer(GetTimeLeft(), _chestSlot->timeToOpen);
    ChangeCost(GetTimeLeft());
    _clientRpcController->Send("profile", "checkAutoChargeChest");
}

// Analytics hears of each chest once, however often the menu opens before the player takes it.
void ChestSlotElement::ShowOpen() {
    CheckTutorial();
    if (_unlockCrateWindow && _unlockCrateWindow->isShowing) _unlockCrateWindow->Hide();
    OnSetOpenState();
    if (int number = _chestSlot->slotNumber; !_profileController->GetChestSlotsFirstOpen(number)) {
        _profileController->SetChestSlotsFirstOpen(number, true);
        _analyticsController->SendReceiptCurrency("chest_" + NameOf(_chestSlot->chestType), "open_on_timer", 1, 1);
    }
    _clientRpcController->Send("profile", "checkAutoChargeChest");
}

// The guide goes on as soon as its chest can be opened.
void ChestSlotElement::CheckTutorial() {
    if (_chestSlot->slotNumber != 0) return;
    auto follow = [this](TutorialTriggersList step, TriggerBoolParameters flag) {
        if (_triggerSystem->IsTriggerDisposed(NameOf(step))) _triggerSystem->SetBoolParameter(flag, true);
    };
    follow(TutorialTriggersList::tutorial_first_chest_1, TriggerBoolParameters::is_first_chest_open_start);
    follow(TutorialTriggersList::tutorial_second_chest_1, TriggerBoolParameters::is_second_chest_open_start);
}

// It falls with the time that is left.
void ChestSlotElement::ChangeCost(TimeSpan left) {
    double cost = std::ceil(left.TotalSeconds() / _chestSlot->totalTime * _chestSlot->openCost);
    _currentCost = std::min(cost, double(_chestSlot->openCost));
    UpdateOpenCostTextColor();
}

void ChestSlotElement::UpdateOpenCostTextColor() {
    ShowPrice(*openCost, int(_currentCost), _profileController->profileData->dogTags);
    _menuChestController->ShowCost(*this);
}

void ChestSlotElement::UpdateSpeedUpPanel() {
    auto& player = *_profileController->profileData;
    int allowance = _menuParamsListController->menuParamsList->menuParamsData->slotTimeSpeedUpCount;
    if (_time->Until(player.slotSpeedUpCooldown) >= TimeSpan::FromSeconds(1))
        _menuChestController->StartSpeedUpTimer(player.slotSpeedUpCooldown);
    else if (player.slotSpeedUpCount > 0 && player.slotSpeedUpCount >= allowance)
        return _menuChestController->ResetSpeedUpCount();  // comes back here

    int left = Clamped(int64_t(allowance) - player.slotSpeedUpCount);
    bool isOffered = left > 0 && _chestSlot->timeSpeedUp > 0 && GlobalSceneObject::isButtonChestSpeedUpEnable;
    speedUpPanel->SetActive(isOffered);
    if (!isOffered) return;
    speedUpTimeText->text = _profileController->TimeInStringFormat(_chestSlot->timeSpeedUp);
    speedUpCountText->text = std::to_string(left);
}

void ChestSlotElement::SetTapToOpen() {
    if (_slotState != SlotStates::Empty) lockedText->text = Strings::Get("str_chest_tap_to_open");
}

void ChestSlotElement::Press() {
    if (_slotState == SlotStates::Locked) Unlock();
    if (_slotState == SlotStates::Active) OpenForce();
    if (_slotState == SlotStates::Open) Open();
}

void ChestSlotElement::Unlock() {
    if (_globalController->isMainTutorialActive) _tutorialChestLogic->ShowSlotNecessaryDrop();
    else OpenForce();
}

// The answer opens the window that tells what is in it, with all that can be done.
void ChestSlotElement::OpenForce() {
    _server->Ask("profile", "showSlotNecessaryDrop", New<ShowSlotNecessaryDropArgs>(_chestSlot->slotNumber),
                 {Answer(_profile->OnShowSlotNecessaryDrop)});
}

void ChestSlotElement::SpeedUp() { _menuChestController->SpeedUpClick(_chestSlot->slotNumber); }

void ChestSlotElement::Open() {
    if (_globalController->isMainTutorialActive) return _tutorialChestLogic->OpenChest();
    auto ask = [this](String method, Ref<Record> args) {
        _server->Ask("profile", method, args, {Answer(_profile->OnGetChestLoot)});
    };
    if (_chestSlot->chestType == ChestType::Tutorial) ask("openTutorialChest", New<EmptyArgs>());
    else ask("openChest", New<OpenChestArgs>(_chestSlot->slotNumber));
}

SceneObject* ChestSlotElement::GetNotActiveIconObj() const { return chest->object; }

}
