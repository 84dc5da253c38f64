// The clan raises its buildings one after the other: first it pays for the next level, then that takes its time.
#include "client/rpc/clan_user/buildings.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// The building under way
struct Building {
    explicit Building(Player& player)
        : player(player), clan(player), state(*clan.all.clanBuildData), own(clan.ownBuilding) {}

    int Level() const { return LevelOf(state.currentBuildIndex); }
    // The list of levels may be shorter than the list of buildings until Complete fills it up.
    // What is missing counts as level 0.
    int LevelOf(int building) const { return building < state.buildLevels.Count() ? state.buildLevels[building] : 0; }
    // Checks the number, since for a reward it comes from the client.
    const List<Ref<ClanBuildLevelParam>>& LevelsOf(int building) const {
        auto& buildings = player.clanBuildParams->buildsList;
        if (building < 0 || building >= buildings.Count()) throw Refusal(Format("there is no building {0}", building));
        return buildings[building]->levels;
    }
    const ClanBuildLevelParam& Next() const {  // or a refusal
        auto& levels = LevelsOf(state.currentBuildIndex);
        if (Level() >= levels.Count()) throw Refusal("the building has its highest level");
        // Level n is described by entry n - 1, so the current level is the index of the next one:
        // a building at level 0 reads entry 0.
        return *levels[Level()];
    }
    // The message follows from the step that was expected, as there are only two: collecting ammo
    // and building.
    void Expect(BuildingStep step) const {
        if (state.step != step) throw Refusal(step == Builds ? "nothing is being built" : "it is paid for already");
    }
    void TellAll() { player.Tell(New<SetClanBuildDataSuccessArgs>(&own, &state)); }

    // True when that was all that was missing.
    bool Donate(const String& userId, int ammo) {
        // Adds first, then looks whether the price is reached. Next() stays the same level
        // throughout, because only Complete raises it.
        state.currentDonation += ammo;
        if (state.currentDonation < Next().upgradePrice) {
            // Only a donation that leaves something missing is noted for its giver; the last one
            // would be cleared below anyway.
            DeedsOf(userId).donationSum += ammo;
            return false;
        }
        state.step = Builds;
        state.currentTimeBuilding = Now() + Next().upgradeTime * Second;
        state.usersClanBuildData.Clear();
        // The building phase starts with fresh counts for the player, so he can speed it up even
        // if he has done so today.
        own.donatePerDayCount = own.forceTimePerDayCount = own.forceTimeAdsPerDayCount = 0;
        own.forceTimePerDayTime = own.forceTimeAdsPerDayTime = Midnight();
        return true;
    }
    void SpeedUp(const String& userId, int64_t seconds) {
        // May move the end into the past. The building isn't finished by that, but by the client's
        // next request to complete it.
        state.currentTimeBuilding -= seconds * Second;
        DeedsOf(userId).donationTime += seconds;
    }
    ClanBuildUserData& DeedsOf(const String& userId) {
        // Adds an entry only if there is none, so that earlier deeds of the same member are kept.
        state.usersClanBuildData.AddIfMissed(userId, New<ClanBuildUserData>());
        return *state.usersClanBuildData[userId];
    }
    void Complete() {
        // Remembered, because currentBuildIndex moves on before the message names the finished
        // building.
        int built = state.currentBuildIndex, count = player.clanBuildParams->buildsList.Count();
        while (state.buildLevels.Count() < count) state.buildLevels.Add(0);
        while (own.rewardBuildDailyTime.Count() < count) own.rewardBuildDailyTime.Add(0);
        // Both lists have been filled up with zeros by now, so built is a valid index in each.
        ++state.buildLevels[built];
        // The first reward can be fetched at once.
        own.rewardBuildDailyTime[built] = Now();
        own.donatePerDayCount = 0;
        state.step = CollectsAmmo;
        state.currentDonation = 0;
        state.currentTimeBuilding = 0;
        state.usersClanBuildData.Clear();
        // After the last building comes the first again: with five of them, 4 is followed by 0,
        // which is then raised by another level.
        state.currentBuildIndex = (built + 1) % count;
        player.Tell(New<ClanBuildBuildingCompleteSuccessArgs>(built, own.rewardBuildDailyTime[built]));
    }

