#include "common/data/reward.h"
#include "common/extensions/list_extension.h"

namespace Kestrova::Common::Data {

RewardElement::RewardElement(const RewardElement& other)
    : Record(other), dogTags(other.dogTags), ammo(other.ammo), cards(nullptr), chests(other.chests) {
    if (!other.cards.IsNull()) cards = Clone(other.cards);
}

}
