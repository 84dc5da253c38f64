#include "server/player.h"
#include <cmath>
#include "base/files/safe_file.h"
#include "base/json/json.h"
#include "base/log/log.h"
#include "base/values/guid.h"
#include "base/values/memory.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/card_slot_machine.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/rewards.h"
#include "framework/rpc/protocol_registry.h"
#include "server/clan.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

using CardType = CardInfo::CardType;

Ref<Player> Player::Load(const std::string& name, const std::string& file) {
    Json all = ReadData("login.json"), own = ReadData("players/" + name + ".json");
    all.update(ReadData("account.json"));
    all.update(own);
    all.erase("device");
    FillIn(all);
    CheckNames(all, &TableOf<Player>);
    Ref<Player> player;
    if (auto kept = file.empty() ? std::nullopt : ReadFile(file)) {
        try {
            Json with = all;
            with.update(Json::parse(*kept));
            player = ReadRecord<Player>(with);
        } catch (const std::exception& fault) {
            Log::Error("The player begins anew, since {0} can't be used: {1}", file, fault.what());
            ReplaceFile(file + ".unreadable", *kept);
        }
    }
    if (!player) {
        player = ReadRecord<Player>(all);
        if (!file.empty()) player->serverUserId = NewGuid();  // others' links to him need one
    }
    player->name = name;
    player->file = file;
    if (player->clan && player->clan->clanMember.IsEmpty()) Clan::Enter(*player, player->clan->clanData->clanId, true);
    return player;
}

void Player::Save() const {
    if (file.empty()) return;
    static const Json own = ReadData("account.json");
    std::string text;
    for (auto& field : Table().fields)
        if (own.contains(field.name) || !field.tag)
            text += (text.empty() ? "{\n\"" : ",\n\"") + std::string(field.name) + "\": " +
                    WriteJson(*field.type, MemoryOf(*this) + field.offset, JsonForm::Compact);
    ReplaceFile(file, text + "\n}\n");
}

void Player::BeginAgain() {
    auto id = serverUserId;
    auto kept = std::exchange(file, "");
    *this = *Load(name);
    serverUserId = id;
    file = kept;
}

bool Player::Knows(const Invocation& request) {
    return Requests().contains(CallName(request));
}

List<Ref<Invocation>> Player::Answer(const Invocation& request) {
    answer = {};
    Requests().at(CallName(request))(*this, request.arguments);
    Save();
    return std::exchange(answer, {});
}

List<Ref<Invocation>> Player::Finish(GameResultArgs& result) {
    answer = {};
    bool isTreasure = result.battleType == BattleType::TreasureBattle, isRaid = result.battleType == BattleType::RaidBattle;
    bool isClan = result.battleType == BattleType::ClanBattle;
    if (isTreasure || isRaid || isClan) {  // which have rewards of their own
        result.chestType = ChestType::None;
        result.battlePoints = result.playerMedals = result.enemyMedals = 0;
    }
    if (isTreasure) FinishTreasure(result);
    if (isRaid) FinishRaid(result);
    if (isClan) FinishClanBattle(result);
    ammo += result.ammo;
    battlePoints = std::max(battlePoints + result.battlePoints, 1);
    battlePass->currentMedals += result.playerMedals;
    if (result.playerMedals) Tell("battlePassUser.SetBattlePassInformation", battlePass);
    // Medals count while the glory chest is past half its waiting time.
    auto& glory = *slots[5];
    if (glory.timeToOpen - glory.totalTime * 500 <= Now())
        medals = std::min(medals + result.playerMedals, glory.medalsToOpen);
    if (result.gameResults == GameResults::Win) {
        ++playerRewardCount->rewardCount;
        Count("win_battle");
        auto& statistic = userStatistic->userStatistic;
        statistic.Set("Victory", statistic.Get("Victory") + 1);
    }
    EnterArena();
    auto nation = NameOf(currentNation);
    auto lent = rentedCard->cardElement->cardType;
    if (lent != CardInfo::CardType::None &&
        decks[nation]->decksList[nationCurrentDeck.Get(nation)]->cards.Contains(lent)) {
        rentedCard->playedThisCard = true;  // so that he is asked whether he wants to keep it
        Tell(New<UpdateBuyShopRentCardsArgs>(New<RentedCardData>(cards, decks, rentedCard)));
    }
    auto& machine = *cardSlotMachineProfile;
    if (machine.currentCountBattles < cardSlotMachineParams->cardSlotMachineData->countBattles)
        Tell(New<ChangeCardSlotMachineGameArgs>(++machine.currentCountBattles));
    if (result.chestType != ChestType::None && !AddChest(result.chestType)) {
        result.chestType = ChestType::None;
        result.isShowNoneChest = true;
    }
    Save();
    return std::exchange(answer, {});
}

