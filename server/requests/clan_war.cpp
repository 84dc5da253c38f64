// The clan war on its map. What a clan battle brings to it stands in clan_battles.cpp.
#include "client/rpc/profile/chests.h"
#include "common/data/chest_range.h"
#include "server/clan.h"
#include "server/people.h"
#include "server/requests.h"

namespace Server {

static void TellState(Player& player) {
    auto& war = ClanWar::Of(player);
    player.Tell(New<SetClanWarStateArgs>(war));
    for (auto& clan : People(player).clans)
        if (war.clansWarPoins.Contains(clan->clanId))
            player.Tell(New<GetInfoAboutClanInClanWarGroupArgs>(
                war.clanWarGroupId, clan->clanId, clan->name, clan->badgeType));
}

static const ChestData& ChestOf(const Player& player, int level) {
    auto& chests = player.chestRangeParams->clanChestData;
    return *chests[std::clamp(level, 0, chests.Count() - 1)];
}

static Ref<LootFromChestData> Take(Player& player, const ChestData& chest) {
    auto loot = player.Draw(chest);
    player.Add(*loot);
    return loot;
}

// What waits for him on a hex, which he gets only once.
static HexRewardType TakeReward(ClanWar& war, const HexPosition& at) {
    for (auto& [type, places] : war.hexPositionRewardMap)
        if (places->hexPositionRewardList.RemoveAll([&](auto& place) { return *place == at; }))
            return Parse<HexRewardType>(type);
    throw Refusal("nothing waits for him there");
}

static Ref<ReceiveHexRewardSuccessArgs> Give(Player& player, const HexReward& reward) {
    auto given = New<ReceiveHexRewardSuccessArgs>();
    player.ammo += given->ammo = reward.ammo;
    player.dogTags += given->dogTags = reward.dogTag;
    for (auto& [rarity, count] : reward.powerCards) player.powerCards[rarity] += count;
    given->powerCards = reward.powerCards;
    given->chestType = reward.chestType;
    if (reward.chestType == ChestType::ClanBP) given->lootFromChest = Take(player, ChestOf(player, 5));
    else if (reward.chestType != ChestType::None) {
        auto opened = player.Open(reward.chestType, player.Arena());
        given->lootFromChest = opened.loot;
        given->piggyBankPercentCharge = opened.piggyCharge;
    }
    given->piggyBankCoolDown = player.piggyBankProfile->endCoolDown;
    given->rewardCards = player.Grant(reward.rewardCardsRarity)->cardByNation;
    return given;
}

REQUESTS(ClanWar) {
    // A war that has begun is announced once.
    On("clanUser.getClanWarStartupCheck", [](Player& player) {
        auto& war = ClanWar::Of(player);
        auto& own = Clan(player).ownWar;
        auto& chest = *own.clanChestReceivedData;
        bool isNews = war.clanWarIsGoOn && !war.isAnnounced;
        war.isAnnounced |= isNews;
        player.Tell(New<SendClanWarStartupCheckArgs>(
            isNews, chest.chestType != ChestType::None, chest.chestType, chest.levelChest, own.clanWarGroupIdReward));
    });

    On("clanUser.getClanWarData", TellState);
    On("clanUser.getClanWarDataAndCheckReward", TellState);
    On("clanUser.getEndClanWarReward", [](Player& player) { ClanWar::Of(player); });  // who tells it when it ends
    On("clanUser.getClanWarFieldData", [](Player& player) {
        auto& war = ClanWar::Of(player);
        player.Tell(New<SetClanWarFieldStateArgs>(
            war.clanWarGroupId, war.hexData, war.hexPositionRewardMap, war.clansWarPoins));
    });
    On("clanUser.getEndClanWarDayReward", [](Player& player) {
        auto& war = ClanWar::Of(player);
        player.Tell(New<EndClanWarDayArgs>(war.hexPositionRewardMap, war.endClanWarDay, war.clansWarPoins));
    });

    On("clanUser.getHexData", [](Player& player, GetHexDataArgs& wish) {
        auto& war = ClanWar::Of(player);
        auto& hex = war.Hex(*wish.hexPosition);
        player.Tell(New<ReceiveHexDataArgs>(wish.hexPosition, &hex, List<String>(), war.clansWarPoins));
    });
    On("clanUser.addInfluenceToHex", [](Player& player, AddInfluenceToHexArgs& wish) {
        auto& war = ClanWar::Of(player);
        auto& hex = war.Hex(*wish.hexPosition);
        int& influence = Clan(player).ownWar.influencePoints;
        if (!war.clanWarIsGoOn) throw Refusal("the war is over");
        if (hex.hexType == HexType::PlayerBase || !war.IsBeside(hex, war.clanId))
            throw Refusal("his clan can't capture this hex");
        if (wish.addedInfluencePoints < 1 || wish.addedInfluencePoints > influence)
            throw Refusal(Format("he has {0} influence points", influence));
        influence -= wish.addedInfluencePoints;
        war.AddInfluence(*player.clanWarParams, hex, war.clanId, wish.addedInfluencePoints);
        player.Tell(New<AddInfluenceToHexSuccessArgs>(
            &hex, war.hexPositionRewardMap, war.clansWarPoins, wish.addedInfluencePoints));
    });
    On("clanUser.getHexReward", [](Player& player, GetHexRewardArgs& wish) {
        auto& war = ClanWar::Of(player);
        auto& hex = war.Hex(*wish.hexPosition);
        auto type = TakeReward(war, *wish.hexPosition);
        auto given = Give(player, *player.clanWarParams->hexCapture[NameOf(hex.hexType)]->hexReward[NameOf(type)]);
        given->hexRewardType = type;
        given->hexPosition = wish.hexPosition;
        player.Tell(given);
    });

    On("clanUser.clanWarRewardClaim", [](Player& player) {
        auto& own = Clan(player).ownWar;
        auto chest = *own.clanChestReceivedData;
        if (chest.chestType == ChestType::None) throw Refusal("he has earned no chest");
        own.clanChestReceivedData = New<ClanChestReceivedData>(ChestType::None, 0);
        player.Tell(New<OpenClanWarRewardChestArgs>(
            chest.chestType, Take(player, ChestOf(player, chest.levelChest)), 0, player.piggyBankProfile->endCoolDown,
            std::exchange(own.clanWarGroupIdReward, "")));
    });
    On("clanUser.showCommonClanWarChestInfo", [](Player& player, ShowCommonClanWarChestInfoArgs& wish) {
        auto& chest = ChestOf(player, ClanWar::Of(player).ChestLevelOf(wish.clanId));
        player.Tell(New<ShowCommonChestInfoClientArgs>(ChestType::ClanBP, Player::InfoOf(chest)));
    });
}

}
