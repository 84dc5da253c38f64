/*
 * Builds the public view of a player and converts it between its two forms. PlayerUserData, with
 * cards as types, is made from the player's own profile or from a received PlayerUserDataFixed,
 * which holds cards by name. Friend requests are stored in the fixed form and converted on the way
 * in and out. A field added to the view has to be carried through both conversions, or it is lost
 * on the way.
 */
#include "client/rpc/profile/player_user_data.h"
#include "base/values/or_empty.h"
#include "client/common/profile/profile_data.h"
#include "common/keyed_by_member.h"

namespace Kestrova::Client {

// The profile needs its userStatistic, which is read without a test. Tag, online state and clan
// fields other than the member type keep their defaults.
PlayerUserData::PlayerUserData(const ProfileData& profile)
    : userId(profile.serverUserId), playerName(profile.name), rank(profile.rank), experience(profile.experience),
      battlePoints(profile.battlePoints), arenaKey(profile.arenaKey), cardsFound(profile.cards.Count()),
      countVictory(profile.GetUserStatistic(UserStatisticType::Victory)), currentNation(profile.currentNation),
      favoriteCard(profile.userStatistic->GetFavoriteCardInfo()),
      maxBattlePoints(profile.GetUserStatistic(UserStatisticType::MaxBattlePoints)),
      clanMemberType(ClanInfo::MemberType::NoClan), userClanWarData(New<UserClanWarData>()),
      playerNameMode(profile.playerNameMode) {
    for (auto card : profile.GetCurrentDeck()) {
        auto owned = profile.cards.Get(card);
        if (!owned) Log::Debug("Карта есть в руке но нет в списке карт, такого быть не должно !!!!!");
        // A card of the deck that is absent from the owned cards is logged but still listed, at
        // level 0, so the hand stays complete.
        cardInHand.Set(card, owned ? owned->cardLevel : 0);
    }
    // Takes the members from AchievementTop100Users to the end. Were its value 5, members 0 to 4
    // would be skipped. This needs values that equal positions in the list, and every member added
    // after it counts as an achievement.
    auto achievements = Members<UserStatisticType>().subspan(int(UserStatisticType::AchievementTop100Users));
    for (auto& [name, number] : achievements)
        if (auto* value = profile.userStatistic->userStatistic.Find(name)) userStatisticAchievements.Add(name, *value);
}

Ref<PlayerUserData> PlayerUserDataFixed::ConvertToData() const {
    auto data = New<PlayerUserData>();
    data->userId = userId;
    data->playerName = playerName;
    data->tag = tag;
    data->rank = rank;
    data->experience = experience;
    data->battlePoints = battlePoints;
    data->arenaKey = arenaKey;
    data->cardsFound = cardsFound;
    data->countVictory = countVictory;
    data->currentNation = currentNation;
    data->favoriteCard = ConvertFavoriteCards(favoriteCard);
    data->maxBattlePoints = maxBattlePoints;
    // Turns the card names back into types, the reverse of the NameOf calls in ConvertToFixed.
    data->cardInHand = KeyedByMember<CardInfo::CardType>(cardInHand);
    data->clanMemberType = clanMemberType;
    data->clanBadgeType = clanBadgeType;
    data->clanId = clanId;
    data->clanName = clanName;
    data->clanWinMedals = clanWinMedals;
    data->isOnline = isOnline;
    data->lastOnlineDate = lastOnlineDate;
    data->isInBattle = isInBattle;
    data->userClanWarData = userClanWarData;
    // Copied, so that changes to the result's map don't reach this record; a missing map becomes
    // an empty one.
    data->userStatisticAchievements = OrEmpty(userStatisticAchievements).Copy();
    data->playerNameMode = playerNameMode;
    return data;
}

Ref<PlayerUserDataFixed> PlayerUserData::ConvertToFixed() const {
    List<Ref<FavoriteCardInfoFixed>> favorites;
    // Each day gets its entry, even one without played cards, so the days keep their positions.
    for (auto& day : OrEmpty(favoriteCard)) {
        favorites.Add(New<FavoriteCardInfoFixed>());
        for (auto& [card, times] : OrEmpty(day->playedCards)) favorites.Last()->playedCards.Add(NameOf(card), times);
    }
    Map<String, int> hand;
    for (auto& [card, level] : OrEmpty(cardInHand)) hand.Add(NameOf(card), level);
    // The arguments follow the order of the RECORD, not of PlayerUserData, where tag comes before
    // rank. Neighbours of one type, such as cardsFound and countVictory, would swap without an
    // error.
    return New<PlayerUserDataFixed>(userId, playerName, rank, tag, isOnline, experience, battlePoints, arenaKey,
        cardsFound, countVictory, currentNation, favorites, maxBattlePoints, hand, clanMemberType, clanBadgeType,
        clanId, clanName, clanWinMedals, isInBattle, userClanWarData, userStatisticAchievements, lastOnlineDate,
        playerNameMode);
}

// Converts anew on each call, so adding to or removing from the result leaves the stored requests
// alone.
List<Ref<PlayerUserData>> InviteFriendsProfileFixed::GetFriendRequest() const {
    List<Ref<PlayerUserData>> players;
    for (auto& player : friendRequest) players.Add(player->ConvertToData());
    return players;
}

// Players are told apart by userId alone. A second request from the same one is dropped, and the
// data stored first stays.
void InviteFriendsProfileFixed::AddFriendRequest(Ref<PlayerUserData> player) {
    if (FindRequest(player->userId) < 0) friendRequest.Add(player->ConvertToFixed());
}

void InviteFriendsProfileFixed::RemoveFriendRequest(Ref<PlayerUserData> player) {
    int position = FindRequest(player->userId);
    // Without a match the position is below 0, and nothing is removed.
    if (position >= 0) friendRequest.RemoveAt(position);
}

int InviteFriendsProfileFixed::FindRequest(const String& userId) const {
    return friendRequest.FindIndex([&](auto& player) { return player->userId == userId; });
}

}
