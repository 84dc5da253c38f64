#include "common/data/tactical_improvement.h"

namespace Kestrova::Client {

CardInfo::CardType ImprovementTacticalData::GetSquadCardType() const {
    bool isLanding = tacticalDifferences && tacticalDifferences->squadCardType != CardInfo::CardType::DeployBase;
    return isLanding ? tacticalDifferences->squadCardType : CardInfo::CardType::None;
}

}
