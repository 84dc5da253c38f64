#include "client/mainmenu/marks/menu_marks.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/events/event_controller.h"
#include "client/mainmenu/menu_unlocks.h"
#include "client/rpc/profile/mail.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/server_requests.h"
#include "common/data/rented_card.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void MarkEmoji::Listen() {
    CountAfter(_profileController->OnUpdateEmojiPack);
    CountAfter(_profileController->OnUpdateEmojiData);
    CountAfter(_profileController->OnRemoveNewEmojiData);
}
int MarkEmoji::Count() {
    auto& emoji = _profileController->playerData->newEmojiIdList;
    return emoji.IsNull() ? 0 : emoji.Count();
}

void MarkEvent::Listen() {
    CountAfter(_profile->OnSetNewEvent);
    if (_eventController) CountAfter(_eventController->OnUpdateSeeEvent);
}
int MarkEvent::Count() {
    auto& player = *_profileController->profileData;
    auto& device = *_profileController->playerData;
    auto info = player.playerEventProfile ? player.playerEventProfile->eventInfo : nullptr;
    if (!info || !_menuUnlocks->IsOpen("unlock_events")) return 0;
    String event = info->eventId;
    return (event == "DeathTime" && !device.isSeeEventDeathTime) || (event == "Rates" && !device.isSeeEventRates) ||
           (event == "Alps" && !device.isSeeEventAlps);
}

void MarkMailPost::CheckMarks() {
    _server->AskQuietly("profile", "getMailCountNewMessages",
        New<GetMailCountNewMessagesArgs>(New<Callback>("profile", "SendMailCountNewMessages")),
        {Answer(_profile->OnSendMailCountNewMessages, this, &MarkMailPost::SendMailCountNewMessages)});
}
void MarkMailPost::SendMailCountNewMessages(Ref<SendMailCountNewMessagesArgs> args) { ShowRed(args->countNewMessages); }

int MarkMainBattle::Count() {
    auto& machine = *_profileController->profileData->cardSlotMachineProfile;
    int battles = _cardSlotMachineParamsController->cardSlotMachineParams->cardSlotMachineData->countBattles;
    return machine.currentCountBattles == battles || machine.stepsCardSlotMachine <= 1 ||
           machine.cardType != CardInfo::CardType::None;
}

void MarkSlotMachine::CheckMarks() {
    int battles = _cardSlotMachineParamsController->cardSlotMachineParams->cardSlotMachineData->countBattles;
    ShowRed(_profileController->profileData->cardSlotMachineProfile->currentCountBattles == battles);
    markRedText->text = "!";
}

void MarkShop::Listen() {
    CountAfter(_profile->OnUpdateShopCards);
    CountAfter(_profile->OnChargeChest);
    CountAfter(_profile->OnGetChestLoot);
    CountAfter(_profileController->OnUpdateShopRentCards);
    CountAfter(_profileController->OnUpdateBuyShopRentCards);
}
int MarkShop::Count() {
    if (_profileController->playerData->completedStepBattleTutorial <= 1) return 0;
    return HasRentedCard() + HasDailyChest();
}

bool MarkShop::HasRentedCard() const {
    auto& player = *_profileController->profileData;
    if (!player.rentedCard) return false;
    auto isCard = [](auto& offer) { return offer && offer->cardType != CardInfo::CardType::None; };
    return (isCard(player.rentedCard->cardElement) && !player.rentedCard->isInDeck) ||
           (isCard(player.shopRentCards) && !player.shopRentCards->isGaveCardForRent);
}

constexpr int DailyChest = 4;

// Its slot fills with two chests, so the first is there at half time.
bool MarkShop::HasDailyChest() const {
    return CountOf(_profileController->profileData->slots, [this](auto& slot) {
        auto left = _time->Until(slot->timeToOpen).ticks / TimeSpan::PerSecond;
        return slot->slotNumber == DailyChest && left <= slot->totalTime / 2 + 1;
    }) > 0;
}

}
