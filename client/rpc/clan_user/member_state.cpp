#include "client/rpc/clan_user/member_state.h"

namespace Kestrova::Client {

void CardsReceivedData::AddUsersAndCountDonate(String userName, int countDonate) {
    listUsers.Set(userName, listUsers.Get(userName) + countDonate);
}

}
