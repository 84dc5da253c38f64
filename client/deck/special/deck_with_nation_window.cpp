#include "client/deck/special/deck_with_nation_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/global_controller.h"
#include "client/deck/panel_comander.h"
#include "client/deck/screen/nation_btn.h"

namespace Kestrova::Client {

void DeckWithNationWindow::OnEnabled() {
    DeckWindow::OnEnabled();
    for (auto& button : nationButton) Hear(button->OnSetNation, &DeckWithNationWindow::ShowNation);
}

void DeckWithNationWindow::ShowNation(Nation nation) {
    if (nation == _currentNation) return;
    SetNation(nation);
    SaveNation();
    OnChangeNation();
}

void DeckWithNationWindow::ShowHands(Nation nation) {
    for (auto one : {Nation::USA, Nation::Germany}) {
        auto hand = HandOf(one);
        int most = _globalController->maxSlots - !_cardDataListController->HasCommander(hand);
        if (hand.Count() <= most) continue;
        auto isCommander = [this](auto type) { return _cardDataListController->HasCommander({type}); };
        while (hand.Count() > most) hand.RemoveAt(std::max(0, hand.FindIndex(std::not_fn(isCommander))));
        _currentNation = one;
        SaveNewDeck(hand, CardType::None, CardType::None);
    }
    SetNation(nation);
}

void DeckWithNationWindow::SetNation(Nation nation) {
    _currentNation = nation;
    for (auto& button : nationButton) button->SetVisible(button->nation == nation);
    lineImage->color = nation == Nation::USA ? colorUSA : colorGermany;
    panelComander->SetAccentColor(lineImage->color);
    cardContainerRef->ScrollToPosImmediately(0);
    ShowCardsOf(nation);
}

}
