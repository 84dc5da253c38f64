#pragma once
#include "common/data/chest.h"
#include "common/data/mail.h"
#include "engine/objects/class_table.h"
#include "framework/rpc/handlers.h"

namespace Vantrel {
struct SetServerVersionArguments;
struct SetTechnicalWorkArguments;
struct SetUserIdArguments;
}

namespace Kestrova::Common::Data {
struct BattlePointsRewardProfile;
struct PlayerShopCards;
struct PlayerShopRentCards;
}

namespace Kestrova::Client {

// What the server tells of the player: answers to requests and news of its own. It holds nothing;
// whoever needs an answer listens to its event.
class Profile : public Object, public ClientRpc {
public:
    CLASS(Profile, Object)
    HANDLERS(Profile)
    Profile();

    // Login and account
    Event<String> OnLoggedPvp;  // the login succeeded; with the player's user id
    HANDLES(SetUserId, SetUserIdArguments)
    RAISES(SetServerVersion, SetServerVersionArguments)
    RAISES(SetTechnicalWork, SetTechnicalWorkArguments)
    RAISES(RestartGame, String)  // both carry the access token that the player uses from now on
    RAISES(ContinueGame, String)
    RAISES(GetAccessTokenFromClient, GetAccessTokenFromClientArgs)
    RAISES(GetProfileServer, GetProfileServerArgs)
    RAISES(UpdateProfileDataSuccess, UpdateProfileDataSuccessArgs)
    RAISES(UpdateProfileDataUnsuccess)
    RAISES(SetRank, SetRankArgs)
    RAISES(ChangePlayerNameMode, ChangePlayerNameModeArgs)
    RAISES(SetRestoreMainMenuData, SetRestoreMainMenuDataArgs)
    Event<String, bool, bool> OnNotificationShow;  // text id, two buttons, with centre effect
    HANDLES(NotificationShow, NotificationShowArgs)

    // Battles
    Event<> OnFinishBattle;
    HANDLES(FinishBattle, FinishBattleArgs)
    Event<Ref<struct GameResultArgs>> OnGameResult;  // after OnFinishBattle
    HANDLES(GameResult, GameResultArgs)

    // Events and the arena challenge
    RAISES(SetNewEvent, SetNewEventArgs)
    RAISES_WITH(SetEventRatesPrice, SetEventRatesPriceArgs, (List<int>) priceList)
    RAISES(UpdateDtBestTimes, UpdateDtBestTimesArgs)
    RAISES(GameResultEventDeathTime, GameResultEventDeathTimeArgs)
    RAISES(GameResultEventAlps, GameResultEventAlpsArgs)
    RAISES(GameResultEventRates, GameResultEventRatesArgs)
    RAISES(SetGameEventData, SetGameEventDataArgs)
    Event<Ref<struct GetChestLootArgs>> OnGetChestLootEvent;  // the loot of a won event, as of a chest without a slot
    Event<Ref<struct ShowGameEventWinRewordArgs>> OnShowGameEventWinReword;
    HANDLES(ShowGameEventWinReword, ShowGameEventWinRewordArgs)
    RAISES(GetArenaChallengeTime, GetArenasChallengeTimeArgs)
    RAISES(ShowArenasChallengeTimeEnd, ShowArenasChallengeTimeEndArgs)
    RAISES(OpenSeasonChest, OpenSeasonChestArgs)
    RAISES(NoSeasonChest)

    // Daily bonus, tasks and quests
    RAISES(UpdateDailyBonus, UpdateDailyBonusArgs)
    RAISES(UpdateDailyTasks, UpdateDailyTasksArgs)
    RAISES(UpdateDailyTasksElement, UpdateDailyTasksElementArgs)
    RAISES(GetRewardTask, GetRewardTaskArgs)
    RAISES(UpdateDailyQuests, UpdateDailyQuestsArgs)
    RAISES(UpdateDailyQuestsElement, UpdateDailyQuestsElementArgs)
    RAISES(GetRewardQuest, GetRewardQuestArgs)

    // Rewards
    Event<ChestType, Ref<struct LootFromChestData>, MailSourceType> OnGetRewardChest;
    Event<int, ChestType, int64_t> OnGetRewardChestPiggyCharging;  // percent, chest, end of the piggy bank's cool-down
    HANDLES(GetRewardChest, GetRewardChestArgs)
    RAISES(GetRewardChestUnsuccess, GetRewardChestUnsuccessArgs)
    RAISES_WITH(GetRewardAmmo, GetRewardAmmoArgs, (int) ammoCount)
    RAISES_WITH(GetRewardDogTags, GetRewardDogTagsArgs, (int) dogTagsCount)
    RAISES_WITH(GetRewardCards, GetRewardCardsArgs, (List<Ref<struct SlotsCardData>>) cardsSlotsData)
    RAISES_WITH(UpdateBattlePointsRewardProfile, UpdateBattlePointsRewardProfileArgs,
        (Ref<BattlePointsRewardProfile>) profile, (int) battlePoints)
    RAISES(GetRewardForUpdate, GetRewardForUpdateArgs)
    RAISES(GetRewardForUpdateUnsuccess)
    RAISES(ReceiveRewardTutorialDirectControl, ReceiveRewardTutorialDirectControlArgs)
    RAISES(GetBattlePassRewardPowerCards, GetBattlePassRewardPowerCardsArgs)
    RAISES(AddForceRewardsAfterEndSeason, AddForceRewardsAfterEndSeasonArgs)

