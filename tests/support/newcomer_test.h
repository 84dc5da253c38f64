#pragma once
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "client/steps.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/lock_panel.h"
#include "client/ui/window_line_controller.h"
#include "engine/outside/recorder.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

// A new player, who does what the guide tells him.
class NewcomerTest : public SessionTest {
protected:
    NewcomerTest() {
        server = std::make_unique<Server::GameServer>(Server::GameServer::Options{"newcomer", game.folder});
        Start();
    }
    // The same steps as for the program's --do
    void Do(const std::string& steps) {
        auto routine = Play(ReadSteps(steps), [](auto) {});
        for (bool goesOn = routine.Step(); goesOn; Pass(0.02f))
            if (routine.IsDue(false)) goesOn = routine.Step();
    }

    // In the menu he presses where the guide's finger points, and closes what he has seen.
    void Answer() {
        auto* lock = FindFirst<LockPanel>();
        if (!lock || lock->isLock) return;
        auto* panel = FindFirst<TutorialPanel>();
        auto isOpen = [](auto* window) { return window && window->isShowing; };
        if (panel->isShowing) {
            if (panel->isHiding) return;
            game.Tap(panel->currentBuilder->closeOnClick ? *panel->object : *panel->hand->pointer);
        } else if (auto* crate = FindFirst<OpenCrateWindow>(); isOpen(crate)) game.Tap(*crate->object);
        else if (auto* arenas = FindFirst<ArenasInfoWindow>(); isOpen(arenas)) arenas->Close();
        else if (auto* names = FindFirst<ChangeNameWindow>(); isOpen(names)) names->confirmBtn->ButtonPressed();
        else FindFirst<WindowLineController>()->HideCurrentWnd();  // news, offers and the like
    }
    // Until it is so. Tells the numbers of the steps that were over by then.
    std::string Follow(const std::function<bool()>& isSo) {
        std::string steps = Told();
        for (int turn = 0; turn < 150 && !isSo(); ++turn) {
            Pass(0.5f);
            if (!isSo()) Answer();  // which closes windows
            steps += Told();
        }
        EXPECT_TRUE(isSo()) << steps;
        return steps;
    }
    static std::string Told() {
        const std::string begin = "tutorial step ";
        std::string steps;
        for (auto& note : Recorder::TakeNotes())
            if (auto at = note.find(begin); at != note.npos) steps += note.substr(at + begin.size()) + " ";
        return steps;
    }
    std::function<bool()> Is(TriggerBoolParameters flag) {
        return [=, this] { return game.Get<TriggerSystem>()->GetBoolValue(flag) == true; };
    }
};

}
