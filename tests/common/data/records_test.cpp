#include <gtest/gtest.h>
#include "base/json/json.h"
#include "client/rpc/battle_user/match_setup.h"
#include "client/rpc/cheater/arguments.h"
#include "client/rpc/clan_user/clan_war.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/friendly_battle.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/raid_user/messages.h"
#include "client/rpc/treasure_user/messages.h"
#include "common/assetbundles/asset_bundles_db.h"
#include "common/data/card_profile.h"
#include "common/data/clan_building.h"
#include "common/data/clan_war.h"
#include "common/data/combatant_info.h"
#include "common/data/daily.h"
#include "common/data/event.h"
#include "common/data/event_records.h"
#include "common/data/offer.h"
#include "common/data/piggy_bank.h"
#include "common/data/shop.h"
#include "common/data/squad.h"
#include "common/data/statistics.h"
#include "common/data/tactical_card_pos_list.h"
#include "common/data/tutorial.h"
#include "common/triggers/trigger_state.h"
#include "framework/rpc/error_arguments.h"
#include "framework/rpc/save_arguments.h"
#include "framework/rpc/user_component.h"
#include "tests/support/record_bytes.h"

namespace Kestrova {
namespace {

using CardType = CardInfo::CardType;
using Client::CardProfile;

TEST(Records, HaveTheAgreedBytes) {
    EXPECT_EQ(Bytes(New<CardActivationInfo>(CardType::None, BattleInfo::Lane::Center)),
              "0D 08 FF FF FF FF FF FF FF FF FF 01 10 01");
    EXPECT_EQ(Bytes(New<FavoriteCardInfoFixed>(5, 3, 2024, Map<String, int>{{"DeploySniper", 2}})),
              "17 08 05 10 03 18 E8 0F 22 0E 0C 44 65 70 6C 6F 79 53 6E 69 70 65 72 02");
    EXPECT_EQ(Bytes(New<DeckDataList>(List{CardType::DeployRookie, CardType::None})),
              "0D 08 04 08 FF FF FF FF FF FF FF FF FF 01");
    EXPECT_EQ(Bytes(New<ClanBuildUserData>(150, 3600)), "06 08 96 01 10 90 1C");
    EXPECT_EQ(Bytes(New<HexPosition>(-3, 2)), "04 08 05 10 04");
    EXPECT_EQ(Bytes(New<HexData>(New<HexPosition>(1, -1), HexType::PlayerBase, "", Map<String, int>(), 0)),
              "0C 0A 04 08 02 10 01 10 0A 1A 00 28 00");
    EXPECT_EQ(Bytes(New<PromoOffersProfileData>("a", 1)), "05 0A 01 61 18 01");
    EXPECT_EQ(Bytes(New<CardProfile>(4, 12, true)), "06 08 04 10 0C 18 01");
    EXPECT_EQ(Bytes(New<Client::GameEventProfile>()), "0A 08 00 10 00 18 00 20 00 28 00");

    auto quests = New<DailyQuestsProfile>();
    quests->questsRewardTaken.Add("win", true);
    EXPECT_EQ(Bytes(quests), "07 1A 05 03 77 69 6E 01");
    auto cards = New<PlayerShopCards>();
    cards->timeToUpdate = 1.5;
    EXPECT_EQ(Bytes(cards), "0B 19 00 00 00 00 00 00 F8 3F 20 00");
    auto shop = New<ShopListData>();
    shop->cardsPrices.Add("Rare", New<ShopCardsPrice>(List{New<ShopCardsPriceElement>(0, 10, 0)}));
    EXPECT_EQ(Bytes(shop), "1B 2A 0E 04 52 61 72 65 08 0A 06 08 00 10 0A 18 00 35 00 00 00 00 38 00 40 00 48 00");
}

template <class R> void MakeOne() { EXPECT_EQ(ToJson(FromBytes<R>("00")), ToJson(New<R>())); }
template <class... Records> void MakeEach() { (MakeOne<Records>(), ...); }

// One whose table nobody has made doesn't link. Those in messages get theirs from the tables of methods.
TEST(Records, ThereIsATableForEachThatNoMessageCarries) {
    MakeEach<CardInfo, SquadInfo, CombatantInfo, BattleInfo, ClanInfo, EventInfo, OfferCommonInfo, OfferSaleInfo,
             OfferStarterInfo, TryGermanDeckInfo, PiggyBankInfo, TutorialInfo, TacticalCardPosList, DailyTask>();
    MakeEach<InvocationError, RpcError, CompleteUpdateArguments, ReceiveSaveArguments, ConflictArguments, GetArguments,
             PutAllArguments, GetStateArguments, SynchronizeStateArguments>();
    using namespace Client;
    MakeEach<CheaterCardsGetArgs, CheaterCardsGetForAdminArgs, CheaterCardsSetArgs, CheaterCardsSetForAdminArgs,
             CheaterDecksGetArgs, CheaterDecksGetForAdminArgs, CheaterDecksSetArgs, CheaterDecksSetForAdminArgs>();
    MakeEach<CommonChestInfoToProfileArgs, JoinFriendBattleArgs, AddFriendReturnRequestArgs, StartWithBotArgs,
             GetRaidStageRewardArgs, GetRaidFinalRewardArgs, AddQuestTreasureGetAmmoArgs, AddQuestInfluencePointsArgs,
             OpenClanChestArgs, AssetBundlesBuildManifest>();
    MakeEach<SetStateArguments<TriggerState>, UpdateStateArguments<TriggerState>,
             ResolveConflictArguments<TriggerState>>();
}

// Some records start out differently when the client makes them.
TEST(Records, OnlyNewOnesHaveDefaults) {
    EXPECT_EQ(New<ChestSlot>()->chestType, ChestType::Tutorial);
    EXPECT_EQ(FromBytes<ChestSlot>("00")->chestType, ChestType::None);
    EXPECT_EQ(New<CardProfile>()->cardCount, 1);
    EXPECT_EQ(FromBytes<CardProfile>("02 08 04")->cardCount, 0);

    auto made = New<SquadSpawnData>(), read = FromBytes<SquadSpawnData>("00");
    EXPECT_TRUE(made->isAttackEnabled);
    EXPECT_EQ(made->squadSpawnPosition, Vector2());
    EXPECT_FALSE(read->isAttackEnabled);
    EXPECT_EQ(read->squadSpawnPosition, NoPoint);
    EXPECT_EQ(read->squadType, SquadInfo::SquadType::None);
    EXPECT_TRUE(read->squadCombatants.IsEmpty());
}

}
}
