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

// Classes that only the client knows have no table: OBJECT(deck, currentNation, cards) writes these fields of one.
#define OBJECT(owner, ...) ("{" + (std::string() FOR_EACH(MEMBER, owner, __VA_ARGS__)).substr(1) + "}")
#define MEMBER(owner, field) + ",\"" #field "\":" + Written(owner.field)

static std::string Written(const auto& value) { return ToJson(value); }

static std::string Written(const Ref<ClanBuildProfile>& clan) { return ToJson(Ref<ClanBuildData>(clan)); }

static std::string Written(const Ref<BattlePassProfile>& pass) {
    return pass ? OBJECT((*pass), currentMedals, rewardFromLevelMap) : "null";
}

static std::string Written(const Map<CardInfo::Nation, Ref<DecksData>>& decks) {
    Map<CardInfo::Nation, List<List<CardInfo::CardType>>> cards;
    for (auto& [nation, one] : decks) cards.Add(nation, one->cards);
    return ToJson(cards);
}

static std::string Written(const Map<String, Ref<RaidDeck>>& decks) {
    std::string all;
    for (auto& [raidId, deck] : decks)
        all += "," + ToJson(raidId) + ":" + OBJECT((*deck), currentNation, cardsInHandByNation);
    return "{" + all.substr(all.empty() ? 0 : 1) + "}";
}
static std::string Written(const Ref<RaidProfile>& raids) {
    return raids ? OBJECT((*raids), raidId, raidStage, raidDeck, collectedStageRaidReward, raidsDone, raidsBattles,
                          resetRaidsBattles, raidsBattlesAttempt) : "null";
}

static std::string Written(const Ref<TreasureDeck>& deck) {
    return deck ? OBJECT((*deck), currentNation, cardsInHandByNation) : "null";
}
static std::string Written(const Ref<TreasureProfile>& hunt) {
    return hunt ? OBJECT((*hunt), treasureStage, treasureId, treasureDeck, treasureProgress, treasureBattles,
                         resetTreasureBattlesTime, treasureBattlesAttempt) : "null";
}

static std::string Written(const List<Ref<PlayerUserData>>& players) {
    List<Ref<PlayerUserDataFixed>> known;
    for (auto& player : OrEmpty(players)) known.Add(player->ConvertToFixed());
    return ToJson(known);
}
static std::string Written(const Ref<ClanAndClanMemberData>& clan) {
    return clan ? OBJECT((*clan), clanData, membersData) : "null";
}

static std::string Written(const Map<HexPosition, Ref<HexData>>& map) {
    List<Ref<HexData>> hexes;  // which know their positions
    for (auto& [position, hex] : map) hexes.Add(hex);
    return ToJson(hexes);
}
static std::string Written(const Ref<ClanWarHexData>& war) {
    return war ? OBJECT((*war), hexMap, hexPositionRewardMap) : "null";
}

std::string CheaterProfile(const ProfileController& profile) {
    PlayerData playerData = *profile.playerData;
    playerData.accessToken = playerData.socialId = "";
    return "{\"playerData\":" + ToJson(playerData) + ",\"profileData\":" +
           OBJECT((*profile.profileData), serverUserId, name, experience, battlePoints, ammo, dogTags, medals, cards,
                  powerCards, decks, rentedCard, userStatistic, slots, rank, arenaKey, arenaKeyMax, shopCards,
                  inviteFriendToClanRequestData, tryGermanDeckProfile, offerCommonProfile, arenasChallengeProfile,
                  piggyBankProfile, cardSlotMachineProfile, tutorialProfile, boostMedalsEndTime, friendsId,
                  rewardForUpdateProfile, friendlyBattleProfile, inviteFriendsProfile, shopRentCards, playerRewardCount,
                  changeNameCounter, dailyTasksProfile, dailyQuestsProfile, dailyBonusProfile,
                  battlePointsRewardProfile, playerEventProfile, nationCurrentDeck, currentNation, gameEvent,
                  offerSaleProfile, offerStarterProfile, eventRewardList, playerOffers, emojiPacks, emojiProfile,
                  cardCraftingProfile, slotSpeedUpCount, slotSpeedUpCooldown, playerNameMode, dtBestTimes, clan,
                  clanChat, clanWarHexsData, userInClanDynamicData, clansInfoInClanWarGroupData, clanWarBattleData,
                  clanBuildProfile, raidProfile, treasureProfile, battlePassProfile) +
           "}";
}

}
