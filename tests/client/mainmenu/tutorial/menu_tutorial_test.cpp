#include "client/common/global_controller.h"
#include "client/deck/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/mainmenu/change_name_window.h"
#include "client/mainmenu/chests/chest_slot_element.h"
#include "client/mainmenu/chests/menu_chest_controller.h"
#include "client/mainmenu/crates/open_crate_window.h"
#include "client/shop/arenas_info_window.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_panel.h"
#include "client/tutorial/tutorial_triggers_list.h"
#include "client/ui/button_click_handler.h"
#include "client/ui/horizontal_scroll_snap.h"
#include "client/ui/lock_panel.h"
#include "engine/outside/recorder.h"
#include "tests/support/session_test.h"

namespace Kestrova::Client {

using enum TriggerBoolParameters;

// A new player in the menu, who presses wherever the guide's finger points.
class MenuTutorialTest : public SessionTest {
protected:
    MenuTutorialTest() {
        server = std::make_unique<Server::GameServer>(Server::GameServer::Options{"newcomer", game.folder});
        Start();
    }
    // As the battles leave him
    void EnterAfterVictory(int step) {
        Start();
        game.Get<ProfileController>()->SetStepBattleTutorial(step);
        Set(std::array{is_completed_step_0, is_completed_step_1, is_completed_step_2}[step], true);
        Enter();
    }
    void Enter() {
        EnterMenu();
        panel = FindFirst<TutorialPanel>();
    }
    void Restart() {
        Start();
        Enter();
    }

    // True when there was something to do.
    bool Answer() {
        if (FindFirst<LockPanel>()->isLock) return false;
        auto* crate = FindFirst<OpenCrateWindow>();
        auto* arenas = FindFirst<ArenasInfoWindow>();
        auto* names = FindFirst<ChangeNameWindow>();
        if (panel->isShowing && !panel->isHiding) {
            auto& screen = *panel->currentBuilder;
            game.Tap(screen.closeOnClick ? *panel->object : *panel->hand->pointer);
        } else if (crate && crate->isShowing) game.Tap(*crate->object);
        else if (arenas && arenas->isShowing) arenas->OnBackClick();
        else if (names && names->isShowing) names->confirmBtn->ButtonPressed();
        else return false;
        return true;
    }
    // What he was told until then, by the numbers of the steps
    std::string Follow(const std::function<bool()>& isEnough) {
        std::string steps;
        for (int turn = 0; turn < 150 && !isEnough(); ++turn) {
            Pass(0.5f);
            Answer();
            steps += Told();
        }
        EXPECT_TRUE(isEnough()) << steps;
        return steps;
    }
    static std::string Told() {
        const std::string begin = "tutorial step ";
        std::string steps;
        for (auto& note : Recorder::TakeNotes())
            if (auto at = note.find(begin); at != note.npos) steps += note.substr(at + begin.size()) + " ";
        return steps;
    }
    std::function<bool()> Is(TriggerBoolParameters flag) {
        return [=, this] { return game.Get<TriggerSystem>()->GetBoolValue(flag) == true; };
    }
    void ExpectFree() {
        EXPECT_FALSE(panel->isShowing);
        EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
    }

    TutorialPanel* panel = nullptr;
};

TEST_F(MenuTutorialTest, LeadsFromTheFirstChestToTheDailyRewards) {
    EnterAfterVictory(0);
    Told();
    EXPECT_EQ(Follow(Is(is_upgrade_btn)), "12 13 14 15 16 17 ");
    EnterAfterVictory(1);
    EXPECT_EQ(Follow(Is(is_decks_general_properties)), "29 30 31 32 33 34 ");
    EnterAfterVictory(2);
    EXPECT_EQ(Follow(Is(is_name_player_end)), "45 46 ");
    EXPECT_FALSE(game.Get<GlobalController>()->isMainTutorialActive);
    Follow(Is(is_free_chest_end));
    FindFirst<HorizontalScrollSnap>()->MoveToScreen(2);
    Follow(Is(is_daily_end));
    Pass(5);
    ExpectFree();
}

}
