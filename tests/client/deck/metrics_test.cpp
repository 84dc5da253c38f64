#include "client/common/localisation/strings_initializer.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/metrics/metric_window.h"
#include "engine/scenes/find.h"
#include "tests/support/logged_in.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;

class MetricsTest : public LoggedIn {
protected:
    MetricsTest() {
        game.Content("scenes/test", "Canvas: Canvas\n    MetricWnd use=windows/metric_wnd\nReferences use=catalogues/all\n");
        game.Get<StringsInitializer>();
        Scenes::Load("test");
        game.Frames(2);
        FindFirst<MetricWindow>()->WindowBehaviour::Show();
    }

    // The rows of a card that can be upgraded, as a player reads them: "Health 190 +19; Units x3"
    std::string RowsOf(CardType type, int level, bool isPassive = false) {
        auto card = game.Get<CardDataListController>()->GetCardByType(type);
        std::string rows;
        for (auto* row : FindFirst<MetricContent>()->Show(card, level, UpgradeStateCard::canUpgrade, isPassive)) {
            rows += (rows.empty() ? "" : "; ") + row->title->text + " " + row->description->text;
            if (row->addText->object->IsActive()) rows += " " + row->addText->text;
        }
        return rows;
    }
};

TEST_F(MetricsTest, ACommandersLastingEffectStandsApart) {
    EXPECT_EQ(RowsOf(CardType::CommanderInfantryOperations, 0, true), "Health +10%");
    EXPECT_EQ(RowsOf(CardType::CommanderSupportTactic, 0, true), "Price of tactics -1");
    EXPECT_EQ(RowsOf(CardType::DeployRookie, 0, true), "");
}

TEST_F(MetricsTest, ACardShowsWhatItCanDoAndWhatAnUpgradeAdds) {
    struct Case {
        CardType card;
        int level;
        const char* rows;
    } cases[] = {
        {CardType::DeployGrenadiers, 0,
         "Health 190 +19; Units x3; Damage a second 27 +3; Damage 32 +3; Seconds a shot 1.2; "
         "Speed Rather slow; Range 24; Sight 38"},
        {CardType::DeployTigerTank, 0,
         "Health 1900 +190; Damage a second 81 +8; Area damage 210 +21; Seconds a shot 2.6; "
         "Halts to fire Yes; Armour 22.0 +2.0; Speed Very slow; Range 32; Sight 40"},
        {CardType::DeployM20ArmorBreaker, 3,
         "Health 745 +75; Damage a second 71 +7; Damage 100 +10; Seconds a shot 1.4; Halts to fire Yes; "
         "Armour 9.5 +0.5; Speed Very fast; Barrage damage 40 +4; Range 27; Sight 42; Pierces armour Yes"},
        {CardType::TacticalWatchtower, 0,
         "Health 700 +70; Armour 4.0 +0.5; Speed Stands still; Sight 70"},
        {CardType::TacticalChemicalAttack, 0,
         "Gas damage a second 26 +3; Gas lasts 6 s +0.5; Reach 16; Pierces armour Yes"},
        {CardType::TacticalAirSupport, 1,
         "Heals 7%/s +1; Reach 20"},
        {CardType::TacticalBlizkrig, 0,
         "Speeds up by +50%; Reach 30"},
        {CardType::TacticalBarrack, 0,
         "Health 1100 +110; Armour 8.0 +1.0; Speed Stands still; New squad every 8 s; Sight 36; "
         "Lone Rookie level 1 +1"},
        {CardType::DeployHealTent, 6,
         "Health 1098 +110; Armour 3.5 +0.5; Speed Stands still; Heals 3.5% +0.3; Range 28; Sight 36"},
        {CardType::CommanderMassDamageTheory, 0,
         "Area damage 15 % +2 %; Ready again in 60 s"},
        {CardType::CommanderUnstoppableAttack, 2,
         "Lasts 10 s +2; Heals 6%/s +1; Ready again in 60 s; Faster points +70% +10%"},
    };
    for (auto& [card, level, rows] : cases) EXPECT_EQ(RowsOf(card, level), rows) << NameOf(card);
}

TEST_F(MetricsTest, ASquadThatHurtsItselfLastsAsItsLevelDoes) {
    auto& tower = *game.Get<ImprovementSquadListController>()->improvementSquadList[SquadInfo::SquadType::Watchtower];
    auto& card = *game.Get<ImprovementTacticalListController>()->improvementTacticalList[CardType::TacticalWatchtower];
    tower.squadDifferences = New<SquadDifferences>();
    tower.squadDifferences->selfDamagePercent = {10, 5};
    card.tacticalDifferences->levelSquad = {1, 2};
    EXPECT_TRUE(RowsOf(CardType::TacticalWatchtower, 0).ends_with("+10"));
    card.tacticalDifferences->levelSquad = {};  // the server doesn't say
    EXPECT_TRUE(RowsOf(CardType::TacticalWatchtower, 0).ends_with("Sight 70"));
}

}
}
