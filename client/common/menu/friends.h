#pragma once
#include "client/mainmenu/profile/player_user_data.h"

namespace Kestrova::Client {

// A friendly battle that is being arranged.
MESSAGE(FriendlyBattleProfile,
    (String) friendIdForFriendlyBattle,  // empty when there is none
    (String) arenaKey,
    (bool) myOffer,  // the player asked, not the friend
    (String) friendName);

// Those who want to be the player's friends, and those whom the player brought to the game.
struct InviteFriendsProfileFixed : Record {
    RECORD(InviteFriendsProfileFixed,
        (List<Ref<PlayerUserDataFixed>>) friendRequest,
        (int) friendsInvitedAndGiveReward)  // the reward for them is still due

    List<Ref<PlayerUserData>> GetFriendRequest() const;  // a new list
    void AddFriendRequest(Ref<PlayerUserData> player);   // once each
    void RemoveFriendRequest(Ref<PlayerUserData> player);

private:
    int FindRequest(const String& userId) const;
};

}
