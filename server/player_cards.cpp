// The player's cards, and the chests that bring them.
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/rewards.h"
#include "common/clamped.h"
#include "server/data.h"
#include "server/player.h"

namespace Server {

using CardType = CardInfo::CardType;

List<CardType> DeckOf(const GetProfileServerArgs& player) {
    auto nation = NameOf(player.currentNation);
    return player.decks[nation]->decksList[player.nationCurrentDeck.Get(nation)]->cards;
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
    ammo = Clamped(ammo + int64_t(count - kept) * LevelsOf(type).priceForOneExtraCard);
    if (rentedCard->cardElement->cardType == type) rentedCard->isInDeck = true;  // now it is his own as well
    AddToDecks(type);
    OfferOnlyWhatHeLacks();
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
    auto price = std::max<int64_t>(count - RoomFor(type), 0) * LevelsOf(type).priceForOneExtraCard;
    ammo = std::max(Clamped(ammo - price), 0);
    if (card.cardCount > 0 || card.cardLevel > 0) return;
    if (rentedCard->cardElement->cardType == type) rentedCard->isInDeck = false;  // it is only lent again
    if (!card.cardIsNew) return;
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
    if (percent) bank.endCoolDown = Now() + piggyBankList->piggyBankParams->piggyBankCoolDown * Second;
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

const CardData& Player::DataOf(CardType type) const {
    auto card = cardData.Find([&](auto& card) { return card->key == type; });
    if (!card) throw Refusal("there is no card " + NameOf(type));
    return *card;
}

const CardRarity& Player::LevelsOf(CardType type) const { return *cardRarity[NameOf(DataOf(type).cardRarity)]; }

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
    UserStatisticType opened;
    if (TryParse("OpenedChests" + NameOf(type), opened)) ++Statistic(opened);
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

List<Ref<CardData>> Player::CardsOf(const String& rarity, bool alsoLocked) const {
    List<Ref<CardData>> known;
    for (auto& card : cardData)
        if (NameOf(card->chestDropGroup) == rarity && (alsoLocked || IsUnlocked(*card))) known.Add(card);
    return known;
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
