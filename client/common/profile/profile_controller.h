#pragma once
#include "base/values/event.h"
#include "common/data/card.h"
#include "common/data/chest.h"
#include "engine/objects/class_table.h"
#include "framework/injection/dependent.h"
#include "framework/injection/reference.h"

namespace Vantrel {
class Storage;
class Time;
}

namespace Kestrova::Common::Data {
struct BattlePointsRewardProfile;
struct DailyBonusProfile;
struct DailyQuestsProfile;
struct DailyTasksProfile;
struct PlayerEventInfoProfile;
struct PlayerNameMode;
struct PlayerShopCards;
struct PlayerShopRentCards;
struct RentedCardData;
struct RewardPowerCards;
enum class MailSourceType : int;
}

namespace Kestrova::Client {

enum class MailState : int;
enum class SocialType : int;

// Keeps the session's two models of the player, PlayerData of the device and ProfileData of the server,
// in step with every push of the server, and tells the screens. It hears the server before any screen does:
// whoever listens to the same push finds the models updated. Nothing here asks the server for anything,
// but for the answer to its request for the access token.
//
// One source file per subject: start.cpp, device_state.cpp, currencies.cpp, chests.cpp, cards.cpp,
// power_cards.cpp, rented_cards.cpp, shop.cpp, daily.cpp, events.cpp, friends.cpp, clan.cpp, clan_chat.cpp,
// clan_war.cpp, clan_buildings.cpp, offers.cpp, menu.cpp.
class ProfileController : public Object, public IDependent {
public:
    CLASS(ProfileController, Object)
    NEEDS(
        (class Profile*) _profile,
        (class ClanUser*) _clanUser,
        (Storage*) _storage,
        (Time*) _time,
        (class CardDataListController*) _cardDataListController,
        (class ShopList*) _shopListData,
        (class TriggerSystem*) _triggerSystem,
        (class AnalyticsController*) _analyticsController,
        (class GlobalController*) _globalController,
        (class ExpForLevelList*) _expForLevelList,
        (class CardRarityController*) _cardRarityController,
        (class ClanParamsList*) _clanParamsList,
        (class ArenasInfoList*) _arenasInfoList,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (class ClientRpcController*) _clientRpcController,
        (class ClanWarParamsList*) _clanWarParamsList,
        (class ClanBuildParamsList*) _clanBuildParamsList,
        (class CardCraftingParamsList*) _cardCraftingParamsList,
        (class MenuParamsListController*) _menuParamsListController,
        (class PowercardsExchangeParams*) _powercardsExchangeParams,
        (Reference<class DeckController>) _deckController)

    static constexpr int MAX_AMMO = 1000000;

    Ref<struct PlayerData> playerData;
    Ref<struct ProfileData> profileData;  // none until the first data load
    String botDifficultyName;      // rank, difficulty and nation of the bot, for analytics
    Map<String, String> botDifficultyDataList;
    String lastPromoOfferId;
    List<Ref<struct SlotsCardData>> openedChestTempCardData;  // what the last loot held
    int _oldChargePiggyBank = 0;                       // where the piggy bank's animation begins
    String _rewardSourceExtra;                         // names the next reward for analytics, once

    void OnInjected() override;
    void SaveProfile();
    void ResetPlayerData();

    // The access token
    void MigrateAccessToken();
    void SetAccessToken(String accessToken);
    String SetSocialId(String id);
    String CreateSocialIdFromFacebookId(String facebookId);
    static String CreateAccessTokenFromSocialId(String socialId);
    static String CreateAccessToken();

