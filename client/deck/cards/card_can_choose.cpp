#include "client/deck/cards/card_can_choose.h"
#include "client/common/profile/profile_controller.h"
#include "client/deck/card_info_window_btn.h"
#include "client/deck/cards/deck_card_reference.h"

namespace Kestrova::Client {

CardBtnReference& CardCanChoose::Buttons() const { return *card->deckCardReference->cardBtnReference; }

void CardCanChoose::OnClick(Card& card) { card.deckCardReference->OnEventClickCard(*this); }

void CardStateInDeck::OnClick(Card& card) {
    auto& hub = *card.deckCardReference;
    if (!hub.DragMode) hub.OnEventClickCard(*this);
    else if (card.isCanChange) hub.OnChangeDeckClick(cardType());
}

void CardCanChoose::ChooseCardBase(UpgradeStateCard itsUpgrade) {
    auto& look = GetCardVisualizer();
    Buttons().object->SetParent(look.look);
    Buttons().SetDeckCardRef(*card->deckCardReference);
    ShowButtons(itsUpgrade);

    _hasProgress = look.cardUpgrade->IsActiveSelf();
    look.SetUpgradeVisible(false);
    look.SetBackBlackActive(false);
    look.SetNameVisible(true);
    look.SetChooseBackVisible(true);
    card->AttachToUpContainer();
}

void CardCanChoose::ShowButtons(UpgradeStateCard itsUpgrade) {
    HideButtons();
    auto& buttons = Buttons();
    int shown = 0;
    if (itsUpgrade == UpgradeStateCard::canUpgrade)
        buttons.ShowBtn(CardBtnType::upgarde, shown++, _profileController->GetPriceForUpgrade(cardType()));
    else if (itsUpgrade != UpgradeStateCard::noInfoNoUpgrade) buttons.ShowBtn(CardBtnType::info, shown++, nullptr);
    if (CanBeUsed()) buttons.ShowBtn(CardBtnType::use, shown++, nullptr).cardType = cardType();
    GetCardVisualizer().SetSizeChooseBack(shown);
}

void CardCanChoose::HideButtons() {
    for (auto type : {CardBtnType::info, CardBtnType::use, CardBtnType::upgarde}) Buttons().HideBtn(type);
}

void CardCanChoose::UnChooseCardBase() {
    HideButtons();
    Buttons().object->SetParent(card->deckCardReference->object);
    auto& look = GetCardVisualizer();
    look.SetNameVisible(false);
    look.SetChooseBackVisible(false);
    look.SetUpgradeVisible(_hasProgress);
    look.SetBackBlackActive(_hasProgress);
}

void CardCanChoose::ShowCardInfoWindow() {
    card->deckCardReference->OnShowCardInfoEvent(cardType(), New<CardInfoWindowBtnFoundNotUse>());
}

void CardStateInStore::ShowCardInfoWindow() {
    card->deckCardReference->OnShowCardInfoEvent(cardType(), New<CardInfoWindowBtnFoundUse>());
}

}
