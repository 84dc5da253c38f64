#include "client/arena/simulation/sides.h"
#include <cmath>

namespace Kestrova::Client {

using FlagType = BattleInfo::FlagType;
using Lane = BattleInfo::Lane;

Lane GetLaneByPointX(float x, WarringGroup side) {
    constexpr float HalfOfTheCenter = 26;
    if (std::abs(x) <= HalfOfTheCenter) return Lane::Center;
    return (x > 0) == (side == WarringGroup::Player) ? Lane::Right : Lane::Left;
}

FlagType GetFlagTypeByLane(Lane lane, WarringGroup side) {
    if (lane != Lane::Left && lane != Lane::Right) return FlagType::Center;
    return (lane == Lane::Left) == (side == WarringGroup::Player) ? FlagType::Left : FlagType::Right;
}

WarringGroup GetEnemyForPlayer(WarringGroup side) {
    if (side == WarringGroup::Neutral) return side;
    return side == WarringGroup::Player ? WarringGroup::Enemy : WarringGroup::Player;
}

WarringGroup GetWarringGroupByPlayer(WarringGroup current, WarringGroup target) {
    if (current == target) return WarringGroup::Player;
    bool isNobody = current == WarringGroup::Neutral || target == WarringGroup::Neutral;
    return isNobody ? WarringGroup::Neutral : WarringGroup::Enemy;
}

}