    // What the device remembers. Setters save.
    void SetChat(bool enabled);
    void SetTaptic(bool enabled);
    void Vibrate(void (*how)()) const;  // Haptics::Success, say, unless the player has switched that off
    void SetFirstRun(bool enabled);
    void SetStepBattleTutorial(int value);
    int GetStepBattleTutorial();
    void SetRateUsDone(bool isDone);
    void SetRateUsData(int matchCount, int shiftCount, bool isWin);
    void SetPrivacyPolicyDone(bool isDone);
    void SetNameSeeEvents(List<String> nameSeeEvents);
    void SetOldRank(int rank);
    int GetOldRank();
    void SetLevelForAnalytic(int level);
    int GetLevelForAnalytic();
    void SetDragSquadAnalytic(int count);
    int GetDragSquadAnalytic();
    void SetUseSquadAnalytic(int count);
    int GetUseSquadAnalytic();
    void SetClanWarGroupId(String id);
    String GetClanWarGroupId();
    void SetClanWarIsGoOn(bool enabled);
    bool GetClanWarIsGoOn();
    void UpdateNotificationData(List<String> data);
    int GetStreak();
    void SetStreak(int value);
    int GetArenaNumber();
    void SetMaxArena(int arenaKey);
    void SetMarkRed(bool isActive, int indexButton);
    void SetEffectButtons(bool isActive, int indexButton);
    void SetChestSlotsFirstOpen(int slot, bool value);
    bool GetChestSlotsFirstOpen(int slot);
    void AddSocialType(SocialType socialType);
    void RemoveSocialType(SocialType socialType);
    bool AddOfferToShow(String offerId);
    bool IsCanShowPlacement(String promoId);
    void AddLastShownPlacements(String promoId, int64_t time);
    void RemoveShownOffer(int index);
    void SetSearchMatchTime(float time);
    float GetSearchMatchTime();
    void AddIdBattlePointsRewardNeedShow(String id);
    void RemoveIdBattlePointsRewardNeedShow(String id);
    List<String> GetIdBattlePointsRewardNeedShow();
    void SetSessionNumber(int number);
    int GetSessionNumber();
    void AddBattleCountWithoutUpgrade();
    void ResetBattleCountWithoutUpgrade();
    int GetBattleCountWithoutUpgrade();
    void SetLastOpenedChest(ChestType chestType);
    String GetLastOpenedChest();
    void SetCompletedBattlesCount(int count);
    int GetCompletedBattlesCount();
    void SetBattleNumber(int number);
    int GetBattleNumber();
    MailState GetMailState(int id);
    void ChangeMailState(int id, MailState state);
    void SetLastAnalyticTime(int64_t time);
    int64_t GetLastAnalyticTime();
    void SetLastShopEmojiPack(String id);
    String GetLastShopEmojiPack();
    void AddNewEmojiData(String idSmile);
    void RemoveNewEmojiData(String idSmile);
    Map<String, Ref<struct NewsBannerData>> GetNewsBannerList();
    void RemoveNewsBanner(String id);
    void SetNewsBannerTimeEnd(String id, int64_t time);
    void SetNewsBannerIsShown(String id, bool isShown);
    void SetTreasureBattleTryCount(int count);
    int GetTreasureBattleTryCount();
    void SetIsChangeFirstAmmoSlot(bool isChanged);
    bool GetIsChangeFirstAmmoSlot();
    void SetBattlePassWasScroll(bool wasScroll);
    void SetLocalBattlePoints(int battlePoints);
    void SetTypeLastBattle(int battleType);
    void SetTimeShowOfferUpsaleThreeInOneChest(int64_t time);
    void SetCardOfferUpsaleThreeInOneCards(CardInfo::CardType cardType);
    void DecreaseCountSessionsForOfferUpsaleChest();
    void DecreaseCountSessionsForOfferUpsaleAmmo();
    void AddOfferToShowedQueue(String offerName);
    void AddBattlePassSeason(String seasonHashId);
    void SetBattlePassSeasonStartShowed(String seasonHashId);
    bool IsBattlePassSeasonShowed(String seasonHashId);
    void SetFirstRunDate(int64_t date);
    int64_t GetFirstRunDate();
    void SetTotalTimeStorage(double time);
    double GetTotalTimeStorage();
    void SetLastReportedMinutes(int minutes);
    int GetLastReportedMinutes();
    void SetMaxBattlePointsCap(int battlePoints);
    int GetMaxBattlePointsCap();
    void SetIsFirstShowBuyCrateWindow(bool isShown);
    bool GetIsFirstShowBuyCrateWindow();
    void SetIsNotificationsEnabled(bool isEnabled);
    bool GetIsNotificationsEnabled();
    void SetIsNewPlayerVer190(bool isNew);
    bool GetPayer();
    void SetBufferRankPayer(int rank);
    void SetLastCorrectionRankDate(int64_t unixSeconds);
    void SaveAdsCount(String placement);
    int GetAdsCount(String placement);

    // Battle rewards, currencies, level
    void AddAmmo(int count, String source);
    void SetAmmo(int count);
    void AddDogTags(int count, String source);
    void SetDogTags(int count, String source);
    void AddInfluencePoints(int influencePoints);
    void CheckLevelUp(int64_t newExperience);
    void CheckLevelUpForAnalytics(int newBattlePoints);
    static int GetLevelByBattlePointsForAnalytics(int battlePoints);
    void SetBotDifficultyName(Ref<struct SetBotNameArgs> args);

