#include "client/clan/chat/card_donations.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/member_state.h"
#include "common/strings.h"

namespace Kestrova::Client {

String CardDonations::Obstacle(const ClanChatCardRequestingMessageData& request) const {
    auto& player = *_profileController->profileData;
    if (request.userId == player.serverUserId) return Strings::Get("str_clan_you_cannot_donate_yourself");
    if (!player.cards.Contains(request.cardType)) return Strings::Get("str_clan_you_have_no_this_card");
    if (player.GetCardCount(request.cardType) < 1) return Strings::Get("str_clan_donate_card_not_enough");
    if (GivenToday() >= MostInADay()) return Strings::Get("str_clan_max_donate_in_this_day");
    auto& givers = request.usersListDonatedCards;
    int given = givers.IsNull() ? 0 : givers.Get(player.serverUserId);
    int most = RulesOf(request.cardType)->cardCountDonate;
    if (given >= most) return Strings::Get("str_clan_max_donate_from_this_user", given, most);
    return "";
}

Ref<ClanDonateCardByRarityData> CardDonations::RulesOf(CardInfo::CardType cardType) const {
    auto rarity = _cardDataListController->GetCardByType(cardType)->cardRarity;
    return _clanParamsList->clanParamsData->GetClanDonateCardByRarityDataByRarity(NameOf(rarity));
}

int CardDonations::GivenToday() const {
    auto& mine = _profileController->profileData->userInClanDynamicData;
    return mine ? mine->currentCountDonationsCards : 0;
}

int CardDonations::MostInADay() const { return _clanParamsList->clanParamsData->maxCountDonationsCards; }

}
