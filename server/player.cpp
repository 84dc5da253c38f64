#include "server/player.h"
#include <cmath>
#include "base/files/safe_file.h"
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/values/guid.h"
#include "base/values/memory.h"
#include "client/rpc/profile/account.h"
#include "framework/rpc/protocol_registry.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// Each card says which arena unlocks it. What a new player may use at once belongs to the first.
static void ListCardsOfArenas(Player& player) {
    for (auto& card : player.cardData)
        for (auto& arena : player.arenasInfoList)
            if (card->rankPlayerToOpenCard >= 0 && arena->rank == std::max(card->rankPlayerToOpenCard, 1))
                arena->cardList.Add(card->key);
}

Ref<Player> Player::Load(const std::string& name, const std::string& file) {
    Json all = ReadData("login.json"), own = ReadData("players/" + name + ".json");
    all.update(ReadData("account.json"));
    all.update(own);
    all.erase("device");
    FillIn(all);
    if (habits) habits(all);
    CheckNames(all, &TableOf<Player>);
    Ref<Player> player;
    if (auto kept = file.empty() ? std::nullopt : ReadFile(file)) {
        try {
            Json with = all;
            with.update(Json::parse(*kept));
            player = ReadRecord<Player>(with, JsonItems::LeaveOutBad);  // another version may have kept it
        } catch (const std::exception& fault) {
            Log::Error("The player begins anew, since {0} can't be used: {1}", file, fault.what());
            ReplaceFile(file + ".unreadable", *kept);
        }
    }
    if (!player) {
        player = ReadRecord<Player>(all);
        if (!file.empty()) player->serverUserId = NewGuid();  // others' links to him need one
    }
    player->file = file;
    ListCardsOfArenas(*player);
    if (player->clan && player->clan->clanMember.IsEmpty()) Clan::Enter(*player, player->clan->clanData->clanId, true);
    return player;
}

// If it can't be written, as on a full disk, the game goes on, and the next time keeps all of it.
void Player::Save() const {
    if (file.empty()) return;
    static const Json own = ReadData("account.json");
    std::string text;
    for (auto& field : Table().fields)
        if (own.contains(field.name) || !field.tag)
            text += (text.empty() ? "{\n\"" : ",\n\"") + std::string(field.name) + "\": " +
                    WriteJson(*field.type, MemoryOf(*this) + field.offset, JsonForm::Compact);
    try {
        ReplaceFile(file, text + "\n}\n");
    } catch (const std::exception& fault) {
        Log::Error("The account can't be written: {0}", fault.what());
    }
}

void Player::BeginAgain() {
    auto id = serverUserId;
    auto kept = std::exchange(file, "");
    *this = *Load("newcomer");  // as his device does
    serverUserId = id;
    answer = {};
    file = kept;
}

bool Player::Knows(const Invocation& request) {
    return Requests().contains(CallName(request));
}

List<Ref<Invocation>> Player::Answer(const Invocation& request) {
    answer = {};
    try {
        Requests().at(CallName(request))(*this, request.arguments);
    } catch (Refusal& refusal) {
        refusal.told = std::exchange(answer, {});
        Save();
        throw;
    }
    Save();
    return std::exchange(answer, {});
}

int& Player::Statistic(UserStatisticType type) {
    auto& all = userStatistic->userStatistic;
    all.AddIfMissed(NameOf(type), 0);
    return all[NameOf(type)];
}

void Player::Tell(const String& call, Ref<Record> argument) {
    size_t dot = call.Text().find('.');
    answer.Add(New<Invocation>(call.Text().substr(0, dot), call.Text().substr(dot + 1), argument));
}

void Player::Tell(Ref<Record> argument) {
    std::string_view name = argument->Table().name;
    name = name.substr(name.rfind(':') + 1);
    name = name.substr(0, name.rfind("Args"));
    bool isOfClan = ProtocolRegistry().get("clanUser").methods.infoByName.contains(name);
    Tell((isOfClan ? "clanUser." : "profile.") + std::string(name), argument);
}

void Player::Later(int seconds, Deed deed) {
    if (std::ranges::find(deeds, deed, &std::pair<int, Deed>::second) == deeds.end()) deeds.emplace_back(seconds, deed);
}

List<Ref<Invocation>> Player::Pass(int seconds) {
    answer = {};
    std::vector<Deed> due;
    for (auto& [left, deed] : deeds)
        if ((left -= seconds) <= 0) due.push_back(deed);
    std::erase_if(deeds, [](auto& one) { return one.first <= 0; });
    for (auto deed : due) {
        try {
            deed(*this);
        } catch (const Refusal&) {  // what it was about is gone by now
        }
    }
    if (!due.empty()) Save();
    return std::exchange(answer, {});
}

void Player::TellBalances() {
    Tell(New<UpdateProfileDataSuccessArgs>(playerName, experience, battlePoints, ammo, dogTags, medals, userStatistic));
}

List<Ref<Invocation>> Player::Balances() {
    answer = {};
    TellBalances();
    return std::exchange(answer, {});
}

static void Pay(int& balance, int price, const char* currency) {
    if (price > balance)
        throw Refusal(Format("it costs {0} {1}, and he has {2}", price, currency, balance));
    balance -= price;
}
void Player::PayAmmo(int price) { Pay(ammo, price, "ammo"); }
void Player::PayDogTags(int price) { Pay(dogTags, price, "dog tags"); }

void Player::PayAmmoWithDogTags(int price) {
    int missing = std::max(price - ammo, 0), bought = int(std::ceil(missing / shopListData->ratioCurrency));
    PayDogTags(bought);
    ammo += int(bought * shopListData->ratioCurrency);
    PayAmmo(price);
}

List<String> Player::AddEmojiPack(const String& id) {
    auto& emojis = emojiPacksParams->emojiPacksData[id]->emojisId;
    emojiPacks->packList.AddIfMissed(id);
    for (auto& emoji : emojis) emojiProfile->emoji.AddIfMissed(emoji);
    return emojis;
}

int Player::Arena() const { return std::stoi(arenaKey.Text().substr(6)); }

int Player::Between(int least, int most) { return std::uniform_int_distribution(least, std::max(least, most))(chance); }

void Player::BringBattles(int& left, int64_t& next, int most, int64_t seconds) {
    for (; left < most && HasCome(next); next += seconds * Second) ++left;
    if (left == most) next = Now() + seconds * Second;
}

}
