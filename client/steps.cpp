#include "client/steps.h"
#include <map>
#include <sstream>
#include "base/text/markup.h"
#include "base/text/number.h"
#include "base/values/exceptions.h"
#include "client/tutorial/tutorial_interaction_zone.h"
#include "client/ui/window_line_controller.h"
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/input/pointer.h"
#include "engine/outside/console.h"
#include "engine/scenes/find.h"
#include "engine/space/camera.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group_fader.h"
#include "engine/ui/text.h"
#include "engine/window/screen.h"
#include "framework/injection/mask_finder.h"

namespace Kestrova::Client {

constexpr double LongestWait = 30;  // seconds

double ReadSeconds(const std::string& text) {
    if (auto seconds = ToNumber<double>(text)) return *seconds;
    throw FormatException("'" + text + "' is no number of seconds");
}

static std::optional<Vector2> ReadPoint(const std::string& text) {
    auto comma = std::min(text.find(','), text.size() - 1);
    auto x = ToNumber<float>(text.substr(0, comma)), y = ToNumber<float>(text.substr(comma + 1));
    return x && y ? std::optional(Vector2{*x, *y}) : std::nullopt;
}

Vector2 ReadSize(const std::string& text) {
    auto size = ReadPoint(text);
    if (!size || size->x < 100 || size->y < 100) throw FormatException("'" + text + "' is no size of a screen");
    return Screen::Within(*size);
}

std::vector<Step> ReadSteps(const std::string& text) {
    static const std::map<std::string, size_t> wordsOf = {
        {"wait", 1}, {"wait-for", 1}, {"tap", 1}, {"hold", 2}, {"drag", 2}, {"type", 1}, {"back", 0},
        {"clear", 0}, {"call", 1}, {"look", 1}, {"screen", 1}, {"picture", 1}, {"quit", 0}};
    std::vector<Step> steps;
    std::istringstream all(text);
    for (std::string part; std::getline(all, part, ';');) {
        std::istringstream words(part);
        Step step;
        if (!(words >> step.action)) continue;
        if (std::string text; step.action == "type" && std::getline(words >> std::ws, text)) step.words.push_back(text);
        for (std::string word; words >> word;) step.words.push_back(word);
        auto known = wordsOf.find(step.action);
        if (known == wordsOf.end() || known->second != step.words.size())
            throw FormatException("I don't understand the step '" + part + "'; --help lists them");
        if (step.action == "wait" || step.action == "hold") ReadSeconds(step.words.back());
        if (step.action == "screen") ReadSize(step.words[0]);
        if (step.action == "look" && !ReadPoint(step.words[0]))
            throw FormatException("'" + step.words[0] + "' is no point");
        steps.push_back(std::move(step));
    }
    return steps;
}

// Pages of the menu that lie aside are active, too, and so is what has faded out.
static bool IsDrawn(const SceneObject& object) {
    for (auto* above = &object; above; above = above->Parent()) {
        if (auto* canvas = above->Get<Canvas>(); canvas && !canvas->isDrawn) return false;
        if (auto* fader = above->Get<GroupFader>(); fader && fader->opacity <= 0) return false;
    }
    return true;
}

static SceneObject* FindShown(const std::string& name) {
    SceneObject* found = nullptr;
    ForActiveObjects([&](SceneObject& object) {
        if (object.Path().ends_with("/" + name) && IsDrawn(object)) found = &object;
        return found != nullptr;
    });
    return found;
}

static Vector2 OnScreen(Vector3 place, const std::string& what) {
    auto* camera = Camera::Main();
    if (!camera) throw OperationException("no camera sees " + what);
    auto point = camera->ToScreen(place);
    return {point.x, point.y};
}

Vector2 OnScreen(const SceneObject& object) {
    Vector3 middle;
    if (auto* room = object.rectangle.get()) {
        auto at = (room->Low() + room->High()) * 0.5f;
        middle = {at.x, at.y, 0};
    }
    Vector3 place = object.World().At(middle);
    auto* canvas = object.GetAbove<Canvas>();
    while (canvas && !canvas->IsTop()) canvas = canvas->object->Parent()->GetAbove<Canvas>();
    if (!canvas || canvas->kind != Canvas::Kind::OnScreen) return OnScreen(place, object.Path());
    return {place.x, place.y};
}

static void Touch(WindowEvent::Kind kind, Vector2 place) { Fingers::Take({.kind = kind, .place = place}); }

// What lies over an object takes the finger, as it does on a phone. Empty when the object can be touched.
static std::string Hindrance(const std::string& name) {
    auto* object = FindShown(name);
    if (!object) return name + " isn't shown";
    if (!Pointers::areOn) return name + " can't be touched now";
    auto place = OnScreen(*object);
    if (std::min(place.x, place.y) < 0 || place.x > Screen::size.x || place.y > Screen::size.y)
        return name + " lies beside the screen";
    auto hits = Pointers::HitsAt(place);
    auto* zone = hits.empty() ? nullptr : hits[0]->Get<TutorialInteractionZone>();
    if (zone && zone->ignoreInput) return name + " can't be touched now";
    if (hits.empty() || zone || hits[0]->IsBelow(object) || object->IsBelow(hits[0])) return "";
    return name + " lies below " + hits[0]->Path();
}

// A window or a screen may be on its way, or the game may take no touches for a moment.
static Routine AwaitFree(std::string name) {
    for (double end = Clock::RealTime() + LongestWait; !Hindrance(name).empty(); co_await NextFrame())
        if (Clock::RealTime() > end) throw OperationException(Hindrance(name));
}

// Changes while the window of an object fades in, or the shade behind it.
static float OpacityAround(const SceneObject& object) {
    float sum = 0;
    for (auto* above = object.Parent(); above; above = above->Parent())
        for (auto* part : above->ChildList())
            if (auto* fader = part->Get<GroupFader>()) sum += fader->opacity;
    return sum;
}

static Routine AwaitObject(std::string name) {
    std::optional<float> before;
    for (double end = Clock::RealTime() + LongestWait;; co_await NextFrame()) {
        auto* object = FindShown(name);
        auto now = object ? std::optional(OpacityAround(*object)) : std::nullopt;
        if (now && now == before) co_return;
        before = now;
        if (Clock::RealTime() > end) throw OperationException(name + (now ? " fades for ever" : " isn't shown"));
    }
}

static Routine Await(double seconds) {
    double end = Clock::RealTime() + seconds;
    co_await Until([=] { return Clock::RealTime() >= end; });
}

static Routine SomeFrames() {
    for (int frame = 0; frame < 3; ++frame) co_await NextFrame();
}

static Routine Hold(std::string name, double seconds) {
    co_await AwaitFree(name);
    auto place = OnScreen(*FindShown(name));
    Touch(WindowEvent::FingerDown, place);
    if (seconds) co_await Await(seconds);
    Touch(WindowEvent::FingerUp, place);
    co_await SomeFrames();
}

// Where a drag ends: "-5,12" lies on the field.
static Routine FindGoal(std::string goal, Vector2* place) {
    if (auto point = ReadPoint(goal)) {
        *place = OnScreen({point->x, 0, point->y}, "the field");
    } else {
        co_await AwaitObject(goal);
        *place = OnScreen(*FindShown(goal));
    }
}

static Routine Drag(std::string name, std::string goal) {
    constexpr int Frames = 20;
    co_await AwaitFree(name);
    Vector2 to;
    co_await FindGoal(goal, &to);
    auto from = OnScreen(*FindShown(name)), way = to - from;
    Touch(WindowEvent::FingerDown, from);
    for (int frame = 1; frame <= Frames; ++frame) {
        co_await NextFrame();
        Touch(WindowEvent::FingerMoved, from + way * (float(frame) / Frames));
    }
    co_await NextFrame();
    Touch(WindowEvent::FingerUp, to);
    co_await SomeFrames();
}

static Routine Unfold(Vector2 size) {
    Screen::size = size;
    co_await SomeFrames();
}

static Routine Press(int key) {
    Fingers::Take({.kind = WindowEvent::KeyDown, .key = key});
    Fingers::Take({.kind = WindowEvent::KeyUp, .key = key});
    co_await SomeFrames();
}

static Routine Type(std::string text) {
    Fingers::Take({.kind = WindowEvent::Text, .text = text});
    co_await Press(WindowEvent::Enter);
}

// How many they are depends on the player. Each comes a moment after the one before it.
static Routine CloseWindows() {
    constexpr int Most = 10;
    for (int closed = 0; closed < Most; ++closed) {
        co_await Await(1);
        auto* windows = FindFirst<WindowLineController>();
        if (!windows || !windows->IsActiveShowWindow()) co_return;
        windows->HideCurrentWnd();
    }
}

void CallByText(const std::string& text) {
    auto dot = text.find('.'), open = std::min(text.find('('), text.size());
    if (dot == text.npos || dot > open) throw ArgumentException(text + " is no call");
    auto name = text.substr(0, dot), operation = text.substr(dot + 1, open - dot - 1);
    auto* callee = FindOrThrow(name)->FindCallee(operation);
    if (!callee) throw ArgumentException(name + " has no operation " + operation);
    std::vector<String> arguments;
    std::istringstream in(text.substr(open));
    in.ignore();
    for (std::string one; std::getline(in, one, ',');) arguments.push_back(one.substr(0, one.find(')')));
    CallByName(*callee, operation, arguments);
}

// Names that lead from a thing on a picture to its line below content/ and to its class.
static void Describe(Vector2 pixel) {
    for (auto* object : Pointers::SeenAt({pixel.x, Screen::size.y - pixel.y})) {
        std::string line = object->Path() + ":";
        for (auto& component : object->ComponentList()) line += " " + std::string(component->Table().name);
        if (auto* label = object->Get<Text>()) line += " '" + label->text.Text() + "'";
        std::ranges::replace(line, TagStart, '<');
        Console::Debug(line);
    }
}

static Routine Do(const std::string& action, const std::vector<std::string>& words) {
    if (action == "wait") return Await(ReadSeconds(words[0]));
    if (action == "wait-for") return AwaitObject(words[0]);
    if (action == "tap") return Hold(words[0], 0);
    if (action == "hold") return Hold(words[0], ReadSeconds(words[1]));
    if (action == "drag") return Drag(words[0], words[1]);
    if (action == "type") return Type(words[0]);
    if (action == "screen") return Unfold(ReadSize(words[0]));
    if (action == "clear") return CloseWindows();
    return Press(WindowEvent::Escape);
}

Routine Play(std::vector<Step> steps, std::function<void(std::string path)> savePicture) {
    for (auto& [action, words] : steps) try {
        if (action == "picture") savePicture(words[0]);
        else if (action == "call") CallByText(words[0]);
        else if (action == "look") Describe(*ReadPoint(words[0]));
        else if (action == "quit") Frame::Quit();
        else co_await Do(action, words);
    } catch (const std::exception& fault) {
        throw OperationException("Step '" + action + (words.empty() ? "" : " " + words[0]) + "': " + fault.what());
    }
}

}
