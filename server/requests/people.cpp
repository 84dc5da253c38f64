// The top lists, and what everybody can see of a player.
#include "server/people.h"
#include "client/rpc/profile/top_lists.h"
#include "server/requests.h"

namespace Server {

REQUESTS(People) {
    On("profile.getTopUsers", [](Player& player) {
        People people(player);
        player.Tell(New<SendTopUsersArgs>(people.Top(), people.Himself()));
    });
    On("profile.getTopUserNumber", [](Player& player) {
        player.Tell(New<SendTopPlayerNumberArgs>(People(player).Himself()->positionInTop));
    });
    On("profile.getTopClans", [](Player& player) { player.Tell(New<SendTopClansArgs>(People(player).TopClans())); });
    On("profile.getPlayerUserDataByUserId", [](Player& player, GetPlayerUserDataByUserIdArgs& wish) {
        player.Tell(New<SendPlayerUserDataByUserIdArgs>(People(player).Find(wish.userId)));
    });
}

}