    // Chests and loot
    void OpenChestSeason(Ref<struct LootFromChestData> lootFromChest, int piggyBankPercentCharge,
                         int64_t piggyBankCoolDown);
    void OpenChest(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown, ChestType chestType,
                   bool isSaveChest = true);
    // Adds what a chest of the clan war, a raid or a treasure hunt holds, and reports it. takenFrom names
    // for analytics where the chest itself came from.
    void TakeChest(Ref<LootFromChestData> loot, int piggyCharge, int64_t piggyCoolDown, ChestType chestType,
                   String label, String takenFrom = nullptr);
    void AddPiggyCharging(int count, int64_t coolDown, ChestType chestType);
    void SetPiggyCharging(int count);
    bool IsExistFreeSlot();
    int GetFreeSlotCount();
    static String TimeInStringFormat(int64_t seconds);

    // Cards
    int AddCardToProfile(CardInfo::CardType cardType, int count, bool isNeedCheckRent = true);  // returns the surplus
    void AddCard(Ref<SlotsCardData> card);  // and notes the surplus on it
    void AddCardToDecks(CardInfo::CardType cardType);  // of its nation that have room for it
    void ReduceCardFromProfile(CardInfo::CardType cardType, int count);
    void ReplaceCardInChest(CardInfo::CardType oldCardType, CardInfo::CardType newCardType, int countCards);
    void ChangeCardInChest(CardInfo::CardType oldCardType, CardInfo::CardType newCardType, int countCards);
    void ChooseCardInChest(CardInfo::CardType oldCardType, CardInfo::CardType newCardType, int countCards);
    int GetTotalCards(CardInfo::CardType cardType);
    int GetTotalCardsByRarity(CardInfo::CardType cardType);
    int GetTotalCardsByRarityWithLimitSize(CardInfo::CardRarity cardRarity, int size);
    int GetCardsInUpgrade(CardInfo::CardType cardType);
    int GetExtraCards(CardInfo::CardType cardType);
    int GetExtraCards(CardInfo::CardType cardType, int count);
    bool IsMaxLevel(CardInfo::CardType cardType);
    void CheckIsNewCards();
    void SetIsNewFalse(CardInfo::CardType cardType);
    void CheckRentCard(CardInfo::CardType cardType, bool isNeedCheckRent);
    List<CardInfo::CardType> GetCurrentDeck();
    List<CardInfo::CardType> GetCardInHand();
    int GetCanUpgradeCardInDeck();
    String CardCurrency(CardInfo::CardType cardType);  // its name among the currencies of analytics
    void SendCardsReceiptCurrency(List<Ref<SlotsCardData>> cards, String chestName);
    void SendCardReceiptCurrency(CardInfo::CardType cardType, int cardCount, String chestName);
    Ref<struct UpgradePriceForMetric> GetPriceForUpgrade(CardInfo::CardType cardType);
    bool IsEnoughAmmoForUpgrade(CardInfo::CardType cardType);

    // Power cards and crafting
    void AddPowerCardToProfile(CardInfo::CardRarity cardRarity, int addCardCount);
    void SetPowerCardToProfile(CardInfo::CardRarity cardRarity, int cardCount);
    int GetPowerCardsFor(CardInfo::CardType cardType);  // which can stand in for copies of it
    bool IsCardCraftingAvailable();
    void AddCardCraftingShards(int count);

    // Rented cards
    CardInfo::CardType RentedCardType();         // or None
    CardInfo::CardType RentedCardOutsideDeck();  // the same, or None once it is the player's own as well
    void SetCardsDecksRentedCardsData(Ref<RentedCardData> rentedCardData);
    void SetRentedCardOfferToBuy(bool offerToBuy);
    bool HasRentedCardInCurrentDeck();

    // Shop and emoji
    int GetShopCardPrice(CardInfo::CardType cardType, int cardCount, int cardCountForUpgrade);
    void AddEmojiPack(String idPack, List<String> idSmileList);
    void AddEmojiPacksList(List<Ref<struct UpdateEmojiPackArgs>> packs);
    void CorrectNewEmojiStatus();

    // Start-up and the menu
    void CheckTriggers();
    void SendUserProperties();
    bool IsGoldPlayerName();
    bool IsGoldPlayerName(Ref<PlayerNameMode> mode);

    // Friends
    void AddFriend(String friendUserId);
    void RemoveFriend(String friendUserId);
    bool IsContainsFriend(String friendUserId);
    void RemoveFriendRequest(Ref<struct PlayerUserData> playerUserData);
    void RemoveAllFriendRequest();
    void HideRequestFriendlyBattle();  // or the player's own offer

    // The clan and its members
    void SendProfileClan(Ref<struct SendProfileClanArgs> args);
    void DeclineJoinToClan();
    void AcceptJoinToClanOpenClanInfo();
    void UpdateClanBuildMark();
    void UpdateClanMarkSocial();
    void UpdateClanBuildMarkInSocial(int markCount);

    // The clan's chat and card requests
    bool RemoveMessageFromDictionary(String messageId);
    void UpdateClanChatMark();
    List<String> GetChatReadMessageList();
    void SelectReadingChatReadMessageList();
    void ClearChatReadMessageList();

