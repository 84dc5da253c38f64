#include "client/tutorial/tutorial_general_card.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "common/triggers/trigger_system.h"

namespace Kestrova::Client {

void TutorialGeneralCard::OnWake() {
    BuildUp();
    card->SetActive(false);
    if (_triggerSystem->GetBoolValue(TriggerBoolParameters::is_decks_general_properties) == true) Destroy(object);
}

// Where the decks screen didn't show the card, he has it at once.
void TutorialGeneralCard::MoveToSlot(std::function<void()> onComplete) {
    _onCompleteMoving = std::move(onComplete);
    if (card->IsActive()) Get<Animator>()->SetTrigger("StartMoving");
    else Arrive();
}

void TutorialGeneralCard::OnStateExited(int nameHash) {
    if (nameHash == Animator::Hash("Moving")) Arrive();
}

void TutorialGeneralCard::Arrive() {
    card->SetActive(false);
    if (_onCompleteMoving) _onCompleteMoving();
    _triggerSystem->NotifyEventHappened(TriggerEvents::open_decks_general);
    _analyticsController->SendTutorial(TutorialTriggersList::tutorial_decks_general_0);
    _analyticsController->SendTutorialToProductAnalytics("Tutorial_22_Deck");
}

}
