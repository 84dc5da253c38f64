#include "client/deck/cards/deck_editor.h"
#include "client/deck/card_info_window.h"
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/card_drag.h"
#include "client/deck/cards/deck_card_reference.h"
#include "client/ui/popups/line_text_info_stack.h"

namespace Kestrova::Client {

void DeckEditor::OnEnabled() {
    Hear(hub->OnEventClickCard, &DeckEditor::OnEventClickCard);
    Hear(hub->OnUnChooseCardBase, &DeckEditor::UnChooseCardBase);
    Hear(hub->OnUseCard, &DeckEditor::OnUseCard);
    Hear(hub->OnChangeDeckClick, &DeckEditor::OnChangeDeckClick);
    Hear(hub->OnChangeDeck, [this](auto newCard) { Replace(hub->ChangeToThis(), newCard); });
    Hear(hub->OnShowCardInfoStoreAndDeck, [this] { if (chosenCard) chosenCard->ShowCardInfoWindow(); });
    Hear(hub->OnShowCardMessage, [this](auto text) { _lineTextInfoStack->ShowTextInfo(text); });
}

// A second tap leaves no card chosen.
void DeckEditor::OnEventClickCard(CardCanChoose& card) {
    bool isChosen = chosenCard == &card;
    UnChooseCardBase();
    if (!isChosen) ChooseCard(card);
}

void DeckEditor::ChooseCard(CardCanChoose& card) {
    chosenCard = &card;
    card.ChooseCardBase(screen->CanUpgrade(card.cardType()));
    page->ScrollToCard(card.object->LocalPosition().y);  // the upper container begins where the page does
}

std::function<void()> DeckEditor::Remember() {
    if (hub->DragMode)
        return [this, type = hub->cardDrag->cardType()] {
            if (!screen->ShownDeck().Contains(type)) OnUseCard(type);
        };
    auto type = chosenCard ? chosenCard->cardType() : CardType::None;
    return [=, this, isRead = _cardInfoWindow->IsAbout(type)] {
        auto* card = screen->Found(type);
        if (!card) return;
        ChooseCard(*card->Get<CardCanChoose>());
        if (isRead) chosenCard->ShowCardInfoWindow();
    };
}

void DeckEditor::RenewButtons() {
    if (chosenCard) chosenCard->ShowButtons(screen->CanUpgrade(chosenCard->cardType()));
}

void DeckEditor::UnChooseCardBase() {
    if (!chosenCard) return;
    auto& card = *std::exchange(chosenCard, nullptr);
    card.UnChooseCardBase();
    card.AttachToPrevious();
}

DeckEditor::CardType DeckEditor::Commander() const {
    for (auto type : screen->ShownDeck())
        if (auto* card = screen->Found(type); card && card->cardInfo->isCommander) return type;
    return CardType::None;
}

void DeckEditor::OnUseCard(CardType cardType) {
    if (_cardInfoWindow->isShow) _cardInfoWindow->Hide();
    UnChooseCardBase();
    auto* card = screen->Found(cardType);
    if (!card) return;  // a lent one, which was taken back meanwhile
    auto commander = card->cardInfo->isCommander ? Commander() : CardType::None;
    if (commander != CardType::None) {
        Replace(commander, cardType);
        card->cardVisualizer->animator->SetTrigger("show_general_used");
    } else if (screen->HasRoomFor(*card)) {
        screen->ShownDeck().Add(cardType);
        page->ScrollToUsedCard();
        screen->OnPutCard(cardType, CardType::None);
    } else BeginUse(*card);
}

void DeckEditor::BeginUse(Card& card) {
    std::vector<Card*> replaceable;
    for (auto type : screen->ShownDeck())
        if (auto* other = screen->Found(type); other && !other->cardInfo->isCommander) replaceable.push_back(other);
    hub->BeginUse(card, replaceable);
    page->SetUseMode(true);
}

void DeckEditor::OnDragCardEnd() {
    hub->EndUse();
    page->SetUseMode(false);
}

bool DeckEditor::LetGo() {
    bool isHeld = hub->DragMode || chosenCard;
    if (hub->DragMode) OnDragCardEnd();
    UnChooseCardBase();
    return isHeld;
}

void DeckEditor::OnChangeDeckClick(CardType oldCard) {
    hub->PosBeginUsedCard = hub->cardDrag->object->WorldPosition();
    Replace(oldCard, hub->cardDrag->cardType());
}

void DeckEditor::Replace(CardType oldCard, CardType newCard) {
    OnDragCardEnd();
    auto deck = screen->ShownDeck();
    int place = deck.IndexOf(oldCard);
    if (place < 0) return;
    deck[place] = newCard;
    screen->OnPutCard(newCard, oldCard);
}

}
