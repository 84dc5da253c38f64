// What battles bring the player, and what is remembered of them.
#include "base/values/calendar.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "server/battles/match_result.h"
#include "server/data.h"
#include "server/people.h"
#include "server/player.h"

namespace Server {

constexpr int RewardedWins = 20;  // a day
constexpr int DaysOfCards = 30;   // for which the played ones are known

List<Ref<Invocation>> Player::Finish(GameResultArgs& result) {
    answer = {};
    if (auto* match = dynamic_cast<const MatchResult*>(&result)) Remember(*match);
    if (result.battleType == BattleType::EventBattle) EnterArena();  // its rewards came with its own result
    else Reward(result);
    Save();
    return std::exchange(answer, {});
}

// For his quests and achievements, and to know his favourite card
void Player::Remember(const MatchResult& match) {
    Count("capture_flags", match.capturedFlags);
    Count("destroy_vehicles", match.destroyedVehicles);
    bool isAxis = match.nation == CardInfo::Nation::Germany;
    if (match.gameResults == GameResults::Win)
        ++Statistic(isAxis ? UserStatisticType::AchievementWinAxis : UserStatisticType::AchievementWinAlliance);

    auto now = DateTime::FromUnixMilliseconds(Now());
    int day = Calendar::DayOfMonth(now), month = Calendar::Month(now), year = Calendar::Year(now);
    auto& played = userStatistic->favoriteCardInfo;
    auto today = played.Find([=](auto& one) { return one->day == day && one->month == month && one->year == year; });
    if (!today) played.Add(today = New<FavoriteCardInfoFixed>(day, month, year, Map<String, int>()));
    if (played.Count() > DaysOfCards) played.RemoveAt(0);
    for (auto& [card, times] : match.playedCards) today->playedCards.Set(card, today->playedCards.Get(card) + times);
}

void Player::Reward(GameResultArgs& result) {
    auto type = result.battleType;
    bool isTreasure = type == BattleType::TreasureBattle, isRaid = type == BattleType::RaidBattle;
    bool isClan = type == BattleType::ClanBattle, hasOwnReward = isTreasure || isRaid || isClan;
    if (hasOwnReward) {
        result.chestType = ChestType::None;
        result.battlePoints = result.playerMedals = result.enemyMedals = 0;
    }
    if (isTreasure) FinishTreasure(result);
    if (isRaid) FinishRaid(result);
    if (isClan) FinishClanBattle(result);
    CountResult(result);
    if (result.gameResults == GameResults::Win && playerRewardCount->rewardCount > RewardedWins && !hasOwnReward) {
        result.chestType = ChestType::None;
        result.ammo = 0;
    }
    ammo += result.ammo;
    result.battlePoints = std::max(result.battlePoints, 1 - battlePoints);  // he can't lose what he hasn't
    battlePoints += result.battlePoints;
    if (result.playerMedals) EarnMedals(result.playerMedals);
    // Medals count while the glory chest is past half its waiting time.
    auto& glory = *slots[5];
    if (glory.timeToOpen - glory.totalTime * 500 <= Now())
        medals = std::min(medals + result.playerMedals, glory.medalsToOpen);
    EnterArena();
    if (type == BattleType::TryGermanDeck) FinishTrial();
    else if (!hasOwnReward) PlayLentCard();  // those have a deck of their own, too
    auto& machine = *cardSlotMachineProfile;
    if (machine.currentCountBattles < cardSlotMachineParams->cardSlotMachineData->countBattles)
        Tell(New<ChangeCardSlotMachineGameArgs>(++machine.currentCountBattles));
    if (result.chestType != ChestType::None && !AddChest(result.chestType)) {
        result.chestType = ChestType::None;
        result.isShowNoneChest = true;
    }
}

static void Raise(int& most, int value) { most = std::max(most, value); }

void Player::CountResult(GameResultArgs& result) {
    if (result.gameResults == GameResults::Win) {
        RenewRewards();
        ++playerRewardCount->rewardCount;
        Count("win_battle");
        ++Statistic(UserStatisticType::Victory);
        streak = std::max(streak, 0) + 1;
        Raise(Statistic(UserStatisticType::Achievement50WinInSeries), streak);
    } else streak = result.gameResults == GameResults::Lose ? std::min(streak, 0) - 1 : 0;
    result.strick = streak;
}

// The client does the same.
void Player::RenewRewards() {
    auto& wins = *playerRewardCount;
    if (wins.timeToUpdate < Midnight() - Day) wins = PlayerRewardCount(0, Now());
}

// Whoever has reached an arena stays there.
void Player::EnterArena() {
    Raise(Statistic(UserStatisticType::MaxBattlePoints), battlePoints);  // which opens the clans
    for (auto& arena : arenasInfoList) {
        if (battlePoints < arena->battlePoints || arena->rank <= rank) continue;
        rank = arena->rank;
        arenaKey = arenaKeyMax = arena->arenaKey;
        Statistic(UserStatisticType::MaxRank) = rank;
    }
    if (rank == arenasInfoList.Count()) Statistic(UserStatisticType::AchievementLegendWar) = 1;
    auto reached = People(*this).Find(serverUserId)->userStatisticAchievements;
    for (auto type : {UserStatisticType::AchievementTop100Users, UserStatisticType::AchievementTop10Clans})
        Raise(Statistic(type), reached.Get(NameOf(type)));
    Tell(New<SetRankArgs>(rank, arenaKey, arenaKeyMax, userStatistic));
}

}
