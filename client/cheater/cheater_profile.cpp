#include "client/cheater/cheater_profile.h"
#include "base/json/json.h"
#include "base/values/for_each.h"
#include "base/values/or_empty.h"
#include "client/common/profile/clan_war_group.h"
#include "client/common/profile/clan_war_hexes.h"
#include "client/common/profile/player_data.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "common/data/battle_pass.h"
#include "common/data/clan_building.h"
#include "common/data/raid.h"
#include "common/data/treasure.h"

namespace Kestrova::Client {

static std::string Written(const auto& value) { return ToJson(value); }

// Classes that only the client knows have no table, so each says here which of its fields are written.
#define WRITE(name, ...)                                 \
    static std::string Written(const Ref<name>& owner) { \
        if (!owner) return "null";                       \
        std::string all;                                 \
        FOR_EACH(MEMBER, , __VA_ARGS__)                  \
        return "{" + all.substr(1) + "}";                \
    }
#define MEMBER(_, field) all += ",\"" #field "\":" + Written(owner->field);

WRITE(BattlePassProfile, currentMedals, rewardFromLevelMap)

WRITE(RaidDeck, currentNation, cardsInHandByNation)
static std::string Written(const Map<String, Ref<RaidDeck>>& decks) {
    std::string all;
    for (auto& [raidId, deck] : decks) all += "," + ToJson(raidId) + ":" + Written(deck);
    return "{" + all.substr(all.empty() ? 0 : 1) + "}";
}
WRITE(RaidProfile, raidId, raidStage, raidDeck, collectedStageRaidReward, raidsDone, raidsBattles, resetRaidsBattles,
      raidsBattlesAttempt)

WRITE(TreasureDeck, currentNation, cardsInHandByNation)
WRITE(TreasureProfile, treasureStage, treasureId, treasureDeck, treasureProgress, treasureBattles,
      resetTreasureBattlesTime, treasureBattlesAttempt)

static std::string Written(const Map<CardInfo::Nation, Ref<DecksData>>& decks) {
    Map<CardInfo::Nation, List<List<CardInfo::CardType>>> cards;
    for (auto& [nation, one] : decks) cards.Add(nation, one->cards);
    return ToJson(cards);
}

static std::string Written(const Ref<ClanBuildProfile>& clan) { return ToJson(Ref<ClanBuildData>(clan)); }

static std::string Written(const List<Ref<PlayerUserData>>& players) {
    List<Ref<PlayerUserDataFixed>> known;
    for (auto& player : OrEmpty(players)) known.Add(player->ConvertToFixed());
    return ToJson(known);
}
WRITE(ClanAndClanMemberData, clanData, membersData)

static std::string Written(const Map<HexPosition, Ref<HexData>>& map) {
    List<Ref<HexData>> hexes;  // which know their positions
    for (auto& [position, hex] : map) hexes.Add(hex);
    return ToJson(hexes);
}
WRITE(ClanWarHexData, hexMap, hexPositionRewardMap)

WRITE(ProfileData, serverUserId, name, experience, battlePoints, ammo, dogTags, medals, cards, powerCards, decks,
      rentedCard, userStatistic, slots, rank, arenaKey, arenaKeyMax, shopCards, inviteFriendToClanRequestData,
      tryGermanDeckProfile, offerCommonProfile, arenasChallengeProfile, piggyBankProfile, cardSlotMachineProfile,
      tutorialProfile, boostMedalsEndTime, friendsId, rewardForUpdateProfile, friendlyBattleProfile,
      inviteFriendsProfile, shopRentCards, playerRewardCount, changeNameCounter, dailyTasksProfile, dailyQuestsProfile,
      dailyBonusProfile, battlePointsRewardProfile, playerEventProfile, nationCurrentDeck, currentNation, gameEvent,
      offerSaleProfile, offerStarterProfile, eventRewardList, playerOffers, emojiPacks, emojiProfile,
      cardCraftingProfile, slotSpeedUpCount, slotSpeedUpCooldown, playerNameMode, dtBestTimes, clan, clanChat,
      clanWarHexsData, userInClanDynamicData, clansInfoInClanWarGroupData, clanWarBattleData, clanBuildProfile,
      raidProfile, treasureProfile, battlePassProfile)

std::string CheaterProfile(const ProfileController& profile) {
    PlayerData playerData = *profile.playerData;
    playerData.accessToken = playerData.socialId = "";
    return "{\"playerData\":" + ToJson(playerData) + ",\"profileData\":" + Written(profile.profileData) + "}";
}

}
