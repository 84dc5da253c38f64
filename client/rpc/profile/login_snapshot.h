/*
 * Carries the exchange at login: a request that holds nothing but the locale, and one record that
 * answers it with the player's state and the game's parameter tables. Many members have the same
 * types as later messages, for example the daily profiles, the emoji data, the event profile with
 * its reward list, and the rank with its arena keys. Those messages then replace single parts of
 * what this record delivered. A type changed here therefore changes in those messages too, and
 * both uses have to be kept in step.
 */
#pragma once
#include "client/rpc/clan_user/invitation.h"
#include "client/rpc/profile/player_user_data.h"
#include "common/data/arena.h"
#include "common/data/arenas_challenge.h"
#include "common/data/battle.h"
#include "common/data/battle_points.h"
#include "common/data/bots.h"
#include "common/data/card.h"
#include "common/data/card_data.h"
#include "common/data/card_profile.h"
#include "common/data/card_rarity.h"
#include "common/data/card_slot_machine.h"
#include "common/data/chest.h"
#include "common/data/chest_range.h"
#include "common/data/clan.h"
#include "common/data/clan_building.h"
#include "common/data/clan_war.h"
#include "common/data/common_offers.h"
#include "common/data/crafting.h"
#include "common/data/daily.h"
#include "common/data/deck.h"
#include "common/data/emoji.h"
#include "common/data/emoji_packs.h"
#include "common/data/event.h"
#include "common/data/event_arena_data.h"
#include "common/data/event_records.h"
#include "common/data/friendly_battle.h"
#include "common/data/general_improvement.h"
#include "common/data/menu_params.h"
#include "common/data/offer.h"
#include "common/data/piggy_bank.h"
#include "common/data/player_name_mode.h"
#include "common/data/raid.h"
#include "common/data/rented_card.h"
#include "common/data/reward.h"
#include "common/data/sale_offers.h"
#include "common/data/shop.h"
#include "common/data/squad_improvement.h"
#include "common/data/starter_offer.h"
#include "common/data/statistics.h"
#include "common/data/tactical_improvement.h"
#include "common/data/treasure.h"
#include "common/data/try_german_deck.h"
#include "common/data/tutorials.h"
#include "common/data/update_reward.h"

