#include "common/content/card_container.h"
#include "base/log/log.h"

namespace Kestrova::Client {

const Picture* CardContainer::GetCardBack(CardInfo::CardType type) const {
    auto data = GetCardContainerData(type);
    if (!data) Log::Warning("[PrefabsController][GetCardBack] not found info on card: " + NameOf(type));
    return data ? data->cardBack : nullptr;
}

}
