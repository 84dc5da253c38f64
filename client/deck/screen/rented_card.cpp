// A card that the server lends lies in the collection and the decks like any other, until it is taken back.
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/ui/notification_wnd.h"
#include "common/data/rented_card.h"

namespace Kestrova::Client {

void DeckController::OnSendRentedCard() { Start(UseRentedCard()); }

Routine DeckController::UseRentedCard() {
    co_await Until([this] { return _pager->currentScreen == int(PanelScreenType::Deck); });
    auto rented = _profileController->RentedCardType();
    auto card = DataOf(rented);
    SetNation(card ? card->nation : CardInfo::Nation::USA, true, true);
    if (IsNeedOpenOnUseCardMode(rented)) deckEditor->OnUseCard(rented);
}

void DeckController::OnRemoveRentedCard() {
    Rebuild();
    auto& rented = _profileController->profileData->rentedCard;
    if (rented && !rented->playedThisCard) _notificationWnd->Show("end_rent_card", false, false);
}

// Another card may still have the mark: one that has become his own while the screen was closed.
void DeckController::CheckRentCard() {
    auto& player = *_profileController->profileData;
    auto lent = _profileController->RentedCardOutsideDeck();
    bool isHis = player.GetCardCount(lent) > 0 || player.GetCardLevel(lent) > 0;
    for (auto& [type, card] : _cardInStore.cards)
        card->cardVisualizer->SetRentedImageVisible(type == lent && !isHis);
}

}
