#include "client/common/display_resolution_controller.h"
#include "client/common/global_controller.h"
#include "client/common/global_scene_object.h"
#include "engine/outside/remote_settings.h"
#include "engine/scenes/find.h"
#include "engine/window/screen.h"
#include "tests/support/fresh_core.h"

namespace Kestrova::Client {

TEST(DisplayResolutionController, KnowsTheShapesOfScreens) {
    struct {
        Vector2 size;
        TypeAspectRatio shape;
        bool isSpecialTop;
    } cases[] = {
        {{1080, 1920}, TypeAspectRatio::Wide, false},     {{1000, 1800}, TypeAspectRatio::Wide, false},
        {{1080, 2000}, TypeAspectRatio::Middle, false},   {{1080, 2160}, TypeAspectRatio::LiteTall, false},
        {{1080, 2280}, TypeAspectRatio::LiteTall, true},  {{1000, 2075}, TypeAspectRatio::LiteTall, true},
        {{1080, 2340}, TypeAspectRatio::Tall, false},
    };
    for (auto& [size, shape, isSpecialTop] : cases) {
        Screen::size = size;
        DisplayResolutionController display;
        EXPECT_EQ(display.typeAspectRatio(), shape) << size.y / size.x;
        EXPECT_EQ(display.isSpecialTop(), isSpecialTop) << size.y / size.x;
    }
}

TEST(GlobalSceneObject, StaysTheOnlyOne) {
    FreshCore game;
    game.Start<GlobalController>();
    auto* first = Scenes::Make("Global")->Add<GlobalSceneObject>();
    game.Frames(1);
    String session = GlobalSceneObject::clientSessionId;
    RemoteSettings::Update({{"rentCardOnAds", false}});
    EXPECT_FALSE(GlobalSceneObject::isRentCardOnAds);
    EXPECT_TRUE(GlobalSceneObject::isSwapOnAds);

    Scenes::Make("Global")->Add<GlobalSceneObject>();  // "init" is loaded again
    game.Frames(2);
    EXPECT_EQ(FindAll<GlobalSceneObject>(), std::vector{first});
    EXPECT_EQ(GlobalSceneObject::clientSessionId, session);
    EXPECT_TRUE(GlobalSceneObject::isRentCardOnAds);
}

// The developer panel does it, and the player's place in the game stays.
TEST(GlobalController, CanBeginAnew) {
    FreshCore game;
    game.Start<GlobalController>();
    auto& global = *game.Get<GlobalController>();
    global.isRestoreMode = global.isFriendlyBattle = true;
    global.SetSceneLoadName("arena");
    global.innerTab.Set(PanelScreenType::Shop, 2);
    global.SetChestChargeTime(1, 2, 3);
    global.OnInjected();
    EXPECT_TRUE(global.isRestoreMode);
    EXPECT_FALSE(global.isFriendlyBattle);
    EXPECT_EQ(global.GetSceneLoadName(), "arena");
    EXPECT_EQ(global.innerTab.Get(PanelScreenType::Shop, -1), 0);
    EXPECT_EQ(global.GetChestChargeTime().slot, -1);
}

}
