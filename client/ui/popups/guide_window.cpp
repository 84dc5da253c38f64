#include "client/ui/popups/guide_window.h"
#include "common/strings.h"
#include "engine/motion/moves.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

constexpr float TurnTime = 0.2f;

void GuideWindow::Show(GuideType guideType) {
    _currentArray = guides[int(guideType)]->GetAllBelow<GuideScreen>(true);
    _currentScreen = 0;
    Tween::StopAll(content);
    content->opacity = 1;
    InitScreen();
    WindowBehaviour::Show();
}

// Behind the last page comes the first.
void GuideWindow::Turn(int pages) {
    int count = int(_currentArray.size());
    _currentScreen = (_currentScreen + pages + count) % count;
    Tween::StopAll(content);
    Fade(content.Get(), 0, TurnTime, {.onComplete = [this] {
        InitScreen();
        Fade(content.Get(), 1, TurnTime);
    }});
}

void GuideWindow::InitScreen() {
    auto& screen = *_currentArray[_currentScreen];
    screenImage->picture = screen.sprite;
    txtTitle->text = Strings::Get(screen.title);
    txtDescription->text = Strings::Get(screen.description);
}

}
