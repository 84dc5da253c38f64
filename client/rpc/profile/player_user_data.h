#pragma once
#include "client/rpc/clan_user/user_clan_war_data.h"
#include "common/data/card.h"
#include "common/data/clan.h"
#include "common/data/player_name_mode.h"
#include "common/data/statistics.h"

namespace Kestrova::Client {

class ProfileData;
struct PlayerUserData;

// What others see of a player. In this form it travels; it names cards where PlayerUserData has their types.
struct PlayerUserDataFixed : Record {
    RECORD(PlayerUserDataFixed,
        (String) userId,
        (String) playerName,
        (int) rank,
        (String) tag,
        (bool) isOnline,
        (int64_t) experience,
        (int) battlePoints,
        (String) arenaKey,
        (int) cardsFound,
        (int) countVictory,
        (CardInfo::Nation) currentNation,
        (List<Ref<FavoriteCardInfoFixed>>) favoriteCard,
        (int) maxBattlePoints,
        (Map<String, int>) cardInHand,  // the cards of the deck with their levels
        (ClanInfo::MemberType) clanMemberType,
        (ClanInfo::BadgeType) clanBadgeType,
        (String) clanId,
        (String) clanName,
        (int) clanWinMedals,
        (bool) isInBattle,
        (Ref<UserClanWarData>) userClanWarData,
        (Map<String, int>) userStatisticAchievements,  // by the name of the UserStatisticType
        (int64_t) lastOnlineDate,                      // 0: unknown
        (Ref<PlayerNameMode>) playerNameMode)

    Ref<PlayerUserData> ConvertToData() const;
};

struct PlayerUserData : Shared {
    PlayerUserData() = default;
    explicit PlayerUserData(const ProfileData& profile);  // the player himself, without his clan

    String userId;
    String playerName;
    String tag;
    int rank = 0;
    int64_t experience = 0;
    int battlePoints = 0;
    String arenaKey;
    int cardsFound = 0;
    int countVictory = 0;
    CardInfo::Nation currentNation = {};
    List<Ref<FavoriteCardInfo>> favoriteCard;
    int maxBattlePoints = 0;
    Map<CardInfo::CardType, int> cardInHand;
    ClanInfo::MemberType clanMemberType = {};
    ClanInfo::BadgeType clanBadgeType = {};
    String clanId;
    String clanName;
    int clanWinMedals = 0;
    bool isOnline = false;
    int64_t lastOnlineDate = 0;
    bool isInBattle = false;
    Ref<UserClanWarData> userClanWarData;
    Map<String, int> userStatisticAchievements;
    Ref<PlayerNameMode> playerNameMode;

    Ref<PlayerUserDataFixed> ConvertToFixed() const;
};

// Those who want to be the player's friends, and those whom the player brought to the game.
struct InviteFriendsProfileFixed : Record {
    RECORD(InviteFriendsProfileFixed,
        (List<Ref<PlayerUserDataFixed>>) friendRequest,
        (int) friendsInvitedAndGiveReward)  // who has not seen the reward for them yet
    KEPT((int) rewardHeldBack)              // from his dog tags, until he has seen it

    List<Ref<PlayerUserData>> GetFriendRequest() const;  // a new list
    void AddFriendRequest(Ref<PlayerUserData> player);   // once each
    void RemoveFriendRequest(Ref<PlayerUserData> player);

private:
    int FindRequest(const String& userId) const;
};

}