    // Cards and emoji
    RAISES(UpdateCards, UpdateCardsArgs)
    RAISES(ShowUpgradeForDogTags, ShowUpgradeForDogTagsArgs)
    RAISES(UpgradePowerCardByAmmoSuccess, UpgradePowerCardByAmmoSuccessArgs)
    RAISES(UpgradePowerCardByDogTagsSuccess, UpgradePowerCardByDogTagsSuccessArgs)
    RAISES(BuyPowerPackSuccessfully, BuyPowerPackSuccessfullyArgs)
    RAISES(GetPowerPackFreeSuccessfully, GetPowerPackFreeSuccessfullyArgs)
    RAISES(ExchangePowercardsSuccess, ExchangePowercardsSuccessArgs)
    RAISES(ExchangePowercardsUnsuccess)
    RAISES(SetCardCraftingCardsForChoose, SetCardCraftingCardsForChooseArgs)
    RAISES(ChooseCardCraftingTypeSuccess, ChooseCardCraftingTypeSuccessArgs)
    RAISES(ChooseCardCraftingTypeUnsuccess)
    RAISES_WITH(UpdateEmojiPack, UpdateEmojiPackArgs, (String) idPack, (List<String>) idSmileList)
    RAISES(UpdateEmojiData, UpdateEmojiDataArgs)

    // Chests, the piggy bank and the card slot machine
    RAISES_WITH(AddChest, AddChestArgs, (Ref<ChestSlot>) slot)
    Event<Ref<ChestSlot>> OnChargeChest;
    HANDLES(ChargeChestClient, ChargeChestClientArgs)
    RAISES(UpdateChestSlot, UpdateChestSlotArgs)
    RAISES(GetChestLoot, GetChestLootArgs)
    RAISES(GetChestLootBattlePass, GetChestLootBattlePassArgs)
    RAISES(GetChestLootShop, GetChestLootShopArgs)
    Event<Ref<struct ShowSlotNecessaryDropClientArgs>> OnShowSlotNecessaryDrop;
    HANDLES(ShowSlotNecessaryDropClient, ShowSlotNecessaryDropClientArgs)
    Event<Ref<struct ShowNecessarilyDropShopClientArgs>> OnShowNecessarilyDropShop;
    HANDLES(ShowNecessarilyDropShopClient, ShowNecessarilyDropShopClientArgs)
    Event<Ref<struct ShowCommonChestInfoClientArgs>> OnShowCommonChestInfo;
    HANDLES(ShowCommonChestInfoClient, ShowCommonChestInfoClientArgs)
    RAISES(ShowNecessaryChestInfoDropClient, ShowNecessaryChestInfoDropClientArgs)
    RAISES(OpenPiggyBankChestSuccess, OpenPiggyBankChestSuccessArgs)
    RAISES(OpenPiggyBankChestUnsuccess, OpenPiggyBankChestUnsuccessArgs)
    RAISES(SetPiggyCoolDownTime, SetPiggyCoolDownTimeArgs)
    RAISES(ChangeCardSlotMachineGame, ChangeCardSlotMachineGameArgs)
    RAISES(ReceiveCardInCardSlotMachine, ReceiveCardInCardSlotMachineArgs)
    RAISES(ChooseCardInCardSlotMachine, ChooseCardInCardSlotMachineArgs)
    RAISES(BuyCardByAmmoCardSlotMachine, BuyCardByAmmoCardSlotMachineArgs)
    RAISES(BuyCardByDogTagsCardSlotMachine, BuyCardByDogTagsCardSlotMachineArgs)

