// Who leads the deck, and which cards he helps.
#include "client/common/improvements/general_modification.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/deck_controller.h"
#include "client/deck/general_passive_effect.h"
#include "client/deck/panel_comander.h"
#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/tutorial/tutorial_general_card.h"
#include "common/content/references_containers.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

constexpr float BetweenEffects = 0.3f, AfterEffects = 1.5f;

void DeckController::UpdateGeneralInfo(CardType commander) {
    auto texts = _referencesContainers->cardContainer->GetCardContainerData(commander);
    bool isThere = commander != CardType::None;
    Page().panelComander->SetNameGeneral(isThere ? Strings::Get(texts->cardName) : "");
    Page().panelComander->SetDescriptionGeneral(
        Strings::Get(isThere ? texts->cardDescription : String("str_deck_need_add_general")));
}

// Every commander shows his own effect. That of the deck's shows on the cards that it helps, one after the other when
// he has just come; whoever comes next ends that.
void DeckController::SetGeneralPassiveEffect(bool withAnim, bool forcible) {
    Stop(std::exchange(_showingEffects, 0));
    auto& effects = *_referencesContainers->generalEffectContainer;
    std::vector<Card*> shown;
    for (auto& [type, card] : _cardInStore.cards) {
        bool isCommander = card->cardInfo->isCommander;
        card->SetGeneralEffect(isCommander ? type : CardType::None);
        card->cardVisualizer->SetGeneralPassiveEffectVisible(false, false);
        if (isCommander && effects.Item(type)) ShowEffect(*card, type, false);
        if (card->cardInfo->nation == Nation) shown.push_back(card);
    }
    for (auto* shelf : {&_cardInAvailableSoon, &_cardInNotFound, &_cardInUnlocksAt})
        for (auto& [type, card] : shelf->cards)
            if (card->cardInfo->isCommander) card->SetGeneralEffect(type);  // for its window

    DeckBtnEnable(true);
    auto commander = CommanderOf(ShownDeck());
    bool isKnown = _triggerSystem->GetBoolValue(TriggerBoolParameters::is_decks_general_properties).value_or(false);
    if (!effects.Item(commander) || !(isKnown || forcible)) return;
    auto helped = GetCardForPassiveEffect(*_inspector, commander, shown);
    if (withAnim) _showingEffects = Start(ShowEffects(helped, commander));
    else for (auto* card : helped) ShowEffect(*card, commander, false);
}

void DeckController::ShowEffect(Card& card, CardType commander, bool withAnim) {
    auto effect = _referencesContainers->generalEffectContainer->Item(commander);
    card.cardVisualizer->SetGeneralPassiveEffect(effect->imagePassiveEffect);
    card.cardVisualizer->SetGeneralPassiveEffectVisible(true, withAnim);
    card.SetGeneralEffect(commander);
}

Routine DeckController::ShowEffects(std::vector<Card*> cards, CardType commander) {
    DeckBtnEnable(false);
    for (auto* card : cards) {
        if (card->cardInfo->key != commander) ShowEffect(*card, commander, true);
        co_await Seconds(BetweenEffects);
    }
    co_await Seconds(AfterEffects);
    DeckBtnEnable(true);
}

void DeckController::DeckBtnEnable(bool isEnable) {
    for (auto& button : deckBtn) button->isClickable = isEnable;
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
