#include "client/deck/card_text_info.h"
#include "client/ui/popups/line_text_info.h"

namespace Kestrova::Client {

// Switched off and on again, its animation begins anew.
void CardTextInfo::ShowTextInfo(String text) {
    object->SetActive(false);
    textInfo->text = text;
    object->SetOrder(object->Parent()->ChildCount());
    object->SetActive(true);
}

void CardTextInfo::HideTextInfo() {
    object->SetActive(false);
    OnEndAnim.Take()(this);
}

void CardTextInfoAnimator::OnStateExit(Animator& animator, const StateInfo&) {
    if (auto* card = animator.object->Get<CardTextInfo>()) card->HideTextInfo();
    else if (auto* line = animator.object->Get<LineTextInfo>()) line->HideTextInfo();
}

}
