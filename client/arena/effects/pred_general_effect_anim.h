#pragma once
#include "client/ui/state_reporter.h"
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// The banner that crosses the screen when the player calls his commander.
class PredGeneralEffectAnim : public BaseBehaviour, public StateReporter::IStateFinishedHandler {
public:
    CLASS(PredGeneralEffectAnim, BaseBehaviour)
    FIELDS((Link<SceneObject>) usaEffect, (Link<SceneObject>) axisEffect, (Link<SceneObject>) infantryEffect)

    void Init() { HideGeneralEffectAnim(); }
    void ShowGeneralEffectAnim(CardInfo::Nation nation) {
        Show(nation == CardInfo::Nation::Germany ? axisEffect : usaEffect);
    }
    void ShowInfantryEffect() { Show(infantryEffect); }
    void HideGeneralEffectAnim() {
        if (_current) _current->SetActive(false);
    }
    void OnStateFinished(int) override { HideGeneralEffectAnim(); }

private:
    void Show(SceneObject* banner) {
        HideGeneralEffectAnim();
        Get<Animator>()->Play("Pass");  // ends the last one, if that still runs
        _current = banner;
        banner->SetActive(true);
    }

    Link<SceneObject> _current;
};

// Lets an animation end the banner by itself: call=Hide.
class DisableOnAnimationEnd : public BaseBehaviour {
public:
    CLASS(DisableOnAnimationEnd, BaseBehaviour)
    NEEDS((Reference<PredGeneralEffectAnim>) _predGeneralEffectAnim)
    CALLS(Hide)

    void Hide() { _predGeneralEffectAnim->HideGeneralEffectAnim(); }
    void OnWake() override { BuildUp(); }
};

}
