#include "common/data/general_improvement.h"

namespace Kestrova::Client {

GeneralInfo::TargetType ImprovementGeneralData::GetTargetPassive() const {
    auto target = GeneralInfo::TargetType::All;
    TryParse(Passive(&GeneralDifferencesPassive::target), target);
    return target;
}

}
