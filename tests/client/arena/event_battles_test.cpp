#include "client/arena/battleparts/squad.h"
#include "client/arena/controllers/squads_controller.h"
#include "client/arena/ui/death_time_panels.h"
#include "client/arena/ui/event_clocks.h"
#include "client/arena/ui/panel_emoji_spec.h"
#include "client/arena/ui/treasure_arena_panel.h"
#include "client/common/localisation/strings_initializer.h"
#include "client/common/params/parameter_lists.h"
#include "client/rpc/battle_user/battle_user.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/treasure_user/treasure_user.h"
#include "client/ui/game_timer.h"
#include "engine/scenes/find.h"
#include "engine/ui/button.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {

// What a treasure battle and a death-time battle show in place of the score, and the emoji of every battle.
class EventBattles : public LoggedIn {
protected:
    void SetUp() override {
        game.Get<StringsInitializer>();
        game.Content("scenes/test", R"(Battle: GameTimer + SquadsController + AudioManager audioDBs=battle|common
References use=catalogues/all
Camera tag=MainCamera: Camera isOrthographic size=100
Canvas tag=MainCanvas: Canvas
    Treasure use=widgets/treasure_hud
    DeathTime use=widgets/death_time_hud
    DeathTimeResult use=windows/death_time_result
    Emoji use=widgets/emoji_panel
    Spectators use=widgets/spectator_emoji
OverScene use=windows/over_scene
)");
        Scenes::Load("test");
        game.Frames(2);
    }
    template <class T> T& The() { return *FindFirst<T>(); }
    void Tick(int times) {
        while (times-- > 0) The<GameTimer>().Tick();
    }
    template <class T> String Shown() { return The<T>().template Get<Text>()->text; }
    static Ref<RewardElement> Reward(int ammo, int dogTags, int epicCards = 0) {
        auto reward = New<RewardElement>();
        reward->ammo = ammo;
        reward->dogTags = dogTags;
        if (epicCards) reward->cards.Add(New<RewardCards>(CardInfo::CardRarity::Epic, epicCards));
        return reward;
    }

    BattleUser& battle = *game.Get<BattleUser>();
};

TEST_F(EventBattles, ATreasureBattleCountsDown) {
    battle.OnInitTreasureBattleData(New<InitTreasureBattleDataArgs>(1800, 7));
    for (auto [ticks, shown] : {std::pair{1, "2:59"}, {1199, "1:00"}, {600, "0:00"}, {5, "0:00"}}) {
        Tick(ticks);
        EXPECT_EQ(Shown<TreasureArenaTimer>(), shown);
    }
    EXPECT_EQ(The<TreasureArenaTimer>().GetTimeMatch(), 180);
}

TEST_F(EventBattles, FallenEnemiesLeaveAmmunition) {
    using SquadType = SquadInfo::SquadType;
    auto& worth = game.Get<TreasureParamsList>()->treasureParams->ammoPerSquad;
    worth.Set("Rookie", 3);
    worth.Set("TigerTank", 30);
    worth.Remove("Sniper");
    battle.OnInitTreasureBattleData(New<InitTreasureBattleDataArgs>(1800, 7));
    auto& squad = *Scenes::Make("Squad")->Add<Squad>();
    auto fall = [&](WarringGroup side, SquadType type) {
        squad.warringGroup = side;
        squad.squadType = type;
        The<SquadsController>().OnSquadDestroy(squad);
        if (side == WarringGroup::Enemy) The<TreasureArenaPanel>().FlyAmmo(type, {});
        game.Pass(0.5f);
        int flying = int(The<TreasureArenaPanel>().showFlyPoint->GetAllBelow<Points>().size());
        game.Pass(1.5f);
        return std::to_string(flying) + " " + The<TreasureArenaPanel>().txtAmmo->text.Text();
    };
    EXPECT_EQ(fall(WarringGroup::Player, SquadType::Rookie), "0 7");
    EXPECT_EQ(fall(WarringGroup::Enemy, SquadType::Rookie), "3 10");
    EXPECT_EQ(fall(WarringGroup::Enemy, SquadType::TigerTank), "10 40") << "ten fly, and all are counted";
    EXPECT_EQ(fall(WarringGroup::Enemy, SquadType::Sniper), "0 40");
}

