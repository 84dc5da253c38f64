#include "client/arena/battleparts/camera_effect.h"
#include "client/arena/battleparts/flags_controller.h"
#include "client/arena/ui/battle_notices.h"
#include "client/arena/ui/bottom_panel_view.h"
#include "client/arena/ui/card_visualizer.h"
#include "client/arena/ui/chest_reward_panel.h"
#include "client/arena/ui/emoji_arena_element.h"
#include "client/rpc/battle_user/emoji.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/profile/events.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/lock_panel.h"
#include "client/ui/window_behaviour.h"
#include "engine/input/fingers.h"
#include "engine/ui/button.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

// The end of a match between two bases, in the real scene.
class BattleEnd : public ArenaTest {
protected:
    void SetUp() override {
        ArenaTest::SetUp();
        calls->OnPlaySpawnCard(SquadOf(1, SquadInfo::SquadType::Base, {0, -112}, 2000), WarringGroup::Player);
        calls->OnPlaySpawnCard(SquadOf(2, SquadInfo::SquadType::Base, {0, 112}, 2000), WarringGroup::Enemy);
    }
    void End(GameResults result, GameResultsType type, int medals) {
        auto args = New<GameResultArgs>();
        args->gameResults = result;
        args->gameResultsType = type;
        args->playerMedals = medals;
        game.Get<Profile>()->OnFinishBattle();
        game.Get<Profile>()->OnGameResult(args);
    }
    bool IsResultShown() { return FindFirst<ChestRewardPanel>()->isShowing; }
    int Medals() {
        int medals = 0;
        for (auto* one : FindFirst<FlagsToMedalsWindow>()->medalsParent->ChildList()) medals += one->IsActive();
        return medals;
    }
};

TEST_F(BattleEnd, AfterAFallenBaseMedalsComeFirst) {
    calls->OnShowEmoji(New<ShowEmojiArgs>("soldier_1", WarringGroup::Enemy));
    End(GameResults::Win, GameResultsType::DestroyBase, 3);
    EXPECT_EQ(field->destroyedBase.size(), 1u);
    calls->OnShowEmoji(New<ShowEmojiArgs>("soldier_2", WarringGroup::Enemy));
    EXPECT_NE(FindByName("emoji_soldier_2"), nullptr) << "he says something to his defeat";
    game.Pass(0.5f);
    EXPECT_NE(FindFirst<CameraEffect>()->object->LocalPosition().x, 0) << "it shakes on its way to the base";
    EXPECT_TRUE(FindFirst<EmojiArenaElement>()->Get<Animator>()->IsOn()) << "while all others stand still";
    game.Pass(2.4f);
    EXPECT_EQ(FindFirst<CameraEffect>()->object->LocalPosition(), (Vector3{0, 0, 67}));
    EXPECT_EQ(Medals(), 0);
    game.Pass(0.3f);
    EXPECT_EQ(Medals(), 1);
    game.Pass(2.8f);
    EXPECT_EQ(Medals(), 3) << "larger ones";
    EXPECT_FALSE(IsResultShown());
    game.Pass(0.5f);
    EXPECT_TRUE(IsResultShown());
    EXPECT_EQ(Medals(), 0) << "they would stick out behind it on an unfolded phone";
}

TEST_F(BattleEnd, AfterTakenFlagsTheResultComesAtOnce) {
    for (auto& flag : FindFirst<FlagsController>()->flags) flag->currentWarringGroup = WarringGroup::Player;
    FindFirst<FlagsController>()->flags.resize(3);
    End(GameResults::Win, GameResultsType::CaptureFlags, 3);
    EXPECT_TRUE(IsResultShown());
    EXPECT_EQ(Medals(), 1);
    game.Pass(0.3f);
    EXPECT_EQ(Medals(), 3);
}

TEST_F(BattleEnd, ClosesTheHand) {
    auto& hand = *FindFirst<BottomPanelView>();
    calls->OnStartBattle();
    calls->OnUpdateMobilPoints(10, 30, 0, 1);
    hand.AddCardsToHand({CardInfo::CardType::DeployRookie}, 0);
    auto* card = hand.GetListActiveCard()[0];
    hand.OnDownCard(*card);
    card->ShowLine();
    card->BeginDragHandler({500, 900});
    EXPECT_TRUE(hand.lanePanelObject->IsActive());
    game.Get<Profile>()->OnGameResultEventRates(New<GameResultEventRatesArgs>());
    EXPECT_FALSE(hand.lanePanelObject->IsActive());
    EXPECT_EQ(card->object->Parent(), hand.content[0]);
    EXPECT_TRUE(FindFirst<LockPanel>()->isLock);
    game.Pass(4);
    EXPECT_FALSE(FindFirst<LockPanel>()->isLock) << "so that the player can leave";
}

TEST_F(BattleEnd, WhoeverSeesNoResultCanLeave) {
    End(GameResults::Win, GameResultsType::DestroyBase, 0);
    FindFirst<ChestRewardPanel>()->battlepointsText = nullptr;  // which the result needs
    game.Pass(14);
    EXPECT_TRUE(FindFirst<LockPanel>()->isLock && !IsResultShown());
    game.Pass(2);
    EXPECT_FALSE(FindFirst<LockPanel>()->isLock);
}

TEST_F(BattleEnd, WhoWantsToLeaveIsAskedUntilThereIsAResult) {
    auto& question = *FindByName("LeaveBattleWnd")->Get<WindowBehaviour>();
    FindByName("Leave")->Get<Button>()->Click();
    game.Pass(0.3f);
    EXPECT_TRUE(question.isShowing);
    End(GameResults::Win, GameResultsType::DestroyBase, 3);
    EXPECT_FALSE(question.isShowing);
}

TEST_F(BattleEnd, TheBackKeyOnlyClosesTheQuestionWhetherToLeave) {
    auto& question = *FindByName("LeaveBattleWnd")->Get<WindowBehaviour>();
    for (bool wasShowing : {true, false}) {
        if (wasShowing) question.Show();
        Fingers::Take({.kind = WindowEvent::KeyDown, .key = WindowEvent::Escape});
        game.Pass(0.1f);
        EXPECT_FALSE(question.isShowing);
    }
}

TEST_F(BattleEnd, ADrawFellsNobody) {
    End(GameResults::Draw, GameResultsType::DestroyBase, 0);
    EXPECT_TRUE(field->destroyedBase.empty());
    game.Pass(3.1f);
    EXPECT_TRUE(IsResultShown());
}

TEST_F(BattleEnd, AnAlpineBattleNamesThePassThatWasTaken) {
    auto& warning = *FindFirst<BattleWarningWindow>();
    warning.Show(WarringGroup::Player);
    auto args = New<GameResultEventAlpsArgs>();
    args->result = GameResults::Win;
    args->stage = 2;
    game.Get<Profile>()->OnGameResultEventAlps(args);
    EXPECT_FALSE(warning.isShowing) << "there is nothing left to warn of";
    game.Pass(3.1f);
    EXPECT_EQ(FindFirst<ChestRewardPanel>()->noneReward->GetBelow<Text>()->text, "Second pass taken!");
}

TEST_F(BattleEnd, SuddenDeathMarksEachBaseOnceUntilTheEnd) {
    auto marks = [] { return CountShown("Skull"); };
    for (int time : {600, 580})  // the second one comes with a restored match
        calls->OnGetMatchAddTime(New<GetMatchAddTimeArgs>(time, 1));
    EXPECT_EQ(marks(), 2);
    game.Pass(0.5f);
    game.Get<Profile>()->OnFinishBattle();
    EXPECT_EQ(marks(), 0);
}

}
