#include "common/app_config.h"
#include "tests/support/fresh_core.h"

using namespace Kestrova;

TEST(AppConfig, IsOneObjectUnderBothItsTypes) {
    FreshCore game;
    EXPECT_EQ(game.Get<Vantrel::Config>(), game.Get<App::Config>());
    EXPECT_EQ(game.Get<App::Config>()->Core->AppNamespaces[0], "Kestrova");
}
