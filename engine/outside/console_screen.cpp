#include "engine/outside/console_screen.h"
#include "base/files/safe_file.h"
#include "base/log/log.h"
#include "engine/input/fingers.h"
#include "engine/outside/console.h"
#include "engine/outside/folders.h"

namespace Engine {

void ConsoleScreen::OnBegin() { command->onEnd.Add(this, &ConsoleScreen::OnCommand); }
void ConsoleScreen::OnDestroyed() { Console::isVisible = false; }

void ConsoleScreen::OnFrame() {
    lines->text = Log::Latest(100);
    if (!Pointers::areOn) HearFingers();
}

// The game doesn't listen to fingers while the console is there.
void ConsoleScreen::HearFingers() {
    for (auto& finger : std::vector(Fingers::All())) {
        PointerEvent event{.finger = finger.id, .position = finger.position, .change = finger.change};
        if (finger.phase == Finger::Moved) log->OnDrag(&event);
        if (finger.phase == Finger::Up) log->OnEndDrag(&event);
        if (finger.phase != Finger::Down) continue;
        log->OnBeginDrag(&event);
        auto hits = Pointers::HitsAt(finger.position);
        if (hits.empty() || !hits[0]->IsBelow(object)) continue;
        Pointers::Tell(Pointers::Nearest<IPointerClick>(hits[0]), &IPointerClick::OnPointerClick, &event);
    }
}

void ConsoleScreen::OnCommand(String text) {
    if (text.IsNullOrEmpty() || !Fingers::WentDown(WindowEvent::Enter)) return;
    Console::Debug("> " + text.Text());
    if (!Console::Run(text)) Console::Debug("Nobody knows this command.");
    command->SetValue("");
    command->Focus();
}

void ConsoleScreen::Save() {
    auto folder = Folders::persistent + "/log/";
    for (auto& file : Console::Export()) ReplaceFile(folder + file.name, file.content);
    Console::Debug("Saved in " + folder);
}

}
