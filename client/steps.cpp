#include "client/steps.h"
#include <map>
#include <sstream>
#include "base/text/number.h"
#include "base/values/exceptions.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/input/pointer.h"
#include "engine/scenes/find.h"
#include "engine/space/camera.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"

namespace Kestrova::Client {

constexpr double LongestWait = 30;  // seconds

double ReadSeconds(const std::string& text) {
    if (auto seconds = ToNumber<double>(text)) return *seconds;
    throw FormatException("'" + text + "' is no number of seconds");
}

std::vector<Step> ReadSteps(const std::string& text) {
    static const std::map<std::string, size_t> wordsOf = {
        {"wait", 1}, {"wait-for", 1}, {"tap", 1}, {"drag", 2}, {"picture", 1}, {"quit", 0}};
    std::vector<Step> steps;
    std::istringstream all(text);
    for (std::string part; std::getline(all, part, ';');) {
        std::istringstream words(part);
        Step step;
        if (!(words >> step.action)) continue;
        for (std::string word; words >> word;) step.words.push_back(word);
        auto known = wordsOf.find(step.action);
        if (known == wordsOf.end() || known->second != step.words.size())
            throw FormatException("I don't understand the step '" + part + "'");
        if (step.action == "wait") ReadSeconds(step.words[0]);
        steps.push_back(std::move(step));
    }
    return steps;
}

static SceneObject* FindShown(const std::string& name) {
    SceneObject* found = nullptr;
    ForActiveObjects([&](SceneObject& object) {
        if (object.Path().ends_with("/" + name)) found = &object;
        return found != nullptr;
    });
    return found;
}

static Vector2 OnScreen(const SceneObject& object) {
    Vector3 middle;
    if (auto* room = object.rectangle.get()) {
        auto at = (room->Low() + room->High()) * 0.5f;
        middle = {at.x, at.y, 0};
    }
    Vector3 place = object.World().At(middle);
    auto* canvas = object.GetAbove<Canvas>();
    while (canvas && !canvas->IsTop()) canvas = canvas->object->Parent()->GetAbove<Canvas>();
    if (!canvas || canvas->kind == Canvas::Kind::InWorld) {
        auto* camera = Camera::Main();
        if (!camera) throw OperationException("No camera sees " + object.Path());
        place = camera->ToScreen(place);
    }
    return {place.x, place.y};
}

static void Touch(WindowEvent::Kind kind, Vector2 place) { Fingers::Take({.kind = kind, .place = place}); }

// What lies over an object takes the finger, as it does on a phone. Empty when the object can be touched.
static std::string Hindrance(const std::string& name) {
    auto* object = FindShown(name);
    if (!object) return name + " isn't shown";
    auto hits = Pointers::HitsAt(OnScreen(*object));
    if (hits.empty() || hits[0]->IsBelow(object) || object->IsBelow(hits[0])) return "";
    return name + " lies below " + hits[0]->Path();
}

// A window may be on its way, or the game may take no touches for a moment.
static Routine AwaitFree(std::string name) {
    for (double end = Clock::RealTime() + LongestWait; !Hindrance(name).empty(); co_await NextFrame())
        if (Clock::RealTime() > end) throw OperationException(Hindrance(name));
}

static Routine AwaitObject(std::string name) {
    for (double end = Clock::RealTime() + LongestWait; !FindShown(name); co_await NextFrame())
        if (Clock::RealTime() > end) throw OperationException(name + " isn't shown");
}

static Routine Tap(std::string name) {
    co_await AwaitFree(name);
    auto place = OnScreen(*FindShown(name));
    Touch(WindowEvent::FingerDown, place);
    Touch(WindowEvent::FingerUp, place);
    for (int frame = 0; frame < 3; ++frame) co_await NextFrame();
}

static Routine Drag(std::string name, std::string goal) {
    constexpr int Frames = 20;
    co_await AwaitFree(name);
    co_await AwaitObject(goal);
    auto from = OnScreen(*FindShown(name)), way = OnScreen(*FindShown(goal)) - from;
    Touch(WindowEvent::FingerDown, from);
    for (int frame = 1; frame <= Frames; ++frame) {
        co_await NextFrame();
        Touch(WindowEvent::FingerMoved, from + way * (float(frame) / Frames));
    }
    co_await NextFrame();
    Touch(WindowEvent::FingerUp, from + way);
    for (int frame = 0; frame < 3; ++frame) co_await NextFrame();
}

static Routine Await(double seconds) {
    double end = Clock::RealTime() + seconds;
    co_await Until([=] { return Clock::RealTime() >= end; });
}

Routine Play(std::vector<Step> steps, std::function<void(std::string path)> savePicture) {
    for (auto& [action, words] : steps) {
        if (action == "wait") co_await Await(ReadSeconds(words[0]));
        else if (action == "wait-for") co_await AwaitObject(words[0]);
        else if (action == "tap") co_await Tap(words[0]);
        else if (action == "drag") co_await Drag(words[0], words[1]);
        else if (action == "picture") savePicture(words[0]);
        else Frame::Quit();
    }
}

}
