#include "client/common/profile/profile_data.h"
#include "client/mainmenu/points/points_fly.h"
#include "client/mainmenu/progress/level_up_window.h"
#include "client/ui/lock_panel.h"
#include "engine/ui/text.h"
#include "engine/window/screen.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

struct PointsFlyTest : MenuTest {
    PointsFly* points = FindFirst<PointsFly>();
    int ends = 0;

    void SetUp() override { points->OnCompletePointsFlight.Add([this] { ++ends; }); }
    int InFlight() const { return int(points->showFlyPoint->GetAllBelow<Points>().size()); }
    static std::string Shown(const char* counter) {
        return FindByPath("Canvas/Menu/Top/" + std::string(counter) + "/Amount")->Get<Text>()->text;
    }
};

TEST_F(PointsFlyTest, CountersRunAsTheirIconsLand) {
    profile->profileData->ammo = profile->profileData->dogTags = 500;
    struct { int gain, perOne, icons; } cases[] = {{7, 1, 7}, {100, 1, 20}, {20, 2, 10}};
    for (auto& [gain, perOne, icons] : cases) {
        points->FlyToUpMenuAmmo({}, 500 - gain, 500, perOne);
        points->FlyToUpMenuDogTag({}, 500 - gain, 500, perOne);
        EXPECT_EQ(Shown("Ammo"), std::to_string(500 - gain));
        game.Pass(0.6f);
        EXPECT_EQ(InFlight(), 2 * icons);
        game.Pass(2);
        EXPECT_EQ(InFlight(), 0);
        EXPECT_EQ(Shown("Ammo"), "500");
        EXPECT_EQ(Shown("DogTags"), "500");
    }
}

TEST_F(PointsFlyTest, TheyLandOnTheirCounters) {
    for (float height : {1920, 2400}) {
        Screen::size = {1080, height};
        game.Frames(2);
        for (auto& [marker, icon, fromMarker] :
             {std::tuple{"Ammo", "Ammo/Icon", Vector3()}, {"DogTags", "DogTags/Icon", Vector3()},
              {"Experience", "Shield", Vector3(50, -50, 0)}}) {
            auto& counter = *FindByPath(std::string("Canvas/Menu/Top/") + icon);
            auto middle = (counter.rectangle->Low() + counter.rectangle->High()) * 0.5f;
            auto& sky = *points->showFlyPoint;
            auto away = sky.World().At(sky.Child(marker)->LocalPosition() + fromMarker) -
                        counter.World().At({middle.x, middle.y, 0});
            EXPECT_LT(away.Length(), 10) << marker << " at " << height;
        }
    }
}

TEST_F(PointsFlyTest, ALevelUpLocksTheScreenUntilItsExperienceIsThere) {
    auto& lock = *FindFirst<LockPanel>();
    auto& window = *FindFirst<LevelUpWindow>();
    int64_t experience = profile->profileData->experience;
    for (int gain : {5, 0}) {  // what is too little for an icon ends at once
        profile->OnLevelUp(3);
        points->FlyToUpMenuExperience({}, experience - gain, experience);
        EXPECT_EQ(lock.isLock, gain > 0);
        game.Pass(0.5f);
        EXPECT_EQ(window.isShowing, gain == 0);
        game.Pass(1.5f);
        EXPECT_FALSE(lock.isLock);
        EXPECT_TRUE(window.isShowing);
        window.Hide();
    }
    EXPECT_EQ(ends, 2);
}

TEST_F(PointsFlyTest, AFlightWithoutFreeIconsEndsToo) {
    profile->profileData->ammo = 900;
    points->FlyToUpMenuAmmo({}, 0, 400, 1);
    points->FlyToUpMenuAmmo({}, 400, 900, 1);
    game.Pass(3);
    EXPECT_EQ(Shown("Ammo"), "900");
}

TEST_F(PointsFlyTest, MedalsShineBeforeTheyGo) {
    std::string heard;
    points->Fly(3, {}, {100, 100}, [&] { heard += "landed "; }, [&] { heard += "all"; }, 0.5f);
    game.Pass(0.6f);
    EXPECT_EQ(heard, "landed landed landed ");
    game.Pass(1);
    EXPECT_EQ(heard, "landed landed landed all");
    EXPECT_EQ(InFlight(), 0);
}

}