    // The clan war
    void OpenHexRewardChest(Ref<struct ReceiveHexRewardSuccessArgs> args);
    void ReceiveHexRewardCards(Ref<LootFromChestData> loot);
    void ReceiveHexRewardPowerCards(List<Ref<RewardPowerCards>> powerCards);
    void AddClanBattles(int countBattles);
    void SetClanBattlesTime(int clanBattlesTime);
    void TrySendAnalyticsClanWarStart(String clanWarGroupId, int64_t timeEndClanWar);

    // Offers and the piggy bank
    void SetWeeklyOfferLastBuy(String offerId, int64_t time);  // milliseconds since 1970

    // What the screens listen to, each raised after the models have changed
    Event<> OnPreUpdateProfile;  // the balances came from the server; right before OnUpdateProfile
    Event<> OnUpdateProfile;
    Event<> OnAddDogTags;
    Event<int> OnLevelUp;
    Event<int> OnCardsHaveInNew;
    Event<Map<CardInfo::Nation, int>> OnCardsNationHaveInNew;
    Event<> OnCardsNoHaveInNew;
    Event<> OnChangeAmmo;
    Event<> OnChangePiggyBankCharging;
    Event<> OnChangeBoostMedal;
    Event<> OnChangeCardCount;
    Event<Ref<LootFromChestData>> OnOpenChestSeason;
    Event<> OnNoChestSeason;
    Event<Ref<struct GetRewardForUpdateArgs>> OnGetRewardForUpdate;
    Event<> GetRewardForUpdateUnsuccess;
    Event<> OnUpdateShopRentCards;
    Event<> OnSendRentedCard;
    Event<> OnRemoveRentedCard;
    Event<> OnUpdateCardDeckRent;
    Event<> OnUpdateBuyShopRentCards;
    Event<> OnRentedCardOfferToBuy;
    Event<> OnSendProfileClan;
    Event<Ref<struct UpdateCardRequestingMessageArgs>> OnUpdateCardRequestingMessage;
    Event<Ref<struct LeaveClanSuccessfullyArgs>> OnLeaveClanSuccessfully;
    Event<String> OnSendRemoveClanMessage;
    Event<> OnResetCurrentDonateCardToClan;
    Event<Ref<struct InviteFriendToClanRequestArgs>> OnInviteFriendToClanRequest;
    Event<> OnDeclineJoinToClan;
    Event<> OnAcceptJoinToClanOpenClanInfo;
    Event<Ref<struct RemoveUserFromClanSuccessfullyArgs>> OnRemoveUserFromClanSuccessfully;
    Event<Ref<struct BuyGermanDeckSuccessfullyArgs>> OnBuyGermanDeckSuccessfully;
    Event<Ref<struct BuyOfferCommonSuccessfullyArgs>> OnBuyOfferCommonSuccessfully;
    Event<Ref<struct BuyOfferSaleSuccessfullyArgs>> OnBuyOfferSaleSuccessfully;
    Event<Ref<struct BuyOfferStarterSuccessfullyArgs>> OnBuyOfferStarterSuccessfully;
    Event<Ref<struct ClanCreateSuccessfullyArgs>> OnClanCreateSuccessfully;
    Event<Ref<struct JoinToClanSuccessfullyArgs>> OnJoinToClanSuccessfully;
    Event<Ref<struct JoinToClanUnSuccessfullyArgs>> OnJoinToClanUnSuccessfully;
    Event<Ref<struct GetClanInformationUnSuccessfullyArgs>> OnGetClanInformationUnSuccessfully;
    Event<Ref<struct ChangeClanLeaderArgs>> OnChangeClanLeader;
    Event<Ref<struct UpdateClanDataArgs>> OnUpdateClanData;
    Event<Ref<struct ShowRequestFriendlyBattleArgs>> OnShowRequestFriendlyBattle;
    Event<> OnHideRequestFriendlyBattle;
    Event<Ref<struct NewFriendRequestArgs>> OnNewFriendRequest;
    Event<> OnShowRewardForInvitingFriend;
    Event<> OnRemoveFriendRequest;
    Event<> OnRemoveAllFriendRequest;
    Event<Ref<struct ChangeCardSlotMachineGameArgs>> OnChangeCardSlotMachineGame;
    Event<CardInfo::CardRarity, int> OnChangePowerCard;
    Event<String> OnChangePlayerName;
    Event<String, List<String>> OnUpdateEmojiPack;
    Event<> OnRemoveNewEmojiData;
    Event<Ref<DailyTasksProfile>> OnUpdateDailyTasks;
    Event<Ref<DailyQuestsProfile>> OnUpdateDailyQuests;
    Event<Ref<DailyBonusProfile>> OnUpdateDailyBonus;
    Event<Ref<struct UpdateDailyTasksElementArgs>> OnUpdateDailyTasksElement;
    Event<Ref<struct UpdateDailyQuestsElementArgs>> OnUpdateDailyQuestsElement;
    Event<Ref<struct EndClanBattleArgs>> OnEndClanBattle;
    Event<Ref<struct ResetClanBattleTimerArgs>> OnResetClanBattleTimer;
    Event<Ref<struct UpdateClanBattleDataArgs>> OnUpdateClanBattleData;
    Event<Ref<struct SetClanWarStateArgs>> OnSetClanWarState;
    Event<Ref<struct SetClanWarFieldStateArgs>> OnSetClanWarFieldState;
    Event<> OnUpdateInfluencePoints;
    Event<> OnUpdateClanBattlesCount;
    Event<> OnUpdateClanBattlesTime;
    Event<Ref<struct AddInfluenceToHexSuccessArgs>> OnAddInfluenceToHexSuccess;
    Event<Ref<ReceiveHexRewardSuccessArgs>> OnReceiveHexRewardSuccess;
    Event<Ref<struct EndClanWarDayArgs>> OnEndClanWarDay;
    Event<Ref<struct ReceiveClanWarEndRewardArgs>> OnReceiveClanWarEndReward;
    Event<Ref<struct ReceiveClanWarEndRewardToBattleArgs>> OnReceiveClanWarEndRewardToBattle;
    Event<Ref<struct ReceiveHexDataArgs>> OnReceiveHexData;
    Event<Ref<struct SetClanWarDataToBattleSuccessArgs>> OnSetClanWarDataToBattleSuccess;
    Event<Ref<struct SetClanWarDataToBattleUnsuccessArgs>> OnSetClanWarDataToBattleUnsuccess;
    Event<Ref<struct SetClanBuildDataSuccessArgs>> OnSetClanBuildDataSuccess;
    Event<Ref<struct SetClanBuildDataUnsuccessArgs>> OnSetClanBuildDataUnsuccess;
    Event<Ref<struct ResetClanBuildDonateTimerArgs>> OnResetClanBuildDonateTimer;
    Event<Ref<ResetClanBuildDonateTimerArgs>> OnResetClanBuildForceTimeTimer;
    Event<Ref<ResetClanBuildDonateTimerArgs>> OnResetClanBuildForceTimeAdsTimer;
    Event<Ref<struct ClanBuildDonateSuccessArgs>> OnClanBuildDonateSuccess;
    Event<> OnClanBuildDonateUnsuccess;
    Event<Ref<struct ClanBuildOtherUserDonateArgs>> OnClanBuildOtherUserDonate;
    Event<Ref<struct ClanBuildForceTimeSuccessArgs>> OnClanBuildForceTimeSuccess;
    Event<> OnClanBuildForceTimeUnsuccess;
    Event<Ref<struct ClanBuildOtherUserForceTimeeArgs>> OnClanBuildOtherUserForceTime;
    Event<Ref<struct ClanBuildBuildingCompleteSuccessArgs>> OnClanBuildBuildingCompleteSuccess;
    Event<Ref<struct GetClanBuildRewardSuccessArgs>> OnGetClanBuildRewardSuccess;
    Event<Ref<struct SendClanWarStartupCheckArgs>> OnSendClanWarStartupCheck;
    Event<Ref<struct SetNewEventArgs>> OnSetNewEvent;
    Event<Ref<struct GetRewardTaskArgs>> OnGetRewardTask;
    Event<> OnUpdateClanBuildMark;
    Event<> OnUpdateClanMarkSocial;
    Event<int> OnUpdateClanBuildMarkInSocial;
    Event<Ref<struct BuyOfferPromoSuccessfullyArgs>> OnBuyOfferPromoSuccessfully;
    Event<Ref<struct SetRestoreMainMenuDataArgs>> OnSetRestoreMainMenuData;
    Event<> OnUpdateCardCraftingShards;
    Event<int> OnUpdateClanChatMark;
    Event<> OnUpdateEmojiData;
    Event<> OnExchangePowercardsSuccess;
    Event<Ref<struct SetOfferSaleShowArgs>> OnSetOfferSaleShow;
    Event<Ref<struct GetBattlePassRewardPowerCardsArgs>> OnGetBattlePassRewardPowerCards;
    Event<Ref<struct SetOfferStarterShowArgs>> OnSetOfferStarterShow;

private:
    // What the server calls, by subject. Each source file hears its own. A new handler is best a lambda in its HearOf…(),
    // so that it compiles that source only.
    void ListenToServer();

