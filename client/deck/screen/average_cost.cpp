#include "client/deck/screen/average_cost.h"
#include "base/text/format.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/deck/screen/deck_controller.h"

namespace Kestrova::Client {

void AverageCost::OnEnabled() {
    if (_deckController) Hear(_deckController->OnChangeDeckEvent, &AverageCost::OnChangeDeck);
}

void AverageCost::OnChangeDeck() {
    float cost = _cardDataListController->GetCostAverageCostCurrentDeck(_deckController->ShownDeck());
    txtAverageCost->text = Format("{0:0.#}", cost);
}

}
