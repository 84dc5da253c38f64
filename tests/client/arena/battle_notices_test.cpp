#include "client/arena/simulation/game_state.h"
#include "client/arena/ui/battle_notices.h"
#include "client/arena/ui/panel_fog_of_war.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_state.h"
#include "tests/support/ui_test.h"

namespace Kestrova::Client {

using BattleNotices = UiTest;

TEST_F(BattleNotices, ASecondWarningTakesThePlaceOfTheFirst) {
    Enter("    Warning use=windows/battle_warning\n");
    auto& warning = *Get<BattleWarningWindow>("Warning");
    for (auto side : {WarringGroup::Enemy, WarringGroup::Player, WarringGroup::Enemy}) {
        warning.Show(side);
        EXPECT_EQ(warning.warnigPlayer->IsActive(), side == WarringGroup::Player);
        EXPECT_EQ(warning.warnigEnemy->IsActive(), side == WarringGroup::Enemy);
    }
}

TEST_F(BattleNotices, MedalsHavePlacesByTheirNumber) {
    Enter("    Medals use=windows/flags_to_medals\n");
    auto& medals = *Get<FlagsToMedalsWindow>("Medals");
    for (auto [total, index, isThere] : {std::tuple{0, 0, false}, {1, 0, true}, {1, 1, false}, {3, 2, true},
                                         {3, -1, false}, {4, 3, true}, {5, 0, false}})
        EXPECT_EQ(medals.GetStartMedalPosition(total, index).has_value(), isThere) << total << " " << index;
}

class FogOfWar : public UiTest {
protected:
    void SetUp() override {
        Enter("    Fog use=widgets/fog_of_war_button\n");
        button = Get<PanelFogOfWar>("Fog");
        game.Get<GameState>()->InitPlayerState(player);
    }
    void SetFog(bool isShown) { battle.OnSetShowFogOfWar(New<SetShowFogOfWarArgs>(isShown)); }
    void Restore(int cooldown, int passed, bool isHidden = false) {
        button->RestoreFogOfWarPanel(New<FogOfWarRestoreArgs>(true, cooldown, passed, isHidden));
    }
    int Presses() {  // that counted, of two
        Tap("Button");
        Pass(0.3f);
        Tap("Button");
        Pass(0.3f);
        return std::exchange(player->countRadarUse, 0);
    }
    float Ring() { return button->imgFogOfWarProgress->fill; }

    BattleUser& battle = *game.Get<BattleUser>();
    PanelFogOfWar* button;
    Ref<GameState::Player> player = New<GameState::Player>(WarringGroup::Player);
};

TEST_F(FogOfWar, IsLiftedOnceForEachCharge) {
    EXPECT_EQ(Presses(), 0);
    battle.OnChargeBtnFogOfWar();
    EXPECT_EQ(Presses(), 0) << "there is no fog";
    SetFog(true);
    EXPECT_EQ(Presses(), 1);
    battle.OnSetBtnFogOfWarTime(New<SetBtnFogOfWarTimeArgs>(250));
    SetFog(true);
    Pass(12.5f);
    EXPECT_NEAR(Ring(), 0.5f, 0.01f);
    Pass(13);
    EXPECT_EQ(Ring(), 1);
    EXPECT_EQ(Presses(), 0) << "the server hasn't said so yet";
    battle.OnChargeBtnFogOfWar();
    EXPECT_TRUE(button->flareAnimator->IsActive());
    EXPECT_EQ(Presses(), 1);
}

TEST_F(FogOfWar, GoesOnInARestoredMatch) {
    Restore(300, 120);
    EXPECT_NEAR(Ring(), 0.4f, 0.01f);
    EXPECT_EQ(Presses(), 0);
    Pass(18);
    EXPECT_EQ(Ring(), 1);
    for (int cooldown : {300, 0}) {
        Restore(cooldown, cooldown);
        EXPECT_EQ(Ring(), 1);
        EXPECT_FALSE(button->flareAnimator->IsActive()) << "nobody has just charged it";
        EXPECT_EQ(Presses(), 1);
    }
    Restore(0, 0, true);
    EXPECT_FALSE(button->object->IsActive());
}

}
