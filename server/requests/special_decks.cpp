// Raids, treasure hunts and clan battles, each with decks of its own.
#include "server/requests.h"

namespace Server {

using Nation = CardInfo::Nation;

static RaidDeckFixed& RaidDeckOf(Player& player) {
    auto& raid = *player.raid;
    raid.raidDeck.AddIfMissed(raid.raidId, New<RaidDeckFixed>(Nation::USA, Map<String, Ref<RaidCardsInHand>>()));
    return *raid.raidDeck[raid.raidId];
}

static TreasureDeckFixed& TreasureDeckOf(Player& player) {
    if (!player.treasure->treasureDeck) throw Refusal("he has no deck for treasure hunts yet");
    return *player.treasure->treasureDeck;
}

REQUESTS(SpecialDecks) {
    On("raidUser.setNewCardsInHandRaidBattle", [](Player& player, SetNewCardsInHandRaidBattleArgs& wish) {
        RaidDeckOf(player).cardsInHandByNation.Set(NameOf(wish.nation), New<RaidCardsInHand>(wish.cardsInHand));
    });
    On("raidUser.setNewNationRaidBattle", [](Player& player, SetNewNationRaidBattleArgs& wish) {
        RaidDeckOf(player).currentNation = wish.newNation;
    });

    On("treasureUser.getTreasureInformation", [](Player& player) {
        player.Tell("treasureUser.SetTreasureInformation", player.treasure);
    });
    On("treasureUser.saveFirstTreasureDeck", [](Player& player, SaveFirstTreasureDeckArgs& wish) {
        player.treasure->treasureDeck = wish.treasureDeck;
    });
    On("treasureUser.setNewCardsInHandTreasureBattle", [](Player& player, SetNewCardsInHandTreasureBattleArgs& wish) {
        TreasureDeckOf(player).cardsInHandByNation.Set(NameOf(wish.nation), New<TreasureCardsInHand>(wish.cardsInHand));
    });
    On("treasureUser.setNewNationTreasureBattle", [](Player& player, SetNewNationTreasureBattleArgs& wish) {
        TreasureDeckOf(player).currentNation = wish.newNation;
    });
}

}
