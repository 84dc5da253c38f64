// The player's clan and its members.
#include "base/log/log.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/buildings.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/profile/clan_requests.h"
#include "client/rpc/profile/profile.h"
#include "common/clamped.h"

namespace Kestrova::Client {

void ProfileController::HearOfClan() {
    using Me = ProfileController;
    _clanUser->OnSendProfileClan.Add(this, &Me::SendProfileClan);
    _clanUser->OnUpdateClanData.Add(this, &Me::UpdateClanData);
    _clanUser->OnLeaveClanSuccessfully.Add(this, &Me::LeaveClanSuccessfully);
    _clanUser->OnJoinToClanSuccessfully.Add(this, &Me::JoinToClanSuccessfully);
    _clanUser->OnJoinToClanUnSuccessfully.Add(this, &Me::JoinToClanUnSuccessfully);
    _clanUser->OnJoinToClanSuccessfullyToOtherUsers.Add(this, &Me::OnJoinToClanSuccessfullyToOtherUsers);
    _clanUser->OnGetClanInformationUnSuccessfully.Add(this, &Me::GetClanInformationUnSuccessfully);
    _clanUser->OnRemoveUserFromClanSuccessfully.Add(this, &Me::RemoveUserFromClanSuccessfully);
    _clanUser->OnClanCreateSuccessfully.Add(this, &Me::ClanCreateSuccessfully);
    _clanUser->OnChangeClanLeader.Add(this, &Me::ChangeClanLeader);
    _profile->OnInviteFriendToClanRequest.Add(this, &Me::InviteFriendToClanRequest);
}

// The player's record in the member list, or none.
Ref<PlayerUserData> ProfileController::FindMember(String userId) {
    if (!profileData->InClan()) return nullptr;
    return profileData->clan->membersData.Find([&](auto& member) { return member->userId == userId; });
}

void ProfileController::ClearInvitation() {
    profileData->inviteFriendToClanRequestData = New<InviteFriendToClanRequestData>();
    playerData->friendRequest = "";
}

void ProfileController::ForgetClan() {
    profileData->clan = nullptr;
    profileData->clanChat = nullptr;
    profileData->userInClanDynamicData = nullptr;
    profileData->clanBuildProfile = nullptr;
    profileData->clanWarHexsData = nullptr;
    profileData->clansInfoInClanWarGroupData = nullptr;
    profileData->clanWarBattleData = nullptr;
}

void ProfileController::SendProfileClan(Ref<SendProfileClanArgs> args) {
    if (!profileData) return;
    if (!args) {
        ForgetClan();
        return OnSendProfileClan();
    }
    if (!args->clanData) return;
    if (profileData->InClan() && profileData->clan->clanData->clanId != args->clanData->clanId)
        ForgetClan();  // he has gone from one to the other, and not all of the new one may be told

    auto clan = New<ClanAndClanMemberData>();
    clan->clanData = args->clanData;
    clan->membersData = {};
    for (auto& member : args->clanMember) clan->membersData.Add(member->ConvertToData());
    auto chat = New<ClanChatData>();
    chat->messagesId = args->messagesId;
    chat->playerMessages = args->playerMessages;
    chat->achievementsMessages = args->achievementMessages;
    chat->cardRequestingMessages = args->cardRequestingMessages;
    chat->infoMessages = args->infoMessages;

    profileData->clan = clan;
    profileData->clanChat = chat;
    ClearInvitation();
    profileData->userInClanDynamicData = args->userInClanDynamicData;
    if (args->clanBuildData && args->userInClanDynamicData && args->userInClanDynamicData->clanBuildUserDynamicData)
        SetClanBuildDataSuccess(New<SetClanBuildDataSuccessArgs>(args->userInClanDynamicData->clanBuildUserDynamicData,
                                                                 args->clanBuildData));
    OnSendProfileClan();
}

// News of its members may leave out what the clan is like.
static void Update(ClanAndClanMemberData& clan, Ref<ClanData> news) {
    if (news) clan.clanData = news;
}

void ProfileController::UpdateClanData(Ref<UpdateClanDataArgs> args) {
    if (!profileData->InClan() || profileData->clan->clanData->clanId != args->clanData->clanId) return;
    profileData->clan->clanData = args->clanData;
    OnUpdateClanData(args);
}

// The server may leave out what SendProfileClan has told already.
void ProfileController::EnterClan(Ref<SendProfileClanArgs> answer) {
    ClearInvitation();
    if (answer) profileData->userInClanDynamicData = answer->userInClanDynamicData;
}

String ProfileController::ClanName() { return profileData->InClan() ? profileData->clan->clanData->name : ""; }

void ProfileController::JoinToClanSuccessfully(Ref<JoinToClanSuccessfullyArgs> args) {
    EnterClan(args->sendProfileClanArgs);
    OnJoinToClanSuccessfully(args);
    _analyticsController->SendClanAction(ClanName(), "join");
}

void ProfileController::OnJoinToClanSuccessfullyToOtherUsers(Ref<JoinToClanSuccessfullyToOtherUsersArgs> args) {
    auto& clan = *profileData->clan;
    auto member = args->clanMember->ConvertToData();
    AddInfoMessage(args->infoMessage);
    Update(clan, args->clanData);
    if (!FindMember(member->userId)) clan.membersData.Add(member);
}

void ProfileController::JoinToClanUnSuccessfully(Ref<JoinToClanUnSuccessfullyArgs> args) {
    if (args->joinToClanUnSuccessfullyType == ClanInfo::JoinToClanUnSuccessfullyType::InviteNotExist) ClearInvitation();
    OnJoinToClanUnSuccessfully(args);
}

void ProfileController::LeaveClanSuccessfully(Ref<LeaveClanSuccessfullyArgs> args) {
    if (args->leftClanUserId == profileData->serverUserId) {
        ForgetClan();
        OnLeaveClanSuccessfully(args);
        ClearChatReadMessageList();
    } else {
        auto& clan = *profileData->clan;
        AddInfoMessage(args->infoMessage);
        Update(clan, args->clanData);
        clan.membersData.RemoveAll([&](auto& member) { return member->userId == args->leftClanUserId; });
        if (auto leader = FindMember(args->newLeaderClan)) leader->clanMemberType = ClanInfo::MemberType::Leader;
        RemoveCardRequestsOf(args->leftClanUserId);
        OnLeaveClanSuccessfully(args);
    }
    UpdateClanChatMark();
}

void ProfileController::RemoveUserFromClanSuccessfully(Ref<RemoveUserFromClanSuccessfullyArgs> args) {
    auto clan = profileData->clan;
    if (!clan) Log::Debug("пользователь не в клане");
    else if (clan->membersData.IsNull()) Log::Debug("у пользователя неt членов клана");
    else if (!clan->membersData.RemoveAll([&](auto& member) { return member->userId == args->userId; }))
        Log::Debug("нет такого пользователя в клане   {0}", args->userId);

    if (!profileData->clanChat) return Log::Debug("у пользователя нет чата");
    if (profileData->clanChat->cardRequestingMessages.IsNull())
        return Log::Debug("у пользователя нет cardRequestingMessages");
    RemoveCardRequestsOf(args->userId);

    if (args->userId == profileData->serverUserId) {
        ForgetClan();
    } else {
        if (clan) Update(*clan, args->clanData);
        AddInfoMessage(args->infoMessage);
    }
    OnRemoveUserFromClanSuccessfully(args);
}

void ProfileController::ClanCreateSuccessfully(Ref<ClanCreateSuccessfullyArgs> args) {
    int price = _clanParamsList->clanParamsData->priceCreatingClan;
    Log::Debug("_clanParamsList.clanParamsData.priceCreatingClan    {0}", price);
    AddAmmo(Clamped(-int64_t(price)), "CreateClan");
    EnterClan(args->sendProfileClanArgs);
    OnUpdateProfile();
    OnClanCreateSuccessfully(args);
    _analyticsController->SendExpendCurrency("soft", "union_creation", price, profileData->ammo, price,
                                             "union_creation");
    _analyticsController->SendClanAction(ClanName(), "creation");
}

void ProfileController::ChangeClanLeader(Ref<ChangeClanLeaderArgs> args) {
    if (!profileData->InClan() || profileData->clan->membersData.IsNull()) return;
    if (auto old = FindMember(args->oldLeaderUserId)) old->clanMemberType = ClanInfo::MemberType::Member;
    if (auto leader = FindMember(args->newLeaderUserId)) leader->clanMemberType = ClanInfo::MemberType::Leader;
    OnChangeClanLeader(args);
}

void ProfileController::GetClanInformationUnSuccessfully(Ref<GetClanInformationUnSuccessfullyArgs> args) {
    auto invitation = profileData->inviteFriendToClanRequestData;
    if (invitation && invitation->clanId == args->clanId) ClearInvitation();
    OnGetClanInformationUnSuccessfully(args);
}

void ProfileController::InviteFriendToClanRequest(Ref<InviteFriendToClanRequestArgs> args) {
    if (profileData->InClan()) Log::Debug("пользователь уже в клане");
    profileData->inviteFriendToClanRequestData =
        New<InviteFriendToClanRequestData>(args->playerName, args->fromUserId, args->clanId, args->clanData);
    OnInviteFriendToClanRequest(args);
}

void ProfileController::DeclineJoinToClan() {
    ClearInvitation();
    OnDeclineJoinToClan();
}

void ProfileController::AcceptJoinToClanOpenClanInfo() {
    ClearInvitation();
    OnAcceptJoinToClanOpenClanInfo();
}

void ProfileController::UpdateClanBuildMark() { OnUpdateClanBuildMark(); }
void ProfileController::UpdateClanMarkSocial() { OnUpdateClanMarkSocial(); }
void ProfileController::UpdateClanBuildMarkInSocial(int markCount) { OnUpdateClanBuildMarkInSocial(markCount > 0); }

}
