// From the events page into a battle.
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_controller.h"
#include "client/events/start_event_window.h"
#include "client/mainmenu/menu_battles.h"
#include "client/ui/notification_wnd.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/data/rented_card.h"

namespace Kestrova::Client {

void EventController::PlayEvent() {
    if (Is("Rates") && _profileController->profileData->dogTags < Current()->tryEventCost)
        return _notificationWnd->Show("dogtags", false, false);
    _menuBattles->PlayEvent(Current()->currentStage);
}

// Another attempt at a pass has its price, except at the first.
void EventController::TryPlayAlpsEvent(int stage) {
    auto& event = *Current();
    if (IsRentedCardWithoutPlace())
        return _lineTextInfoStack->Tell("str_event_deck_rent_card_in_empty_slot");
    bool isRetry = stage == event.currentStage && stage != 0 &&
                   event.eventRewardStateList[stage]->state == EventRewardState::Failed;
    if (isRetry && _profileController->profileData->dogTags < event.tryEventCost)
        return _notificationWnd->Show("dogtags", false, true);
    _startEventWindow->Show(event.botDecksList[stage]->deckData, stage);
}

// The rented card stays at home, and then nothing would be in its place.
bool EventController::IsRentedCardWithoutPlace() const {
    auto& player = *_profileController->profileData;
    if (!_profileController->HasRentedCardInCurrentDeck() || player.rentedCard->isInDeck) return false;
    auto& replaced = player.rentedCard->rentedCardChangeThisCards;
    int deck = player.nationCurrentDeck.Get(player.currentNation);
    return deck < replaced.Count() && replaced[deck] == CardInfo::CardType::None;
}

}
