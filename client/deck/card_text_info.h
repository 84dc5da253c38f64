#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A short message over the cards.
class CardTextInfo : public BaseBehaviour {
public:
    CLASS(CardTextInfo, BaseBehaviour)
    FIELDS((Link<Text>) textInfo)

    Event<CardTextInfo*> OnEndAnim;  // heard once

    void ShowTextInfo(String text);
    void HideTextInfo();
};

// Ends such a message, or a line of the menu's, with the state of its animation that names this:
//
//     + CardTextInfoAnimator
class CardTextInfoAnimator : public StateBehaviour {
public:
    CLASS(CardTextInfoAnimator, StateBehaviour)

    void OnStateExit(Animator& animator, const StateInfo&) override;
};

}
