#include "server/clan_war.h"
#include "client/rpc/clan_user/clan_battle.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/people.h"

namespace Server {

// However long a war lasts, it has three days, and 45 times a day one of the clans makes a move.
static int64_t DayLength(const ClanWarParams& rules) { return rules.durationClanWar * Second / 3; }
static int64_t MoveLength(const ClanWarParams& rules) { return DayLength(rules) / 45; }

constexpr int Clans = 6;
constexpr int64_t CountedLonger = 15 * Second;  // until a war's end, by the client
constexpr int Radius = 5;  // from the capital to each clan's base

ClanWar& ClanWar::Of(Player& player) {
    auto& war = *player.clanWar;
    auto& rules = *player.clanWarParams;
    if (war.clanWarIsGoOn && war.clanId != Clan(player).data.clanId) {
        if (war.timeEndClanWar > Now()) war.GoOnWithAnotherClan(player);
        else war.Stop(rules);
    }
    while (war.clanWarIsGoOn) {
        int64_t end = war.timeEndClanWar + CountedLonger;
        int64_t next = std::min({war.foughtUntil + MoveLength(rules), war.endClanWarDay, end});
        if (next > Now()) return war;
        if (next == war.endClanWarDay) war.EndDay(rules);
        else if (next == end) war.End(player);
        else war.Fight(player);
    }
    bool hasChest = Clan(player).ownWar.clanChestReceivedData->chestType != ChestType::None;
    if (war.timeStartClanWar > Now() || hasChest) return war;  // the next one waits until he has taken it
    bool isLongAgo = war.timeStartClanWar + rules.durationClanWar * Second <= Now();
    player.leftWars = {};
    war.Begin(player, isLongAgo ? Now() : war.timeStartClanWar);
    return Of(player);
}

// The nearer to the capital, the better the city. What lies on the straight way from there to a base has its treasures.
static HexType TypeAt(int x, int y) {
    auto [least, middle, ring] = [&] {
        std::array away = {std::abs(x), std::abs(y), std::abs(x + y)};
        std::ranges::sort(away);
        return away;
    }();
    using enum HexType;
    constexpr HexType onTheWay[] = {Capital, City_6, ResourceChest, ResourceDogTag, ResourceAmmo, PlayerBase};
    return !least ? onTheWay[ring] : HexType(ring == Radius ? least : int(City_6) + 1 - ring);
}

// His clan, and those that are about as good.
static List<String> GroupOf(const Player& player, const String& clanId) {
    auto all = People(player).clans;
    int place = all.FindIndex([&](auto& clan) { return clan->clanId == clanId; });
    int first = std::clamp(place - Clans / 2, 0, all.Count() - Clans);
    List<String> group;
    for (int i = first; i < first + Clans; ++i) group.Add(all[i]->clanId);
    if (place < 0) group[0] = clanId;
    return group;
}

void ClanWar::Begin(Player& player, int64_t time) {
    auto& rules = *player.clanWarParams;
    *this = ClanWar();
    Clan own(player);
    clanId = own.data.clanId;
    clanWarGroupId = Format("war-{0}-{1}", time, clanId);
    clanWarIsGoOn = true;
    timeStartClanWar = foughtUntil = time;
    timeEndClanWar = time + rules.durationClanWar * Second - CountedLonger;
    endClanWarDay = time + DayLength(rules);
    for (int x = -Radius; x <= Radius; ++x)
        for (int y = std::max(-Radius, -Radius - x); y <= std::min(Radius, Radius - x); ++y) {
            auto type = TypeAt(x, y);
            int cost = type == HexType::PlayerBase ? 0 : rules.hexCapture[NameOf(type)]->captureCost;
            hexData.Add(New<HexData>(New<HexPosition>(x, y), type, "", Map<String, int>(), cost));
        }
    for (auto& member : own.all.clanMember)
        member->userClanWarData = New<UserClanWarData>();
    own.Himself().userClanWarData->maxInfluencePoints = own.ownWar.influencePoints;  // that he has from before
    auto way = rules.hexNeighborDirect.begin();
    for (auto& clan : GroupOf(player, clanId)) {
        clansWarPoins.Add(clan, 0);
        Hex({int((*way).x) * Radius, int((*way).y) * Radius}).clanIdOwner = clan;
        ++way;
    }
}

// Who comes to a clan in the middle of the war finds it as far as everywhere, and takes none of what they have won
// without him. If he was there before, it goes on from where he left.
void ClanWar::GoOnWithAnotherClan(Player& player) {
    bool wasAnnounced = isAnnounced;
    player.leftWars.Add(New<ClanWar>(*this));
    auto clan = Clan(player).data.clanId;
    if (auto left = player.leftWars.Find([&](auto& war) { return war->clanId == clan; })) {
        *this = *left;
        player.leftWars.Remove(left);
    } else Begin(player, timeStartClanWar);
    auto rewards = std::exchange(hexPositionRewardMap, {});
    Of(player);
    hexPositionRewardMap = rewards;
    isAnnounced = wasAnnounced;
}

HexData& ClanWar::Hex(const HexPosition& at) const {
    auto hex = hexData.Find([&](auto& hex) { return *hex->hexPosition == at; });
    if (!hex) throw Refusal(Format("there is no hex at {0},{1}", int(at.x), int(at.y)));
    return *hex;
}

bool ClanWar::IsBeside(const HexData& hex, const String& clan) const {
    auto& at = *hex.hexPosition;
    return hexData.FindIndex([&](auto& other) {
        int x = other->hexPosition->x - at.x, y = other->hexPosition->y - at.y;
        return other->clanIdOwner == clan && std::max({std::abs(x), std::abs(y), std::abs(x + y)}) == 1;
    }) >= 0;
}

void ClanWar::AddInfluence(const ClanWarParams& rules, HexData& hex, const String& clan, int points) {
    auto& invaders = hex.invadersClanIds;
    invaders.Set(clan, invaders.Get(clan) + points);
    int won = points / std::max(rules.clanWarPointsForEachInfluence, 1), now = invaders[clan];
    if (hex.clanIdOwner != clan && now >= hex.captureCost) {
        auto type = hex.clanIdOwner == "" ? HexRewardType::ForCapture : HexRewardType::ForRecapture;
        hex.clanIdOwner = clan;
        won += rules.hexCapture[NameOf(hex.hexType)]->hexReward[NameOf(type)]->clanWarPoints;
        AddReward(hex, type);
    }
    if (hex.clanIdOwner == clan) hex.captureCost = now + 1;
    clansWarPoins[clan] += won;
}

// For what the player's own clan has earned.
void ClanWar::AddReward(const HexData& hex, HexRewardType type) {
    if (hex.clanIdOwner != clanId) return;
    hexPositionRewardMap.AddIfMissed(NameOf(type), New<HexPositionRewardListData>());
    auto& places = hexPositionRewardMap[NameOf(type)]->hexPositionRewardList;
    if (places.FindIndex([&](auto& place) { return *place == *hex.hexPosition; }) < 0) places.Add(hex.hexPosition);
}

// One of the clans goes on with what it has begun, or begins with something else beside its own.
void ClanWar::Fight(Player& player) {
    foughtUntil += MoveLength(*player.clanWarParams);
    List<String> clans;
    for (auto& [clan, points] : clansWarPoins) clans.Add(clan);
    auto& clan = clans[player.Between(0, Clans - 1)];
    Clan own(player);
    bool isOwn = clan == clanId;
    if (isOwn && own.data.currentMembers < 2) return;  // nobody but the player
    List<Ref<HexData>> begun, others;
    for (auto& hex : hexData) {
        if (hex->hexType == HexType::PlayerBase || hex->clanIdOwner == clan || !IsBeside(*hex, clan)) continue;
        (hex->invadersClanIds.Contains(clan) ? begun : others).Add(hex);
    }
    auto& wanted = !begun.IsEmpty() && (others.IsEmpty() || player.Between(0, 3)) ? begun : others;
    if (wanted.IsEmpty()) return;
    auto& hex = *wanted[player.Between(0, wanted.Count() - 1)];
    int influence = player.Between(5, 30) * 10;
    AddInfluence(*player.clanWarParams, hex, clan, influence);
    if (isOwn) own.Earn(own.Someone(), influence);
}

void ClanWar::EndDay(const ClanWarParams& rules) {
    endClanWarDay += DayLength(rules);
    for (auto& hex : hexData) {
        if (hex->clanIdOwner == "" || hex->hexType == HexType::PlayerBase) continue;
        auto& rewards = rules.hexCapture[NameOf(hex->hexType)]->hexReward;
        clansWarPoins[hex->clanIdOwner] += rewards["ForControl"]->clanWarPoints;
        AddReward(*hex, HexRewardType::ForControl);
    }
}

int ClanWar::InfluenceOf(const String& clan) const {
    int sum = 0;
    for (auto& hex : hexData)
        if (hex->hexType != HexType::PlayerBase) sum += hex->invadersClanIds.Get(clan);
    return sum;
}

int ClanWar::ChestLevelOf(const String& clan) const {
    int level = Clans - 1;
    for (auto& [other, points] : clansWarPoins) level -= points > clansWarPoins.Get(clan);
    return level;
}

void ClanWar::Stop(const ClanWarParams& rules) {
    clanWarIsGoOn = false;
    timeStartClanWar = timeEndClanWar + rules.durationNewClanWar * Second;
}

// A clan that has done enough earns a chest for all who have done their part. He hears of it wherever he is.
void ClanWar::End(Player& player) {
    Clan clan(player);
    auto& rules = *player.clanWarParams;
    auto& own = clan.ownWar;
    auto figures = clan.Himself().userClanWarData;
    bool hasEarned = InfluenceOf(clanId) >= rules.minInfluenceForRewardClan && figures &&
                     figures->maxInfluencePoints >= rules.minInfluenceForRewardUser;
    auto chest = hasEarned ? ChestType::ClanBP : ChestType::None;
    int level = ChestLevelOf(clanId);
    own.clanChestReceivedData = New<ClanChestReceivedData>(chest, level);
    own.clanWarGroupIdReward = hasEarned ? clanWarGroupId : "";
    own.influencePoints = 0;
    Stop(rules);
    auto unlock = player.levelRewardElementParam.Find([](auto& one) { return one->id == "unlock_clan_war"; });
    if (unlock && player.experience < player.expForLevelList[unlock->level - 1]) return;  // he can't take part yet
    player.Tell(New<ReceiveClanWarEndRewardArgs>(chest, level, timeStartClanWar, false, clanWarGroupId));
    player.Tell(New<ReceiveClanWarEndRewardToBattleArgs>(
        chest, level, timeEndClanWar, timeStartClanWar, false, clanWarGroupId));
}

}
