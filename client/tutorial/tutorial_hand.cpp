#include "client/tutorial/tutorial_hand.h"
#include "engine/motion/animator.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

void TutorialHand::Show(const TutorialBuilder::HandAnimation& animation) {
    Hide();
    if (animation.points.empty()) return;
    Follow(animation.parent);
    std::vector<Vector3> path;
    for (auto point : animation.points) {
        pointer->SetWorldPosition(TutorialBuilder::InWorld(point, *pointer, animation.parent));
        path.push_back(pointer->LocalPosition());
    }

    pointer->SetActive(true);
    pointer->SetLocalScale({animation.isFlipX ? -1.f : 1.f, 1, 1});
    pointer->SetLocalPosition(path.front());
    picture->color.a = 0;
    auto play = [this](const char* state) { return [this, state] { picture->Get<Animator>()->Play(state); }; };
    Sequence sequence(this);
    sequence.Call(play("HandForTutorial")).Then(Fade(picture.Get(), 1, 0.4f)).Wait(0.5f).Call(play("HandMove"));
    if (path.size() > 1)
        sequence.Call([this] { trail->Begin(); }).Then(FollowPath(pointer, path, animation.length));
    sequence.Call(play("HandUntap")).Wait(0.95f).Call(play("HandUntapped"));
    sequence.Call([this] { trail->object->SetActive(false); });
    moving = sequence.Then(Fade(picture.Get(), 0, 0.4f)).Start({.loops = Tween::Endless});
}

void TutorialHand::Hide() {
    if (moving) moving->Stop();
    pointer->SetActive(false);
    trail->object->SetActive(false);
}

}
