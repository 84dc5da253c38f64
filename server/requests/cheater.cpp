// What the developers' panel changes in the account.
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/daily.h"
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/rewards.h"
#include "client/rpc/profile/shop.h"
#include "common/clamped.h"
#include "framework/rpc/string_argument.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

static void AddTo(int& value, int number) { value = std::max(Clamped(int64_t(value) + number), 0); }

static void Change(int& value, int number, const String& operation) {
    if (operation == "set") value = 0;
    AddTo(value, number);
}

static String NextOf(const List<String>& queue, const String& id) {
    return queue[(queue.IndexOf(id) + 1) % queue.Count()];
}

// The client begins anew once it hears that the time is set.
template <class Args> static void OnTimer(const std::string& name, void (*set)(Player&, int64_t time)) {
    Requests()["cheater." + name] = [=](Player& player, Ref<Record> argument) {
        set(player, Now() + As<Args>(argument)->minutes * Minute);
        player.Tell("profile.C" + name.substr(1) + "Callback");
    };
}

// As if he had asked for it himself.
static void Do(const char* request, Player& player) { Requests().at(request)(player, nullptr); }

// Those that were too many have brought ammo.
static void TellCards(Player& player) {
    player.TellBalances();
    player.Tell(New<UpdateCardsArgs>(player.cards, player.decks));
}

static void SetTasksDay(Player& player, int64_t minutes) {
    player.dailyTasksProfile->timeUpdate = Now() + minutes * Minute;
    Do("profile.sendUpdateDailyTasks", player);
}

static void SetBonusDay(Player& player, int64_t minutes) {
    player.dailyBonusProfile->timeToUpdateBonus = Now() + minutes * Minute;
    Do("profile.sendUpdateDailyBonus", player);
}

