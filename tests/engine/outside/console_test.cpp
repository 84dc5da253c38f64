#include "engine/input/pointer.h"
#include "engine/objects/catalogue.h"
#include "engine/outside/console.h"
#include "engine/ui/input_field.h"
#include "tests/support/fresh_core.h"
#include "tests/support/scene_test.h"

using namespace Engine;

namespace {

class Music : public Component {
public:
    CLASS(Music, Component)
    CALLS(PlayAt)
    void PlayAt(String name, float volume) { heard = name.Text() + " " + std::to_string(int(volume * 10)); }
    static inline std::string heard;
};

CLASS_CATALOGUE(ConsoleTest) {
    Component<Music>();
}

class ConsoleTest : public SceneTest {
    FreshCore game;  // for the buttons of the console's screen
};

}

TEST_F(ConsoleTest, CommandsReachTheirObjectWhileItLives) {
    Show("Music: Music");
    Console::AddCommands(Get<Music>("Music"));
    EXPECT_TRUE(Console::Run("PlayAt menu 0.5"));
    EXPECT_EQ(Music::heard, "menu 5");
    EXPECT_FALSE(Console::Run("Sing"));
    Destroy(FindByName("Music"));
    EXPECT_FALSE(Console::Run("PlayAt menu 0.5"));
}

// The game switches its own fingers off while the console is there.
TEST_F(ConsoleTest, ItsScreenTakesCommandsUntilItIsClosed) {
    Show("Music: Music\nMenu: Canvas\n    Back: Image\n");
    Console::AddCommands(Get<Music>("Music"));
    Console::Show();
    Console::Show();
    Pointers::areOn = false;
    Run();
    Tap({540, 100});
    Fingers::Take({.kind = WindowEvent::Text, .text = "PlayAt battle 0.7"});
    Run();
    Fingers::Take({.kind = WindowEvent::KeyDown, .key = WindowEvent::Enter});
    Run();
    EXPECT_EQ(Music::heard, "battle 7");
    EXPECT_EQ(Get<InputField>("Command")->Value(), "");

    Tap({1000, 1850});
    EXPECT_FALSE(Console::isVisible);
    EXPECT_EQ(FindByName("Console"), nullptr);
    Pointers::areOn = true;
}
