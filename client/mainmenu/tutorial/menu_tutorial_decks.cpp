#include "client/mainmenu/tutorial/menu_tutorial_decks.h"
#include "base/log/log.h"
#include "client/common/global_controller.h"
#include "client/deck/panel_comander.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/tutorial/menu_tutorial_controller.h"
#include "client/tutorial/tutorial_general_card.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

using enum TutorialTriggersList;
using enum TriggerBoolParameters;

MenuTutorialFirstOpenDecks::MenuTutorialFirstOpenDecks()
    : MenuTutorialBlock("tutorial_open_decks", {tutorial_first_open_decks, tutorial_first_get_card},
                        is_first_open_decks, is_upgrade_btn, 0) {}

void MenuTutorialFirstOpenDecks::Run(TutorialTriggersList step) {
    LogStep(step);
    if (step == tutorial_first_open_decks) ShowDecks();
    else ShowCard();
}

void MenuTutorialFirstOpenDecks::ShowDecks() {
    WhenSeen([this] { return ButtonOfOther(PanelScreenType::Deck); }, [this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(tutorial_first_open_decks), spot);
        screen->closeOnInteraction = true;
        screen->onClose = [this] {
            triggerSystem->NotifyEventHappened(TriggerEvents::first_open_decks);
            SendStep(tutorial_first_open_decks, "Tutorial_10_Deck");
        };
        screen->Show();
    });
}

void MenuTutorialFirstOpenDecks::ShowCard() {
    auto find = [this] {
        return deckController->deckControllerReference->cardsInHandSize->object->Find("Card_deck_DeployRookie");
    };
    WhenSeen(find, [this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(tutorial_first_get_card), spot);
        AcceptAnyTouch(*screen);
        screen->onClick = [this](SceneObject*) {
            tutorialPanel->Hide(true);
            SendStep(tutorial_first_get_card, "Tutorial_11_Card");
            Set(is_upgrade_btn);
        };
        screen->Show();
    });
}

MenuTutorialDecksGeneral::MenuTutorialDecksGeneral()
    : MenuTutorialBlock("tutorial_decks_general", {tutorial_decks_general_0, tutorial_decks_general_1},
                        is_open_decks_general, is_decks_general_properties, 1) {}

void MenuTutorialDecksGeneral::Run(TutorialTriggersList step) {
    Log::Debug("[MenuTutorialDecksGeneral] {0}", NameOf(step));
    if (step == tutorial_decks_general_0) ShowDecks();
    else ShowCommander();
}

// The commander's card flies into the deck before the player's eyes. When it is there, the next step begins.
void MenuTutorialDecksGeneral::ShowDecks() {
    constexpr float FlightTime = 6;  // at most
    WhenSeen([this] { return ButtonOfOther(PanelScreenType::Deck); }, [this](Spot spot) {
        deckController->TutorialOpenDecksGeneral();
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(tutorial_decks_general_0), spot);
        screen->closeOnInteraction = true;
        screen->onClose = [this] {
            menuTutorialController->Hold(FlightTime);
            tutorialGeneralCard->MoveToSlot([this] {
                deckController->ShowGeneralCard();
                deckController->ShowTutorialGeneralEffect();
            });
        };
        screen->Show();
    });
}

// His card lies beside the panel that tells of him.
void MenuTutorialDecksGeneral::ShowCommander() {
    WhenSeen([this] { return deckController->deckControllerReference->panelComander->object; }, [this](Spot spot) {
        spot.middle.x = 0;
        spot.size = {tutorialPanel->canvasSize().x, spot.size.y * 1.5f};
        auto screen = Explain(tutorial_decks_general_1, spot);
        screen->onClose = [this] {
            triggerSystem->NotifyEventHappened(TriggerEvents::decks_general);
            SendStep(tutorial_decks_general_1, "Tutorial_23_Dialog");
            Set(is_decks_general_properties);
        };
        screen->Show();
    });
}

MenuTutorialDeckNotFull::MenuTutorialDeckNotFull()
    : MenuTutorialBlock("tutorial_deck_not_full", {tutorial_deck_not_full_0}, is_name_player_end,
                        is_deck_not_full_end) {}

// New cards come from chests.
void MenuTutorialDeckNotFull::Run(TutorialTriggersList step) {
    LogStep(step);
    WhenSeen([this] { return menuChestController->slots.First()->object; }, [=, this](Spot spot) {
        auto screen = PointAt(spot);
        AddText(*screen, TextOf(step), spot);
        AcceptAnyTouch(*screen);
        screen->interactionZone.lockedTarget = spot.target;
        screen->onClick = [=, this](SceneObject*) {
            Set(is_deck_not_full_end);
            SendStep(step);
            tutorialPanel->Hide(true);
        };
        screen->Show();
    });
}

// The Play button brings it up again.
void MenuTutorialDeckNotFull::Rollback() { triggerSystem->ResetTrigger(NameOf(steps.front())); }

}
