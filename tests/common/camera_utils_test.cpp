#include "common/camera_utils.h"
#include "tests/support/scene_test.h"

namespace Kestrova::Client {

using CameraUtilsTest = Engine::SceneTest;

TEST_F(CameraUtilsTest, ABoxOfTheWorldIsMeasuredOnTheMainCanvas) {
    Show(R"(
Eye tag=MainCamera at=0,0,-10: Camera isOrthographic size=480
Canvas tag=MainCanvas: Canvas
)");
    auto size = CameraUtils::BoundsToScreenSize({5, 5, 0}, {50, 20, 1});
    EXPECT_NEAR(size.x, 200, 0.01);
    EXPECT_NEAR(size.y, 80, 0.01);
}

}
