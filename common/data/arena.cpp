#include "common/data/arena.h"

namespace Kestrova::Common::Data {

void ArenasInfoElement::SetInitState() {
    struct Limits { const char* arena; int requestCommon, requestRare, donateCommon; };
    static constexpr Limits all[] = {
        {"arena_1", 10, 1, 1}, {"arena_2", 10, 1, 2}, {"arena_3", 20, 2, 3},
        {"arena_4", 20, 2, 4}, {"arena_5", 30, 3, 5}, {"arena_6", 30, 3, 6},
    };
    Limits limits = {"", 40, 4, 6};
    for (auto& known : all)
        if (arenaKey == known.arena) limits = known;
    clanRequestsCooldownHours = 7;
    clanRequestsCommonCount = limits.requestCommon;
    clanRequestsRareCount = limits.requestRare;
    clanDonateCommonCount = limits.donateCommon;
    clanDonateRareCount = 1;
}

}
