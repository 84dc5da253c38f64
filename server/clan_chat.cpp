// The lines of a clan's chat, and the cards that members ask for there.
#include "client/rpc/clan_user/chat.h"
#include "server/clan.h"
#include "server/data.h"

namespace Server {

using CardType = CardInfo::CardType;

static Ref<ClanChatMessageData> ReadLine(Clan::Kind kind, const Json& told) {
    using Kind = Clan::Kind;
    static const std::map<Kind, const RecordTable& (*)()> tables = {
        {Kind::msg, &TableOf<ClanChatPlayerMessageData>}, {Kind::ach, &TableOf<ClanChatAchievementMessageData>},
        {Kind::rqc, &TableOf<ClanChatCardRequestingMessageData>}};
    auto table = tables.find(kind);
    return As<ClanChatMessageData>(
        ReadRecord(told, table == tables.end() ? &TableOf<ClanChatInfoMessageData> : table->second));
}

// What was said before he came, a line every quarter of an hour. Each clan begins with another one.
void Clan::FillChat() {
    Json chat = ReadData("clan/chat.json");
    std::rotate(chat.begin(), chat.begin() + std::hash<std::string>()(data.clanId) % chat.size(), chat.end());
    int64_t time = Now() - int64_t(chat.size()) * 15 * Minute;
    for (auto& told : chat) {
        auto kind = Parse<Kind>(told[1].get<std::string>());
        auto line = ReadLine(kind, told.size() > 2 ? told[2] : Json::object());
        line->messageTime = time += 15 * Minute;
        auto& member = *all.clanMember[told[0].get<int>() % all.clanMember.Count()];
        member.lastOnlineDate = std::max(member.lastOnlineDate, time);
        Add(kind, member, line);
    }
}

String Clan::Add(Kind kind, const Person& who, Ref<ClanChatMessageData> line) {
    if (!line->messageTime) line->messageTime = Now();
    line->userId = who.userId;
    line->playerName = who.playerName;
    line->playerNameMode = who.playerNameMode;
    if (auto text = As<ClanChatPlayerMessageData>(line)) text->memberType = who.clanMemberType;

    String id;
    for (int64_t number = line->messageTime; id.IsNull() || all.messagesId.Contains(id); ++number)
        id = Format("{0}-{1}", NameOf(kind), number);
    all.messagesId.Add(id);
    if (kind == Kind::msg) all.playerMessages.Add(id, As<ClanChatPlayerMessageData>(line));
    else if (kind == Kind::ach) all.achievementMessages.Add(id, As<ClanChatAchievementMessageData>(line));
    else if (kind == Kind::rqc) all.cardRequestingMessages.Add(id, As<ClanChatCardRequestingMessageData>(line));
    else all.infoMessages.Add(id, As<ClanChatInfoMessageData>(line));
    while (all.messagesId.Count() > player.clanParamsData->maxMessages) Forget(all.messagesId.First());
    return id;
}

void Clan::Forget(String id) {
    all.messagesId.Remove(id);
    all.playerMessages.Remove(id) || all.achievementMessages.Remove(id) || all.cardRequestingMessages.Remove(id) ||
        all.infoMessages.Remove(id);
}

Ref<ClanChatInfoMessageArgs> Clan::Note(Kind kind, const Person& who) {
    auto line = New<ClanChatInfoMessageData>();
    return New<ClanChatInfoMessageArgs>(Add(kind, who, line), line);
}

void Clan::Write(const Person& who, const String& text) {
    auto line = New<ClanChatPlayerMessageData>();
    line->messageText = text;
    player.Tell(New<SendNewPlayerMessageArgs>(Add(Kind::msg, who, line), line));
}

void Clan::Report(const Person& who, UserStatisticType achievement) {
    auto line = New<ClanChatAchievementMessageData>();
    line->messageText = "";
    line->achievementType = achievement;
    player.Tell(New<SendNewAchievementMessageArgs>(Add(Kind::ach, who, line), line));
}

Ref<ClanDonateCardByRarityData> Clan::RuleOf(CardType card) const {
    return player.clanParamsData->GetClanDonateCardByRarityDataByRarity(NameOf(player.DataOf(card).cardRarity));
}

static const char* Today() {
    static const char* days[] = {"THURSDAY", "FRIDAY", "SATURDAY", "SUNDAY", "MONDAY", "TUESDAY", "WEDNESDAY"};
    return days[Now() / Day % 7];
}

// The better the arena, the more
int Clan::MostAsked(const Person& who, CardType card) const {
    ArenasInfoElement arena;
    arena.arenaKey = who.userId == player.serverUserId ? player.arenaKey : who.arenaKey;
    arena.SetInitState();
    switch (player.DataOf(card).cardRarity) {
        case CardInfo::CardRarity::Common: return arena.clanRequestsCommonCount;
        case CardInfo::CardRarity::Rare: return arena.clanRequestsRareCount;
        default: return RuleOf(card)->cardCountGet;
    }
}

void Clan::Ask(const Person& who, CardType card) {
    auto rule = RuleOf(card);
    if (!rule->cardCountGet || (!rule->dayOfWeekDonate.IsNullOrEmpty() && rule->dayOfWeekDonate != Today()))
        throw Refusal("nobody can ask for " + NameOf(card) + " today");
    int64_t next = Now() + player.clanParamsData->timeRequestCard * Second;
    if (who.userId == player.serverUserId) {
        if (Now() < own.timeRequestCardForClan) throw Refusal("he has asked for cards already");
        own.timeRequestCardForClan = next;
    }
    auto line = New<ClanChatCardRequestingMessageData>();
    line->cardType = card;
    line->maxRequestingCount = MostAsked(who, card);
    line->timeRequestingEnd = next;
    player.Tell(New<SendNewCardRequestingMessageArgs>(Add(Kind::rqc, who, line), line, next));
}

void Clan::Give(const Person& who, const String& requestId, int count) {
    auto request = all.cardRequestingMessages.Get(requestId);
    if (!request) throw Refusal("there is no request " + requestId);
    if (request->userId == who.userId) throw Refusal("nobody gives cards to himself");
    int given = request->usersListDonatedCards.Get(who.userId), most = RuleOf(request->cardType)->cardCountDonate;
    if (given >= most) throw Refusal("he has given enough for this request");
    count = std::min({count, most - given, request->maxRequestingCount - request->currentRequestingCount});
    if (who.userId == player.serverUserId) TakeFromHimself(request->cardType, count);
    if (request->userId == player.serverUserId) GiveToHimself(request->cardType, count, who.playerName);

    request->usersListDonatedCards.Set(who.userId, given + count);
    request->currentRequestingCount += count;
    data.donations += count;
    if (request->currentRequestingCount >= request->maxRequestingCount) Forget(requestId);
    player.Tell(New<UpdateCardRequestingMessageArgs>(requestId, who.userId, who.playerName, request->userId, count,
                                                     request, &data));
}

// The client adds what he gets for it by itself.
void Clan::TakeFromHimself(CardType type, int count) {
    auto& card = player.Card(type);
    if (card.cardCount < count) throw Refusal("he has too few of them");
    if (own.currentCountDonationsCards + count > player.clanParamsData->maxCountDonationsCards)
        throw Refusal("he has given enough today");
    card.cardCount -= count;
    own.currentCountDonationsCards += count;
    player.ammo += RuleOf(type)->ammo;
    player.experience += RuleOf(type)->experience;
}

// He is told who it was until he has seen it.
void Clan::GiveToHimself(CardType type, int count, const String& giver) {
    player.AddCards(type, count);
    auto& received = *own.cardsReceivedData;
    received.cardType = type;
    received.countReceived = count;
    received.AddUsersAndCountDonate(giver, count);
}

}
