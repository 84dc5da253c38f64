#include "client/arena/ui/chest_reward_panel.h"
#include "client/common/global_controller.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/params/parameter_lists.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/profile/battle_result.h"
#include "common/content/references_containers.h"
#include "engine/draw/picture.h"
#include "engine/scenes/find.h"
#include "engine/ui/image.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

class BattleResult : public LoggedIn {
protected:
    void SetUp() override {
        game.Get<StringsInitializer>();
        game.Content("scenes/test", "Canvas: Canvas\n    BattleResult use=windows/battle_result\n"
                                    "References use=catalogues/all\nSound: AudioManager audioDBs=battle\n"
                                    "OverScene use=windows/over_scene\n");
        Scenes::Load("test");
        game.Frames(2);
        panel = FindFirst<ChestRewardPanel>();
    }
    void End(GameResults result, BattleType battle, int ammo = 0, ChestType chest = ChestType::None,
             bool isShowNoneChest = false, const char* noChest = "") {
        GameResultArgs end;
        end.gameResults = result;
        end.battleType = battle;
        end.ammo = ammo;
        end.battlePoints = -12;
        end.chestType = chest;
        end.isShowNoneChest = isShowNoneChest;
        panel->Show(end, "Bob", 0, noChest);
        game.Pass(1);
    }
    // What the player gets: "Ammo +20, ChestName Soldier's Chest"
    std::string Rewards() {
        std::string all;
        for (auto* text : panel->pnlReward->GetAllBelow<Text>())
            all += (all.empty() ? "" : ", ") + text->object->Parent()->name.Text() + " " + text->text.Text();
        return all;
    }

    ChestRewardPanel* panel;
};

TEST_F(BattleResult, BringsWhatFitsTheBattle) {
    using Battle = BattleType;
    struct {
        Battle battle;
        int ammo;
        ChestType chest;
        bool showsNone;
        const char* noChest;
        std::string rewards;
    } cases[] = {
        {Battle::MainBattle, 20, ChestType::Soldier, false, "", "Chest Soldier's Chest, Ammo +20"},
        {Battle::MainBattle, 0, ChestType::None, true, "", "Chest No free place for a chest"},
        {Battle::MainBattle, 5, ChestType::None, false, "", "Ammo +5"},
        {Battle::None, 0, ChestType::None, false, "Pass taken!", "NoReward Pass taken!"},
        {Battle::FriendlyBattle, 20, ChestType::Soldier, false, "", ""},
        {Battle::TreasureBattle, 0, ChestType::None, false, "", "Ammo +0"},
        {Battle::RaidBattle, 3, ChestType::None, false, "", "Ammo +3"}};
    for (auto& one : cases) {
        End(GameResults::Win, one.battle, one.ammo, one.chest, one.showsNone, one.noChest);
        EXPECT_EQ(Rewards(), one.rewards) << NameOf(one.battle);
        EXPECT_EQ(panel->btnClickOkText->TextComponent->text,
                  one.battle == Battle::FriendlyBattle ? "OK" : "Take it");
    }
    End(GameResults::Lose, Battle::MainBattle);
    EXPECT_EQ(Rewards(), "");
    EXPECT_EQ(panel->resultText->TextComponent->text, "Defeat");
    EXPECT_EQ(panel->battlepointsText->text, "-12");
}

TEST_F(BattleResult, IsADefeatFromItsFirstFrame) {
    GameResultArgs end;
    end.gameResults = GameResults::Lose;
    panel->Show(end, "Bob");
    game.Frames(1);
    EXPECT_EQ(panel->initialScreen->object->Find("Header")->Get<Image>()->picture, FindPicture("ribbon_lose"));
}

TEST_F(BattleResult, ShowsAsManyMedalsAsCame) {
    for (int medals : {2, 0, 3}) {
        GameResultArgs end;
        end.gameResults = GameResults::Win;
        end.playerMedals = medals;
        panel->Show(end, "Bob");
        game.Pass(1);
        EXPECT_EQ(CountShown("Medal"), 1 + medals) << "and what holds them";
    }
}

TEST_F(BattleResult, HearsOfTheClansRewardAlsoAfterwards) {
    End(GameResults::Win, BattleType::ClanBattle);
    EXPECT_EQ(Rewards(), "Influence +0");
    auto args = New<EndClanBattleArgs>();
    args->influencePoints = 40;
    profile->OnEndClanBattle(args);
    EXPECT_EQ(Rewards(), "Influence +40");
}

TEST_F(BattleResult, LeadsToTheMenu) {
    FindFirst<ReferencesContainers>()->iconResourcesCommon = nullptr;
    EXPECT_ANY_THROW(End(GameResults::Win, BattleType::MainBattle, 0, ChestType::Soldier));
    game.Pass(1);
    EXPECT_TRUE(panel->btnClickOk->isInteractable) << "whatever it can't show";
    End(GameResults::Draw, BattleType::MainBattle);
    game.Tap(*panel->btnClickOk->object);
    game.Pass(0.3f);
    EXPECT_EQ(game.Get<GlobalController>()->sceneLoadName, "main_menu");
    EXPECT_TRUE(game.Await([] { return Scenes::ActiveName() == "main_menu"; }));
}

}
