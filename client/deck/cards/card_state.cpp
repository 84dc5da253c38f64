#include "client/deck/cards/card_state.h"
#include "client/deck/card_info_window_btn.h"
#include "client/deck/cards/card.h"
#include "client/deck/cards/deck_card_reference.h"
#include "common/strings.h"

namespace Kestrova::Client {

void CardStateAvailableSoon::OnClick(Card& card) {
    card.deckCardReference->OnShowCardMessage(Strings::Get("str_deck_thiscardwilbecollectedsoon"));
    card.deckCardReference->OnUnChooseCardBase();
}

void CardStateUnlocksAt::OnClick(Card& card) {
    card.deckCardReference->OnShowCardMessage(
        Strings::Get("str_deck_canbefoundinarena", card.cardInfo->rankPlayerToOpenCard));
    card.deckCardReference->OnUnChooseCardBase();
}

void CardStateNotFound::OnClick(Card& card) {
    card.deckCardReference->OnShowCardInfoEvent(card.cardInfo->key, New<CardInfoWindowBtnNotFound>());
    card.deckCardReference->OnUnChooseCardBase();
}

}
