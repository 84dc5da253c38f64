// The clan war: its hex map, the clans of the group, the player's clan battles and rewards.
#include "base/values/or_empty.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "client/rpc/clan_user/clan_user.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/clan_user/member_state.h"
#include "common/clamped.h"
#include "common/data/loot.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void ProfileController::HearOfClanWar() {
    using Me = ProfileController;
    _clanUser->OnEndClanBattle.Add(this, &Me::EndClanBattle);
    _clanUser->OnResetClanBattleTimer.Add(this, &Me::ResetBattleTimer);
    _clanUser->OnUpdateClanBattleData.Add(this, &Me::UpdateClanBattleData);
    _clanUser->OnSetClanWarState.Add(this, &Me::SetClanWarState);
    _clanUser->OnSetClanWarFieldState.Add(this, &Me::SetClanWarFieldState);
    _clanUser->OnAddInfluenceToHexSuccess.Add(this, &Me::AddInfluenceToHexSuccess);
    _clanUser->OnReceiveHexRewardSuccess.Add(this, &Me::ReceiveHexRewardSuccess);
    _clanUser->OnOpenClanWarRewardChest.Add(this, &Me::OpenClanWarRewardChest);
    _clanUser->OnEndClanWarDay.Add(this, &Me::EndClanWarDay);
    _clanUser->OnReceiveClanWarEndReward.Add(this, &Me::ReceiveClanWarEndReward);
    _clanUser->OnReceiveClanWarEndRewardToBattle.Add(this, &Me::ReceiveClanWarEndRewardToBattle);
    _clanUser->OnGetInfoAboutClanInClanWarGroup.Add(this, &Me::GetInfoAboutClanInClanWarGroup);
    _clanUser->OnReceiveHexData.Add(this, &Me::ReceiveHexData);
    _clanUser->OnSetClanWarDataToBattleSuccess.Add(this, &Me::SetClanWarDataToBattleSuccess);
    _clanUser->OnSetClanWarDataToBattleUnsuccess.Add(this, &Me::SetClanWarDataToBattleUnsuccess);
    _clanUser->OnSendClanWarStartupCheck.Add(this, &Me::SendClanWarStartupCheck);
}

namespace {

template <class T> T& Ensure(Ref<T>& ref) {
    if (!ref) ref = New<T>();
    return *ref;
}

}

void ProfileController::SetBattlesLeft(int count, int64_t timeReset) {
    auto war = profileData->OwnWar();
    if (!war) return;
    war->countBattles = count;
    war->timeResetBattle = timeReset;
}

void ProfileController::AddOwnClanToWarGroup() {
    auto& own = *profileData->clan->clanData;
    profileData->clansInfoInClanWarGroupData->AddClan(own.clanId,
        New<ClanInfoInClanWarGroupData>(own.name, own.badgeType));
}

void ProfileController::SetClanWarState(Ref<SetClanWarStateArgs> args) {
    if (!profileData->InClan()) return;
    auto& group = Ensure(profileData->clansInfoInClanWarGroupData);
    if (group.clanWarGroupId != args->clanWarGroupId) {
        group.UpdateClanWarId(args->clanWarGroupId);
        profileData->clanWarHexsData = nullptr;
    }
    auto& map = Ensure(profileData->clanWarHexsData);
    group.clansWarPoints = args->clansWarPoins;
    group.clanWarIsGoOn = args->clanWarIsGoOn;
    AddOwnClanToWarGroup();
    for (auto& hex : args->hexData) map.SetHexData(hex->hexPosition, hex);
    map.SetHexPositionRewardMap(args->hexPositionRewardMap);
    TrySendAnalyticsClanWarStart(args->clanWarGroupId, args->timeEndClanWar);
    OnSetClanWarState(args);
}

void ProfileController::SetClanWarFieldState(Ref<SetClanWarFieldStateArgs> args) {
    auto group = profileData->clansInfoInClanWarGroupData;
    auto map = profileData->clanWarHexsData;
    if (!profileData->InClan() || !map || !group || group->clanWarGroupId != args->clanWarGroupId) return;
    group->clansWarPoints = args->clansWarPoins;
    AddOwnClanToWarGroup();
    for (auto& hex : args->hexData) map->SetHexData(hex->hexPosition, hex);
    map->AddHexPositionRewardMap(args->hexPositionRewardMap);
    OnSetClanWarFieldState(args);
}