    // Battle rewards, currencies, level
    void HearOfCurrencies();
    void OnPlayerGetReward(Ref<struct GameResultArgs> args);
    void UpdateProfileData(Ref<struct UpdateProfileDataSuccessArgs> args);
    void SetRank(Ref<struct SetRankArgs> args);
    void OnShowArenasChallengeTimeEnd(Ref<struct ShowArenasChallengeTimeEndArgs> args);
    void GetRewardAmmo(int count);
    void GetRewardDogTags(int count);
    void ChangeDogTags(int change, const String& source);
    void OnReceiveRewardTutorialDirectControl(Ref<struct ReceiveRewardTutorialDirectControlArgs> args);

    // Chests and loot
    void HearOfChests();
    void OnAddChest(Ref<ChestSlot> slot);
    void OnChargeChest(Ref<ChestSlot> slot);
    void OnGetChestLoot(Ref<struct GetChestLootArgs> args);
    void OnGetChestLootShop(Ref<struct GetChestLootShopArgs> args);
    void OnGetChestLootBattlePass(Ref<struct GetChestLootBattlePassArgs> args);
    void OnGetChestSeason(Ref<struct OpenSeasonChestArgs> args);
    void OnNoSeasonChest();
    void GetRewardChest(ChestType chestType, Ref<LootFromChestData> loot, MailSourceType mailSourceType);
    void GetRewardChestPiggyCharging(int percent, ChestType chestType, int64_t cooldown);
    void GetRewardForUpdate(Ref<GetRewardForUpdateArgs> args);
    void AddForceRewardsAfterEndSeason(Ref<struct AddForceRewardsAfterEndSeasonArgs> args);

