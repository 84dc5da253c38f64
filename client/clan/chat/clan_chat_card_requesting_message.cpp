#include "client/clan/chat/clan_chat_card_requesting_message.h"
#include "base/text/markup.h"
#include "client/clan/chat/card_donations.h"
#include "client/clan/panel_clan_tabs.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/ui/button_color.h"
#include "client/ui/menu_timers.h"
#include "client/ui/popups/popup_window.h"
#include "client/ui/popups/show_popup_button.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void ClanChatCardRequestingMessage::OnEnabled() {
    Hear(_profileController->OnChangeCardCount, &ClanChatCardRequestingMessage::UpdateCardsCount);
    Hear(_profileController->OnResetCurrentDonateCardToClan, &ClanChatCardRequestingMessage::CheckDonateButton);
}

void ClanChatCardRequestingMessage::Init(String messageId, const ClanChatCardRequestingMessageData& data,
                                         Color nameColor) {
    _messageId = messageId;
    showPopupButton->OnPopupButtonClick = [this] { ShowHelp(); };
    _cardType = data.cardType;
    bool isOwn = data.userId == _profileController->profileData->serverUserId;
    playerNameText->text = isOwn ? Strings::Get("str_clan_request_card_from_you") : data.playerName;
    playerNameText->color = nameColor;
    if (auto* picture = _referencesContainers->cardContainer->GetCardBack(_cardType)) card->picture = picture;
    int given = data.currentRequestingCount, asked = data.maxRequestingCount;
    progress->fill = asked < 1 ? 0 : float(given) / asked;
    recievedCardsText->text = Format("{0}/{1}", given, asked);
    UpdateCardsCount();
}

void ClanChatCardRequestingMessage::ShowAge(TimeSpan age) { timeText->text = CommonMainMenuTimer::GetTimerString(age); }

void ClanChatCardRequestingMessage::UpdateCardsCount() {
    auto& player = *_profileController->profileData;
    auto rarity = _cardDataListController->GetCardByType(_cardType)->cardRarity;
    int needed = _cardRarityController->NextLevel(rarity, player.GetCardLevel(_cardType))->countCardForNextLevel;
    cardsText->text = Format(Markup("<size=40><color=#ffc81e>{0}</color></size><size=34>/{1}</size>"),
                              player.GetCardCount(_cardType), needed);
    CheckDonateButton();
}

void ClanChatCardRequestingMessage::CheckDonateButton() {
    auto chat = _profileController->profileData->clanChat;  // a new login may have brought none
    auto request = chat ? chat->cardRequestingMessages.Get(_messageId) : nullptr;
    btnDonate->SetButtonIsColored(request && _donations->Obstacle(*request).IsNullOrEmpty());
}

// In place of the button's own text
void ClanChatCardRequestingMessage::ShowHelp() {
    auto reset = TimeSpan::FromSeconds(_panelClanTabs->DonateCardsSecLeft());
    _popupWindow->SetText(Format("{0} \n  \n{1} {2}/{3} \n {4} {5}", Strings::Get("str_clan_request_cards_daily_help"),
                                 Strings::Get("str_clan_request_cards_quantity"), _donations->GivenToday(),
                                 _donations->MostInADay(), Strings::Get("str_clan_request_cards_discharge_through"),
                                 CommonMainMenuTimer::GetTimerString(reset)));
}

}
