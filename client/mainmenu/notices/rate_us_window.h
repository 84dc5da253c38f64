#pragma once
#include "client/ui/window_behaviour.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

// Asks how many stars the game deserves. Whoever gives it four or more is led to the store.
class RateUsWindow : public WindowBehaviour {
public:
    CLASS(RateUsWindow, WindowBehaviour)
    NEEDS((class AnalyticsController*) _analyticsController)
    FIELDS(
        (List<Link<Animator>>) allStars,
        (Link<SceneObject>) localLock,  // covers the stars while they appear
        (Link<SceneObject>) confirmButton)
    CALLS(ClkStar, ClkConfirm)

    using WindowBehaviour::Show;
    void Show(std::function<void()> rateAction, std::function<void()> closeAction);
    void Hide() override;

private:
    void ClkStar(int number);  // from 1
    void StartAnimStar(int index, float delay);
    void ClkConfirm();

    int _starNumber = 0;
    std::function<void()> RateAction, CloseAction;
};

}