    // Cards
    void HearOfCards();
    void GetRewardCards(List<Ref<SlotsCardData>> cards);
    void OnUpdateCards(Ref<struct UpdateCardsArgs> args);

    // Power cards and crafting
    void HearOfPowerCards();
    void OnUpgradePowerCardByAmmoSuccess(Ref<struct UpgradePowerCardByAmmoSuccessArgs> args);
    void OnUpgradePowerCardByDogTagsSuccess(Ref<struct UpgradePowerCardByDogTagsSuccessArgs> args);
    void OnGetPowerPackFreeSuccessfully(Ref<struct GetPowerPackFreeSuccessfullyArgs> args);
    void OnBuyPowerPackSuccessfully(Ref<struct BuyPowerPackSuccessfullyArgs> args);
    void ExchangePowerCardsSuccess(Ref<struct ExchangePowercardsSuccessArgs> args);
    void GetBattlePassRewardPowerCards(Ref<GetBattlePassRewardPowerCardsArgs> args);
    void OnChooseCardCraftingTypeSuccess(Ref<struct ChooseCardCraftingTypeSuccessArgs> args);

    // Rented cards
    void HearOfRentedCards();
    void SendRentedCard(Ref<struct SendRentedCardArgs> args);
    void RemoveRentedCards(Ref<struct RemoveRentedCardArgs> args);
    void UpdateCardDeckRent(Ref<struct UpdateCardDeckRentArgs> args);
    void UpdateBuyShopRentCards(Ref<struct UpdateBuyShopRentCardsArgs> args);
    void UpdateShopRentCards(Ref<PlayerShopRentCards> cards);

    // Shop and emoji
    void HearOfShop();
    void UpdateShopCards(Ref<PlayerShopCards> cards);
    void UpdateEmojiPack(String idPack, List<String> idSmileList);
    void UpdateEmojiData(Ref<struct UpdateEmojiDataArgs> args);

    // Daily tasks
    void HearOfDaily();
    void UpdateDailyBonus(Ref<struct UpdateDailyBonusArgs> args);
    void UpdateDailyTasks(Ref<struct UpdateDailyTasksArgs> args);
    void UpdateDailyQuests(Ref<struct UpdateDailyQuestsArgs> args);
    void UpdateDailyTasksElement(Ref<UpdateDailyTasksElementArgs> args);
    void UpdateDailyQuestsElement(Ref<UpdateDailyQuestsElementArgs> args);
    void GetRewardTask(Ref<GetRewardTaskArgs> args);

    // Game events and the battle-points road
    void HearOfEvents();
    void SetNewEvent(Ref<SetNewEventArgs> args);
    void UpdateGameEventData(Ref<struct SetGameEventDataArgs> args);
    void SetEventRatesPrice(List<int> prices);
    void PlayerGetEventDeathTimeReward(Ref<struct GameResultEventDeathTimeArgs> args);
    void GameResultEventAlps(Ref<struct GameResultEventAlpsArgs> args);
    void GameResultEventRates(Ref<struct GameResultEventRatesArgs> args);
    void UpdateDtBestTimes(Ref<struct UpdateDtBestTimesArgs> args);
    void UpdateBattlePointsRewardProfile(Ref<BattlePointsRewardProfile> profile, int battlePoints);

