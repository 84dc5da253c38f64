#pragma once
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Kestrova::Client {

// The server's calls about the player's clan. ProfileController hears them first and keeps the clan's state,
// so most windows listen to its events of the same names. Requests go out through ClientRpcController.
class ClanUser : public Object, public ClientRpc {
public:
    CLASS(ClanUser, Object)
    HANDLERS(ClanUser)

    // The player has a clan now. Both raise OnSendProfileClan first, so that the clan is known to all who hear them.
    HANDLES(ClanCreateSuccessfully, ClanCreateSuccessfullyArgs)
    HANDLES(JoinToClanSuccessfully, JoinToClanSuccessfullyArgs)
    Event<Ref<struct ClanCreateSuccessfullyArgs>> OnClanCreateSuccessfully;
    Event<Ref<struct JoinToClanSuccessfullyArgs>> OnJoinToClanSuccessfully;

    // The client's own notices to the server: nothing happens if they come back.
    HANDLES(NotifyUserOnlineToClanUser, NotifyUserOnlineToClanUserArgs)
    HANDLES(NotifyUserOfflineToClanUser, NotifyUserOfflineToClanUserArgs)

    RAISES(SendProfileClan, SendProfileClanArgs)
    RAISES(ClanCreateUnsuccessfully, ClanCreateUnsuccessfullyArgs)
    RAISES(SendFoundClans, SendFoundClansArgs)
    RAISES(SendClanInformation, SendClanInformationArgs)
    RAISES(GetClanInformationUnSuccessfully, GetClanInformationUnSuccessfullyArgs)
    RAISES(SendClanMembers, SendClanMembersArgs)
    RAISES(JoinToClanSuccessfullyToOtherUsers, JoinToClanSuccessfullyToOtherUsersArgs)
    RAISES(JoinToClanUnSuccessfully, JoinToClanUnSuccessfullyArgs)
    RAISES(LeaveClanSuccessfully, LeaveClanSuccessfullyArgs)
    RAISES(SetClanLeader)
    RAISES(UpdateClanData, UpdateClanDataArgs)
    RAISES(SendNewPlayerMessage, SendNewPlayerMessageArgs)
    RAISES(SendNewAchievementMessage, SendNewAchievementMessageArgs)
    RAISES(SendNewCardRequestingMessage, SendNewCardRequestingMessageArgs)
    RAISES(UpdateCardRequestingMessage, UpdateCardRequestingMessageArgs)
    RAISES(SendRemoveClanMessage, SendRemoveClanMessageArgs)
    RAISES(ResetCurrentDonateCardToClan, ResetCurrentDonateCardToClanArgs)
    RAISES(RemoveUserFromClanSuccessfully, RemoveUserFromClanSuccessfullyArgs)
    RAISES(RemoveUserFromClanUnSuccessfully)
    RAISES(NotifyUserOnlineInClan, NotifyUserOnlineInClanArgs)
    RAISES(NotifyUserOfflineInClan, NotifyUserOfflineInClanArgs)
    RAISES(ChangeClanLeader, ChangeClanLeaderArgs)
    RAISES(AppointUserToClanLeaderUnSuccess, AppointUserToClanLeaderUnSuccessArgs)
    RAISES(EndClanBattle, EndClanBattleArgs)
    RAISES(ResetClanBattleTimer, ResetClanBattleTimerArgs)
    RAISES(UpdateClanBattleData, UpdateClanBattleDataArgs)
    RAISES(EndFindMatchClanBattleForce)
    RAISES(ReceiveClanWarEndReward, ReceiveClanWarEndRewardArgs)
    RAISES(ReceiveClanWarEndRewardToBattle, ReceiveClanWarEndRewardToBattleArgs)
    RAISES(SetClanWarState, SetClanWarStateArgs)
    RAISES(SetClanWarFieldState, SetClanWarFieldStateArgs)
    RAISES(SetTimeStartClanWar, SetTimeStartClanWarArgs)
    RAISES(AddInfluenceToHexUnsuccess, AddInfluenceToHexUnsuccessArgs)
    RAISES(AddInfluenceToHexSuccess, AddInfluenceToHexSuccessArgs)
    RAISES(ReceiveHexRewardSuccess, ReceiveHexRewardSuccessArgs)
    RAISES(ReceiveHexRewardUnsuccess, ReceiveHexRewardUnsuccessArgs)
    RAISES(OpenClanWarRewardChest, OpenClanWarRewardChestArgs)
    RAISES(EndClanWarDay, EndClanWarDayArgs)
    RAISES(GetInfoAboutClanInClanWarGroup, GetInfoAboutClanInClanWarGroupArgs)
    RAISES(ReceiveHexData, ReceiveHexDataArgs)
    RAISES(SetClanWarStateUnsuccess)
    RAISES(SetClanWarDataToBattleSuccess, SetClanWarDataToBattleSuccessArgs)
    RAISES(SetClanWarDataToBattleUnsuccess, SetClanWarDataToBattleUnsuccessArgs)
    RAISES(SetClanBuildDataSuccess, SetClanBuildDataSuccessArgs)
    RAISES(SetClanBuildDataUnsuccess, SetClanBuildDataUnsuccessArgs)
    RAISES(ResetClanBuildDonateTimer, ResetClanBuildDonateTimerArgs)
    RAISES(ClanBuildDonateSuccess, ClanBuildDonateSuccessArgs)
    RAISES(ClanBuildDonateUnsuccess)
    RAISES(ClanBuildOtherUserDonate, ClanBuildOtherUserDonateArgs)
    RAISES(ResetClanBuildForceTimeTimer, ResetClanBuildDonateTimerArgs)
    RAISES(ResetClanBuildForceTimeAdsTimer, ResetClanBuildDonateTimerArgs)
    RAISES(ClanBuildForceTimeSuccess, ClanBuildForceTimeSuccessArgs)
    RAISES(ClanBuildForceTimeUnsuccess)
    RAISES(ClanBuildOtherUserForceTime, ClanBuildOtherUserForceTimeeArgs)
    RAISES(ClanBuildBuildingCompleteSuccess, ClanBuildBuildingCompleteSuccessArgs)
    RAISES(GetClanBuildRewardSuccess, GetClanBuildRewardSuccessArgs)
    RAISES(SendClanWarStartupCheck, SendClanWarStartupCheckArgs)
    RAISES(CheaterResetCurrentDonateCards)
};

}
