#include "client/rpc/clan_user/member_state.h"
#include "common/clamped.h"

namespace Kestrova::Client {

void CardsReceivedData::AddUsersAndCountDonate(String userName, int countDonate) {
    listUsers.Set(userName, Clamped(int64_t(listUsers.Get(userName)) + countDonate));
}

}
