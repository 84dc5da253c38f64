#include "client/events/event_card_visualiser.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/cards/card_looks.h"
#include "common/clamped.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void EventCardVisualiser::Init(CardType cardType, int cardLevel, CardType generalCard) {
    BuildUp();
    cardInfo = _cardDataListController->GetCardByType(cardType);
    if (!cardInfo) return;
    auto& shown = *tile;
    _cardLooks->Show(shown, cardType);
    shown.SetNameVisible(true);
    shown.SetLevel(cardLevel);
    int price = PriceUnder(generalCard, *cardInfo);
    shown.SetPrice(price);
    shown.SetIsNoPrice(price == 0);
}

// Nobody has said yet which card it is.
void EventCardVisualiser::OnBegin() {
    if (!cardInfo) Init(CardType::CommanderCovertOps, 5, CardType::None);
}

int EventCardVisualiser::PriceUnder(CardType generalCard, const CardData& card) const {
    auto general = generalCard == CardType::None ? nullptr : _generals->GetImprovementGeneralData(generalCard);
    if (!general) return card.price;
    GeneralModification modification(_cardToSquad, _squads, general);
    return Clamped(int64_t(card.price) - modification.GetPriceCardModification(NameOf(card.key)));
}

}