    Player& player;
    // Must stay declared before state and own, which are initialised from it: members are set up
    // in the order of their declaration.
    Clan clan;
    ClanBuildData& state;
    ClanBuildUserDynamicData& own;
};

// The client's clock may be a little fast.
static bool HasPassed(int64_t time) { return time <= Now() + 1000; }

// A day's count begins anew when its time has come.
static void Reset(Player& player, int ClanBuildUserDynamicData::*count, int64_t ClanBuildUserDynamicData::*time,
                  const char* answer) {
    auto& own = Building(player).own;
    // If it is too early nothing changes, but the answer still goes out and gives the client the
    // time that holds.
    if (HasPassed(own.*time)) {
        own.*count = 0;
        own.*time = Midnight();
    }
    player.Tell(answer, New<ResetClanBuildDonateTimerArgs>(own.*time));
}

static void CheckLimit(int count, int limit, int64_t reset) {
    // Once the reset time has come he may go on, even if the client hasn't asked for the reset
    // yet. The count isn't cleared here, so it can grow past the limit.
    if (count >= limit && !HasPassed(reset)) throw Refusal("he has done all that he can today");
}

REQUESTS(ClanBuildings) {
    On("clanUser.getClanBuildData", [](Player& player) {
        if (player.clan) Building(player).TellAll();
        else player.Tell(New<SetClanBuildDataUnsuccessArgs>(false));
    });

    On("clanUser.tryClanBuildDonate", [](Player& player) {
        Building building(player);
        building.Expect(CollectsAmmo);
        auto& prices = building.Next().donateList;
        auto& own = building.own;
        CheckLimit(own.donatePerDayCount, prices.Count(), own.donatePerDayTime);
        // Each donation of the day has its own price. The inner min covers a count past the end:
        // with three prices and a count of 3 the last one is taken. If the price is 100 and only
        // 40 are missing, he pays 40.
        int price = std::min(prices[std::min(own.donatePerDayCount, prices.Count() - 1)],
                             building.Next().upgradePrice - building.state.currentDonation);  // no more than is missing
        player.PayAmmo(price);
        // Counted before Donate, which sets the count to zero when the price is reached. Counting
        // afterwards would use up one of the new donations.
        ++own.donatePerDayCount;
        bool isComplete = building.Donate(player.serverUserId, price);
        auto& state = building.state;
        player.Tell(New<ClanBuildDonateSuccessArgs>(state.currentDonation, state.step, price, state.currentTimeBuilding,
                                                    isComplete, own.forceTimePerDayTime, own.forceTimeAdsPerDayTime));
    });
    On("clanUser.tryClanBuildForceTime", [](Player& player) {
        Building building(player);
        building.Expect(Builds);
        auto& next = building.Next();
        // Once a day, paid in dog tags.
        CheckLimit(building.own.forceTimePerDayCount, 1, building.own.forceTimePerDayTime);
        player.PayDogTags(next.forceTimePrice);
        ++building.own.forceTimePerDayCount;
        building.SpeedUp(player.serverUserId, next.forceTime);
        player.Tell(New<ClanBuildForceTimeSuccessArgs>(building.state.currentDonation, Builds, next.forceTime,
                                                       building.state.currentTimeBuilding, next.forceTimePrice));
    });
    On("clanUser.tryClanBuildForceTimeAds", [](Player& player) {
        Building building(player);
        building.Expect(Builds);
        auto& next = building.Next();
        // Has a count and a time of its own, so he can use this and the paid speed-up on the same
        // day. The 0 in the answer is its price.
        CheckLimit(building.own.forceTimeAdsPerDayCount, 1, building.own.forceTimeAdsPerDayTime);
        ++building.own.forceTimeAdsPerDayCount;
        building.SpeedUp(player.serverUserId, next.forceTimeAds);
        player.Tell(New<ClanBuildForceTimeSuccessArgs>(building.state.currentDonation, Builds, next.forceTimeAds,
                                                       building.state.currentTimeBuilding, 0));
    });
    On("clanUser.setClanBuildDonateBuildingComplete", [](Player& player) {
        Building building(player);
        // The server's own state decides, not the client's word. Asking twice does no harm, as the
        // step has changed after the first time.
        if (building.state.step == Builds && HasPassed(building.state.currentTimeBuilding)) building.Complete();
        else building.TellAll();  // what he knows of it is old
    });

    using Own = ClanBuildUserDynamicData;
    On("clanUser.resetClanBuildDonateTimer", [](Player& player) {
        Reset(player, &Own::donatePerDayCount, &Own::donatePerDayTime, "clanUser.ResetClanBuildDonateTimer");
    });
    On("clanUser.resetClanBuildForceTimeTimer", [](Player& player) {
        Reset(player, &Own::forceTimePerDayCount, &Own::forceTimePerDayTime, "clanUser.ResetClanBuildForceTimeTimer");
    });
    On("clanUser.resetClanBuildForceTimeAdsTimer", [](Player& player) {
        Reset(player, &Own::forceTimeAdsPerDayCount, &Own::forceTimeAdsPerDayTime,
              "clanUser.ResetClanBuildForceTimeAdsTimer");
    });

    On("clanUser.getClanBuildReward", [](Player& player, ClanBuildGetRewardArgs& wish) {
        Building building(player);
        // Comes first, because it refuses a number out of range, while LevelOf only looks at the
        // upper end.
        auto& levels = building.LevelsOf(wish.buildIndex);
        int level = building.LevelOf(wish.buildIndex);
        if (level < 1) throw Refusal("it isn't built yet");
        auto& ready = building.own.rewardBuildDailyTime[wish.buildIndex];
        if (!HasPassed(ready)) throw Refusal("he has had its reward today");
        // Written through the reference, so it is kept. It is a full day from now, not the next
        // midnight: fetched at 15:00, it is there again at 15:00 tomorrow.
        ready = Now() + Day;

        // Here the level reached counts, not the next one as in Next(): level 1 reads entry 0.
        auto& reward = *levels[level - 1]->dailyReward;
        auto loot = player.Grant(reward.rewardCardsDrop);
        // Set before its uses below, so that his war points, the message and the member's figures
        // get the same sum.
        loot->influencePoints = reward.clanWarPoints + 20;
        building.clan.ownWar.influencePoints += loot->influencePoints;
        player.Tell(New<GetClanBuildRewardSuccessArgs>(
            wish.buildIndex, ready, New<GetRewardChestArgs>(ChestType::None, loot, 0, 0, MailSourceType::None)));
        // With 0 battles, since he has fought none for it.
        building.clan.Earn(building.clan.Himself(), loot->influencePoints, 0);
    });
}

// Ammo or time, whatever the building needs now
void SomeoneBuilds(Player& player) {
    // Plays the part of another member. It leaves the player's own daily counts alone, except that
    // a donation which completes the price resets them in Donate.
    Building building(player);
    auto& state = building.state;
    auto& next = building.Next();
    auto& who = building.clan.Someone().userId;
    if (state.step == CollectsAmmo) {
        int ammo = next.donateList[player.Between(0, next.donateList.Count() - 1)];
        building.Donate(who, ammo);
        // Built after Donate, so the step already reads Builds if this donation was the last one
        // needed.
        player.Tell(New<ClanBuildOtherUserDonateArgs>(state.currentDonation, state.step, who, ammo));
    } else {
        building.SpeedUp(who, next.forceTime);
        player.Tell("clanUser.ClanBuildOtherUserForceTime",
                    New<ClanBuildOtherUserForceTimeeArgs>(state.currentTimeBuilding, state.step, who, next.forceTime));
    }
}

}
