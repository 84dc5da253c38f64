#include "common/data/raid.h"

namespace Kestrova::Common::Data {

int RaidParams::GetDogTagsForRaidsBattles(int attempt) const {
    if (dogTagsForRaidsBattles.IsEmpty()) return -1;
    return dogTagsForRaidsBattles[std::max(0, std::min(attempt, dogTagsForRaidsBattles.Count() - 1))];
}

RaidDeck::RaidDeck(const RaidDeckFixed& deck) : currentNation(deck.currentNation) {
    CardInfo::Nation nation;
    for (auto& [name, hand] : deck.cardsInHandByNation)
        if (TryParse(name, nation)) cardsInHandByNation.Add(nation, hand);
}

RaidProfile::RaidProfile(String raidId, int raidStage, Map<String, Ref<RaidDeckFixed>> decks,
                         int collectedStageRaidReward, Map<String, bool> raidsDone, int raidsBattles,
                         int64_t resetRaidsBattles, int raidsBattlesAttempt)
    : raidId(raidId), raidStage(raidStage), collectedStageRaidReward(collectedStageRaidReward), raidsDone(raidsDone),
      raidsBattles(raidsBattles), resetRaidsBattles(resetRaidsBattles), raidsBattlesAttempt(raidsBattlesAttempt) {
    for (auto& [id, deck] : decks) raidDeck.Add(id, New<RaidDeck>(*deck));
}

String RaidProfile::GetRewardRaid() const {
    for (auto& [id, isRewardDue] : raidsDone)
        if (isRewardDue) return id;
    return "";
}

bool RaidProfile::isAllRaidsCompleted() const {
    auto isRewardDue = raidsDone.Find(raidId);
    return isRewardDue && !*isRewardDue;
}

}
