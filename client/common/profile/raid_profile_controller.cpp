#include "client/common/profile/raid_profile_controller.h"
#include "client/common/cards/raids_deck_checker.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/rpc/raid_user/messages.h"
#include "client/rpc/raid_user/raid_user.h"
#include "common/data/loot.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

void RaidProfileController::OnInjected() {
    using Me = RaidProfileController;
    _raidUser->OnSetRaidInformation.Add(this, &Me::SetRaidInformation);
    _raidUser->OnReceiveRaidStageReward.Add(this, &Me::ReceiveRaidStageReward);
    _raidUser->OnReceiveRaidFinalReward.Add(this, &Me::ReceiveRaidFinalReward);
    _raidUser->OnGameResultRaidBattle.Add(this, &Me::GameResultRaidBattle);
    _raidUser->OnResetRaidBattleTimer.Add(this, &Me::ResetRaidBattleTimer);
    _raidUser->OnSetRaidBattle.Add(this, &Me::SetRaidBattle);
}

int RaidProfileController::StageCount(String raidId) {
    return _raidParamsList->raidParams->raids[raidId]->raidStagesReward.Count();
}

void RaidProfileController::SetRaidInformation(Ref<SetRaidInformationArgs> args) {
    _profileController->profileData->raidProfile = New<RaidProfile>(args->raidId,
        std::max(args->raidStage, 0), args->raidDeck, args->collectedStageRaidReward, args->raidsDone,
        args->raidsBattles, args->resetRaidsBattlesTime, args->raidsBattlesAttempt);
    OnSetRaidInformation();
}

void RaidProfileController::ReceiveRaidStageReward(Ref<ReceiveRaidStageRewardArgs> args) {
    auto& raid = *_profileController->profileData->raidProfile;
    raid.collectedStageRaidReward = std::min(raid.raidStage, raid.collectedStageRaidReward + 1);
    if (!args->rewardCards.IsNull() && !args->rewardCards.IsEmpty()) {
        auto cards = New<LootFromChestData>(0, args->rewardCards, 0, 0)->GetCards();
        for (auto& card : cards) _profileController->AddCard(card);
        _profileController->SendCardsReceiptCurrency(cards,
            "raid_" + args->raidId + "_" + std::to_string(raid.raidStage));
    }
    OnReceiveRaidStageReward(args);
}

void RaidProfileController::ReceiveRaidFinalReward(Ref<ReceiveRaidFinalRewardArgs> args) {
    auto& raid = *_profileController->profileData->raidProfile;
    String source = "raid_" + raid.raidId + "_" + std::to_string(raid.raidStage);
    raid.collectedStageRaidReward = 0;
    raid.raidStage = 0;
    raid.raidId = args->newRaidId;
    if (args->isResetRaids || !raid.raidsDone.Contains(args->oldRaidId)) raid.raidsDone = {};
    // After the last raid that would mean that all are done, even if they begin anew.
    auto& queue = _raidParamsList->raidParams->queueOfRaids;
    bool isNewRound = args->isResetRaids && !queue.IsEmpty() && queue.Last() == args->oldRaidId;
    if (!isNewRound) raid.raidsDone.Set(args->oldRaidId, false);
    _profileController->TakeChest(args->lootFromChest, args->piggyBankPercentCharge, args->piggyBankCoolDown,
                                  ChestType::Raid, "Raid", source);
    OnReceiveRaidFinalReward(args);
}

void RaidProfileController::GameResultRaidBattle(Ref<GameResultRaidBattleArgs> args) {
    auto& raid = *_profileController->profileData->raidProfile;
    bool isDone = args->raidStage >= StageCount(raid.raidId);
    oldRaidStage = raid.raidStage;
    oldRaidId = raid.raidId;
    raid.raidStage = args->raidStage;
    raid.raidsBattles = args->raidsBattles;
    raid.resetRaidsBattles = args->resetRaidsBattlesTime;
    if (isDone) raid.raidsDone.Set(oldRaidId, true);
    OnUpdateRaidInformation();
}

