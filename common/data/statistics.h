#pragma once
#include "common/data/card.h"

namespace Kestrova::Common::Data {

ENUM(UserStatisticType,
    Victory, VictoryWith3PlusMedals, MaxRank, MaxBattlePoints, CountCardsGivenToClan, EventVictory, EventWinningCards,
    TournamentCountBattles, TournamentWinningCards, AchievementTop100Users, AchievementTop10Clans, AchievementWinAxis,
    AchievementWinAlliance, Achievement50WinInSeries, AchievementWinRates, AchievementWinAlps, AchievementWinDt,
    AchievementLegendWar, OpenedChestsGlory, OpenedChestsArsenal, OpenedChestsSuperior, OpenedChestsSeason,
    OpenedChestsHeroic, OpenedChestsMulligan, OpenedChestsResolve)

// How often each card was played on one day: as it travels, by the card type's name, and as the client keeps it.
MESSAGE(FavoriteCardInfoFixed, (int) day, (int) month, (int) year, (Map<String, int>) playedCards);
struct FavoriteCardInfo : Shared { Map<CardInfo::CardType, int> playedCards; };

// Without the cards that this client doesn't know.
List<Ref<FavoriteCardInfo>> ConvertFavoriteCards(const List<Ref<FavoriteCardInfoFixed>>& days);

// What a player has achieved, by the name of the UserStatisticType.
struct UserStatisticInfoFixed : Record {
    RECORD(UserStatisticInfoFixed,
        (Map<String, int>) userStatistic,
        (List<Ref<FavoriteCardInfoFixed>>) favoriteCardInfo)

    int GetUserStatisticByUserStatisticType(const String& type) const { return userStatistic.Get(type); }
    List<Ref<FavoriteCardInfo>> GetFavoriteCardInfo() const { return ConvertFavoriteCards(favoriteCardInfo); }
};

}
