#include "client/arena/controllers/arena_loader.h"
#include "client/common/localisation/strings_getter.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/rpc/battle_user/battle_user.h"
#include "common/triggers/trigger_system.h"
#include "engine/motion/animator.h"
#include "engine/scenes/resources.h"
#include "engine/scenes/scenes.h"
#include "tests/support/fresh_core.h"
#include "tests/support/languages.h"

namespace Kestrova::Client {

// Whatever doesn't fit in a file throws when it is read.
TEST(Content, EveryTemplateCanBeReadAndHasItsTexts) {
    FreshCore game;
    game.Start<StringsInitializer>();
    auto check = [](const String& file) {
        for (auto* getter : Template::Get(file).All().GetAllBelow<StringsGetter>(true))
            for (auto& locale : Languages()) {
                if (!getter->updateOnStart) continue;
                Strings::Instance().SetLocale(locale);
                EXPECT_NE(Strings::Get(getter->textId), getter->textId) << file << ", " << locale;
            }
    };
    for (auto* folder : {"arenas", "sample", "scenes", "widgets", "windows"})
        for (auto& file : Resources::All(folder)) EXPECT_NO_THROW(check(file));
}

// What a track doesn't find stands still, and nothing says so.
TEST(Content, EveryMotionFindsWhatItMoves) {
    auto check = [](const Animator& animator, const String& file) {
        for (auto& state : animator.motions->states) {
            if (!state.clip) continue;
            for (auto& track : state.clip->tracks)
                EXPECT_TRUE(track.path.IsNullOrEmpty() || animator.object->Find(track.path))
                    << file << ": " << animator.object->Path() << " has no " << track.path;
        }
    };
    for (auto* folder : {"arenas", "battle", "combatants", "scenes", "widgets", "windows"})
        for (auto& file : Resources::All(folder))
            for (auto* animator : Template::Get(file).All().GetAllBelow<Animator>(true))
                if (animator->motions) check(*animator, file);
}

TEST(Content, EverySceneRunsWithoutAFailure) {
    for (auto& file : Resources::All("scenes")) {
        FreshCore game;
        game.Start<StringsInitializer, TriggerSystem, BattleUser>();
        ArenaLoader::arenaName = "arena_1";
        Scenes::Load(file.Text().substr(sizeof "scenes"));
        game.Frames(20);
        auto log = game.TakeLog();
        EXPECT_EQ(log.find("error: "), std::string::npos) << file << "\n" << log;
    }
}

}