void ProfileController::AddInfluenceToHexSuccess(Ref<AddInfluenceToHexSuccessArgs> args) {
    auto map = profileData->clanWarHexsData;
    if (!profileData->InClan() || !map) return;
    profileData->clansInfoInClanWarGroupData->clansWarPoints = args->clansWarPoints;
    if (args->hexData) map->SetHexData(args->hexData->hexPosition, args->hexData);
    map->AddHexPositionRewardMap(args->hexPositionRewardMap);
    OnAddInfluenceToHexSuccess(args);
}

void ProfileController::ReceiveHexData(Ref<ReceiveHexDataArgs> args) {
    auto map = profileData->clanWarHexsData;
    if (!profileData->InClan() || !map) return;
    profileData->clansInfoInClanWarGroupData->clansWarPoints = args->clansWarPoins;
    map->SetHexData(args->hexPosition, args->hexData);
    for (auto& type : args->rewardType) map->AddHexPositionRewardByString(type, args->hexPosition);
    OnReceiveHexData(args);
}

void ProfileController::ReceiveHexRewardSuccess(Ref<ReceiveHexRewardSuccessArgs> args) {
    if (auto map = profileData->clanWarHexsData)
        map->RemoveHexPositionRewardByHexRewardType(args->hexRewardType, args->hexPosition);
    OnReceiveHexRewardSuccess(args);
}

void ProfileController::EndClanWarDay(Ref<EndClanWarDayArgs> args) {
    if (!profileData->InClan() || !profileData->clanWarHexsData) return;
    profileData->clansInfoInClanWarGroupData->clansWarPoints = args->clansWarPoints;
    profileData->clanWarHexsData->SetHexPositionRewardMap(args->hexPositionRewardMap);
    OnEndClanWarDay(args);
}

void ProfileController::GetInfoAboutClanInClanWarGroup(Ref<GetInfoAboutClanInClanWarGroupArgs> args) {
    if (!profileData->InClan()) return;
    auto& group = Ensure(profileData->clansInfoInClanWarGroupData);
    auto clan = New<ClanInfoInClanWarGroupData>(args->clanName, args->clanBadgeType);
    if (group.clanWarGroupId == args->clanWarGroupId) return group.AddClan(args->clanId, clan);
    group.RemoveClan(args->clanId);
    group.AddClanToNextGroup(args->clanWarGroupId, args->clanId, clan);
}

// The war is over: the influence is spent, and a chest waits.
void ProfileController::EndClanWar(ChestType chestType, int chestLevel, String groupId, bool isGoOn) {
    if (auto war = profileData->OwnWar()) {
        AddInfluencePoints(Clamped(-int64_t(war->influencePoints)));
        war->clanChestReceivedData = New<ClanChestReceivedData>(chestType, chestLevel);
        war->clanWarGroupIdReward = groupId;
    }
    Ensure(profileData->clansInfoInClanWarGroupData).clanWarIsGoOn = isGoOn;
}

void ProfileController::ReceiveClanWarEndReward(Ref<ReceiveClanWarEndRewardArgs> args) {
    if (!profileData->userInClanDynamicData) return;
    EndClanWar(args->chestType, args->chestLevel, args->clanWarGroupIdReward, args->clanWarIsGoOn);
    OnReceiveClanWarEndReward(args);
}

void ProfileController::ReceiveClanWarEndRewardToBattle(Ref<ReceiveClanWarEndRewardToBattleArgs> args) {
    if (!profileData->userInClanDynamicData) return;
    EndClanWar(args->chestType, args->chestLevel, args->clanWarGroupIdReward, args->clanWarIsGoOn);
    profileData->clanWarBattleData = New<ClanWarBattleData>(args->timeEndClanWar, args->timeStartClanWar, true);
    OnReceiveClanWarEndRewardToBattle(args);
}

void ProfileController::SendClanWarStartupCheck(Ref<SendClanWarStartupCheckArgs> args) {
    if (!profileData->userInClanDynamicData) return;
    if (auto war = profileData->OwnWar()) {
        war->clanChestReceivedData = New<ClanChestReceivedData>(args->chestType, args->chestLevel);
        war->clanWarGroupIdReward = args->clanWarGroupIdReward;
    }
    OnSendClanWarStartupCheck(args);
}

