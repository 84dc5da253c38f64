#include "client/clan/chat/clan_choose_request_card.h"
#include "base/text/lower_case.h"
#include "base/values/calendar.h"
#include "client/clan/chat/card_donations.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "common/strings.h"
#include "engine/scenes/object_pool.h"
#include "engine/ui/text.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void ClanChooseRequestCard::MakeAhead() {
    int count = 0;
    for (auto& [type, owned] : _profileController->profileData->cards) count += IsAllowRequest(type) && !HasAll(type);
    ObjectPool::Make(cardChooseRequest->object, count);
}

// A chest may open over it.
void ClanChooseRequestCard::OnEnabled() {
    Hear(_profileController->OnChangeCardCount, [this] { if (isShowing) ShowCards(); });
}

void ClanChooseRequestCard::ShowWnd() {
    WindowBehaviour::ShowWnd();
    ShowCards();
}

void ClanChooseRequestCard::Hide() {
    WindowBehaviour::Hide();
    OnClickOnCard.Clear();
}

void ClanChooseRequestCard::ShowCards() {
    for (auto* shown : _cardsChooseRequest) ObjectPool::GiveBack(shown->object);
    _cardsChooseRequest.clear();
    Map<CardInfo::CardRarity, int> counts;
    for (auto& [type, owned] : _profileController->profileData->cards) {
        if (!IsAllowRequest(type)) continue;
        auto rarity = _cardDataListController->GetCardByType(type)->cardRarity;
        counts.Set(rarity, counts.Get(rarity) + 1);
        if (HasAll(type)) continue;
        auto& sample = *cardChooseRequest->object;
        auto* one = ObjectPool::Take(sample, sample.Parent())->Get<CardChooseRequest>();
        one->_cardType = type;
        one->OnClickOnCard.AddIfMissed(this, &ClanChooseRequestCard::ClickOnCard);
        _cardLooks->ShowOwned(*one->cardVisualizer, type);
        _cardsChooseRequest.push_back(one);
    }
    ShowTitle(counts);
}

// "Common: 12, Rare: 7 and Epic: 3"
void ClanChooseRequestCard::ShowTitle(const Map<CardInfo::CardRarity, int>& counts) {
    requestCapacity->text =
        Format("{0} {1}", Strings::Get("str_clan_request_capacity_in_arena"), _profileController->GetArenaNumber());
    std::vector<std::string> parts;
    using enum CardInfo::CardRarity;
    for (auto rarity : {Common, Rare, Epic, Legendary})
        if (auto* count = counts.Find(rarity))
            parts.push_back(Format("{0}: {1}", Strings::Get("str_tittle_" + LowerCase(NameOf(rarity))), *count));
    std::string text;
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i > 0) text += i + 1 < parts.size() ? ", " : Format(" {0} ", Strings::Get("str_clan_count_cards_or"));
        text += parts[i];
    }
    countCards->text = text;
}

bool ClanChooseRequestCard::IsAllowRequest(CardType cardType) const {
    if (!_cardDataListController->GetCardByType(cardType)) return false;  // one of a later version
    auto rules = _donations->RulesOf(cardType);
    return rules->cardCountGet != 0 && (rules->dayOfWeekDonate.IsNullOrEmpty() ||
                                        IsSameInAnyCase(rules->dayOfWeekDonate, Calendar::Weekday(_time->ServerNow())));
}

// More copies would be of no use.
bool ClanChooseRequestCard::HasAll(CardType cardType) const {
    auto& profile = *_profileController;
    int64_t held = profile.profileData->GetCardCount(cardType) + int64_t(profile.GetCardsInUpgrade(cardType));
    return profile.IsMaxLevel(cardType) || held >= profile.GetTotalCards(cardType);
}

}
