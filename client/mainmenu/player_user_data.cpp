#include "client/mainmenu/player_user_data.h"

namespace Kestrova::Client {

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
    for (auto& [card, level] : cardInHand) data->cardInHand.Add(Parse<CardInfo::CardType>(card), level);
    data->clanMemberType = clanMemberType;
    data->clanBadgeType = clanBadgeType;
    data->clanId = clanId;
    data->clanName = clanName;
    data->clanWinMedals = clanWinMedals;
    data->isOnline = isOnline;
    data->lastOnlineDate = lastOnlineDate;
    data->isInBattle = isInBattle;
    data->userClanWarData = userClanWarData;
    data->userStatisticAchievements = userStatisticAchievements.Copy();
    data->playerNameMode = playerNameMode;
    return data;
}

Ref<PlayerUserDataFixed> PlayerUserData::ConvertToFixed() const {
    List<Ref<FavoriteCardInfoFixed>> favorites;
    for (auto& day : favoriteCard) {
        favorites.Add(New<FavoriteCardInfoFixed>());
        for (auto& [card, times] : day->playedCards) favorites.Last()->playedCards.Add(NameOf(card), times);
    }
    Map<String, int> hand;
    for (auto& [card, level] : cardInHand) hand.Add(NameOf(card), level);
    return New<PlayerUserDataFixed>(userId, playerName, rank, tag, isOnline, experience, battlePoints, arenaKey,
        cardsFound, countVictory, currentNation, favorites, maxBattlePoints, hand, clanMemberType, clanBadgeType, clanId,
        clanName, clanWinMedals, isInBattle, userClanWarData, userStatisticAchievements, lastOnlineDate, playerNameMode);
}

}
