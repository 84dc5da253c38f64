#include "client/init/deck_needs.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/clamped.h"

namespace Kestrova::Client {

// Cards that the tables don't know are left out.
void DeckNeeds::SendNeedAnalytics() {
    int64_t missing = 0;
    for (auto card : _profileController->GetCurrentDeck()) {
        auto data = _cardDataListController->GetCardByType(card);
        if (!data) continue;
        missing += MissingAmmo(card, data->cardRarity);
        if (!IsBelowBots(card, data->cardRarity)) continue;
        _analyticsController->SendNeed("card", _profileController->CardCurrency(card), "low_level", 0, 0, false, "");
    }
    if (missing > 0) _analyticsController->SendNeed("currency", "soft", "card_upgrade", Clamped(missing), 0, false, "");
}

// For a card with copies enough for its next level. Each is compared with all of the ammo.
int DeckNeeds::MissingAmmo(CardInfo::CardType card, CardInfo::CardRarity rarity) const {
    auto& profile = *_profileController->profileData;
    int level = profile.GetCardLevel(card);
    auto levels = _cardRarityController->cardRarity.Get(rarity);
    if (!levels || level >= levels->cardRarity.Count()) return 0;
    auto& next = *levels->cardRarity[level];
    bool canGrow = profile.GetCardCount(card) >= next.countCardForNextLevel;
    return canGrow ? std::max(next.priceForNextLevel - profile.ammo, 0) : 0;
}

bool DeckNeeds::IsBelowBots(CardInfo::CardType card, CardInfo::CardRarity rarity) const {
    auto params = _botsConfParamsController->botsConfParams;
    if (!params || params->botDataShort.IsEmpty()) return false;
    auto& profile = *_profileController->profileData;
    auto bot = params->botDataShort.First();
    for (auto& other : params->botDataShort)
        if (other->battlePoints < profile.battlePoints) bot = other;
    auto* level = bot->rarityLevel.Find(NameOf(rarity));
    return level && profile.GetCardLevel(card) + 1 < *level;
}

}
