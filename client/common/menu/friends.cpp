#include "client/common/menu/friends.h"

namespace Kestrova::Client {

List<Ref<PlayerUserData>> InviteFriendsProfileFixed::GetFriendRequest() const {
    List<Ref<PlayerUserData>> players;
    for (auto& player : friendRequest) players.Add(player->ConvertToData());
    return players;
}

void InviteFriendsProfileFixed::AddFriendRequest(Ref<PlayerUserData> player) {
    if (FindRequest(player->userId) < 0) friendRequest.Add(player->ConvertToFixed());
}

void InviteFriendsProfileFixed::RemoveFriendRequest(Ref<PlayerUserData> player) {
    int position = FindRequest(player->userId);
    if (position >= 0) friendRequest.RemoveAt(position);
}

int InviteFriendsProfileFixed::FindRequest(const String& userId) const {
    return friendRequest.FindIndex([&](auto& player) { return player->userId == userId; });
}

}
