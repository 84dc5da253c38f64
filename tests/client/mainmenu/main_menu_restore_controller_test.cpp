#include "client/mainmenu/main_menu_restore_controller.h"
#include "engine/frame/frame.h"
#include "engine/scenes/scenes.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

TEST_F(LoggedIn, TheMenuAsksForTheTimeWhenThePlayerReturns) {
    Scenes::Make("menu")->Add<MainMenuRestoreController>();
    game.Frames(1);
    Frame::Leave();
    Frame::Return();
    game.Frames(1);
    EXPECT_TRUE(server.Await("profile.restoreMainMenu"));
}

}
