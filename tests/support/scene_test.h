#pragma once
#include <gtest/gtest.h>
#include "engine/frame/frame.h"
#include "engine/input/fingers.h"
#include "engine/scenes/find.h"
#include "engine/scenes/resources.h"
#include "engine/time/clock.h"
#include "engine/window/screen.h"

namespace Engine {

// Runs a scene by hand: frames of 0.1 s, on a screen as large as the interface was drawn for.
class SceneTest : public testing::Test {
protected:
    void SetUp() override {
        Frame::Reset();
        Clock::UseManual(0.1f);
        Screen::size = {1080, 1920};
    }
    void TearDown() override {
        Frame::Reset();
        Resources::replaced.clear();
    }

    static void Show(std::string_view text) {
        static std::vector<std::unique_ptr<Template>> templates;  // copies may still refer to them
        templates.push_back(Template::Read(text));
        for (auto* top : templates.back()->All().Children()) Scenes::Copy(*top);
        Frame::Run();
    }
    template <class T> static T* Get(std::string_view name) { return FindByName(name)->Get<T>(); }

    static void Run(int frames = 1) {
        while (frames-- > 0) Frame::Run();
    }

    // A finger, each step in a frame of its own
    static void Press(Vector2 place, int finger = 0) { Feed(WindowEvent::FingerDown, place, finger); }
    static void Move(Vector2 place, int finger = 0) { Feed(WindowEvent::FingerMoved, place, finger); }
    static void Release(Vector2 place, int finger = 0) { Feed(WindowEvent::FingerUp, place, finger); }
    static void Tap(Vector2 place) {
        Press(place);
        Release(place);
    }

private:
    static void Feed(WindowEvent::Kind kind, Vector2 place, int finger) {
        Fingers::Take({.kind = kind, .finger = finger, .place = place});
        Frame::Run();
    }
};

}
