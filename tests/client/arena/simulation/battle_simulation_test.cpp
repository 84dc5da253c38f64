#include "engine/values/random.h"
#include "tests/support/simulated_battle.h"

namespace Kestrova::Client {

class TwoArmies : public SimulatedBattle {
protected:
    // Every four seconds each side plays a card.
    std::string Fight(uint32_t seed, std::optional<int> step) {
        Random::Seed(seed);
        Begin(step);
        tick = 0;
        AddBases();
        battle->flags.Init();
        const CardType cards[] = {CardType::DeployRookie, CardType::DeployTwoShermans, CardType::DeployDivisionGun,
                                  CardType::DeployCommandos, CardType::DeployWillysGun, CardType::DeployBrowningMan};
        for (int moment = 0; moment < 150; ++moment) {
            for (auto side : {Player, Enemy}) {
                auto lane = Lane(Random::Range(0, 3));
                auto* squad = battle->squads.AddSquad({cards[Random::Range(0, 6)], lane}, side);
                squad->MoveTo(battle->spawnPoints.GetMovePointVector(lane, side));
            }
            Ticks(40);
        }
        return Told();
    }
};

TEST_F(TwoArmies, FightTheSameBattleFromTheSameSeed) {
    auto battle = Fight(1, {});
    EXPECT_EQ(Fight(1, {}), battle);
    EXPECT_NE(Fight(2, {}), battle);
}

}
