#include <gtest/gtest.h>
#include "client/common/cards/card_to_squad_controller.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"

namespace Kestrova::Client {
namespace {

using CardType = CardInfo::CardType;
using SquadType = SquadInfo::SquadType;

TEST(SquadImprovement, LevelsPastTheLastHaveTheLastValue) {
    ImprovementSquadData squad;
    squad.hp = {100, 120, 150};
    EXPECT_EQ(squad.GetHp(0), 100);
    EXPECT_EQ(squad.GetHp(2), 150);
    EXPECT_EQ(squad.GetHp(10), 150);
    EXPECT_THROW(squad.GetHp(-1), RangeException);
    EXPECT_EQ(squad.GetArmor(0), 0);
}

TEST(SquadImprovement, WorksWithoutSpecialValues) {
    ImprovementSquadData squad;
    squad.damageAttack = {7};
    EXPECT_EQ(squad.GetHeal(0), 0);
    EXPECT_FALSE(squad.GetShotOnCreate());
    EXPECT_EQ(squad.GetSquadCardTypeSpawn(), CardType::None);
    EXPECT_EQ(squad.GetDamageAttackForce(0), 7);

    squad.squadDifferences = New<SquadDifferences>();
    EXPECT_EQ(squad.GetDamageAttackForce(0), 7);
    squad.squadDifferences->damageAttackForce = {9};
    EXPECT_EQ(squad.GetDamageAttackForce(3), 9);
}

TEST(SquadImprovement, AHealIsThePercentage) {
    ImprovementSquadData squad;
    squad.squadDifferences = New<SquadDifferences>();
    squad.squadDifferences->heal = {5};
    EXPECT_EQ(squad.GetHeal(0), 0);
    squad.squadDifferences->healPercent = {3};
    EXPECT_EQ(squad.GetHeal(0), 3);
}

TEST(TacticalImprovement, LandedSquads) {
    ImprovementTacticalData card;
    EXPECT_EQ(card.GetLevelSquad(0), -1);
    card.tacticalDifferences = New<TacticalDifferences>();
    card.tacticalDifferences->levelSquad = {1, 2, 3};
    EXPECT_EQ(card.GetLevelSquad(1), 1);
    EXPECT_EQ(card.GetLevelSquad(9), 2);
    card.tacticalDifferences->squadCardType = CardType::DeployBase;
    EXPECT_EQ(card.GetSquadCardType(), CardType::None);
    card.tacticalDifferences->squadCardType = CardType::DeployWatchtower;
    EXPECT_EQ(card.GetSquadCardType(), CardType::DeployWatchtower);
}

TEST(ImprovementLists, UnknownNamesAreLeftOut) {
    ImprovementSquadListController squads;
    squads.SetImprovementSquadList({{"Rookie", New<ImprovementSquadData>()}, {"rookie", New<ImprovementSquadData>()}});
    EXPECT_EQ(squads.improvementSquadList.Count(), 1);
    EXPECT_TRUE(squads.improvementSquadList.Contains(SquadType::Rookie));
}

// A deck with a commander, an infantry card, a vehicle, a building and a card that deploys no squad.
class Commander : public testing::Test {
protected:
    void SetUp() override {
        AddSquad(CardType::DeployRookie, SquadType::Rookie, "Infantry");
        AddSquad(CardType::DeployPanzerTank, SquadType::PanzerTank, "Vehicles");
        AddSquad(CardType::DeployWatchtower, SquadType::Watchtower, "Building");
        inspector.generals = &generals;
        inspector.cardToSquad = &cardToSquad;
        inspector.squads = &squads;
    }
    void AddSquad(CardType card, SquadType squad, String unitType) {
        auto data = New<ImprovementSquadData>();
        data->type = unitType;
        squads.improvementSquadList.Add(squad, data);
        cardToSquad.cardToSquadListList.Add(card, squad);
    }
    // Which cards the target makes cheaper, and which the inspector marks.
    std::string Cheaper(String target) {
        GeneralModification general(&cardToSquad, &squads, WithTarget(target));
        std::string names;
        for (auto card : deck)
            if (general.GetPriceCardModification(NameOf(card)) == 1) names += NameOf(card) + ' ';
        return names;
    }
    std::string Marked(String target) {
        generals.improvementGeneralList.Set(CardType::CommanderCovertOps, WithTarget(target));
        std::string names;
        for (auto card : deck) {
            auto data = New<CardData>();
            data->key = card;
            data->isTactical = card == CardType::TacticalSmokes;
            if (inspector.IsCardForPassiveEffect(CardType::CommanderCovertOps, data)) names += NameOf(card) + ' ';
        }
        return names;
    }
    Ref<ImprovementGeneralData> WithTarget(String target) {
        auto general = New<ImprovementGeneralData>();
        general->generalDifferencesPassive = New<GeneralDifferencesPassive>();
        general->generalDifferencesPassive->target = target;
        general->generalDifferencesPassive->powerDownPriceCard = 1;
        return general;
    }

    static constexpr CardType deck[] = {CardType::DeployRookie, CardType::DeployPanzerTank, CardType::DeployWatchtower,
                                        CardType::DeployTechnician, CardType::TacticalSmokes};
    CardToSquadController cardToSquad;
    ImprovementSquadListController squads;
    ImprovementGeneralListController generals;
    GeneralPassiveEffectInspector inspector;
};

TEST_F(Commander, ChangesTheCardsOfItsTarget) {
    const std::string all = "DeployRookie DeployPanzerTank DeployWatchtower DeployTechnician TacticalSmokes ";
    struct { String target; std::string cheaper, marked; } cases[] = {
        {"Tactical", "TacticalSmokes ", "TacticalSmokes "},
        {"Deploy", "DeployRookie DeployPanzerTank DeployWatchtower DeployTechnician ",
                   "DeployRookie DeployPanzerTank DeployWatchtower DeployTechnician "},
        {"DeployInfantry", "DeployRookie ", "DeployRookie "},
        {"DeployVehicles", "DeployPanzerTank ", "DeployPanzerTank "},
        {"DeployBuilding", "DeployWatchtower ", all},  // no TargetType of that name
        {"All", all, all},
        {"Base", all, ""},
        {nullptr, all, all},
    };
    for (auto& [target, cheaper, marked] : cases) {
        EXPECT_EQ(Cheaper(target), cheaper) << target;
        EXPECT_EQ(Marked(target), marked) << target;
    }
}

TEST_F(Commander, TurnsPercentIntoFactors) {
    auto data = WithTarget("All");
    data->generalDifferencesPassive->powerUpHp = 25;
    EXPECT_EQ(GeneralModification(&cardToSquad, &squads, data).GetHpModification(), 1.25f);

    data->generalDifferencesPassive = nullptr;
    GeneralModification without(&cardToSquad, &squads, data);
    EXPECT_EQ(without.GetHpModification(), 1);
    EXPECT_EQ(without.GetPriceCardModification("DeployRookie"), 0);
}

}
}
