#include "server/people.h"
#include <numeric>
#include "server/data.h"

namespace Server {

constexpr int PlacesInTop = 100;

// How many places each has won since yesterday, when he had a little more or less.
template <class R> static std::vector<int> Moves(const List<Ref<R>>& today, String R::*id, int R::*points) {
    std::vector<int> yesterday(today.Count()), moves(today.Count());
    std::iota(yesterday.begin(), yesterday.end(), 0);
    std::ranges::stable_sort(yesterday, std::greater(), [&](int i) {
        auto& one = *today[i];
        return one.*points * int(98 + std::hash<std::string>()((one.*id).Text()) % 5);
    });
    for (int place = 0; place < today.Count(); ++place) moves[yesterday[place]] = place - yesterday[place];
    return moves;
}

template <class R> static List<Ref<R>> ReadAll(const char* file) {
    List<Ref<R>> all;
    Json lines = ReadData(file);
    FillIn(lines);
    for (auto& line : lines) {
        CheckNames(line, &TableOf<R>);
        all.Add(ReadRecord<R>(line));
    }
    return all;
}

static bool HasMorePoints(auto& a, auto& b) { return a->battlePoints > b->battlePoints; }

People::People(const Player& player) : clans(ReadAll<ClanData>("clans.json")), player(player),
                                       all(ReadAll<Person>("people.json")) {
    for (auto& clan : clans) clan->maxMembers = player.clanParamsData->maxMembers;
    for (auto& person : all)
        if (auto clan = clans.Find([&](auto& clan) { return clan->name == person->clanName; }))
            person->clanId = clan->clanId;
    FillClans();
    for (auto& person : all)
        if (!person->clanId.IsNullOrEmpty()) FindClan(person->clanId)->totalBattlePoints += person->battlePoints;
    for (auto& clan : clans) clan->donations = clan->totalBattlePoints / 4;  // the better ones give more
    for (auto& left : player.leftClans) TakeFrom(*left);
    if (player.clan) TakeFrom(*player.clan);
    Add(player.serverUserId, player.playerName, player.battlePoints, player.clan ? &*player.clan->clanData : nullptr);
    all.Last()->experience = player.experience;
    all.Last()->playerNameMode = player.playerNameMode;
    for (auto& person : all)
        if (!person->experience) person->experience = person->battlePoints * 15;
    all.Sort(HasMorePoints<Ref<Person>, Ref<Person>>);
    clans.Sort([](auto& a, auto& b) { return a->totalBattlePoints > b->totalBattlePoints; });
    auto moves = Moves(clans, &ClanData::clanId, &ClanData::totalBattlePoints);
    for (int i = 0; i < clans.Count(); ++i) {
        auto& clan = *clans[i];
        clan.positionInTop = i;
        clan.moving = moves[i];
        if (!clan.leaderUsersId.IsNullOrEmpty()) continue;
        clan.leaderUsersId = all.Find([&](auto& person) { return person->clanId == clan.clanId; })->userId;
    }
}

void People::Add(const String& userId, const String& name, int battlePoints, const ClanData* clan) {
    auto person = New<Person>();
    person->userId = userId;
    person->playerName = name;
    person->battlePoints = battlePoints;
    person->tag = person->arenaKey = "";
    person->clanId = clan ? clan->clanId : "";
    person->clanName = clan ? clan->name : "";
    all.Add(person);
}

// With players who are too weak for the list of the best.
void People::FillClans() {
    Json names = ReadData("clan/recruits.json");
    for (int i = 0; i < clans.Count(); ++i) {
        auto& clan = *clans[i];
        int member = 0;
        for (auto& person : all) member += person->clanId == clan.clanId;
        for (; member < clan.currentMembers; ++member)
            Add(Format("{0}-member-{1}", clan.clanId, member), names[(i * 29 + member) % names.size()].get<std::string>(),
                clan.necessaryBattlePoints + 240 - member * 6, &clan);
    }
}

// A clan has changed since the player came to it. Without members it is gone.
void People::TakeFrom(const SendProfileClanArgs& clan) {
    auto& data = clan.clanData;
    for (auto& person : all)
        if (person->clanId == data->clanId) person->clanId = person->clanName = "";
    for (auto& member : clan.clanMember) {
        auto person = all.Find([&](auto& one) { return one->userId == member->userId; });
        if (!person) continue;
        person->clanId = data->clanId;
        person->clanName = data->name;
        person->isOnline = member->isOnline;
        person->lastOnlineDate = member->lastOnlineDate;
    }
    clans.RemoveAll([&](auto& one) { return one->clanId == data->clanId; });
    if (!clan.clanMember.IsEmpty()) clans.Add(data);
}

bool People::Has(const String& userId) const {
    return all.FindIndex([&](auto& one) { return one->userId == userId; }) >= 0;
}

Ref<People::Person> People::Find(const String& userId) const {
    auto person = all.Find([&](auto& one) { return one->userId == userId; });
    if (!person) throw Refusal("nobody is called " + userId);
    Describe(*person);
    return person;
}

Ref<ClanData> People::FindClan(const String& clanId) const {
    auto clan = clans.Find([&](auto& one) { return one->clanId == clanId; });
    if (!clan) throw Refusal("there is no clan " + clanId);
    return clan;
}

List<Ref<People::Person>> People::MembersOf(const ClanData& clan) const {
    List<Ref<Person>> members;
    for (auto& person : all)
        if (person->clanId == clan.clanId) members.Add(person);
    for (auto& member : members) Describe(*member);
    return members;
}

void People::Describe(Person& person) const {
    for (auto& arena : player.arenasInfoList) {
        if (arena->battlePoints > person.battlePoints) continue;
        person.arenaKey = arena->arenaKey;
        person.rank = arena->rank;
    }
    using Rank = ClanInfo::MemberType;
    person.clanMemberType = Rank::NoClan;
    if (!person.clanId.IsNullOrEmpty()) {
        auto clan = FindClan(person.clanId);
        person.clanMemberType = clan->leaderUsersId == person.userId ? Rank::Leader : Rank::Member;
        person.clanBadgeType = clan->badgeType;
    }
    if (!person.lastOnlineDate) {
        int hoursAway = std::hash<std::string>()(person.userId) % 90;  // always the same for him
        person.isOnline = hoursAway < 30 || person.userId == player.serverUserId;
        person.lastOnlineDate = Now() - hoursAway * Hour;
    }
    person.isInBattle = person.userId == player.fightingFriend;
    person.maxBattlePoints = person.battlePoints + person.rank * 11;
    person.countVictory = person.battlePoints / 3;
    int place = all.FindIndex([&](auto& one) { return one->userId == person.userId; });
    bool isInTopClan = !person.clanId.IsNullOrEmpty() && FindClan(person.clanId)->positionInTop < 10;
    person.userStatisticAchievements = {{"AchievementTop100Users", place < PlacesInTop},
                                        {"AchievementTop10Clans", isInTopClan},
                                        {"AchievementLegendWar", person.rank >= player.arenasInfoList.Count()},
                                        {"Achievement50WinInSeries", person.battlePoints / 100},
                                        {"AchievementWinAlliance", person.countVictory}};
    GiveDeck(person);
}

// Nine of the cards that his arena has unlocked, always the same ones, and the better the longer he plays. Only the
// player himself has chosen.
void People::GiveDeck(Person& person) const {
    if (person.userId == player.serverUserId) {
        for (auto card : DeckOf(player)) person.cardInHand.Add(NameOf(card), player.cards[NameOf(card)]->cardLevel);
        return;
    }
    List<Ref<CardData>> known;
    for (auto& card : player.cardData)
        if (player.IsKnownAt(*card, person.rank)) known.Add(card);
    auto liking = [&](auto& card) { return std::hash<std::string>()(person.userId + NameOf(card->key)); };
    known.Sort([&](auto& a, auto& b) { return liking(a) < liking(b); });
    person.cardsFound = known.Count();
    person.currentNation = known[0]->nation;

    int places = 8, commanders = 1;
    for (auto& card : known) {
        if (card->nation != person.currentNation || (card->isCommander ? commanders : places)-- <= 0) continue;
        int last = player.LevelsOf(card->key).cardRarity.Count() - 1;
        person.cardInHand.Add(NameOf(card->key), std::min(person.rank / 2, last));
    }
    auto today = New<FavoriteCardInfoFixed>();
    today->playedCards.Add(NameOf(known[0]->key), 5);
    person.favoriteCard = {today};
}

List<Ref<TopUser>> People::Top() const {
    List<Ref<TopUser>> top;
    auto moves = Moves(all, &Person::userId, &Person::battlePoints);
    for (auto& person : all) {
        if (top.Count() == PlacesInTop) break;
        auto clan = person->clanId.IsNullOrEmpty() ? nullptr : FindClan(person->clanId);
        top.Add(New<TopUser>(top.Count(), person->userId, moves[top.Count()], person->playerName,
                             clan ? New<TopUserClanData>(clan->name, clan->badgeType) : nullptr,
                             person->experience, person->battlePoints, person->playerNameMode));
    }
    return top;
}

Ref<TopUser> People::Himself() const {
    auto place = Top().Find([&](auto& one) { return one->userId == player.serverUserId; });
    if (place) return place;
    auto clan = player.clan ? player.clan->clanData : nullptr;
    return New<TopUser>(-1, player.serverUserId, 0, player.playerName,
                        clan ? New<TopUserClanData>(clan->name, clan->badgeType) : nullptr, player.experience,
                        player.battlePoints, player.playerNameMode);
}

int People::LevelOf(const ClanData& clan) const {
    int levels = 0, members = 0;
    for (auto& person : all) {
        if (person->clanId != clan.clanId) continue;
        ++members;
        for (int64_t needed : player.expForLevelList) levels += needed <= person->experience;
    }
    return levels / std::max(members, 1);
}

List<Ref<TopClan>> People::TopClans() const {
    List<Ref<TopClan>> top;
    for (auto& clan : clans)
        top.Add(New<TopClan>(clan->positionInTop, clan->clanId, clan->moving, clan->name, clan->badgeType,
                             clan->maxMembers, clan->currentMembers, clan->totalBattlePoints));
    return top;
}

}
