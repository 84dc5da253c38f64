#pragma once
#include "client/rpc/clan_user/member_state.h"
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }

namespace Kestrova::Client {

class CardVisualizer;

// Which clanmates gave the player cards.
class CardsReceivedWindow : public WindowBehaviour {
public:
    CLASS(CardsReceivedWindow, WindowBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ClientRpcController*) _clientRpcController,
        (class CardLooks*) _cardLooks)
    FIELDS((Link<CardVisualizer>) cardVisualizer, (Link<Text>) countsCards, (Link<Text>) usersList)

    using WindowBehaviour::Show;
    // The server hears that he has seen them at once, or when the window closes.
    void Show(Ref<CardsReceivedData> cardsReceivedData, bool iSendImmediately);
    void Hide() override;

private:
    void SawCardsReceived();

    bool _iSendImmediately = true;
};

}