    // The menu
    void HearOfMenu();
    void SetRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args);
    void ChangePlayerNameMode(Ref<struct ChangePlayerNameModeArgs> args);

    // Friends
    void HearOfFriends();
    void OnRemoveFriendSuccessfully(Ref<struct RemoveFriendSuccessfullyArgs> args);
    void OnRemoveFriendReturnRequestSuccessfully(Ref<struct RemoveFriendReturnRequestSuccessfullyArgs> args);
    void OnUpdateFriendPlayerUserData(Ref<struct UpdateFriendPlayerUserDataArgs> args);
    void OnUpdateAllFriendsPlayerUserData(Ref<struct UpdateAllFriendsPlayerUserDataArgs> args);
    void NewFriendRequest(Ref<NewFriendRequestArgs> args);
    void ShowRewardForInvitingFriend();
    void ShowRequestFriendlyBattle(Ref<ShowRequestFriendlyBattleArgs> args);

    // The clan and its members
    void HearOfClan();
    void UpdateClanData(Ref<UpdateClanDataArgs> args);
    void JoinToClanSuccessfully(Ref<JoinToClanSuccessfullyArgs> args);
    void OnJoinToClanSuccessfullyToOtherUsers(Ref<struct JoinToClanSuccessfullyToOtherUsersArgs> args);
    void JoinToClanUnSuccessfully(Ref<JoinToClanUnSuccessfullyArgs> args);
    void LeaveClanSuccessfully(Ref<LeaveClanSuccessfullyArgs> args);
    void RemoveUserFromClanSuccessfully(Ref<RemoveUserFromClanSuccessfullyArgs> args);
    void ClanCreateSuccessfully(Ref<ClanCreateSuccessfullyArgs> args);
    void ChangeClanLeader(Ref<ChangeClanLeaderArgs> args);
    void GetClanInformationUnSuccessfully(Ref<GetClanInformationUnSuccessfullyArgs> args);
    void InviteFriendToClanRequest(Ref<InviteFriendToClanRequestArgs> args);

    // The clan's chat and card requests
    void HearOfClanChat();
    void SendNewPlayerMessage(Ref<struct SendNewPlayerMessageArgs> args);
    void SendNewAchievementMessage(Ref<struct SendNewAchievementMessageArgs> args);
    void SendNewCardRequestingMessage(Ref<struct SendNewCardRequestingMessageArgs> args);
    void OnSendNewCardRequestingMessage(Ref<SendNewCardRequestingMessageArgs> args);
    void UpdateCardRequestingMessage(Ref<UpdateCardRequestingMessageArgs> args);
    void ResetCurrentDonateCardToClan(Ref<struct ResetCurrentDonateCardToClanArgs> args);
    void SendRemoveClanMessage(Ref<struct SendRemoveClanMessageArgs> args);

    // The clan war
    void HearOfClanWar();
    void SetClanWarState(Ref<SetClanWarStateArgs> args);
    void SetClanWarFieldState(Ref<SetClanWarFieldStateArgs> args);
    void AddInfluenceToHexSuccess(Ref<AddInfluenceToHexSuccessArgs> args);
    void ReceiveHexData(Ref<ReceiveHexDataArgs> args);
    void ReceiveHexRewardSuccess(Ref<ReceiveHexRewardSuccessArgs> args);
    void EndClanWarDay(Ref<EndClanWarDayArgs> args);
    void GetInfoAboutClanInClanWarGroup(Ref<struct GetInfoAboutClanInClanWarGroupArgs> args);
    void ReceiveClanWarEndReward(Ref<ReceiveClanWarEndRewardArgs> args);
    void ReceiveClanWarEndRewardToBattle(Ref<ReceiveClanWarEndRewardToBattleArgs> args);
    void SendClanWarStartupCheck(Ref<SendClanWarStartupCheckArgs> args);
    void SetClanWarDataToBattleSuccess(Ref<SetClanWarDataToBattleSuccessArgs> args);
    void SetClanWarDataToBattleUnsuccess(Ref<SetClanWarDataToBattleUnsuccessArgs> args);
    void EndClanBattle(Ref<EndClanBattleArgs> args);
    void ResetBattleTimer(Ref<ResetClanBattleTimerArgs> args);
    void UpdateClanBattleData(Ref<UpdateClanBattleDataArgs> args);
    void OpenClanWarRewardChest(Ref<struct OpenClanWarRewardChestArgs> args);

