// What each day brings: the bonus, tasks and quests.
#include "client/rpc/profile/daily.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

constexpr int LastLevel = 3;  // of a quest

using BonusState = DailyBonusRewardState;

static void Give(Player& player, const DailyQuestsReward& reward) {
    if (auto& chests = reward.chests)
        return player.TellReward(chests->chestType, player.Open(chests->chestType, player.Arena()));
    Map<String, int> cards;
    for (auto& some : reward.cards) cards.Add(NameOf(some->rarity), some->count);
    player.TellReward(ChestType::None, {player.Grant(cards, reward.ammo, reward.dogTags), 0});
}

List<Ref<Invocation>> Player::Progress(const Invocation& request) {
    static const std::map<std::string, const char*> deeds = {
        {"profile.openChest", "open_chests"}, {"profile.openChestForce", "open_chests"},
        {"profile.openTutorialChest", "open_chests"}, {"profile.openGloryChest", "open_chests"},
        {"profile.shopBuyChest", "open_chests"}, {"profile.openFreeChest", "open_free_chests"},
        {"profile.getUpgradeByAmmo", "upgrade_cards"}, {"profile.getUpgradeByDogTags", "upgrade_cards"},
        {"profile.upgradePowerCardByAmmo", "upgrade_cards"}, {"profile.upgradePowerCardByDogTags", "upgrade_cards"}};
    auto deed = deeds.find(CallName(request));
    if (deed == deeds.end()) return {};
    answer = {};
    Count(deed->second);
    Save();
    return std::exchange(answer, {});
}

static void RenewTasks(DailyTasksProfile& today) {
    if (Now() < today.timeUpdate) return;
    today.timeUpdate = Midnight();
    for (auto& one : today.tasks) one->currentActions = one->isTaken = false;
}

// For the task and the quest of that name. What ends after midnight, as a match may, counts for the new day.
void Player::Count(const String& deed, int times) {
    if (!times) return;
    RenewTasks(*dailyTasksProfile);
    for (auto& one : dailyTasksProfile->tasks) {
        int &done = one->currentActions, needed = one->task->neededActions;
        if (one->task->taskId == deed && done < needed)
            Tell(New<UpdateDailyTasksElementArgs>(deed, done = std::min(done + times, needed), false));
    }
    for (auto& quest : dailyQuestsProfile->questsList)
        if (quest->questId == deed) Tell(New<UpdateDailyQuestsElementArgs>(deed, quest->actionsCountCurrent += times));
}

REQUESTS(Days) {
    // Once he has taken a day's bonus, the next one is there from midnight on. The last is followed by the first.
    On("profile.sendUpdateDailyBonus", [](Player& player) {
        auto& bonus = *player.dailyBonusProfile;
        auto& days = bonus.dailyBonusRewardList;
        auto first = [&](BonusState state) { return days.FindIndex([=](auto& day) { return day->rewardState == state; }); };
        if (first(BonusState::Unlocked) < 0 && Now() >= bonus.timeToUpdateBonus) {
            if (first(BonusState::Locked) < 0)
                for (auto& day : days) day->rewardState = BonusState::Locked;
            days[first(BonusState::Locked)]->rewardState = BonusState::Unlocked;
        }
        player.Tell(New<UpdateDailyBonusArgs>(&bonus));
    });
    On("profile.getBonusReward", [](Player& player, GetBonusRewardArgs& wish) {
        auto& bonus = *player.dailyBonusProfile;
        auto& day = *bonus.dailyBonusRewardList[wish.index];
        if (day.rewardState != BonusState::Unlocked) throw Refusal(Format("day {0} has no bonus now", wish.index + 1));
        day.rewardState = BonusState::Taken;
        bonus.timeToUpdateBonus = Midnight();
        Give(player, *day.reward);
    });

    On("profile.sendUpdateDailyTasks", [](Player& player) {
        RenewTasks(*player.dailyTasksProfile);
        player.Tell(New<UpdateDailyTasksArgs>(player.dailyTasksProfile));
    });
    // Each task that he has done counts for the main one, which pays a chest.
    On("profile.tryGetRewardTask", [](Player& player, TryGetRewardTaskArgs& wish) {
        auto& tasks = player.dailyTasksProfile->tasks;
        auto one = tasks.Find([&](auto& one) { return one->task->taskId == wish.taskId; });
        if (!one || one->isTaken || one->currentActions < one->task->neededActions)
            throw Refusal("there is nothing to take for " + wish.taskId);
        one->isTaken = true;
        player.Tell(New<UpdateDailyTasksElementArgs>(wish.taskId, one->currentActions, true));
        auto& reward = *one->task->reward;
        auto& main = *tasks[0];
        if (one == tasks[0])
            return player.TellReward(reward.chestType, player.Open(reward.chestType, player.Arena()));

        player.ammo += reward.ammo;
        if (reward.cards.IsEmpty()) player.TellBalances();  // with cards the client adds the ammo, too
        for (auto& [name, gift] : reward.cards) player.AddCards(Parse<CardInfo::CardType>(name), gift->cardCount);
        player.experience += reward.experience;
        player.Tell(New<GetRewardTaskArgs>(&reward));
        main.currentActions = std::min(main.currentActions + 1, main.task->neededActions);
        player.Tell(New<UpdateDailyTasksElementArgs>(main.task->taskId, main.currentActions, main.isTaken));
    });

    // Each level of a quest takes twice as much. Whatever he takes counts for the first quest.
    On("profile.tryGetRewardQuest", [](Player& player, TryGetRewardQuestArgs& wish) {
        auto& all = *player.dailyQuestsProfile;
        auto quest = all.questsList.Find([&](auto& one) { return one->questId == wish.questId; });
        if (!quest || all.questsRewardTaken[wish.questId] || quest->actionsCountCurrent < quest->actionsCount)
            throw Refusal("there is nothing to take for " + wish.questId);
        player.dogTags += quest->reward->dogTags;
        player.Tell(New<GetRewardQuestArgs>(quest->reward));
        ++all.questsList[0]->actionsCountCurrent;
        if (++all.questsLevel[wish.questId] == LastLevel) all.questsRewardTaken[wish.questId] = true;
        else quest->actionsCount *= 2;
        player.Tell(New<UpdateDailyQuestsArgs>(&all));
    });
}

}
