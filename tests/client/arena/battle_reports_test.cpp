#include "client/arena/controllers/battle_reports.h"
#include "client/arena/controllers/player_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/rpc/battle_user/match_restore.h"
#include "client/rpc/profile/battle_result.h"
#include "tests/support/arena_test.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

class BattleReported : public ArenaTest {
protected:
    void SetUp() override {}  // each test enters by itself
    void Enter(const char* arena, BattleType type) {
        profile->playerData->typeLastBattle = type;
        ArenaTest::Enter(arena);
        reports = FindFirst<BattleReports>();
        Reported();
    }
    void End(GameResults result, int seconds) {
        GameResultArgs end;
        end.gameResults = result;
        end.chestType = ChestType::Soldier;
        end.opponentDeck = {New<UsageCardDeckElement>(CardType::DeployRookie, 1, 2)};
        reports->SendBattleEnd(end, seconds);
    }
    // The first words of each
    std::string Events(int words = 1) {
        std::string all;
        for (auto& event : Reported()) {
            size_t end = 0;
            for (int i = 0; i < words && end != event.npos; ++i) end = event.find(' ', end + 1);
            all += event.substr(0, end) + "\n";
        }
        return all;
    }
    BattleReports* reports = nullptr;
};

TEST_F(BattleReported, FromItsBeginningToItsEnd) {
    Enter("arena_1", BattleType::MainBattle);
    ArenaLoader::isWithBot = true;
    profile->SetBotDifficultyName(New<SetBotNameArgs>(2, 1, CardInfo::Nation::Germany));
    game.Get<GlobalController>()->isBeginBattle = true;
    FindFirst<PlayerController>()->SendBeginGame();
    EXPECT_EQ(Events(3), "battle_start 0 2_1_Germany\n");
    auto card = profile->GetCurrentDeck()[0];
    for (int i = 0; i < 3; ++i) reports->CardAnalyticsUpdateList(card, BattleInfo::Lane::Left, {});
    EXPECT_EQ(Events(), "battle_process\nbattle_process\nbattle_process\n");
    EXPECT_EQ(reports->GetUseCardsCount(), 3);
    reports->CardAnalyticsUpdateList(CardType::DeployBase, BattleInfo::Lane::Left, {});
    EXPECT_EQ(Events(), "");
    End(GameResults::Lose, 90);
    EXPECT_EQ(Events(5), "battle_loss 2_1_Germany 90 0 4\n");
    EXPECT_EQ(profile->playerData->typeLastBattle, BattleType::None);
}

TEST_F(BattleReported, OnlyAHardWinEarnsAnOffer) {
    Enter("arena_1", BattleType::RaidBattle);
    reports->CardAnalyticsUpdateList(profile->GetCurrentDeck()[0], BattleInfo::Lane::Left, {});
    EXPECT_EQ(Events(), "") << "of a raid";
    auto isOffered = [&] {
        auto& offers = profile->playerData->offersToShow;
        return !offers.IsNull() && offers.Contains("offer_hardwin");
    };
    End(GameResults::Win, 180);
    EXPECT_FALSE(isOffered());
    End(GameResults::Lose, 181);
    EXPECT_FALSE(isOffered());
    End(GameResults::Win, 181);
    EXPECT_TRUE(isOffered());
}

}
