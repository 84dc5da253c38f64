#include "client/mainmenu/marks/mark_deck.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/cards/card_rarity_controller.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

void WaitingCards::ShowOn(Mark& mark) const {
    if (fresh) mark.ShowRed(fresh);
    else if (affordable) mark.ShowGreen(affordable);
    else mark.ShowRed(upgradable);
}

void MarkDeck::Listen() {
    auto& profile = *_profileController;
    CountAfter(profile.OnCardsHaveInNew);
    CountAfter(profile.OnCardsNoHaveInNew);
    CountAfter(profile.OnChangePowerCard);
    CountAfter(profile.OnChangeAmmo);
    CountAfter(profile.OnChangeCardCount);
    CountAfter(profile.OnUpdateEmojiPack);
    CountAfter(profile.OnUpdateEmojiData);
    CountAfter(profile.OnRemoveNewEmojiData);
}

void MarkDeck::CheckMarks() {
    auto cards = CountCards();
    for (auto& mark : nationDeckMarks) {
        mark->waiting = cards[mark->nation];
        mark->CheckMarks();
    }
    auto& newEmoji = _profileController->playerData->newEmojiIdList;
    WaitingCards all{.fresh = newEmoji.IsNull() ? 0 : newEmoji.Count()};
    for (auto& [nation, some] : cards) {
        all.fresh += some.fresh;
        all.upgradable += some.upgradable;
        all.affordable += some.affordable;
    }
    all.ShowOn(*this);
}

std::map<CardInfo::Nation, WaitingCards> MarkDeck::CountCards() const {
    auto& player = *_profileController->profileData;
    std::map<CardInfo::Nation, WaitingCards> cards;
    for (auto& [type, owned] : player.cards) {
        auto card = _cardDataListController->GetCardByType(type);
        if (!card) continue;
        auto& waiting = cards[card->nation];
        waiting.fresh += owned->cardIsNew;
        if (_profileController->IsMaxLevel(type)) continue;
        auto& next = *_cardRarityController->NextLevel(card->cardRarity, owned->cardLevel);
        int64_t copies = int64_t(owned->cardCount) + _profileController->GetPowerCardsFor(type);
        if (copies < next.countCardForNextLevel) continue;
        ++waiting.upgradable;
        waiting.affordable += player.ammo >= next.priceForNextLevel;
    }
    return cards;
}

}