TEST_F(EventBattles, RewardsForLastingComeNearer) {
    List<Ref<TimeReward>> rewards = {New<TimeReward>(90, Reward(50, 0)), New<TimeReward>(10, Reward(0, 3))};
    for (int i = 0; i < 2; ++i) battle.OnInitTimeReward(600, rewards);  // the second one comes with a restored match
    game.Frames(1);
    EXPECT_EQ(FindAll<EventRewardLineElement>().size(), 2u);
    auto& reward = The<EventRewardLineElement>();
    EXPECT_EQ(reward.object->rectangle->anchoredPosition.x, 75);
    Tick(299);
    EXPECT_EQ(Shown<EventDeathTimeTimer>(), "1:29");
    EXPECT_EQ(reward.object->rectangle->anchoredPosition.x, 0.25f);
    Tick(1);
    EXPECT_EQ(Shown<EventDeathTimeTimer>(), "1:30");
    game.Pass(1.1f);
    EXPECT_EQ(FindAll<EventRewardLineElement>().size(), 0u);

    battle.OnInitTimeReward(35'999, {});
    Tick(1);
    EXPECT_EQ(Shown<EventDeathTimeTimer>(), "60:00");
}

TEST_F(EventBattles, TheResultSumsUpWhatIsAlike) {
    auto& result = The<DeathTimeRewardWnd>();
    result.Show({Reward(50, 0), Reward(0, 3), Reward(20, 0), Reward(0, 0, 1), Reward(0, 0, 2)}, 65, 600);
    game.Pass(0.1f);
    std::string rewards;
    for (auto* text : result.layoutParent->GetAllBelow<Text>()) rewards += text->text.Text() + " ";
    EXPECT_EQ(rewards, "x70 x3 x3 ");
    EXPECT_EQ(result.playerCurrentTimeText->text + " " + result.playerBestTimeText->text, "1:05 10:00");
    EXPECT_FALSE(result.playerNoRewardText->IsActive() || result.btnClickOk->isInteractable);
    game.Pass(1);
    EXPECT_TRUE(result.btnClickOk->isInteractable);
}

TEST_F(EventBattles, SendingAnEmojiClosesThePanel) {
    auto& panel = The<PanelEmoji>();
    std::string states;
    panel.OnChangeState.Add([&](bool isOpen) { states += isOpen ? "open " : "closed "; });
    panel.ChangeState();
    for (int taps = 0; taps < 2; ++taps) panel.content->Child(1)->Get<Button>()->Click();
    EXPECT_EQ(states, "open closed ");
    EXPECT_TRUE(server.Await("battleUser.sendEmoji"));
    panel.ShowEmoji("soldier_1", WarringGroup::Enemy);  // whose base is gone
    panel.ShowEmoji("nobody knows it", WarringGroup::None);
}

TEST_F(EventBattles, SpectatorsSendOneEmojiASecond) {
    auto& panel = The<PanelEmojiSpec>();
    auto restore = [&](bool isSpectator) {
        auto args = New<GetRestoreMatchDataArgs>();
        args->isSpectator = isSpectator;
        battle.OnGetRestoreMatchData(args);
        return panel.content->ChildCount();
    };
    EXPECT_EQ(restore(false), 0);
    EXPECT_EQ(restore(true), 4);
    panel.SendEmojiSpec("soldier_1");
    EXPECT_FALSE(panel.canvasGroupPnlEmoji->isInteractable);
    panel.ShowEmojiSpec("soldier_1");
    panel.ShowEmojiSpec("nobody knows it");
    EXPECT_EQ(panel.emojiArenaParent->ChildCount(), 1);
    game.Pass(1.1f);
    EXPECT_TRUE(panel.canvasGroupPnlEmoji->isInteractable);
    game.Pass(1.1f);
    EXPECT_EQ(panel.emojiArenaParent->ChildCount(), 0);
}

}
