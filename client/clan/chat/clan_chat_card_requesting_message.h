#pragma once
#include "base/values/event.h"
#include "client/clan/chat/clan_chat_message.h"
#include "client/rpc/clan_user/chat_messages.h"
#include "engine/values/color.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
class Text;
}

namespace Kestrova::Client {

class ButtonColor;
class ShowPopupButton;

// A member asks for copies of a card. Whoever can spare some gives them here.
class ClanChatCardRequestingMessage : public ClanChatMessage {
public:
    CLASS(ClanChatCardRequestingMessage, ClanChatMessage)
    NEEDS(
        (class ProfileController*) _profileController,
        (class CardDonations*) _donations,
        (class CardDataListController*) _cardDataListController,
        (class CardRarityController*) _cardRarityController,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class PopupWindow>) _popupWindow,
        (Reference<class PanelClanTabs>) _panelClanTabs)
    FIELDS(
        (Link<Text>) playerNameText,
        (Link<Text>) cardsText,          // copies that this player has
        (Link<Text>) recievedCardsText,  // copies that were given
        (Link<Text>) timeText,
        (Link<Image>) card,
        (Link<Image>) progress,
        (Link<ButtonColor>) btnDonate,
        (Link<ShowPopupButton>) showPopupButton)
    CALLS(Donate)

    Event<String> DonateClick;  // with the message's id

    void Init(String messageId, const ClanChatCardRequestingMessageData& data, Color nameColor);
    void ShowAge(TimeSpan age) override;

    void OnEnabled() override;

private:
    void UpdateCardsCount();
    void CheckDonateButton();  // grey, but still there to be pressed, when he can't give
    void Donate() { DonateClick(_messageId); }
    void ShowHelp();

    String _messageId = "";
    CardInfo::CardType _cardType = CardInfo::CardType::None;
};

}
