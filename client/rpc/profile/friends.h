/*
 * Carries friendships from the request, through its acceptance or refusal, to removal, and the
 * news about friends in between: online or offline, in battle or done, in a clan or out of it.
 * Most messages name a player by id alone; those that introduce or refresh a player carry the
 * whole PlayerUserDataFixed.
 */
#pragma once
#include "client/rpc/profile/player_user_data.h"
#include "common/data/clan.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {

MESSAGE(AddFriendArgs, (String) userId, (String) userTag);
MESSAGE(AddFriendByUrlArgs,
    (String) userId,
    (String) userTag,
    (int64_t) timeCreateUrlMillisecond);  // 0 for a link without a time
// Gives the reason along with the userId, so that the failure can be matched to its request.
MESSAGE(AddFriendUnsuccessfullyArgs,
    (ClanInfo::AddFriendUnsuccessfullyType) addFriendUnsuccessfullyType,
    (String) userId);

MESSAGE(SendFriendRequestArgs, (String) userId);
// Holds the sender's full data, not just an id, so the request can be shown without asking for
// more.
MESSAGE(NewFriendRequestArgs, (Ref<PlayerUserDataFixed>) friendPlayerUserData);
MESSAGE(AcceptFriendRequestArgs, (String) friendUserId);
MESSAGE(DeclineFriendRequestArgs, (String) friendUserId);

MESSAGE(UpdateFriendPlayerUserDataArgs, (Ref<PlayerUserDataFixed>) playerUserData);
MESSAGE(UpdateAllFriendsPlayerUserDataArgs, (List<Ref<PlayerUserDataFixed>>) friendsPlayerUserData);
// The callback travels among the arguments; the message that confirms the removal has none.
MESSAGE(RemoveFriendArgs, (String) userFriendId, (Ref<Callback>) callback);
MESSAGE(RemoveFriendSuccessfullyArgs, (String) userFriendId);
MESSAGE(RemoveFriendReturnRequestSuccessfullyArgs, (String) userFriendId, (Ref<Callback>) callback);

MESSAGE(NotifyUserOnlineToFriendArgs, (String) userId);
MESSAGE(NotifyUserOfflineToFriendArgs, (String) userId);
MESSAGE(NotifyFriendInBattleArgs, (String) userId);
MESSAGE(NotifyFriendFinishBattleArgs, (String) userId);
MESSAGE(SetFriendUserInClanArgs, (String) userFriendId, (Ref<ClanData>) clanData);
MESSAGE(SetFriendUserNoClanArgs, (String) userFriendId);

// Known to the server alone: the client neither sends nor shows these.
MESSAGE(AddFriendReturnRequestArgs, (String) userId);
MESSAGE(AddAllFacebookFriendsArgs, (List<String>) facebooksid);
MESSAGE(AddFriendReturnRequestFacebookArgs,
    (String) userId,
    (Ref<PlayerUserDataFixed>) playerUserData,
    (String) facebookId);
MESSAGE(UpdateAllFacebookFriendPlayerUserDataArgs,
    (List<Ref<PlayerUserDataFixed>>) friendsPlayerUserData,
    (Map<String, String>) usersIdAndFacebookId);

}