    // The clan's buildings
    void HearOfClanBuildings();
    void SetClanBuildDataSuccess(Ref<SetClanBuildDataSuccessArgs> args);
    void SetClanBuildDataUnsuccess(Ref<SetClanBuildDataUnsuccessArgs> args);
    void ResetClanBuildDonateTimer(Ref<ResetClanBuildDonateTimerArgs> args);
    void ResetClanBuildForceTimeTimer(Ref<ResetClanBuildDonateTimerArgs> args);
    void ResetClanBuildForceTimeAdsTimer(Ref<ResetClanBuildDonateTimerArgs> args);
    void ClanBuildDonateSuccess(Ref<ClanBuildDonateSuccessArgs> args);
    void ClanBuildDonateUnsuccess();
    void ClanBuildOtherUserDonate(Ref<ClanBuildOtherUserDonateArgs> args);
    void ClanBuildForceTimeSuccess(Ref<ClanBuildForceTimeSuccessArgs> args);
    void ClanBuildForceTimeUnsuccess();
    void ClanBuildOtherUserForceTime(Ref<ClanBuildOtherUserForceTimeeArgs> args);
    void ClanBuildBuildingCompleteSuccess(Ref<ClanBuildBuildingCompleteSuccessArgs> args);
    void GetClanBuildRewardSuccess(Ref<GetClanBuildRewardSuccessArgs> args);

    // Offers and the piggy bank
    void HearOfOffers();
    void BuyGermanDeckSuccessfully(Ref<BuyGermanDeckSuccessfullyArgs> args);
    void OnSetEndOfferTryGermanDeck(Ref<struct SetEndOfferTryGermanDeckArgs> args);
    void BuyOfferCommonSuccessfully(Ref<BuyOfferCommonSuccessfullyArgs> args);
    void BuyOfferSaleSuccessfully(Ref<BuyOfferSaleSuccessfullyArgs> args);
    void BuyOfferStarterSuccessfully(Ref<BuyOfferStarterSuccessfullyArgs> args);
    void BuyOfferPromoSuccessfully(Ref<BuyOfferPromoSuccessfullyArgs> args);
    void SetOfferCommonTimer(Ref<struct SetOfferCommonTimerArgs> args);
    void SetOfferSaleShow(Ref<SetOfferSaleShowArgs> args);
    void SetOfferStarterShow(Ref<SetOfferStarterShowArgs> args);
    void SendOffersInfoList(Ref<struct SendOffersInfoListArgs> args);
    void OpenPiggyBankChestSuccess(Ref<struct OpenPiggyBankChestSuccessArgs> args);
    void SetPiggyCoolDownTime(Ref<struct SetPiggyCoolDownTimeArgs> args);
    void ChangeCardSlotMachineGame(Ref<ChangeCardSlotMachineGameArgs> args);
    void ReceiveCardInCardSlotMachine(Ref<struct ReceiveCardInCardSlotMachineArgs> args);

    // The access token
    void OnGetAccessTokenFromClient(Ref<struct GetAccessTokenFromClientArgs> args);

    // What these share
    void LoadPlayerData();
    template <class Field, class Value> void Remember(Field& field, Value value);
    void AddBattleMedals(const ChestSlot& medalChest, int medals);
    static Ref<LootFromChestData> Together(List<Ref<LootFromChestData>> loots, int ammo = 0, int dogTags = 0);
    void AddLoot(Ref<LootFromChestData> loot, String label, int piggyCharge = 0, int64_t piggyCoolDown = 0,
                 ChestType chestType = ChestType::None);
    void ReportLoot(Ref<LootFromChestData> loot, String source, bool isInfluenceTold = true);
    Ref<struct CardRarity> RarityOf(CardInfo::CardType cardType);
    void ForgetCard(CardInfo::CardType cardType);
    void AddPowerCards(List<Ref<RewardPowerCards>> powerCards, String source);
    void AddPowerPack(Map<String, int> powerCards, String source);
    bool IsCurrentEvent(Ref<PlayerEventInfoProfile> event);
    Ref<PlayerUserData> FindMember(String userId);
    void ClearInvitation();
    void ForgetClan();
    void EnterClan(Ref<SendProfileClanArgs> answer);
    String ClanName();  // "" outside a clan
    void AddInfoMessage(Ref<struct ClanChatInfoMessageArgs> message);
    void RemoveCardRequestsOf(String userId);
    void ReportCardRequest(CardInfo::CardType cardType);
    void DonateCards(CardInfo::CardType cardType, int count);
    void ReceiveCards(CardInfo::CardType cardType, int count, String donor);
    void SetBattlesLeft(int count, int64_t timeReset);
    void AddOwnClanToWarGroup();
    void EndClanWar(ChestType chestType, int chestLevel, String groupId, bool isGoOn);
    struct ClanBuildUserDynamicData& OwnBuildData();
};

}