namespace Kestrova::Client {

// Asks for everything below, once after each login.
MESSAGE(GetProfileUserArgs, (String) locale);

// The player's whole profile and the game's parameter tables. What changes later comes in messages of its own.
// Maps stand under members' names: "DeployRookie", "USA", "Common".
struct GetProfileServerArgs : Record {
    // Several members make sense only together. nationCurrentDeck picks from decks under the same
    // nation: a 2 under "USA" means the deck at place 2 of the "USA" decks. eventRewardList
    // belongs to the event in playerEventProfile. Many features come as a pair, a Profile with the
    // player's own state and a Params with the game's settings, as with tryGermanDeckProfile and
    // tryGermanDeckParams, or cardCraftingProfile and cardCraftingParams. Players appear in their
    // travelling form, so the requests inside inviteFriendsProfile need ConvertToData before code
    // that works with PlayerUserData can use them.
    RECORD(GetProfileServerArgs,
        (String) serverUserId,
        (String) playerName,
        (int64_t) experience,
        (int) points,  // only logged
        (int) battlePoints,
        (int) ammo,
        (int) dogTags,
        (int) medals,
        (Map<String, Ref<CardProfile>>) cards,
        (Map<String, Ref<DecksDataShell>>) decks,
        (Ref<RentedCard>) rentedCard,
        (Ref<UserStatisticInfoFixed>) userStatistic,
        (Ref<LastBattle>) lastBattle,  // a battle that has not ended and is restored before any menu
        (List<Ref<ChestSlot>>) slots,
        (int) rank,
        (String) arenaKey,
        (String) arenaKeyMax,                  // the highest arena so far
        (Map<String, int>) nationCurrentDeck,  // place of the deck in use among the nation's decks
        (CardInfo::Nation) currentNation,
        (Ref<PlayerShopCards>) shopCards,
        (Ref<PlayerShopRentCards>) shopRentCards,
        (Ref<InviteFriendToClanRequestData>) inviteFriendToClanRequestData,
        (Ref<TryGermanDeckProfile>) tryGermanDeckProfile,
        (Ref<OfferCommonProfileFixed>) offerCommonProfile,
        (Ref<ArenasChallengeProfile2>) arenasChallengeProfile,
        (Ref<PiggyBankProfile>) piggyBankProfile,
        (Ref<CardSlotMachineProfile>) cardSlotMachineProfile,
        (Ref<TutorialProfileFixed>) tutorialProfile,
        (int64_t) boostMedalsEndTime,
        (Ref<RewardForUpdateProfile>) rewardForUpdateProfile,
        (List<String>) friendsId,
        (Ref<FriendlyBattleProfile>) friendlyBattleProfile,
        (Ref<InviteFriendsProfileFixed>) inviteFriendsProfile,
        (Ref<PlayerRewardCount>) playerRewardCount,
        (int) changeNameCounter,  // sets the price of the next change
        (Ref<BattlePointsRewardProfile>) battlePointsRewardProfile,
        (Ref<PlayerEventProfileFixed>) playerEventProfile,
        (Map<String, Ref<GameEventProfile>>) gameEvent,  // under the event's name
        (Map<String, Ref<ImprovementSquadData>>) improvementSquad,
        (Map<String, Ref<ImprovementTacticalData>>) improvementTactical,
        (Map<String, Ref<ImprovementGeneralData>>) improvementGeneral,
        (List<Ref<CardData>>) cardData,
        (Map<String, String>) cardToSquad,  // the squad type's name
        (Map<String, Ref<CardRarity>>) cardRarity,
        (List<int64_t>) expForLevelList,  // experience that each level needs
        (Ref<ShopListData>) shopListData,
        (List<Ref<EventArenaData>>) listEventArenaData,
        (List<Ref<ArenasInfoElement>>) arenasInfoList,
        (Ref<ChestRangeParams>) chestRangeParams,
        (Ref<ClanParamsData>) clanParamsData,
        (List<Ref<BattlePointsRewardData>>) battlePointsRewardDataList,
        (Ref<TryGermanDeckParams>) tryGermanDeckParams,
        (Ref<OfferCommonParams>) offerCommonParams,
        (Ref<PiggyBankList>) piggyBankList,
        (Ref<CardSlotMachineParams>) cardSlotMachineParams,
        (Ref<TutorialParams>) tutorialParams,
        (Ref<ArenasChallengeParams>) arenasChallengeParams,
        (Ref<MenuParamsList>) menuParamsList,
        (Ref<PatchUpdateDataClient>) patchUpdateDataClient,
        (Map<String, int>) powerCards,
        (Ref<BotsConfParams>) botsConfParams,
        (Ref<EmojiPacksParams>) emojiPacksParams,
        (List<Ref<RewardElement>>) eventRewardList,  // a reward for each stage of the current event
        (Ref<PlayerOffers>) playerOffers,
        (Ref<PlayerEmojiPacks>) emojiPacks,
        (Ref<EmojiProfile>) emojiProfile,
        (Ref<DailyTasksProfile>) dailyTasksProfile,
        (Ref<DailyQuestsProfile>) dailyQuestsProfile,
        (Ref<DailyBonusProfile>) dailyBonusProfile,
        (Ref<ClanWarParams>) clanWarParams,
        (Ref<RaidParams>) raidParams,
        (Ref<ClanBuildParams>) clanBuildParams,
        (Ref<TreasureParams>) treasureParams,
        (List<Ref<LevelRewardElementParam>>) levelRewardElementParam,
        (Ref<CardCraftingProfile>) cardCraftingProfile,
        (Ref<CardCraftingParams>) cardCraftingParams,
        (Map<String, Ref<PowercardsExchangeData>>) powercardsExchangeData,
        (int) slotSpeedUpCount,
        (int64_t) slotSpeedUpCooldown,
        (Ref<OfferSaleParams>) offerSaleParams,
        (Ref<OfferSaleProfileFixed>) offerSaleProfile,
        (Ref<PlayerNameMode>) playerNameMode,
        (Ref<OfferStarterProfileFixed>) offerStarterProfile,
        (Ref<OfferStarterParams>) offerStarterParams)
    RETIRED(77, 79, 84)
};

}