// Whoever has reached an arena stays there.
void Player::EnterArena() {
    auto& statistic = userStatistic->userStatistic;
    statistic.Set("MaxBattlePoints", std::max(battlePoints, statistic.Get("MaxBattlePoints")));  // which opens the clans
    for (auto& arena : arenasInfoList) {
        if (battlePoints < arena->battlePoints || arena->rank <= rank) continue;
        rank = arena->rank;
        arenaKey = arenaKeyMax = arena->arenaKey;
        statistic.Set("MaxRank", rank);
    }
    Tell(New<SetRankArgs>(rank, arenaKey, arenaKeyMax, userStatistic));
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

CardProfile& Player::Card(CardType type) {
    auto* card = cards.Find(NameOf(type));
    if (!card) throw Refusal("he has no " + NameOf(type));
    return **card;
}

ChestSlot& Player::Slot(int number) {
    if (number < 0 || number >= slots.Count()) throw Refusal(Format("there is no slot {0}", number));
    if (slots[number]->chestType == ChestType::None) throw Refusal(Format("slot {0} is empty", number));
    return *slots[number];
}

// The client counts in the same way.
void Player::AddCards(CardType type, int count) {
    auto name = NameOf(type);
    if (!cards.Contains(name)) cards.Add(name, New<CardProfile>(0, 0, true));
    int kept = std::min(count, RoomFor(type));
    cards[name]->cardCount += kept;
    ammo += (count - kept) * LevelsOf(type).priceForOneExtraCard;
    AddToDecks(type);
}

int Player::RoomFor(CardType type) {
    auto& card = Card(type);
    auto& levels = LevelsOf(type);
    int room = levels.extraCards - card.cardCount;
    for (int level = card.cardLevel; level < levels.cardRarity.Count(); ++level)
        room += levels.cardRarity[level]->countCardForNextLevel;
    return std::max(room, 0);
}

// With the ammo for those that were too many. A card that he has only from there goes as well.
void Player::TakeBackCards(CardType type, int count) {
    auto& card = Card(type);
    card.cardCount = std::max(card.cardCount - count, 0);
    ammo -= std::max(count - RoomFor(type), 0) * LevelsOf(type).priceForOneExtraCard;
    if (card.cardCount > 0 || !card.cardIsNew || card.cardLevel > 0) return;
    cards.Remove(NameOf(type));
    for (auto& [nation, all] : decks)
        for (auto& deck : all->decksList) deck->cards.Remove(type);
}

// The last place of a deck without a commander stays free for one.
void Player::AddToDecks(CardType type) {
    auto& data = DataOf(type);
    auto* nation = decks.Find(NameOf(data.nation));
    if (!nation) return;
    for (auto& deck : (*nation)->decksList) {
        auto& cards = deck->cards;
        int free = 9 - cards.Count();
        if (free <= 0 || cards.Contains(type)) continue;
        bool hasCommander = cards.FindIndex([this](auto card) { return DataOf(card).isCommander; }) >= 0;
        if (data.isCommander ? !hasCommander : free >= 2 || hasCommander) cards.Add(type);
    }
}

void Player::Add(const LootFromChestData& loot) {
    ammo += loot.ammo;
    dogTags += loot.dogTags;
    for (auto& card : loot.GetCards()) AddCards(card->key, card->count);
}

int Player::AddPiggyCharge(ChestType opened) {
    auto& bank = *piggyBankProfile;
    auto& levels = piggyBankList->piggyBankParams->piggyBankListData;
    int percent = levels[std::min(bank.level, levels.Count() - 1)]->percentChargeForOpeningChest.Get(NameOf(opened));
    bank.charging = std::min(bank.charging + percent, 100);
    if (percent) bank.endCoolDown = Now() + piggyBankList->piggyBankParams->piggyBankCoolDown * 1000;
    return percent;
}

bool Player::AddChest(ChestType type) {
    for (int i = 0; i < 4; ++i) {
        if (slots[i]->chestType != ChestType::None) continue;
        auto slot = ReadRecord<ChestSlot>(ReadData("chest_slots.json").at(NameOf(type)));
        slot->slotNumber = i;
        slot->chestType = type;
        slot->arena = Arena();
        slots[i] = slot;
        Tell(New<AddChestArgs>(slot));
        return true;
    }
    return false;
}

void Player::AddEmojiPack(const String& id) {
    auto& emojis = emojiPacksParams->emojiPacksData[id]->emojisId;
    emojiPacks->packList.AddIfMissed(id);
    for (auto& emoji : emojis) emojiProfile->emoji.AddIfMissed(emoji);
    Tell(New<UpdateEmojiPackArgs>(id, emojis));
}

const CardData& Player::DataOf(CardType type) const {
    auto card = cardData.Find([&](auto& card) { return card->key == type; });
    if (!card) throw Refusal("there is no card " + NameOf(type));
    return *card;
}

const CardRarity& Player::LevelsOf(CardType type) const { return *cardRarity[NameOf(DataOf(type).cardRarity)]; }

int Player::Arena() const { return std::stoi(arenaKey.Text().substr(6)); }

const ChestData& Player::ContentsOf(ChestType type, int arena) const {
    auto& arenas = chestRangeParams->chestRangeData;
    auto& chests = arenas[std::clamp(arena, 1, arenas.Count()) - 1]->chestData;
    // Some stand in no table: the tutorial's chest is worth a soldier's, those of seasons and events are better.
    if (chests.Contains(NameOf(type))) return *chests[NameOf(type)];
    return *chests[type == ChestType::Tutorial ? "Soldier" : "Superior"];
}

Ref<CommonChestInfo> Player::InfoOf(const ChestData& chest) {
    auto dogTags = chest.dogTagsData ? chest.dogTagsData->limitsMinMax : nullptr;
    return New<CommonChestInfo>(chest.ammo, chest.ammoRange, dogTags, chest.necessarilyDrop, chest.totalCards);
}

Player::Opened Player::Open(ChestType type, int arena) {
    auto loot = Draw(ContentsOf(type, arena));
    if (type == ChestType::Mulligan) Offer(*loot, &SlotsCardData::changeableCard);
    if (type == ChestType::Resolve) Offer(*loot, &SlotsCardData::alternativeForChoice);
    Add(*loot);
    return {loot, AddPiggyCharge(type)};
}

Ref<LootFromChestData> Player::Grant(const Map<String, int>& cardsByRarity, int ammo, int dogTags) {
    ChestData contents;
    contents.ammo = ammo;
    contents.necessarilyDrop = cardsByRarity;
    auto loot = Draw(contents);
    loot->dogTags = dogTags;
    Add(*loot);
    return loot;
}

void Player::TellReward(ChestType type, const Opened& reward, MailSourceType source) {
    Tell(New<GetRewardChestArgs>(type, reward.loot, reward.piggyCharge, piggyBankProfile->endCoolDown, source));
}

int Player::Between(int least, int most) { return std::uniform_int_distribution(least, std::max(least, most))(chance); }

List<Ref<CardData>> Player::CardsOf(const String& rarity, bool alsoLocked) const {
    List<Ref<CardData>> known;
    for (auto& card : cardData)
        if (NameOf(card->chestDropGroup) == rarity && (alsoLocked || IsUnlocked(*card))) known.Add(card);
    return known;
}

// The client's clock may be a little ahead.
void Player::BringBattles(int& left, int64_t& next, int most, int64_t seconds) {
    for (; left < most && Now() + 1000 >= next; next += seconds * 1000) ++left;
    if (left == most) next = Now() + seconds * 1000;
}

// Another card of the same rarity in the place of each, if there is one.
void Player::Offer(const LootFromChestData& loot, CardType SlotsCardData::*place) {
    auto cards = loot.GetCards();
    for (auto& card : cards) {
        auto others = CardsOf(NameOf(DataOf(card->key).chestDropGroup));
        others.RemoveAll([&](auto& other) {
            return cards.FindIndex([&](auto& one) { return one->key == other->key; }) >= 0;
        });
        if (others.IsEmpty()) continue;
        (*card).*place = others[Between(0, others.Count() - 1)]->key;
        offeredCards.Add(card);
    }
}

Ref<LootFromChestData> Player::Draw(const ChestData& chest) {
    auto loot = New<LootFromChestData>();
    loot->ammo = chest.ammoRange ? Between(chest.ammoRange->min, chest.ammoRange->max) : chest.ammo;
    if (auto tags = chest.dogTagsData; tags && Between(1, 100) <= tags->percentOfDrop)
        loot->dogTags = Between(tags->limitsMinMax->min, tags->limitsMinMax->max);

    int common = chest.totalCards;
    auto add = [&](const String& rarity, int count) {
        auto known = CardsOf(rarity);
        if (known.IsEmpty()) known = CardsOf(rarity, true);  // the chest has promised one
        auto cards = loot->GetCards();
        known.RemoveAll([&](auto& card) {
            return cards.FindIndex([&](auto& one) { return one->key == card->key; }) >= 0;
        });
        if (known.IsEmpty() || count < 1) return;
        auto& card = *known[Between(0, known.Count() - 1)];
        auto nation = NameOf(card.nation);
        if (!loot->cardByNation.Contains(nation)) loot->SetCardByNation(nation, {});
        loot->cardByNation[nation]->cards.Add(New<SlotsCardData>(card.key, count, CardType::None, CardType::None));
    };
    for (auto& [rarity, count] : chest.necessarilyDrop) {
        add(rarity, count);
        common -= count;
    }
    for (int left = common, kinds = 3; kinds > 0; --kinds) {
        int count = left / kinds;
        add("Common", count);
        left -= count;
    }
    return loot;
}

}
