#pragma once
#include "base/log/log.h"
#include "client/common/profile/clan_records.h"
#include "common/data/card_profile.h"
#include "common/data/chest.h"
#include "common/data/deck.h"
#include "common/data/statistics.h"

namespace Kestrova::Common::Data {
struct BattlePassProfile;
struct BattlePointsRewardProfile;
struct CardCraftingProfile;
struct ClanBuildProfile;
struct DailyBonusProfile;
struct DailyQuestsProfile;
struct DailyTasksProfile;
struct EmojiProfile;
struct PlayerEmojiPacks;
struct PlayerEventProfileFixed;
struct PlayerNameMode;
struct PlayerOffers;
struct PlayerRewardCount;
struct PlayerShopCards;
struct PlayerShopRentCards;
struct RaidProfile;
struct RentedCard;
struct RewardElement;
struct TreasureProfile;
}

namespace Kestrova::Client {

class GlobalController;
class TriggerSystem;
struct GetProfileServerArgs;
struct PlayerData;

// The server's profile of the player, made anew by each login. ProfileController changes it with every push, and the
// screens read it. What the server left out is empty here; only what is marked below may be absent.
class ProfileData : public Shared {
public:
    ProfileData();
    ProfileData(const PlayerData& playerData, GlobalController& globalController, TriggerSystem& triggerSystem,
                const GetProfileServerArgs& args);
    ~ProfileData() override;

    int GetArenaMaxNumber() const;
    int GetUserStatistic(UserStatisticType type) const;
    List<CardInfo::CardType> GetCurrentDeck() const;
    int GetCardCount(CardInfo::CardType cardType) const;  // 0 for a card that the player doesn't have, like its level
    int GetCardLevel(CardInfo::CardType cardType) const;
    bool InClan() const { return bool(clan); }
    bool IsLeaderCaln() const;
    int GetPowerCards(CardInfo::CardRarity cardRarity) const;
    Ref<struct ClanWarUserDynamicData> OwnWar() const;  // none outside a clan, and until the server has sent it
    int GetInfluencePoints() const;
    void SetPlayerOffers(Ref<PlayerOffers> offers, const PlayerData& playerData);

    String serverUserId;
    String name;
    int64_t experience = 0;
    int battlePoints = 0;
    int ammo = 0;
    int dogTags = 0;
    int medals = 0;
    Map<CardInfo::CardType, Ref<CardProfile>> cards;
    Map<CardInfo::CardRarity, int> powerCards;
    Map<CardInfo::Nation, Ref<DecksData>> decks;
    Ref<RentedCard> rentedCard;  // may be absent
    Ref<UserStatisticInfoFixed> userStatistic;
    List<Ref<ChestSlot>> slots;
    int rank = 0;
    String arenaKey;     // "arena_7"
    String arenaKeyMax;
    Ref<PlayerShopCards> shopCards;
    Ref<struct InviteFriendToClanRequestData> inviteFriendToClanRequestData;  // may be absent
    Ref<struct TryGermanDeckProfile> tryGermanDeckProfile;
    Ref<struct OfferCommonProfileFixed> offerCommonProfile;
    Ref<struct ArenasChallengeProfile2> arenasChallengeProfile;
    Ref<struct PiggyBankProfile> piggyBankProfile;
    Ref<struct CardSlotMachineProfile> cardSlotMachineProfile;
    Ref<struct TutorialProfileFixed> tutorialProfile;
    int64_t boostMedalsEndTime = 0;
    List<String> friendsId;
    Ref<struct RewardForUpdateProfile> rewardForUpdateProfile;  // may be absent
    Ref<struct FriendlyBattleProfile> friendlyBattleProfile;
    Ref<InviteFriendsProfileFixed> inviteFriendsProfile;
    Ref<PlayerShopRentCards> shopRentCards;
    Ref<PlayerRewardCount> playerRewardCount;
    int changeNameCounter = 0;
    Ref<DailyTasksProfile> dailyTasksProfile;
    Ref<DailyQuestsProfile> dailyQuestsProfile;
    Ref<DailyBonusProfile> dailyBonusProfile;
    Ref<BattlePointsRewardProfile> battlePointsRewardProfile;
    Ref<PlayerEventProfileFixed> playerEventProfile;  // may be absent
    Map<CardInfo::Nation, int> nationCurrentDeck;
    CardInfo::Nation currentNation = CardInfo::Nation::None;
    Map<String, Ref<struct GameEventProfile>> gameEvent;
    Ref<struct OfferSaleProfileFixed> offerSaleProfile;
    Ref<struct OfferStarterProfileFixed> offerStarterProfile;
    List<Ref<RewardElement>> eventRewardList;
    Ref<PlayerOffers> playerOffers;
    Ref<PlayerEmojiPacks> emojiPacks;
    Ref<EmojiProfile> emojiProfile;
    Ref<CardCraftingProfile> cardCraftingProfile;
    int slotSpeedUpCount = 0;
    int64_t slotSpeedUpCooldown = 0;
    Ref<PlayerNameMode> playerNameMode;
    List<Ref<struct DeathTimeTopItem>> dtBestTimes;

    // Filled by the answers that follow the login, and absent until then
    Ref<ClanAndClanMemberData> clan;  // none outside a clan
    Ref<ClanChatData> clanChat;
    Ref<struct ClanWarHexData> clanWarHexsData;
    Ref<struct UserInClanDynamicData> userInClanDynamicData;
    Ref<struct ClansInfoInClanWarGroupData> clansInfoInClanWarGroupData;
    Ref<ClanWarBattleData> clanWarBattleData;
    Ref<ClanBuildProfile> clanBuildProfile;
    Ref<RaidProfile> raidProfile;
    Ref<TreasureProfile> treasureProfile;
    Ref<BattlePassProfile> battlePassProfile;

private:
    void StageTutorial(const PlayerData& playerData, TriggerSystem& triggerSystem, const GetProfileServerArgs& args);
    void RemoveTutorialCommander();
};

// During the main tutorial the server's ammo already holds rewards that the player is yet to see: this is without them.
int AmmoInTutorial(int ammo, const TriggerSystem& triggerSystem, int completedStep);

inline constexpr char UnknownCard[] = "[Error-0] Not found cardType {0} in Enum on client";
inline constexpr char UnknownDeck[] = "[Error-1] Not found cardType {0} in Enum on client";

// The server names cards and nations by their members. A name that this client doesn't know is logged and left out, and
// a nation without decks has three empty ones.
Map<CardInfo::CardType, Ref<CardProfile>> ReadCards(Map<String, Ref<CardProfile>> cards,
                                                    const LogText& fault = UnknownCard);
Map<CardInfo::Nation, Ref<DecksData>> ReadDecks(Map<String, Ref<DecksDataShell>> decks,
                                                const LogText& fault = UnknownDeck);

}
