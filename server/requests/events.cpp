// The events of the battle screen, one after the other. Each has its file in data/events/.
#include "client/rpc/match_finder/match_arguments.h"
#include "client/rpc/profile/events.h"
#include "server/data.h"
#include "server/people.h"
#include "server/requests.h"

namespace Server {

using State = EventRewardState;

constexpr int MedalsOfLeague = 3, Leagues = 7;

static bool Runs(const Player& player) { return Now() < player.playerEventProfile->eventInfo->timeUpdateEvent; }

static void Begin(Player& player, const String& id) {
    auto folder = "@events/" + id.Text();
    Json all = {{"playerEventProfile", folder + "/profile.json"}, {"rewardList", folder + "/rewards.json"}};
    FillIn(all);
    auto next = ReadRecord<SetNewEventArgs>(all);
    player.playerEventProfile = next->playerEventProfile;
    player.eventRewardList = next->rewardList;
}

List<int> Player::BetsOfLeagues() {
    List<int> bets;
    for (auto& bet : ReadData("events/Rates/prices.json")) bets.Add(bet.get<int>());
    return bets;
}

static Ref<RewardElement> Unlock(Player& player, int stage) {
    auto& state = player.playerEventProfile->eventRewardStateList[stage]->state;
    if (state != State::Taken) state = State::Unlocked;
    return player.eventRewardList[stage];
}

int Player::SecondOfReward(int number) { return 60 + number * 30; }

// Whoever holds out longer earns the rewards up to there.
static Ref<Record> FinishDeathTime(Player& player, const GameResultArgs& battle, int seconds) {
    auto& event = *player.playerEventProfile;
    auto result = New<GameResultEventDeathTimeArgs>();
    for (int i = 0; i < event.eventRewardStateList.Count() && seconds >= player.SecondOfReward(i); ++i) {
        if (event.eventRewardStateList[i]->state != State::Locked) continue;
        result->rewardList.Add(Unlock(player, i));
        result->stagesUnlockList.Add(i);
    }
    if (event.eventRewardStateList.Last()->state != State::Locked)
        player.Statistic(UserStatisticType::AchievementWinDt) = 1;
    event.bestTime = std::max(event.bestTime, seconds);
    result->eventInfo = event.eventInfo;
    result->bestTime = event.bestTime;
    result->currentTime = seconds;
    result->opponentDeck = battle.opponentDeck;
    return result;
}

static Ref<Record> FinishAlps(Player& player, const GameResultArgs& battle) {
    auto& event = *player.playerEventProfile;
    event.currentStage = player.soughtStage;
    Ref<RewardElement> reward;
    if (battle.gameResults == GameResults::Win) reward = Unlock(player, event.currentStage++);
    else event.eventRewardStateList[event.currentStage]->state = State::Failed;
    if (event.currentStage == event.eventRewardStateList.Count())
        player.Statistic(UserStatisticType::AchievementWinAlps) = 1;
    return New<GameResultEventAlpsArgs>(event.eventInfo, reward, battle.gameResults, event.currentStage, 0,
                                        battle.opponentDeck, event.tryEventCost);
}

// The winner gets both bets. The last league's last medal stays, as a sign that all is done.
static Ref<Record> FinishRates(Player& player, const GameResultArgs& battle) {
    auto& event = *player.playerEventProfile;
    int won = 0;
    if (battle.gameResults == GameResults::Win) {
        player.dogTags += won = event.tryEventCost * 2;
        if (++event.medals == MedalsOfLeague) event.medals = ++event.currentStage == Leagues;
    } else if (event.medals > 0) --event.medals;
    if (event.currentStage >= Leagues - 1) player.Statistic(UserStatisticType::AchievementWinRates) = 1;
    event.tryEventCost = player.BetsOfLeagues()[event.currentStage];
    return New<GameResultEventRatesArgs>(event.eventInfo, nullptr, battle.gameResults, event.currentStage, event.medals,
                                         event.tryEventCost, won, player.dogTags, battle.opponentDeck);
}

Ref<Invocation> Player::FinishEvent(const GameResultArgs& battle, int seconds) {
    auto& id = playerEventProfile->eventInfo->eventId;
    auto result = id == "Alps" ? FinishAlps(*this, battle)
                : id == "Rates" ? FinishRates(*this, battle) : FinishDeathTime(*this, battle, seconds);
    bet = 0;
    Save();
    return New<Invocation>("profile", "GameResultEvent" + id.Text(), result);
}

void Player::Bet(int price) {
    if (lastBattle) return TellBalances();  // he returns to one that he has left, and that is paid
    if (price < 0) throw Refusal("no more battles are sold");
    dogTags += std::exchange(bet, 0);  // on one that never came
    PayDogTags(price);
    bet = price;
}

void Player::TakeBackBet() {
    if (!lastBattle) dogTags += std::exchange(bet, 0);
}

static void Add(ChestData& sum, const RewardElement& reward) {
    sum.ammo += reward.ammo;
    for (auto& cards : reward.cards) {
        auto rarity = NameOf(cards->rarity);
        sum.necessarilyDrop.Set(rarity, sum.necessarilyDrop.Get(rarity) + cards->count);
        sum.totalCards += cards->count;
    }
}

REQUESTS(Events) {
    // An event goes on until its last battle is over.
    On("profile.updateEvent", [](Player& player) {
        auto& event = *player.playerEventProfile;
        bool isFought = player.lastBattle && player.lastBattle->arenaName.Contains("event");
        if (!Runs(player) && isFought) event.eventInfo->timeUpdateEvent = Now() + Minute;
        if (!Runs(player)) Begin(player, event.eventNextInfo->eventId);
        player.Tell(New<SetNewEventArgs>(player.playerEventProfile, player.eventRewardList, Now()));
    });

    // A league asks for a bet, and so does another attempt at a pass of the Alps. One can also begin anew at the first.
    On("matchFinder.findMatchEvent", [](Player& player, FindMatchEventArgs& wish) {
        auto& event = *player.playerEventProfile;
        bool isAlps = event.eventInfo->eventId == "Alps", isRates = event.eventInfo->eventId == "Rates";
        if (!Runs(player) || (wish.stage != event.currentStage && !(isAlps && wish.stage == 0)))
            throw Refusal("there is no such battle now");
        bool isRetry = isAlps && wish.stage > 0 && event.eventRewardStateList[wish.stage]->state == State::Failed;
        if (isRates || isRetry) {
            player.Bet(event.tryEventCost);
            player.TellBalances();
        }
        if (!player.lastBattle) player.soughtStage = wish.stage;
    });
    On("matchFinder.closeSearchMatch", [](Player& player) {
        if (!player.bet) return;
        player.TakeBackBet();
        player.TellBalances();
    });

    // All that he has earned at once: a chest of the Alps, or what the marks of time brought
    On("profile.sendGetRewardEvent", [](Player& player) {
        ChestData sum;
        auto type = ChestType::None;
        int dogTags = 0;
        auto& stages = player.playerEventProfile->eventRewardStateList;
        for (int i = 0; i < stages.Count(); ++i) {
            if (stages[i]->state != State::Unlocked) continue;
            stages[i]->state = State::Taken;
            stages[i]->isTaken = true;
            auto& reward = *player.eventRewardList[i];
            Add(sum, reward);
            dogTags += reward.dogTags;
            if (!reward.chests) continue;
            type = reward.chests->chestType;
            auto& chest = *player.chestRangeParams->eventAlpsChestData[i];
            sum.ammo += player.Between(chest.ammoRange->min, chest.ammoRange->max);
            for (auto& [rarity, count] : chest.necessarilyDrop)
                sum.necessarilyDrop.Set(rarity, sum.necessarilyDrop.Get(rarity) + count);
            sum.totalCards += chest.totalCards;
        }
        if (!sum.ammo && !sum.totalCards && !dogTags) throw Refusal("he has earned nothing");
        auto loot = player.Draw(sum);
        loot->dogTags += dogTags;
        player.Add(*loot);
        player.TellReward(type, {loot, 0});
    });

    // The league's chest of an event that has ended
    On("profile.getEventLostReward", [](Player& player) {
        auto& event = *player.playerEventProfile;
        if (event.eventInfo->eventId != "Rates" || !event.currentStage) throw Refusal("he has lost no reward");
        event.currentStage = 0;
        player.TellReward(ChestType::EventRates, player.Open(ChestType::EventRates, player.Arena()));
    });

    // Where the others stand follows from their trophies.
    On("profile.getDtBestTimes", [](Player& player) {
        List<Ref<DeathTimeTopItem>> times;
        for (auto& one : People(player).Top())
            if (one->userId != player.serverUserId)
                times.Add(New<DeathTimeTopItem>(one->userId, one->playerName, one->battlePoints / 14));
        if (int best = player.playerEventProfile->bestTime)
            times.Add(New<DeathTimeTopItem>(player.serverUserId, player.playerName, best));
        times.Sort([](auto& a, auto& b) { return a->seconds > b->seconds; });
        while (times.Count() > 5) times.RemoveAt(5);
        player.Tell(New<UpdateDtBestTimesArgs>(times));
    });

    On("profile.getLootByGameEventWin", [](Player& player, GetLootByGameEventWinArgs& wish) {
        auto* event = player.gameEvent.Find(wish.nameGameEvent);
        if (!event || !(*event)->isReward) throw Refusal("he has won nothing in " + wish.nameGameEvent);
        (*event)->isReward = false;
        auto data = player.listEventArenaData.Find([&](auto& one) { return one->eventName == wish.nameGameEvent; });
        auto loot = player.Draw(*data->rewardForWinEvent->chestData);
        player.Add(*loot);
        player.Tell(New<ShowGameEventWinRewordArgs>(wish.nameGameEvent, loot));
    });
}

}
