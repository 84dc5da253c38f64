#pragma once
#include <atomic>
#include <random>
#include "base/text/format.h"
#include "client/rpc/battle_pass_user/messages.h"
#include "client/rpc/clan_user/membership.h"
#include "client/rpc/profile/battle_result.h"
#include "client/rpc/profile/login_snapshot.h"
#include "client/rpc/raid_user/messages.h"
#include "client/rpc/treasure_user/messages.h"
#include "common/data/common_chest_info.h"
#include "common/data/loot.h"
#include "common/data/mail.h"
#include "framework/rpc/invocation.h"
#include "server/clan_war.h"

namespace Server {

using namespace Kestrova;
using namespace Kestrova::Client;

// For a test whose server doesn't tell everything.
inline std::function<void(GetProfileServerArgs& login)> leaveOut;

struct MatchResult;
struct Refusal : Exception {
    using Exception::Exception;
    List<Ref<Invocation>> told;  // before it came to that
};

inline std::string CallName(const Invocation& call) { return call.componentId.Text() + "." + call.methodName.Text(); }

List<CardInfo::CardType> DeckOf(const GetProfileServerArgs& player);  // that he fights with

// The stand-in server's player: all that the login tells of him, the game's tables included, and what can happen to it.
// What he asks for stands in requests/, how cards come to him in player_cards.cpp, and what battles bring in
// player_battles.cpp.
//
// He begins with what data/account.json names, which is kept in a file from then on. Those in data/players/ say in what
// they differ from it, and under "device" what their device remembers.
struct Player : GetProfileServerArgs {
    DERIVED(Player, GetProfileServerArgs)
    // What the server remembers and the login doesn't tell
    KEPT(
        (List<Ref<SlotsCardData>>) offeredCards,  // out of chests, for which he may take another card
        (Ref<SetRaidInformationArgs>) raid,
        (Ref<SetTreasureInformationArgs>) treasure,
        (String) locale,                       // of the language that he plays in
        (List<Ref<MailDataExt>>) mails,
        (List<String>) usedPromoCodes,
        (int) bet,  // dog tags that a battle cost, until it is fought
        (int) streak,  // battles won in a row; below 0, lost ones
        (List<String>) askedFriends,  // who haven't answered yet
        (Ref<SetBattlePassInformationArgs>) battlePass,
        (int64_t) battlePassEnd,
        (int64_t) arenaSeasonEnd,
        (int64_t) nextFreePack,  // when he may take the next free power cards
        (Ref<SendProfileClanArgs>) clan,  // see clan.h; none without one
        (List<Ref<SendProfileClanArgs>>) leftClans,  // as he left them, the latest last
        (Ref<ClanWar>) clanWar,
        (List<Ref<ClanWar>>) leftWars)  // of the clans that he has left since it began

    // Goes on where the file ends; without one nothing is kept.
    static Ref<Player> Load(const std::string& name, const std::string& file = "");
    void Save() const;
    void BeginAgain();

    // Answers a request by the server's calls. Throws a Refusal that says why when it can't be granted.
    List<Ref<Invocation>> Answer(const Invocation& request);
    static bool Knows(const Invocation& request);
    // What there is to tell besides, if the granted request counts for one of the day's tasks or for a quest.
    List<Ref<Invocation>> Progress(const Invocation& request);
    // Takes what a battle brings, and gives what there is to tell besides its result. That has no chest when there is
    // no room for one.
    List<Ref<Invocation>> Finish(GameResultArgs& result);
    // A battle of the running event has a result of its own, which comes in place of the usual one.
    Ref<Invocation> FinishEvent(const GameResultArgs& battle, int seconds);
    void Bet(int dogTags);  // on the battle that he seeks
    void TakeBackBet();     // unless it runs
    // What others have done by themselves when so much more time has passed.
    List<Ref<Invocation>> Pass(int seconds);

    // For requests. These make the answer: a call by its name, or by the record that is named after it.
    void Tell(const String& call, Ref<Record> argument = nullptr);  // "profile.NoSeasonChest"
    void Tell(Ref<Record> argument);                                // a GetChestLootArgs
    // Others do something by themselves, so many seconds from now: once, however often it is asked for until then.
    using Deed = void (*)(Player&);
    void Later(int seconds, Deed deed);
    static void BringCraftedPack(Player& player);  // with the card that he has chosen to craft
    // All balances, which replace those that the client knows. So tell them before a grant, which it adds itself.
    void TellBalances();
    List<Ref<Invocation>> Balances();  // the same, where nobody has asked
    void EnterArena();  // which his trophies open; tells his rank and what is counted of his battles
    int& Statistic(UserStatisticType type);
    void EndOffers();     // whose time is over
    void RenewRewards();  // of victories: each day pays for some

