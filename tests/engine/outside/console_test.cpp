#include "engine/objects/catalogue.h"
#include "engine/outside/console.h"
#include "tests/engine/scene_test.h"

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

using ConsoleTest = SceneTest;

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