void ProfileController::SetClanWarDataToBattleSuccess(Ref<SetClanWarDataToBattleSuccessArgs> args) {
    profileData->clanWarBattleData = New<ClanWarBattleData>(args->timeEndClanWar, args->timeStartClanWar, true);
    TrySendAnalyticsClanWarStart(args->clanWarGroupId, args->timeEndClanWar);
    if (auto war = profileData->OwnWar()) {
        war->allCards = args->cards;
        war->cardsInHand = OrEmpty(args->cardsInHand);
        war->countBattles = args->countBattles;
    }
    if (profileData->InClan())
        for (auto& member : profileData->clan->membersData)
            if (auto* data = args->clanWarUsersData.Find(member->userId)) member->userClanWarData = *data;
    OnSetClanWarDataToBattleSuccess(args);
}

void ProfileController::SetClanWarDataToBattleUnsuccess(Ref<SetClanWarDataToBattleUnsuccessArgs> args) {
    profileData->clanWarBattleData = New<ClanWarBattleData>(args->timeEndClanWar, args->timeStartClanWar, false);
    OnSetClanWarDataToBattleUnsuccess(args);
}

void ProfileController::EndClanBattle(Ref<EndClanBattleArgs> args) {
    bool isWin = args->result == GameResults::Win;
    if (isWin) {
        AddInfluencePoints(args->influencePoints);
        _analyticsController->SendReceiptCurrency("influence_points", "clan_battle", args->influencePoints,
                                                  profileData->GetInfluencePoints());
    }
    if (IsCardCraftingAvailable() && (args->cardShards > 0 || isWin)) AddCardCraftingShards(args->cardShards);
    SetBattlesLeft(args->countBattles, args->timeResetBattle);
    OnEndClanBattle(args);
}

void ProfileController::ResetBattleTimer(Ref<ResetClanBattleTimerArgs> args) {
    SetBattlesLeft(args->countBattles, args->timeResetBattle);
    OnResetClanBattleTimer(args);
}

void ProfileController::UpdateClanBattleData(Ref<UpdateClanBattleDataArgs> args) {
    if (auto member = FindMember(args->userId)) {
        auto& data = Ensure(member->userClanWarData);
        data.countBattles = args->countBattles;
        data.maxInfluencePoints = args->influencePoints;
    }
    OnUpdateClanBattleData(args);
}

void ProfileController::OpenClanWarRewardChest(Ref<OpenClanWarRewardChestArgs> args) {
    TakeChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType, "ClanChest");
    OnUpdateProfile();
}

void ProfileController::OpenHexRewardChest(Ref<ReceiveHexRewardSuccessArgs> args) {
    TakeChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown, args->chestType, "HexChest",
              "clan_war");
    OnUpdateProfile();
}

void ProfileController::ReceiveHexRewardCards(Ref<LootFromChestData> loot) {
    auto cards = OrEmpty(loot)->GetCards();
    for (auto& card : cards) AddCard(card);
    SendCardsReceiptCurrency(cards, "clan_war");
}

void ProfileController::ReceiveHexRewardPowerCards(List<Ref<RewardPowerCards>> powerCards) {
    AddPowerCards(powerCards, "clan_war");
}

void ProfileController::AddClanBattles(int countBattles) {
    auto war = profileData->OwnWar();
    if (!profileData->InClan() || !war) return;
    int most = _clanWarParamsList->clanParamsData->maxClanBattleCount;
    war->countBattles = std::max(0, std::min(most, Clamped(int64_t(war->countBattles) + countBattles)));
    OnUpdateClanBattlesCount();
}

void ProfileController::SetClanBattlesTime(int clanBattlesTime) {
    auto war = profileData->OwnWar();
    if (!profileData->InClan() || !war) return;
    war->timeResetBattle = (_time->Timestamp() + clanBattlesTime) * 1000;
    OnUpdateClanBattlesCount();
}

// A war's start is reported once for each group.
void ProfileController::TrySendAnalyticsClanWarStart(String clanWarGroupId, int64_t timeEndClanWar) {
    if (clanWarGroupId == playerData->clanWarGroupId) return;
    SetClanWarGroupId(clanWarGroupId);
    bool isGoingOn = DateTime::FromUnixMilliseconds(timeEndClanWar) > _time->ServerNow();
    if (isGoingOn && !clanWarGroupId.IsNullOrEmpty() && profileData->InClan())
        _analyticsController->SendClanAction(profileData->clan->clanData->name, "war_start", clanWarGroupId);
}

}
