#include "client/rpc/profile/shop.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/emoji.h"
#include "server/data.h"
#include "server/requests.h"

namespace Server {

// The shop's chests at his arena; their number is their place in the list.
static const ChestPriceElement& ChestAt(Player& player, int number) {
    auto& arenas = player.shopListData->chestShopData;
    auto arena = arenas.Find([&](auto& arena) { return arena->key == player.Arena(); });
    return *(arena ? arena : arenas[0])->chestPriceElements[number];
}

REQUESTS(Shop) {
    On("profile.showNecessaryDropShop", [](Player& player, ShowNecessaryDropShopArgs& wish) {
        auto type = ChestAt(player, wish.slotNum).chestType;
        player.Tell(New<ShowNecessarilyDropShopClientArgs>(
            wish.slotNum, player.InfoOf(type, player.Arena()), player.dogTags));
    });
    On("profile.shopBuyChest", [](Player& player, ShopBuyChestArgs& wish) {
        auto& chest = ChestAt(player, wish.slotNum);
        player.PayDogTags(chest.price);
        player.TellBalances();
        auto [loot, charge] = player.Open(chest.chestType, player.Arena());
        player.Tell(New<GetChestLootShopArgs>(chest.chestType, loot, charge, player.piggyBankProfile->endCoolDown));
    });
    On("profile.shopBuyAmmo", [](Player& player, ShopBuyAmmoArgs& wish) {
        auto& pack = *player.shopListData->ammoPacks[wish.slotNum];
        player.PayDogTags(pack.price);
        player.ammo += pack.amount;
        player.TellBalances();
    });
    On("profile.shopBuyEmojiPack", [](Player& player, ShopBuyEmojiPackArgs& wish) {
        if (player.emojiPacks->packList.Contains(wish.idPack)) throw Refusal("he has it already");
        player.PayDogTags(player.shopListData->emojiPacks->price);
        player.emojiPacks->lastBuy = Now();
        player.TellBalances();
        player.Tell(New<UpdateEmojiPackArgs>(wish.idPack, player.AddEmojiPack(wish.idPack)));
    });
}

}
