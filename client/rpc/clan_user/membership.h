#pragma once
#include "client/rpc/clan_user/chat_messages.h"
#include "client/rpc/clan_user/member_state.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/data/clan.h"
#include "common/data/clan_building.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {

// Everything about the player's clan. Without clanData it says nothing.
MESSAGE(SendProfileClanArgs,
    (Ref<ClanData>) clanData,
    (List<Ref<PlayerUserDataFixed>>) clanMember,
    (List<String>) messagesId,  // the chat's lines in order; each is in the one map of its kind
    (Map<String, Ref<ClanChatPlayerMessageData>>) playerMessages,
    (Map<String, Ref<ClanChatAchievementMessageData>>) achievementMessages,
    (Map<String, Ref<ClanChatCardRequestingMessageData>>) cardRequestingMessages,
    (Map<String, Ref<ClanChatInfoMessageData>>) infoMessages,
    (Ref<UserInClanDynamicData>) userInClanDynamicData,
    (Ref<ClanBuildData>) clanBuildData);

MESSAGE(ClanCreateArgs,
    (String) clanName,
    (ClanInfo::BadgeType) badgeType,
    (String) clanDescription,
    (ClanInfo::JoiningType) joiningType,
    (int) necessaryBattlePoints,
    (ClanInfo::Location) location);

MESSAGE(ClanCreateSuccessfullyArgs, (Ref<SendProfileClanArgs>) sendProfileClanArgs);

MESSAGE(ClanCreateUnsuccessfullyArgs, (ClanCreateResult) clanCreateResult);

MESSAGE(ClanSearchArgs,
    (String) name,
    (int) minMemberLevel,
    (int) maxMemberLevel,
    (int) clanBattlePoints,
    (bool) onlyCanJoin,
    (ClanInfo::Location) location);

MESSAGE(SendFoundClansArgs, (List<Ref<ClanData>>) clans);

MESSAGE(GetClanInformationArgs, (String) clanId);

MESSAGE(SendClanInformationArgs,
    (String) clanId,
    (Ref<ClanData>) clanData,
    (List<Ref<PlayerUserDataFixed>>) clanMember);

MESSAGE(GetClanInformationUnSuccessfullyArgs, (String) clanId);

MESSAGE(GetClanMembersArgs, (String) clanId);

MESSAGE(SendClanMembersArgs,
    (String) clanId,
    (List<Ref<PlayerUserDataFixed>>) clanMember);

MESSAGE(JoinToClanSuccessfullyArgs,
    (String) clanId,
    (Ref<SendProfileClanArgs>) sendProfileClanArgs);

// The line of the chat that tells of a change among the members.
MESSAGE(ClanChatInfoMessageArgs,
    (String) messageId,
    (Ref<ClanChatInfoMessageData>) infoMessage);

MESSAGE(JoinToClanSuccessfullyToOtherUsersArgs,
    (Ref<ClanData>) clanData,
    (Ref<PlayerUserDataFixed>) clanMember,
    (Ref<ClanChatInfoMessageArgs>) infoMessage);

MESSAGE(JoinToClanUnSuccessfullyArgs,
    (String) clanId,
    (ClanInfo::JoinToClanUnSuccessfullyType) joinToClanUnSuccessfullyType);

MESSAGE(LeaveClanArgs,
    (String) clanId,
    (Ref<Callback>) callback);

MESSAGE(LeaveClanSuccessfullyArgs,
    (String) leftClanUserId,
    (String) newLeaderClan,  // who leads the clan from now on
    (Ref<ClanData>) clanData,
    (Ref<ClanChatInfoMessageArgs>) infoMessage,
    (Ref<Callback>) callback);

MESSAGE(RemoveUserFromClanArgs, (String) userId);

MESSAGE(RemoveUserFromClanSuccessfullyArgs,
    (String) userId,
    (Ref<ClanData>) clanData,
    (Ref<ClanChatInfoMessageArgs>) infoMessage);

MESSAGE(AppointUserToClanLeaderArgs, (String) userId);

MESSAGE(AppointUserToClanLeaderUnSuccessArgs);

MESSAGE(ChangeClanLeaderArgs,
    (String) oldLeaderUserId,
    (String) newLeaderUserId);

MESSAGE(ClanChangeDataArgs,
    (String) clanId,
    (String) clanDescription,
    (int) type,  // joiningType as a plain number
    (int) necessaryBattlePoints,
    (ClanInfo::BadgeType) badgeType,
    (ClanInfo::Location) location,
    (ClanInfo::JoiningType) joiningType);

MESSAGE(UpdateClanDataArgs, (Ref<ClanData>) clanData);

MESSAGE(NotifyUserOnlineInClanArgs, (String) userId);

MESSAGE(NotifyUserOfflineInClanArgs, (String) userId);

MESSAGE(NotifyUserOnlineToClanUserArgs, (String) userId);

MESSAGE(NotifyUserOfflineToClanUserArgs, (String) userId);

}