void RaidProfileController::ResetRaidBattleTimer(Ref<ResetRaidBattleTimerArgs> args) {
    auto& raid = *_profileController->profileData->raidProfile;
    raid.raidsBattles = args->raidsBattles;
    raid.resetRaidsBattles = args->resetRaidsBattlesTime;
    raid.raidsBattlesAttempt = 0;
    OnResetRaidBattleTimer(args);
}

void RaidProfileController::SetRaidBattle(Ref<SetRaidBattleArgs> args) {
    auto& raid = *_profileController->profileData->raidProfile;
    raid.raidsBattles = args->raidsBattles;
    raid.resetRaidsBattles = args->resetRaidsBattlesTime;
    raid.raidsBattlesAttempt = args->raidsBattlesAttempt;
    OnUpdateRaidBattleInformation();
}

bool RaidProfileController::CheckRaidDeck(String raidId) {
    auto* deck = _profileController->profileData->raidProfile->raidDeck.Find(raidId);
    auto* hand = deck ? (*deck)->cardsInHandByNation.Find((*deck)->currentNation) : nullptr;
    return hand && _raidsDeckChecker->CheckDeck(raidId, (*hand)->cardsInHand);
}

void RaidProfileController::TryAddRaidDeck(String raidId) {
    auto& decks = _profileController->profileData->raidProfile->raidDeck;
    if (decks.Contains(raidId)) return;
    auto deck = New<RaidDeck>();
    deck->currentNation = CardInfo::Nation::USA;
    for (auto nation : {CardInfo::Nation::USA, CardInfo::Nation::Germany})
        deck->cardsInHandByNation.Add(nation, New<RaidCardsInHand>());
    decks.Add(raidId, deck);
}

void RaidProfileController::CheaterSetResetBattleTimers(int raidBattlesTime) {
    auto raid = _profileController->profileData->raidProfile;
    if (!raid) return;
    raid->resetRaidsBattles = (_time->Timestamp() + raidBattlesTime) * 1000;
    OnUpdateRaidBattleInformation();
}

void RaidProfileController::CheaterAddRaidBattle(int sign) {
    auto raid = _profileController->profileData->raidProfile;
    if (!raid) return;
    raid->raidsBattles = std::min(raid->raidsBattles + sign, _raidParamsList->raidParams->maxRaidBattles);
    OnUpdateRaidBattleInformation();
}

void RaidProfileController::CheaterSkipRaidStage() {
    auto raid = _profileController->profileData->raidProfile;
    if (!raid) return;
    raid->raidStage = std::min(raid->raidStage + 1, StageCount(raid->raidId) - 1);
    if (raid->raidStage - raid->collectedStageRaidReward > 1) raid->collectedStageRaidReward = raid->raidStage - 1;
}

void RaidProfileController::CheaterSkipRaidNoReward() {
    auto raid = _profileController->profileData->raidProfile;
    if (!raid) return;
    auto queue = _raidParamsList->raidParams->queueOfRaids;
    int next = queue.IndexOf(raid->raidId) + 1;
    String nextId = next < queue.Count() ? queue[next] : queue.First();
    if (next < queue.Count()) raid->raidsDone.Set(raid->raidId, false);
    else raid->raidsDone.Clear();
    raid->raidId = nextId;
    TryAddRaidDeck(nextId);
    raid->raidStage = 0;
    raid->collectedStageRaidReward = 0;
    OnUpdateRaidInformation();
}

void RaidProfileController::CheaterSkipRaidWithReward() {
    auto raid = _profileController->profileData->raidProfile;
    if (!raid) return;
    raid->raidsDone.AddIfMissed(raid->raidId, true);
    raid->raidStage = raid->collectedStageRaidReward = StageCount(raid->raidId);
    OnUpdateRaidInformation();
}

}
