#pragma once
#include "base/values/record.h"

namespace Kestrova::Common::Data {

struct ClanInfo : Record {
    RECORD(ClanInfo)

    MEMBER_ENUM(JoiningType, Open, InviteOnly, Closed)
    MEMBER_ENUM(Location, All, Russian, English, Canada, Brazil, Spanish, Deutsch, Chinese, Japanese, Korean)
    MEMBER_ENUM(MemberType, Leader, Member, NoClan)
    MEMBER_ENUM(ChatMessagePrefixType, msg, jcl, lcl, rqc, rcl, ach)
    MEMBER_ENUM(AddFriendUnsuccessfullyType, CantAddYourself, NoSuchUser)
    MEMBER_ENUM(JoinToClanUnSuccessfullyType,
        MaxMembers, NotEnoughBattlePoints, ClanIsClosed, ClanRemoved, InviteNotExist)
    MEMBER_ENUM(GetPlayerUserDataFromFriendType, waitAllUsers, waitOneUser, waitAllFacebookUsers)
    MEMBER_ENUM(BadgeType,
        Badge_1, Badge_2, Badge_3, Badge_4, Badge_5, Badge_6, Badge_7, Badge_8, Badge_9, Badge_10, Badge_11, Badge_12,
        Badge_13, Badge_14, Badge_15, Badge_16, Badge_17, Badge_18, Badge_19, Badge_20, Badge_21, Badge_22, Badge_23,
        Badge_24, Badge_25, Badge_26, Badge_27, Badge_28, Badge_29, Badge_30, Badge_31, Badge_32, Badge_33, Badge_34,
        Badge_35, Badge_36)
};
ENUM(ClanCreateResult, Success, ErrorInternal, ErrorAlreadyExist, ErrorInsufficientFunds)

MESSAGE(ClanData,
    (String) clanId,
    (String) leaderUsersId,
    (String) name,
    (String) description,
    (String) tag,
    (ClanInfo::BadgeType) badgeType,
    (ClanInfo::JoiningType) joiningType,
    (ClanInfo::Location) location,
    (int) necessaryBattlePoints,
    (int) donations,
    (int) maxMembers,
    (int) currentMembers,
    (int) moving,
    (int) totalBattlePoints,
    (int) totalBattlePointsStatic,
    (int) positionInTop,
    (int64_t) clanNewChestStartTime,
    (int64_t) clanChestCollectWinMedalsEndTime,
    (int) levelChest,
    (int) currentWinsMedals,
    (bool) isIssuedClanChest);
MESSAGE(ClanDonateCardByRarityData,
    (int) ammo,  // for the giver, like the experience
    (int) experience,
    (String) dayOfWeekDonate,  // "SUNDAY"; empty for any day
    (int) cardCountDonate,
    (int) cardCountGet);  // 0: none of this rarity

// The rules for clans.
struct ClanParamsData : Record {
    RECORD(ClanParamsData,
        (int) maxMembers,
        (int) maxDonate,
        (int) priceCreatingClan,  // ammo
        (int) maxCountDonationsCards,
        (List<int>) medalsOnLevelChest,  // for each level of the clan's chest
        (int) maxMessages,               // kept in the chat
        (int) battlePointsToOpen,
        (int64_t) timeRequestCard,
        (Map<String, Ref<ClanDonateCardByRarityData>>) clanDonateCardByRarityData,  // by rarity
        (String) dayOfWeekToStartCollectClanChest,
        (int) countDaysCollectClanChest)

    // A new record of zeros for a rarity that can't be given.
    Ref<ClanDonateCardByRarityData> GetClanDonateCardByRarityDataByRarity(const String& cardRarity) const;
};

}