REQUESTS(Cheater) {
    On("cheater.cheaterChangeResAmmo", [](Player& player, CheaterResAmmoArgs& wish) {
        Change(player.ammo, wish.res, wish.operation);
        player.TellBalances();
    });
    On("cheater.cheaterChangeResDogtags", [](Player& player, CheaterResDogtagsArgs& wish) {
        Change(player.dogTags, wish.res, wish.operation);
        player.TellBalances();
    });
    On("cheater.cheaterChangeResBattlepoints", [](Player& player, CheaterResBattlepointsArgs& wish) {
        Change(player.battlePoints, wish.res, wish.operation);
        player.EnterArena();
        player.TellBalances();
        player.Tell(New<UpdateBattlePointsRewardProfileArgs>(player.battlePointsRewardProfile, player.battlePoints));
        player.Tell("profile.CheaterChangeBattlepointsCallback");
    });
    On("cheater.cheaterChangeResExperience", [](Player& player, CheaterResExperienceArgs& wish) {
        player.experience += Clamped(wish.res);  // more than all levels need, and the next battle adds to it
        player.TellBalances();
    });
    On("cheater.cheaterLevelUp", [](Player& player) {
        for (auto needed : player.expForLevelList)
            if (needed > player.experience) {
                player.experience = needed;
                break;
            }
        player.TellBalances();
    });
    On("cheater.cheaterChangeStatisticAchieveWinaxis",
       [](Player& player, CheaterChangeStatisticAchieveWinaxisArgs& wish) {
           AddTo(player.Statistic(UserStatisticType::AchievementWinAxis), wish.res);
       });
    On("cheater.cheaterChangeStatisticAchieveWinalliance",
       [](Player& player, CheaterChangeStatisticAchieveWinallianceArgs& wish) {
           AddTo(player.Statistic(UserStatisticType::AchievementWinAlliance), wish.res);
       });
    On("cheater.cheaterChangeStatisticAchieve50winsinseries",
       [](Player& player, CheaterChangeStatisticAchieve50winsinseriesArgs& wish) {
           AddTo(player.Statistic(UserStatisticType::Achievement50WinInSeries), wish.res);
       });

    On("cheater.cheaterSaveReset", [](Player& player) {
        player.BeginAgain();
        player.Tell("profile.CheaterSaveResetCallback");
    });
    On("cheater.cheaterSkipAllTutorial", [](Player& player, CheaterSkipAllTutorialArgs& wish) {
        player.playerName = wish.playerName;
        ++player.changeNameCounter;  // his first name is a change, as for everybody
        player.Tell("profile.CheaterSkipAllTutorialCallback");
    });

    On("cheater.cheaterReplaceAccessToken", [](Player& player, CheaterReplaceAccessTokenArgs& wish) {
        if (wish.userId != player.serverUserId) throw Refusal("there is no other account here");
        player.Tell("profile.CheaterReplaceAccessTokenCallback", New<StringArgument>(wish.newToken));
    });

    On("cheater.cheaterAddCardsByPiece", [](Player& player, CheaterAddCardsByPieceArgs& wish) {
        if (wish.countCard > 0) player.AddCards(wish.cardType, wish.countCard);
        else player.TakeBackCards(wish.cardType, -wish.countCard);
        TellCards(player);
        player.Tell("profile.CheaterAddCardsByPieceCallback");
    });
    On("cheater.cheaterAddCardsOnBattlepoints", [](Player& player) {
        for (auto& card : player.cardData)
            if (player.IsUnlocked(*card) && !player.cards.Contains(NameOf(card->key))) player.AddCards(card->key, 1);
        TellCards(player);
        player.Tell("profile.CheaterAddCardsOnBattlepointsCallback");
    });
    On("cheater.cheaterAddPowerCardToProfile", [](Player& player, CheaterAddPowerCardToProfileArgs& wish) {
        AddTo(player.powerCards[NameOf(wish.powerCardRarity)], wish.powerCardCount);
    });
    On("cheater.cheaterAddCardCraftingShards", [](Player& player, CheaterAddCardCraftingShardsArgs& wish) {
        player.cardCraftingProfile->AddShards(wish.shardCount);
    });

    On("cheater.cheaterAddChest", [](Player& player, CheaterAddChestArgs& wish) {
        if (wish.chestType == ChestType::Free || wish.chestType == ChestType::Glory) {
            for (auto& slot : player.slots)
                if (slot->chestType == wish.chestType) slot->timeToOpen = Now();
            if (wish.chestType == ChestType::Glory) player.medals = 1000;
            return;
        }
        if (!player.AddChest(wish.chestType)) throw Refusal("no slot is free");
    });
    On("cheater.cheaterSkipChestsCooldown", [](Player& player) {
        for (auto& slot : player.slots)
            if (slot->chestType != ChestType::None) slot->timeToOpen = Now();
    });

    OnTimer<CheaterEditTimerShopArgs>("cheaterEditTimerShop", [](Player& player, int64_t time) {
        player.shopCards->timeToUpdate = double(time);
    });
    OnTimer<CheaterEditTimerFreeChestArgs>("cheaterEditTimerFreeChest", [](Player& player, int64_t time) {
        for (auto& slot : player.slots)
            if (slot->chestType == ChestType::Free) slot->timeToOpen = time;
    });
    OnTimer<CheaterEditTimerGloryChestArgs>("cheaterEditTimerGloryChest", [](Player& player, int64_t time) {
        for (auto& slot : player.slots)
            if (slot->chestType == ChestType::Glory) slot->timeToOpen = time;
    });
    On("cheater.cheaterEditTimerChest", [](Player& player, CheaterEditTimerChestArgs& wish) {
        player.Slot(wish.numSlot).timeToOpen = Now() + wish.minutes * Minute;
        player.Tell("profile.CheaterEditTimerChestCallback");
    });
    OnTimer<CheaterEditTimerBtnSwapArgs>("cheaterEditTimerBtnSwap", [](Player& player, int64_t time) {
        player.shopCards->swapTimeCooldown = time;
    });
    On("cheater.cheaterSwapResetCooldown", [](Player& player) {
        player.shopCards->swapTimeCooldown = 0;
        player.Tell(New<UpdateShopCardsArgs>(player.shopCards));
    });
    OnTimer<CheaterEditTimerUpdateShopRentCardsArgs>(
        "cheaterEditTimerUpdateShopRentCards",
        [](Player& player, int64_t time) { player.shopRentCards->timeToUpdate = time; });
    OnTimer<CheaterEditTimerAddRentedCardArgs>(
        "cheaterEditTimerAddRentedCard",
        [](Player& player, int64_t time) { player.rentedCard->rentalEndTime = time; });
    On("cheater.cheaterRentTimerEnd", [](Player& player) { Do("profile.rentTimerEnd", player); });
    On("cheater.cheaterRentCard", [](Player& player) {
        if (player.rentedCard->cardElement->cardType != CardInfo::CardType::None) Do("profile.rentTimerEnd", player);
        Do("profile.rentCard", player);
    });

    On("cheater.cheaterSetArenasChallengeTime", [](Player& player, CheaterSetArenasChallengeTimeArgs& wish) {
        player.arenaSeasonEnd = Now() + wish.timeSeconds * Second;
        player.Tell("profile.CheaterCheckArenasChallengeTime");
    });
    On("cheater.cheaterSetPiggyCoolDownTime", [](Player& player, CheaterSetPiggyCoolDownTimeArgs& wish) {
        player.piggyBankProfile->endCoolDown = Now() + wish.timeSeconds * Second;
    });
    On("cheater.cheaterSetCardSlotMachineCoolDown", [](Player& player, CheaterSetCardSlotMachineCoolDownArgs& wish) {
        player.cardSlotMachineProfile->cardSlotMachineEndTime = Now() + wish.timeSeconds * Second;
    });
    On("cheater.cheaterSetCardSlotMachineBattle", [](Player& player, CheaterSetCardSlotMachineBattleArgs& wish) {
        player.cardSlotMachineProfile->currentCountBattles = wish.battleCount;
    });

    On("cheater.cheaterAddOfferStarterPack", [](Player& player) {
        auto& times = *player.offerStarterParams->offerStarterData;
        auto& offer = *player.offerStarterProfile;
        offer.offerStarterState = OfferStarterInfo::OfferStarterState::ShowSmall;
        offer.endOfferTime = Now() + times.liveTime * Second;
    });

    On("cheater.cheaterDailyTaskChangeValue", [](Player& player, CheaterDailyTaskChangeValueArgs& wish) {
        for (auto& one : player.dailyTasksProfile->tasks)
            if (one->task->taskId == wish.id)
                player.Tell(New<UpdateDailyTasksElementArgs>(wish.id, ++one->currentActions, one->isTaken));
    });
    On("cheater.cheaterDailyQuestChangeValue", [](Player& player, CheaterDailyQuestChangeValueArgs& wish) {
        for (auto& quest : player.dailyQuestsProfile->questsList)
            if (quest->questId == wish.id)
                player.Tell(New<UpdateDailyQuestsElementArgs>(wish.id, quest->actionsCountCurrent = wish.value));
    });
    On("cheater.cheaterSetTaskActionsMax", [](Player& player) {
        for (auto& one : player.dailyTasksProfile->tasks) one->currentActions = one->task->neededActions;
        player.Tell(New<UpdateDailyTasksArgs>(player.dailyTasksProfile));
    });
    On("cheater.cheaterIncTaskDay", [](Player& player) { SetTasksDay(player, 0); });
    On("cheater.cheaterIncBonusDay", [](Player& player) { SetBonusDay(player, 0); });
    On("cheater.cheaterEditTimerTasks",
       [](Player& player, CheaterEditTimerTasksArgs& wish) { SetTasksDay(player, wish.minutes); });
    On("cheater.cheaterEditTimerBonus",
       [](Player& player, CheaterEditTimerBonusArgs& wish) { SetBonusDay(player, wish.minutes); });

    On("cheater.cheaterAddTreasureBattle", [](Player& player, CheaterAddTreasureBattleArgs& wish) {
        auto& battles = player.treasure->treasureBattles;
        battles = std::clamp(battles + wish.sign, 0, player.treasureParams->maxTreasureBattles);
    });
    On("cheater.cheaterSetResetTreasureBattleTime", [](Player& player, CheaterSetResetTreasureBattleTimeArgs& wish) {
        player.treasure->resetTreasureBattlesTime = Now() + wish.time * Second;
    });
    On("cheater.cheaterAddAmmoTreasure", [](Player& player, CheaterAddAmmoTreasureArgs& wish) {
        AddTo(player.treasure->treasureProgress[player.treasure->treasureId]->currentAmmo, wish.ammo);
    });
    On("cheater.cheaterAddRaidBattle", [](Player& player, CheaterAddRaidBattleArgs& wish) {
        auto& battles = player.raid->raidsBattles;
        battles = std::clamp(battles + wish.sign, 0, player.raidParams->maxRaidBattles);
    });
    On("cheater.cheaterSetResetRaidBattleTime", [](Player& player, CheaterSetResetRaidBattleTimeArgs& wish) {
        player.raid->resetRaidsBattlesTime = Now() + wish.time * Second;
    });

    On("cheater.cheaterSkipStageRaid", [](Player& player) {
        int stages = player.raidParams->raids[player.raid->raidId]->raidStagesReward.Count();
        player.raid->raidStage = std::min(player.raid->raidStage + 1, stages - 1);
    });
    On("cheater.cheaterSkipRaidNoReward", [](Player& player) {
        auto& raid = *player.raid;
        raid.raidsDone.Set(raid.raidId, false);
        raid.raidId = NextOf(player.raidParams->queueOfRaids, raid.raidId);
        if (raid.raidId == player.raidParams->queueOfRaids.First()) raid.raidsDone.Clear();
        raid.raidStage = raid.collectedStageRaidReward = 0;
    });
    On("cheater.cheaterSkipRaidWithReward", [](Player& player) {
        auto& raid = *player.raid;
        raid.raidsDone.Set(raid.raidId, true);
        raid.raidStage = raid.collectedStageRaidReward =
            player.raidParams->raids[raid.raidId]->raidStagesReward.Count();
    });
    On("cheater.cheaterSkipTreasureNoReward", [](Player& player) {
        auto& hunt = *player.treasure;
        hunt.treasureProgress[hunt.treasureId]->isDone = true;
        hunt.treasureId = NextOf(player.treasureParams->queueOfTreasure, hunt.treasureId);
        if (hunt.treasureId == player.treasureParams->queueOfTreasure.First()) {
            hunt.treasureProgress.Clear();
            ++hunt.treasureStage;
        }
        hunt.treasureProgress.Set(hunt.treasureId, New<TreasureProgressData>());
    });
    On("cheater.cheaterSkipTreasureWithReward", [](Player& player) {
        auto& progress = *player.treasure->treasureProgress[player.treasure->treasureId];
        progress.isReward = progress.isDone = true;
    });

    On("cheater.cheaterEditTimerRequestCard", [](Player& player, CheaterEditTimerRequestCardArgs& wish) {
        Clan(player).own.timeRequestCardForClan -= wish.minutes * Minute;
    });
    On("cheater.cheaterSkipTimerRequestCard", [](Player& player) { Clan(player).own.timeRequestCardForClan = 0; });
    On("cheater.cheaterResetCurrentDonateCardToClan", [](Player& player) {
        Clan(player).own.currentCountDonationsCards = 0;
        player.Tell("clanUser.CheaterResetCurrentDonateCards");
    });
    On("cheater.cheaterAddInfluencePoints", [](Player& player, CheaterAddInfluencePointsArgs& wish) {
        Clan clan(player);
        int before = clan.ownWar.influencePoints;
        AddTo(clan.ownWar.influencePoints, wish.influencePoints);
        clan.Earn(clan.Himself(), clan.ownWar.influencePoints - before, 0);
    });
    On("cheater.cheaterSetTimerClanBattles", [](Player& player, CheaterSetTimerClanBattlesArgs& wish) {
        Clan(player).ownWar.timeResetBattle = Now() + wish.time * Second;
    });
    On("cheater.cheaterAddClanBattles", [](Player& player, CheaterAddClanBattlesArgs& wish) {
        int& battles = Clan(player).ownWar.countBattles;
        battles = std::clamp(Clamped(int64_t(battles) + wish.countBattles), 0, player.clanWarParams->maxClanBattleCount);
    });

    // The building that the clan is at
    On("cheater.cheaterSetClanBuildDonation", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).all.clanBuildData->currentDonation = wish.value;
    });
    On("cheater.cheaterSetClanBuildTimeBuilding", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).all.clanBuildData->currentTimeBuilding = Now() + wish.value * Second;
    });
    On("cheater.cheaterSetClanBuildDonatCount", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).ownBuilding.donatePerDayCount = wish.value;
    });
    On("cheater.cheaterSetClanBuildForceTimeCount", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).ownBuilding.forceTimePerDayCount = wish.value;
    });
    On("cheater.cheaterSetClanBuildForceTimeTimer", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).ownBuilding.forceTimePerDayTime = Now() + wish.value * Second;
    });
    On("cheater.cheaterSetClanBuildForceTimeAdsTimer", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).ownBuilding.forceTimeAdsPerDayTime = Now() + wish.value * Second;
    });
    On("cheater.cheaterSetClanBuildDonateTimer", [](Player& player, CheaterClanBuildCommonArgs& wish) {
        Clan(player).ownBuilding.donatePerDayTime = Now() + wish.value * Second;
    });
    On("cheater.cheaterSetClanBuildRewardTimer", [](Player& player, CheaterClanBuildIndexTimerArgs& wish) {
        auto& rewards = Clan(player).ownBuilding.rewardBuildDailyTime;
        if (wish.index >= rewards.Count()) throw Refusal("that building has no reward yet");
        rewards[wish.index] = Now() + wish.seconds * Second;
    });

    On("battlePassUser.cheaterIncMedals", [](Player& player) { player.EarnMedals(10); });
    // Behind the last level the trophy bunkers are the next ones.
    On("battlePassUser.cheaterNextLevel", [](Player& player) {
        int medals = player.battlePass->currentMedals, next = INT_MAX;
        auto seek = [&](auto& steps) {
            for (auto& [number, step] : steps)
                if (step->medals > medals) next = std::min(next, step->medals);
        };
        seek(player.battlePass->battlePassRewards->rewardByLevelMap);
        seek(player.battlePass->battlePassRewards->trophyBunkerMap);
        if (next < INT_MAX) player.EarnMedals(next - medals);
    });
}

}
