#include "client/mainmenu/slotmachine/card_slot_machine_panel.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/marks/mark.h"
#include "client/mainmenu/slotmachine/card_slot_machine_window.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void CardSlotMachinePanel::OnEnabled() {
    if (!_profileController->profileData) return;
    Hear(_profileController->OnChangeCardSlotMachineGame, &CardSlotMachinePanel::UpdateState);
    UpdateState();
}

// The first two cards need no battles. One that lies there has had them, even if the streak ends before he takes it.
void CardSlotMachinePanel::UpdateState() {
    auto& machine = *_profileController->profileData->cardSlotMachineProfile;
    int needed = _cardSlotMachineParamsController->cardSlotMachineParams->cardSlotMachineData->countBattles;
    bool isDrawn = machine.cardType != CardInfo::CardType::None;
    if (machine.stepsCardSlotMachine == 1 || isDrawn) machine.currentCountBattles = needed;
    bool isReady = machine.stepsCardSlotMachine < 2 || machine.currentCountBattles == needed;
    txtbattleReady->object->SetActive(isReady);
    txtbattleCount->object->SetActive(!isReady);
    txtbattleCount->text = Format("{0}/{1}", machine.currentCountBattles, needed);
    if (mark->IsOn()) mark->CheckMarks();  // else it does when it appears
    Stop(_streak);
    _streak = IsOn() && machine.cardSlotMachineLevel > 0 ? Start(EndStreak()) : 0;
}

Routine CardSlotMachinePanel::EndStreak() {
    co_await Until([this] {
        auto& machine = *_profileController->profileData->cardSlotMachineProfile;
        return _time->Until(machine.cardSlotMachineEndTime) <= TimeSpan();
    });
    _streak = 0;
    _window->TimerEnd();
}

}
