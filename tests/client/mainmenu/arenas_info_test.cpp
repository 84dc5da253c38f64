#include "client/common/global_controller.h"
#include "client/mainmenu/road/arenas_info_window.h"
#include "client/mainmenu/settings/change_name_window.h"
#include "common/lists/arenas_info_list.h"
#include "common/strings.h"
#include "common/triggers/trigger_system.h"
#include "tests/client/mainmenu/menu_test.h"

namespace Kestrova::Client {

using Flag = TriggerBoolParameters;

struct ArenaLadderTest : MenuTest {
    ArenasInfoWindow& window = *FindFirst<ArenasInfoWindow>();
};

TEST_F(ArenaLadderTest, EachArenaTellsWhatItsBattlesBring) {
    auto& list = game.Get<ArenasInfoList>()->arenasInfoList;
    list[1]->cardList.Add(CardInfo::CardType::None);  // of a later version
    window.Show();
    window.Show();
    auto& arenas = window.arena->object->Parent()->ChildList();
    ASSERT_EQ(int(arenas.size()), list.Count() + 1) << "with the model, and each once";
    auto& rewards = *FindFirst<ArenaRewardWindow>();
    for (int i : {1, 0}) {
        CallByName(*arenas[i + 1]->Get<ArenaInfoView>(), "ClickReward");
        EXPECT_TRUE(rewards.isShowing);
        EXPECT_EQ(rewards.titleText->text, Strings::Get("str_arena_" + std::to_string(i) + "_name"));
        EXPECT_EQ(rewards.victoryRewardCountText->text, std::to_string(list[i]->ammoReward));
    }
}

TEST_F(ArenaLadderTest, TheTutorialGoesOnFromHereToThePlayersName) {
    auto& triggers = *game.Get<TriggerSystem>();
    game.Get<GlobalController>()->isMainTutorialActive = true;
    triggers.SetBoolParameter(Flag::is_list_arenas_start, true);
    for (auto flag : {Flag::is_list_arenas_end, Flag::is_name_player_end}) triggers.SetBoolParameter(flag, false);
    window.Show();
    game.Frames(5);
    window.Close();
    EXPECT_FALSE(window.isShowing);
    EXPECT_TRUE(FindFirst<ChangeNameWindow>()->isShowing);
}

}
