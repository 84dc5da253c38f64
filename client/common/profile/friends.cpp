// Friends, friend requests and friendly battles.
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/profile.h"
#include "common/data/friendly_battle.h"

namespace Kestrova::Client {

void ProfileController::HearOfFriends() {
    using Me = ProfileController;
    _profile->OnShowRequestFriendlyBattle.Add(this, &Me::ShowRequestFriendlyBattle);
    _profile->OnHideRequestFriendlyBattle.Add(this, &Me::HideRequestFriendlyBattle);
    _profile->OnHideOfferFriendlyBattle.Add(this, &Me::HideRequestFriendlyBattle);
    _profile->OnRemoveFriendSuccessfully.Add(this, &Me::OnRemoveFriendSuccessfully);
    _profile->OnRemoveFriendReturnRequestSuccessfully.Add(this, &Me::OnRemoveFriendReturnRequestSuccessfully);
    _profile->OnUpdateFriendPlayerUserData.Add(this, &Me::OnUpdateFriendPlayerUserData);
    _profile->OnNewFriendRequest.Add(this, &Me::NewFriendRequest);
    _profile->OnUpdateAllFriendsPlayerUserData.Add(this, &Me::OnUpdateAllFriendsPlayerUserData);
    _profile->OnShowRewardForInvitingFriend.Add(this, &Me::ShowRewardForInvitingFriend);
}

void ProfileController::AddFriend(String friendUserId) {
    auto& friends = profileData->friendsId;
    if (friends.IsNull()) friends = {};
    friends.AddIfMissed(friendUserId);
}

void ProfileController::RemoveFriend(String friendUserId) {
    if (!profileData->friendsId.IsNull()) profileData->friendsId.Remove(friendUserId);
}

bool ProfileController::IsContainsFriend(String friendUserId) {
    return !profileData->friendsId.IsNull() && profileData->friendsId.Contains(friendUserId);
}

void ProfileController::OnRemoveFriendSuccessfully(Ref<RemoveFriendSuccessfullyArgs> args) {
    RemoveFriend(args->userFriendId);
}

void ProfileController::OnRemoveFriendReturnRequestSuccessfully(Ref<RemoveFriendReturnRequestSuccessfullyArgs> args) {
    RemoveFriend(args->userFriendId);
}

void ProfileController::OnUpdateFriendPlayerUserData(Ref<UpdateFriendPlayerUserDataArgs> args) {
    AddFriend(args->playerUserData->userId);
    RemoveFriendRequest(args->playerUserData->ConvertToData());  // he may have asked for it
}

void ProfileController::OnUpdateAllFriendsPlayerUserData(Ref<UpdateAllFriendsPlayerUserDataArgs> args) {
    for (auto& player : args->friendsPlayerUserData) AddFriend(player->userId);
}

void ProfileController::NewFriendRequest(Ref<NewFriendRequestArgs> args) {
    profileData->inviteFriendsProfile->AddFriendRequest(args->friendPlayerUserData->ConvertToData());
    OnNewFriendRequest(args);
}

void ProfileController::RemoveFriendRequest(Ref<PlayerUserData> playerUserData) {
    profileData->inviteFriendsProfile->RemoveFriendRequest(playerUserData);
    OnRemoveFriendRequest();
}

void ProfileController::RemoveAllFriendRequest() {
    profileData->inviteFriendsProfile->friendRequest.Clear();
    OnRemoveAllFriendRequest();
}

void ProfileController::ShowRewardForInvitingFriend() {
    profileData->inviteFriendsProfile->friendsInvitedAndGiveReward += 1;
    AddDogTags(_menuParamsListController->menuParamsList->menuParamsData->dogTagsRewardForInvitingFriend, "Invite");
    OnShowRewardForInvitingFriend();
}

void ProfileController::ShowRequestFriendlyBattle(Ref<ShowRequestFriendlyBattleArgs> args) {
    profileData->friendlyBattleProfile->friendIdForFriendlyBattle = args->userIdOfferedFriendlyBattle;
    profileData->friendlyBattleProfile->myOffer = false;
    OnShowRequestFriendlyBattle(args);
}

void ProfileController::HideRequestFriendlyBattle() {
    profileData->friendlyBattleProfile->friendIdForFriendlyBattle = "";
    profileData->friendlyBattleProfile->myOffer = false;
    OnHideRequestFriendlyBattle();
}

}
