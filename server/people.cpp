#include "server/people.h"
#include "server/data.h"

namespace Server {

using Person = PlayerUserDataFixed;
constexpr int PlacesInTop = 100;

template <class R> static List<Ref<R>> ReadAll(const char* file) {
    List<Ref<R>> all;
    Json lines = ReadData(file);
    FillIn(lines);
    for (auto& line : lines) {
        CheckNames(line, &TableOf<R>);
        all.Add(As<R>(ReadRecord(line, &TableOf<R>)));
    }
    return all;
}

static bool HasMorePoints(auto& a, auto& b) { return a->battlePoints > b->battlePoints; }

List<Ref<TopClan>> People::TopClans() {
    auto clans = ReadAll<TopClan>("clans.json");
    clans.Sort(HasMorePoints<Ref<TopClan>, Ref<TopClan>>);
    for (int i = 0; i < clans.Count(); ++i) clans[i]->positionInTop = i;
    return clans;
}

People::People(const Player& player) : player(player), all(ReadAll<Person>("people.json")) {
    auto himself = New<Person>();
    himself->userId = player.serverUserId;
    himself->playerName = player.playerName;
    himself->battlePoints = player.battlePoints;
    himself->experience = player.experience;
    himself->playerNameMode = player.playerNameMode;
    all.Add(himself);
    for (auto& person : all)
        if (!person->experience) person->experience = person->battlePoints * 15;
    all.Sort(HasMorePoints<Ref<Person>, Ref<Person>>);
}

Ref<TopClan> People::ClanOf(const Person& person) const {
    return clans.Find([&](auto& clan) { return clan->clanName == person.clanName; });
}

Ref<Person> People::Find(const String& userId) const {
    auto person = all.Find([&](auto& one) { return one->userId == userId; });
    if (!person) throw Refusal("nobody is called " + userId);
    for (auto& arena : player.arenasInfoList) {
        if (arena->battlePoints > person->battlePoints) continue;
        person->arenaKey = arena->arenaKey;
        person->rank = arena->rank;
    }
    if (auto clan = ClanOf(*person)) {
        person->clanId = clan->clanId;
        person->clanBadgeType = clan->clanType;
    }
    person->maxBattlePoints = person->battlePoints + person->rank * 11;
    person->countVictory = person->battlePoints / 3;
    person->userStatisticAchievements = {{"AchievementLegendWar", person->rank >= player.arenasInfoList.Count()},
                                         {"Achievement50WinInSeries", person->battlePoints / 100},
                                         {"AchievementWinAlliance", person->countVictory}};
    GiveDeck(*person);
    return person;
}

// Nine of the cards that his arena has unlocked, always the same ones, and the better the longer he plays.
void People::GiveDeck(Person& person) const {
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
    for (auto& person : all) {
        if (top.Count() == PlacesInTop) break;
        auto clan = ClanOf(*person);
        int moved = (top.Count() * 7 + 3) % 5 - 2;  // some rise, some fall
        top.Add(New<TopUser>(top.Count(), person->userId, moved, person->playerName,
                             clan ? New<TopUserClanData>(clan->clanName, clan->clanType) : nullptr,
                             person->experience, person->battlePoints, person->playerNameMode));
    }
    return top;
}

Ref<TopUser> People::Himself() const {
    auto place = Top().Find([&](auto& one) { return one->userId == player.serverUserId; });
    return place ? place
                 : New<TopUser>(-1, player.serverUserId, 0, player.playerName, nullptr, player.experience,
                                player.battlePoints, player.playerNameMode);
}

}
