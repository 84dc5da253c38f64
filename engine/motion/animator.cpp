#include "engine/motion/animator.h"
#include <algorithm>
#include <cmath>
#include "engine/objects/life.h"
#include "engine/outside/console.h"
#include "engine/time/clock.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/image.h"

namespace Engine {

namespace {

std::vector<Animator*> running;

void Apply(SceneObject& object, MotionTrack::Property property, const float* v, const Picture* picture) {
    switch (property) {
        case MotionTrack::Place:
            if (object.rectangle) object.rectangle->anchoredPosition = {v[0], v[1]};
            else object.SetLocalPosition({v[0], v[1], v[2]});
            break;
        case MotionTrack::Angles: object.SetLocalAngles({v[0], v[1], v[2]}); break;
        case MotionTrack::Scale: object.SetLocalScale({v[0], v[1], v[2]}); break;
        case MotionTrack::Size:
            if (object.rectangle) object.rectangle->SetSize({v[0], v[1]});
            break;
        case MotionTrack::Opacity:
            if (auto* fader = object.Get<GroupFader>()) fader->opacity = v[0];
            else if (auto* graphic = object.Get<Graphic>()) graphic->color.a = v[0];
            break;
        case MotionTrack::Paint:
            if (auto* graphic = object.Get<Graphic>()) graphic->color = {v[0], v[1], v[2], v[3]};
            break;
        case MotionTrack::Fill:
            if (auto* image = object.Get<Image>()) image->fill = v[0];
            break;
        case MotionTrack::Image:
            if (auto* image = object.Get<Image>()) image->picture = picture;
            break;
        case MotionTrack::Shown: object.SetActive(v[0] != 0); break;
    }
}

void ApplyAt(SceneObject& object, const MotionTrack& track, float time) {
    auto begin = track.keys.begin(), end = track.keys.end();
    auto next = std::upper_bound(begin, end, time, [](float at, auto& key) { return at < key.time; });
    auto& from = next == begin ? *next : *(next - 1);
    bool isStep = track.property == MotionTrack::Image || track.property == MotionTrack::Shown;
    if (next == begin || next == end || isStep) return Apply(object, track.property, from.values, from.picture);
    float part = Eased(next->ease, (time - from.time) / (next->time - from.time));
    float values[4];
    for (int i = 0; i < 4; ++i) values[i] = from.values[i] + (next->values[i] - from.values[i]) * part;
    Apply(object, track.property, values, nullptr);
}

}

int Animator::Hash(std::string_view name) {
    uint32_t hash = 2166136261u;
    for (unsigned char letter : name) hash = (hash ^ letter) * 16777619u;
    return int(hash);
}

void Animator::OnEnabled() { running.push_back(this); }
void Animator::OnDisabled() { std::erase(running, this); }

void Animator::OnShown() {
    isInitialized = true;
    isPlaying = !waits;
}

// It forgets everything and tells nobody.
void Animator::OnHidden() {
    state = -1;
    isPlaying = false;
    parameters.clear();
    targets.clear();
}

void Animator::Play(String name) {
    if (!object->IsActive() || !motions) return;
    int next = name.IsNullOrEmpty() ? std::max(state, 0) : motions->FindState(name);
    if (next < 0) return Console::Warning(object->name.Text() + " has no state " + name.Text() + " to play");
    Leave();
    Enter(next);
    isPlaying = true;
}

void Animator::Sample(String name, float seconds) {
    if (!motions || !object->IsActive()) return;
    int next = motions->FindState(name);
    if (next < 0) return Console::Warning(object->name.Text() + " has no state " + name.Text() + " to show");
    state = next;
    targets.clear();
    time = seconds;
    isPlaying = isNew = false;
    Show(seconds);
}

void Animator::Set(std::string_view name, float value, bool isTrigger) {
    if (!object->IsActive()) return;
    for (auto& parameter : parameters)
        if (parameter.name.Text() == name) {
            parameter.value = value;
            parameter.isTrigger |= isTrigger;
            return;
        }
    parameters.push_back({name, value, isTrigger});
}

float Animator::Number(std::string_view name) const {
    for (auto& parameter : parameters)
        if (parameter.name.Text() == name) return parameter.value;
    return 0;
}

String Animator::StateName() const {
    if (!motions || motions->states.empty()) return {};
    return motions->states[std::max(state, 0)].name;
}

StateInfo Animator::Info() const {
    auto& now = motions->states[state];
    float length = now.clip ? now.clip->length : 0;
    return {Hash(now.name), length > 0 ? time / length : 1, length, MotionClip::FrameRate};
}

void Animator::Tell(void (StateBehaviour::*what)(Animator&, const StateInfo&)) {
    auto& listed = motions->states[state].behaviours;
    if (listed.empty()) return;
    behaviours.resize(motions->states.size());
    auto& made = behaviours[state];
    if (made.empty())
        for (auto& one : listed) made.push_back(one.Make());
    auto info = Info();
    for (auto& one : made) Life::Guard("A state's behaviour", *this, [&] { (one.get()->*what)(*this, info); });
}

void Animator::Leave() {
    if (state >= 0 && !isNew) Tell(&StateBehaviour::OnStateExit);
}

void Animator::Enter(int next) {
    state = next;
    time = 0;
    isNew = true;
    targets.clear();
}

bool Animator::IsOpen(const Motions::Transition& way) const {
    float value = Number(way.parameter);
    if (way.isNumber) return (value > way.above && value < way.below) == way.isWanted;
    return (value != 0) == way.isWanted;
}

void Animator::UseTrigger(const Motions::Transition& way) {
    for (auto& parameter : parameters)
        if (parameter.isTrigger && parameter.name == way.parameter) parameter.value = 0;
}

int Animator::NextState() {
    auto& now = motions->states[state];
    bool isAtEnd = !now.clip || (!isNew && time >= now.clip->length);
    auto follow = [&](const std::vector<Motions::Transition>& ways) {
        for (auto& way : ways)
            if (way.parameter.IsNull() ? isAtEnd : IsOpen(way)) {
                UseTrigger(way);
                return motions->FindState(way.to);
            }
        return -1;
    };
    int next = follow(motions->fromAny);
    return next >= 0 ? next : follow(now.transitions);
}

// A state shows its first moment in the frame in which it begins. Some states pass on at once, but not for ever.
void Animator::Run(float seconds) {
    if (state < 0) Enter(0);
    for (int steps = 0; steps < 8; ++steps) {
        Link<Animator> self = this;
        float from = time;
        if (std::exchange(isNew, false)) {
            Tell(&StateBehaviour::OnStateEnter);
            if (!self || state < 0) return;
            from = -1;
        } else {
            auto& now = motions->states[state];
            float pace = now.pace.IsNull() ? 1 : Number(now.pace);
            time += steps == 0 ? seconds * speed * now.speed * pace : 0;
        }
        Show(time);
        if (state < 0) return;  // the clip has hidden its own object
        CallEvents(from, time);
        if (!self || state < 0 || !IsOn()) return;
        if (isNew) continue;  // an event played another state
        Tell(&StateBehaviour::OnStateUpdate);
        if (!self || state < 0 || isNew) return;
        int next = NextState();
        if (next < 0) return;
        Leave();
        if (!self || state < 0) return;
        Enter(next);
    }
}

void Animator::CallEvent(const MotionClip::Event& event) {
    auto* callee = object->FindCallee(event.operation);
    auto call = [&] { CallByName(*callee, event.operation, {&event.text, 1}); };
    if (callee) Life::Guard(event.operation, *callee, call);
    else Console::Warning("Nothing on " + object->name.Text() + " has the operation " + event.operation.Text());
}

void Animator::CallEvents(float from, float until) {
    auto clip = motions->states[state].clip;
    if (!clip || clip->events.empty()) return;
    auto turnAt = [&](float at) { return clip->loops && clip->length > 0 && at > 0 ? int(at / clip->length) : 0; };
    Link<Animator> self = this;
    for (int turn = turnAt(from); turn <= turnAt(until); ++turn)
        for (auto& event : clip->events) {
            float at = event.time + turn * clip->length;
            if (at <= from || at > until) continue;
            CallEvent(event);
            if (!self || state < 0 || isNew) return;
        }
}

void Animator::Show(float seconds) {
    auto clip = motions->states[state].clip;
    if (!clip) return;
    if (clip->loops && clip->length > 0) seconds = std::fmod(seconds, clip->length);
    if (targets.size() != clip->tracks.size()) {
        targets.clear();
        for (auto& track : clip->tracks)
            targets.push_back(track.path.IsNullOrEmpty() ? object : object->Find(track.path));
    }
    for (size_t i = 0; i < clip->tracks.size() && i < targets.size(); ++i)
        if (auto* target = targets[i].Get()) ApplyAt(*target, clip->tracks[i], seconds);
}

void Animator::RunAll() {
    static std::vector<Link<Animator>> now;  // kept, since this runs in every frame
    now.assign(running.begin(), running.end());
    for (auto& animator : now) {
        bool runs = animator && animator->isPlaying && !animator->rests && animator->IsOn();
        if (runs && animator->motions && !animator->motions->states.empty())
            Life::Guard("Run", *animator, [&] { animator->Run(Clock::FrameTime()); });
    }
}

}
