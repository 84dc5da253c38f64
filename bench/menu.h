#pragma once
#include "bench/frames.h"
#include "bench/log_in.h"
#include "client/init/network_controller.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "engine/scenes/find.h"
#include "engine/time/clock.h"
#include "engine/window/display.h"

extern "C" int drawCalls;

// The main menu of a veteran. It is drawn with OpenGL functions that do nothing.
class Menu {
public:
    Menu() {
        Engine::Scenes::Load("main_menu");
        Pass(2);
        Engine::FindFirst<Kestrova::Client::NetworkController>()->SetEnabled(false);  // there is no line to watch
    }
    ~Menu() { Vantrel::Core::Destroy(); }

    void MoveTo(Kestrova::Client::PanelScreenType screen) {
        Engine::FindFirst<Kestrova::Client::HorizontalScrollSnap>()->MoveToScreen(int(screen));
        Pass(120);
    }
    void Pass(int frames) {
        for (int i = 0; i < frames; ++i) Engine::Frame::Run();
    }
    template <class Before> void Measure(int count, const char* things, Before before) {
        constexpr int frames = 300;
        drawCalls = 0;
        MeasureFrames(count, things, frames, before);
        std::printf("    %d draw calls\n", drawCalls / frames);
    }

private:
    struct Beginning {
        Beginning() {
            setenv("SDL_VIDEODRIVER", "offscreen", true);
            setenv("SDL_AUDIODRIVER", "dummy", true);
            Engine::Clock::UseManual(1 / 60.f);
            LogIn("veteran");
        }
    } beginning;
    struct Drawn : Engine::Display {
        Drawn() : Display("", 1080, 1920) { RunFrame(); }  // from now on each frame is drawn
    } display;
};
