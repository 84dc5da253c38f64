// What the player says in his clan, and the cards that he asks for and gives.
#include "client/rpc/clan_user/chat.h"
#include "client/rpc/profile/clan_requests.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

REQUESTS(ClanChat) {
    On("clanUser.writeMessageToClan", [](Player& player, WriteMessageToClanArgs& wish) {
        Clan clan(player);
        clan.Write(clan.Himself(), wish.messageText);
        player.Later(8, SomeoneWrites);
    });
    On("clanUser.requestCardToClan", [](Player& player, RequestCardToClanArgs& wish) {
        Clan clan(player);
        clan.Ask(clan.Himself(), wish.cardType);
        player.Later(6, SomeoneGives);
    });
    On("profile.donateCardToClan", [](Player& player, DonateCardToClanArgs& wish) {
        Clan clan(player);
        clan.Give(clan.Himself(), wish.messageId);
    });
    // He has seen what he was given.
    On("clanUser.sawCardsReceived", [](Player& player) {
        Clan(player).own.cardsReceivedData = New<CardsReceivedData>();
    });
    // A new day, on which he may give again
    On("clanUser.resetCurrentDonateCardToClan", [](Player& player) {
        auto& own = Clan(player).own;
        if (Now() >= own.timeResetCurrentDonationsCard) {
            own.currentCountDonationsCards = 0;
            own.timeResetCurrentDonationsCard = Midnight();
        }
        player.Tell(New<ResetCurrentDonateCardToClanArgs>(own.timeResetCurrentDonationsCard));
    });
}

}
