// Who leads the deck, and which cards he helps.
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/tutorial/tutorial_general_card.h"
#include "common/triggers/trigger_system.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

// While effects appear one after the other, no other deck can be chosen.
void DeckController::SetGeneralPassiveEffect(bool withAnim, bool forcible) {
    GeneralPassiveEffect::Cards found, shown;
    for (auto& [type, card] : _cardInStore.cards) {
        found.push_back(card);
        if (card->cardInfo->nation == Nation) shown.push_back(card);
    }
    generalPassiveEffect->Reset(found);
    for (auto* shelf : {&_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt})
        for (auto& [type, card] : shelf->cards)
            if (card->cardInfo->isCommander) card->SetGeneralEffect(type);  // for its window

    bool isKnown = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_decks_general_properties).value_or(false);
    auto commander = isKnown || forcible ? deckEditor->Commander() : CardType::None;
    DeckBtnEnable(!generalPassiveEffect->Show(commander, shown, withAnim));
}

// Their look stays. So does the grey of one without a deck, which can't be pressed anyway.
void DeckController::DeckBtnEnable(bool isEnable) {
    for (auto& one : deckBtn) {
        auto& button = *one->Get<Button>();
        button.SetEnabled(isEnable || !button.interactable);
    }
}

void DeckController::SetGeneralCardShown(bool isShown) {
    if (auto& card = Page().cardsComander->cardCommander) card->SetActive(isShown);
}

void DeckController::TutorialPreviewCardGeneralInit() {
    if (!std::exchange(_isOpenDecksGeneral, false)) return;
    HideGeneralCard();
    if (_tutorialGeneralCard) _tutorialGeneralCard->Create();
}

}
