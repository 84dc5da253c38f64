#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "engine/outside/console.h"

namespace Kestrova::Client {

RoutineHandle BaseBehaviour::DoAfterDelay(float timeOut, std::function<void()> action) {
    if (IsGone() || !object->IsActive()) {
        Console::Warning("[DoAfterDelay] gameObject " + (IsGone() ? "NULL" : object->name.Text()) + " not active!");
        return 0;
    }
    return Start(DoSomethingAfterDelay(timeOut, std::move(action)));
}

Routine BaseBehaviour::DoSomethingAfterDelay(float timeOut, std::function<void()> action) {
    if (timeOut > 0) co_await Seconds(timeOut);
    if (action) action();
}

static bool CanPlay(const Animator& animator) { return animator.object->IsActive() && animator.IsEnabled(); }

void BaseBehaviour::PlayAnimators(Animator* animator, String animationName, bool playWhenNotActive) {
    if (CanPlay(*animator)) animator->Play(animationName);
    else if (playWhenNotActive) Start(PlayAnimatorsWait(animator, animationName));
}

Routine BaseBehaviour::PlayAnimatorsWait(Link<Animator> animator, String animationName) {
    while (animator && !CanPlay(*animator)) co_await EndOfFrame();
    if (animator) animator->Play(animationName);
}

Component* BaseBehaviour::GetComponentInChildren(
    const SceneObject& from, const ClassTable& type, const String& name, bool includeInactive) {
    auto all = from.GetAllBelow<Component>(includeInactive);
    std::erase_if(all, [&](auto* one) { return !one->Table().Is(type); });
    return Choose(all, name);
}

}
