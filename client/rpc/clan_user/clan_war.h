#pragma once
#include "common/data/clan.h"
#include "common/data/clan_war.h"
#include "common/data/loot.h"
#include "framework/rpc/callback.h"

namespace Kestrova::Client {

// In all of these, rewards on the map are keyed by the name of their HexRewardType, and war points by clan id.

MESSAGE(SetClanWarStateArgs,
    (String) clanWarGroupId,  // the clans that fight on one map
    (int64_t) timeStartClanWar,
    (bool) clanWarIsGoOn,
    (int64_t) timeEndClanWar,
    (List<Ref<HexData>>) hexData,
    (Map<String, Ref<HexPositionRewardListData>>) hexPositionRewardMap,  // all there are
    (int64_t) endClanWarDay,
    (Map<String, int>) clansWarPoins);

MESSAGE(SetClanWarFieldStateArgs,
    (String) clanWarGroupId,
    (List<Ref<HexData>>) hexData,
    (Map<String, Ref<HexPositionRewardListData>>) hexPositionRewardMap,  // new ones only
    (Map<String, int>) clansWarPoins);

MESSAGE(SetTimeStartClanWarArgs, (int64_t) timeStartClanWar);

MESSAGE(EndClanWarDayArgs,
    (Map<String, Ref<HexPositionRewardListData>>) hexPositionRewardMap,  // all there are
    (int64_t) endClanWarDay,  // of the day that begins
    (Map<String, int>) clansWarPoints);

MESSAGE(GetInfoAboutClanInClanWarGroupArgs,
    (String) clanWarGroupId,
    (String) clanId,
    (String) clanName,
    (ClanInfo::BadgeType) clanBadgeType);

MESSAGE(GetHexDataArgs,
    (Ref<HexPosition>) hexPosition,
    (String) userId,
    (String) clanId,
    (Ref<Callback>) getHexDataCallback);

MESSAGE(ReceiveHexDataArgs,
    (Ref<HexPosition>) hexPosition,
    (Ref<HexData>) hexData,
    (List<String>) rewardType,  // rewards that wait on this hex
    (Map<String, int>) clansWarPoins);

MESSAGE(AddInfluenceToHexArgs,
    (Ref<HexPosition>) hexPosition,
    (String) userId,
    (String) clanId,
    (int) addedInfluencePoints,
    (Ref<Callback>) callbackSuccess,
    (Ref<Callback>) callbackUnsuccess);

MESSAGE(AddInfluenceToHexSuccessArgs,
    (Ref<HexData>) hexData,
    (Map<String, Ref<HexPositionRewardListData>>) hexPositionRewardMap,  // new ones only
    (Map<String, int>) clansWarPoints,
    (int) addedInfluencePoints);

MESSAGE(AddInfluenceToHexUnsuccessArgs);

MESSAGE(GetHexRewardArgs,
    (Ref<HexPosition>) hexPosition,
    (String) userId,
    (String) clanId,
    (Ref<Callback>) receiveHexRewardUnsuccess);

MESSAGE(ReceiveHexRewardSuccessArgs,
    (HexRewardType) hexRewardType,
    (Ref<HexPosition>) hexPosition,
    (int) ammo,
    (int) dogTags,
    (Map<String, int>) powerCards,  // by rarity
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown,
    (Map<String, Ref<SlotsCardByNationData>>) rewardCards);

MESSAGE(ReceiveHexRewardUnsuccessArgs, (Ref<HexData>) hexData);

// The war is over. Without a reward the chest type is None.
MESSAGE(ReceiveClanWarEndRewardArgs,
    (ChestType) chestType,
    (int) chestLevel,  // 6 less the clan's place
    (int64_t) timeStartClanWar,
    (bool) clanWarIsGoOn,
    (String) clanWarGroupIdReward);

MESSAGE(OpenClanWarRewardChestArgs,
    (ChestType) chestType,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown,
    (String) clanWarGroupIdReward);

// What the main menu tells of the clan war when it opens.
MESSAGE(SendClanWarStartupCheckArgs,
    (bool) isStarted,
    (bool) hasReward,
    (ChestType) chestType,
    (int) chestLevel,
    (String) clanWarGroupIdReward);

MESSAGE(ShowCommonClanWarChestInfoArgs, (String) clanId);

MESSAGE(AddQuestInfluencePointsArgs, (int) count);
MESSAGE(OpenClanChestArgs,
    (Ref<LootFromChestData>) lootFromChest,
    (int) piggyBankPercentCharge,
    (int64_t) piggyBankCoolDown);

}