    // Shop, rented card and offers
    RAISES_WITH(UpdateShopCards, UpdateShopCardsArgs, (Ref<PlayerShopCards>) shopCards)
    RAISES_WITH(UpdateShopRentCards, UpdateShopRentCardsArgs, (Ref<PlayerShopRentCards>) shopRentCards)
    RAISES(UpdateBuyShopRentCards, UpdateBuyShopRentCardsArgs)
    RAISES(SendRentedCard, SendRentedCardArgs)
    RAISES(RemoveRentedCard, RemoveRentedCardArgs)
    RAISES(UpdateCardDeckRent, UpdateCardDeckRentArgs)
    RAISES(SetEndOfferTryGermanDeck, SetEndOfferTryGermanDeckArgs)
    RAISES(BuyGermanDeckSuccessfully, BuyGermanDeckSuccessfullyArgs)
    RAISES(SetOfferCommonTimer, SetOfferCommonTimerArgs)
    RAISES(BuyOfferCommonSuccessfully, BuyOfferCommonSuccessfullyArgs)
    RAISES(SetOfferSaleShow, SetOfferSaleShowArgs)
    RAISES(BuyOfferSaleSuccessfully, BuyOfferSaleSuccessfullyArgs)
    RAISES(SetOfferStarterShow, SetOfferStarterShowArgs)
    RAISES(BuyOfferStarterSuccessfully, BuyOfferStarterSuccessfullyArgs)
    RAISES(GetPromoSuccessfull, GetPromoSuccessfullArgs)
    RAISES(GetPromoUnSuccessfull, GetPromoUnSuccessfullArgs)
    RAISES(SendOffersInfoList, SendOffersInfoListArgs)
    RAISES(BuyOfferPromoSuccessfully, BuyOfferPromoSuccessfullyArgs)

    // Friends and friendly battles
    RAISES(UpdateFriendPlayerUserData, UpdateFriendPlayerUserDataArgs)
    RAISES(UpdateAllFriendsPlayerUserData, UpdateAllFriendsPlayerUserDataArgs)
    RAISES(AddFriendUnsuccessfully, AddFriendUnsuccessfullyArgs)
    RAISES(NewFriendRequest, NewFriendRequestArgs)
    RAISES(RemoveFriendSuccessfully, RemoveFriendSuccessfullyArgs)
    RAISES(RemoveFriendReturnRequestSuccessfully, RemoveFriendReturnRequestSuccessfullyArgs)
    RAISES(NotifyUserOnlineToFriend, NotifyUserOnlineToFriendArgs)
    RAISES(NotifyUserOfflineToFriend, NotifyUserOfflineToFriendArgs)
    RAISES(NotifyFriendInBattle, NotifyFriendInBattleArgs)
    RAISES(NotifyFriendFinishBattle, NotifyFriendFinishBattleArgs)
    RAISES(SetFriendUserInClan, SetFriendUserInClanArgs)
    RAISES(SetFriendUserNoClan, SetFriendUserNoClanArgs)
    RAISES(ShowRewardForInvitingFriend)
    RAISES(InviteFriendToClanRequest, InviteFriendToClanRequestArgs)
    RAISES(OfferFriendlyBattleSuccess, OfferFriendlyBattleSuccessArgs)
    RAISES(OfferFriendlyBattleUnSuccess)
    RAISES(ShowRequestFriendlyBattle, ShowRequestFriendlyBattleArgs)
    RAISES(HideRequestFriendlyBattle)
    RAISES(HideOfferFriendlyBattle)
    RAISES(EndOfferFriendlyBattleAnswer, EndOfferFriendlyBattleAnswerArgs)

    // Top lists and mail
    RAISES(SendTopUsers, SendTopUsersArgs)
    RAISES(SendTopPlayerNumber, SendTopPlayerNumberArgs)
    RAISES(SendTopClans, SendTopClansArgs)
    RAISES(SendPlayerUserDataByUserId, SendPlayerUserDataByUserIdArgs)
    RAISES(SendPlayerUserDataByUserIdUnsuccess)
    RAISES(GetListMail, GetListMailArgs)
    RAISES(SendMailMessage, SendMailMessageArgs)
    RAISES(SendMailCountNewMessages, SendMailCountNewMessagesArgs)
    RAISES(GetRewardFromMailUnsuccess)
    RAISES(GetRewardFromPromoCodeUnsuccess, GetRewardFromPromoCodeUnsuccessArgs)

    // Answers to the developer's panel
    RAISES(CheaterSaveResetCallback)
    RAISES(CheaterChangeBattlepointsCallback)
    RAISES(CheaterSkipAllTutorialCallback)
    RAISES(CheaterAddCardsOnBattlepointsCallback)
    RAISES(CheaterAddCardsByPieceCallback)
    RAISES(CheaterReplaceAccessTokenCallback, String)
    RAISES(CheaterEditTimerShopCallback)
    RAISES(CheaterEditTimerFreeChestCallback)
    RAISES(CheaterEditTimerGloryChestCallback)
    RAISES(CheaterEditTimerChestCallback)
    RAISES(CheaterEditTimerBtnSwapCallback)
    RAISES(CheaterEditTimerUpdateShopRentCardsCallback)
    RAISES(CheaterEditTimerAddRentedCardCallback)
    RAISES(CheaterCheckArenasChallengeTime)

    static void CheckForSubs(const EventHandlers& event);  // writes to the log who listens to it
};

}