    // Each refuses what he hasn't.
    void PayAmmo(int price);
    void PayDogTags(int price);
    void PayAmmoWithDogTags(int price);  // which buy what he lacks
    CardProfile& Card(CardInfo::CardType type);
    ChestSlot& Slot(int number);  // with a chest in it

    void AddCards(CardInfo::CardType type, int count);
    void TakeBackCards(CardInfo::CardType type, int count);  // that a chest has just given him
    void Add(const LootFromChestData& loot);
    Ref<LootFromChestData> Draw(const ChestData& chest);  // by chance; it isn't his yet
    bool AddChest(ChestType type);  // into a slot; false when none is free
    void UnlockNextChest();  // if he has taken that from the battle pass, and none is being unlocked
    List<String> AddEmojiPack(const String& id);  // gives what is in it
    void EarnMedals(int count);  // for the battle pass, whose trophy bunkers pay him
    bool HasFromPass(const String& uniqueReward) const;  // "chest_speedup", in this season
    // Gives him what comes out of such a chest, by chance. It also fills the piggy bank, by so many percent.
    struct Opened {
        Ref<LootFromChestData> loot;
        int piggyCharge;
    };
    Opened Open(ChestType type, int arena);
    // Gives him cards of these rarities, by chance, and currencies with them.
    Ref<LootFromChestData> Grant(const Map<String, int>& cardsByRarity, int ammo = 0, int dogTags = 0);
    // The answer to most who take a reward
    void TellReward(ChestType type, const Opened& reward, MailSourceType source = MailSourceType::None);

    // From the tables
    const CardData& DataOf(CardInfo::CardType type) const;
    bool IsUnlocked(const CardData& card) const { return IsKnownAt(card, rank); }
    static bool IsKnownAt(const CardData& card, int rank) {
        return card.rankPlayerToOpenCard >= 0 && card.rankPlayerToOpenCard <= rank;
    }
    const CardRarity& LevelsOf(CardInfo::CardType type) const;
    const ChestData& ContentsOf(ChestType type, int arena) const;
    static Ref<CommonChestInfo> InfoOf(const ChestData& chest);
    Ref<CommonChestInfo> InfoOf(ChestType type, int arena) const { return InfoOf(ContentsOf(type, arena)); }
    static List<int> BetsOfLeagues();       // in the event "Rates"
    static int SecondOfReward(int number);  // in "DeathTime": how long he has to last for it
    int Arena() const;  // its number, from 1
    List<Ref<CardData>> CardsOf(const String& rarity, bool alsoLocked = false) const;  // that chests hold for him

    int Between(int least, int most);  // by chance
    // Battles of a mode come back one by one, so many seconds apart, up to so many.
    static void BringBattles(int& left, int64_t& next, int most, int64_t seconds);

    static inline std::atomic<uint32_t> luck = std::random_device()();  // of the next player, unless a test sets it
    bool isCalledToBattle = false;  // by a friend who waits there
    String fightingFriend;          // whom he can watch; none when nobody fights
    int soughtStage = 0;            // of the event; he may have won later ones
    std::string file;

private:
    void Remember(const MatchResult& match);
    void Reward(GameResultArgs& battle);
    void CountResult(GameResultArgs& battle);
    void FinishTreasure(GameResultArgs& battle);
    void FinishRaid(GameResultArgs& battle);
    void FinishClanBattle(GameResultArgs& battle);
    void FinishTrial();
    void PlayLentCard();  // if it is in his deck
    void AddToDecks(CardInfo::CardType type);
    void OfferOnlyWhatHeLacks();  // to rent
    int RoomFor(CardInfo::CardType type);  // copies that the card can still use
    int AddPiggyCharge(ChestType opened);
    void Offer(const LootFromChestData& loot, CardInfo::CardType SlotsCardData::*place);
    void Count(const String& deed, int times = 1);

    List<Ref<Invocation>> answer;
    std::vector<std::pair<int, Deed>> deeds;  // with the seconds until then
    std::mt19937 chance{luck++};
};

}
