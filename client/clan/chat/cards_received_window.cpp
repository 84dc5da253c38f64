#include "client/clan/chat/cards_received_window.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "client/rpc/client_rpc_controller.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void CardsReceivedWindow::Show(Ref<CardsReceivedData> cardsReceivedData, bool iSendImmediately) {
    ShowLine();
    _iSendImmediately = iSendImmediately && isShowing;  // while it waits for others to close, nobody has seen them
    _cardLooks->ShowOwned(*cardVisualizer, cardsReceivedData->cardType);
    int total = 0;
    std::string givers;
    for (auto& [name, count] : cardsReceivedData->listUsers) {
        total += count;
        givers += Format("{0}x {1}\n\n", count, name);
    }
    countsCards->text = Format("+{0}", total);
    usersList->text = givers;
    if (_iSendImmediately) SawCardsReceived();
}

void CardsReceivedWindow::Hide() {
    WindowBehaviour::Hide();
    if (!std::exchange(_iSendImmediately, true)) SawCardsReceived();
}

void CardsReceivedWindow::SawCardsReceived() {
    _clientRpcController->Send("clanUser", "sawCardsReceived");
    if (auto& own = _profileController->profileData->userInClanDynamicData)
        own->cardsReceivedData = New<CardsReceivedData>();
}

}
