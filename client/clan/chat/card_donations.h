#pragma once
#include "client/rpc/clan_user/chat_messages.h"
#include "common/data/clan.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Client {

// The rules by which members of a clan give each other cards. The server has them, too.
class CardDonations : public Object {
public:
    CLASS(CardDonations, Object)
    NEEDS(
        (class ProfileController*) _profileController,
        (class ClanParamsList*) _clanParamsList,
        (class CardDataListController*) _cardDataListController)

    // Why the player can't give a card for this request, in his language; nothing when he can
    String Obstacle(const ClanChatCardRequestingMessageData& request) const;
    Ref<ClanDonateCardByRarityData> RulesOf(CardInfo::CardType cardType) const;
    int GivenToday() const;
    int MostInADay() const;
};

}
