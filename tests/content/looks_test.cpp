#include <gtest/gtest.h>
#include "common/data/squad.h"
#include "engine/draw/effect.h"
#include "engine/draw/picture.h"
#include "engine/sound/clip.h"

using namespace Kestrova;

// Reading one reads all files of its kind, and a wrong line throws.
TEST(Looks, EverySquadHasAModelAndAPicture) {
    for (auto& type : Members<SquadInfo::SquadType>()) {
        if (type.name == "None") continue;
        EXPECT_TRUE(FindModel(type.name)) << type.name;
        EXPECT_TRUE(FindPicture(type.name)) << type.name;
    }
    EXPECT_TRUE(FindEffect("ExplosionSmall"));
    EXPECT_TRUE(FindClip("battle_music_1"));
    EXPECT_FALSE(FindPicture("no such picture"));
}
