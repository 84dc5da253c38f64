#include "common/tutorial/tutorial_hand.h"
#include <cmath>
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

static constexpr Vector3 Fingertip = {30, 10, 0};  // from the place of the hand

void TutorialHand::Show(const TutorialBuilder::HandAnimation& animation) {
    Hide();
    if (animation.points.empty()) return;
    std::vector<Vector3> path;
    for (auto point : animation.points) path.push_back(TutorialBuilder::InWorld(point, *pointer, animation.parent));
    bool isDragging = path.size() > 1;

    pointer->SetActive(true);
    pointer->SetLocalScale({animation.isFlipX ? -1.f : 1.f, 1, 1});
    pointer->SetWorldPosition(path.front());
    picture->color.a = 0;
    auto play = [this](const char* state) { return [this, state] { picture->Get<Animator>()->Play(state); }; };
    Sequence sequence(this);
    sequence.Call(play("HandForTutorial")).Then(Fade(picture.Get(), 1, 0.4f)).Wait(0.5f).Call(play("HandMove"));
    if (isDragging) {
        sequence.Call([this] {
            trailBegin = pointer->LocalPosition() + Fingertip;
            trail->SetActive(true);
        });
        sequence.Then(FollowPath(pointer, path, animation.length));
    }
    sequence.Call(play("HandUntap")).Wait(0.95f).Call(play("HandUntapped")).Call([this] { trail->SetActive(false); });
    moving = sequence.Then(Fade(picture.Get(), 0, 0.4f)).Start({.loops = Tween::Endless});
}

void TutorialHand::Hide() {
    if (moving) moving->Stop();
    pointer->SetActive(false);
    trail->SetActive(false);
}

// The trail is a picture that reaches from where the hand began to its fingertip.
void TutorialHand::OnFrame() {
    if (!trail->IsActiveSelf()) return;
    auto way = pointer->LocalPosition() + Fingertip - trailBegin;
    trail->SetLocalPosition(trailBegin);
    trail->SetLocalAngles({0, 0, std::atan2(way.y, way.x) * 57.29578f});
    trail->rectangle->SetSize({way.Length(), trail->rectangle->Size().y});
}

}
