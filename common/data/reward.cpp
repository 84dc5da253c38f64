#include "common/data/reward.h"

namespace Kestrova::Common::Data {

RewardElement::RewardElement(const RewardElement& other)
    : Record(other), dogTags(other.dogTags), ammo(other.ammo), cards(nullptr), chests(other.chests) {
    if (other.cards.IsNull()) return;
    cards = {};
    for (auto& card : other.cards) cards.Add(New<RewardCards>(*card));
}

}
