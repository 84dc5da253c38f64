#include <gtest/gtest.h>
#include "client/common/chests/chest_range_data_controller.h"
#include "common/data/card_slot_machine.h"

namespace Kestrova::Client {
namespace {

TEST(ChestRange, UnknownArenasGetTheNearestEnd) {
    ChestRangeDataController chests;
    for (int arena : {2, 4, 6}) chests.chestList.Add(New<ChestRangeData>(arena, Map<String, Ref<ChestData>>()));
    struct { int asked, given; } cases[] = {{1, 2}, {2, 2}, {3, 6}, {4, 4}, {5, 6}};
    for (auto [asked, given] : cases) EXPECT_EQ(chests.GetDataByKey(asked)->arenaKey, given) << asked;
}

TEST(CardSlotMachine, TheLastArenaThatFitsGivesTheLevels) {
    struct { std::vector<int> ranks; int asked, given; } cases[] = {
        {{1, 3, 5}, 0, 5}, {{1, 3, 5}, 5, 5}, {{1, 3, 5}, 9, 5}, {{5, 3, 1}, 2, 3}, {{5, 3, 1}, 6, 1}};
    for (auto& [ranks, asked, given] : cases) {
        CardSlotMachineData machine;
        for (int rank : ranks) {  // with as many levels as its rank, to tell them apart
            std::vector<Ref<LevelSlotMachineData>> levels(rank);
            machine.arenaSlotMachineData.Add(New<ArenaSlotMachineData>(rank, List(levels)));
        }
        EXPECT_EQ(machine.GetLevelSlotMachineData(asked).Count(), given) << asked;
    }
}

}
}
