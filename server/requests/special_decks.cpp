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

// The battle is told of this deck as if it were the only one.
static void Take(GetProfileServerArgs& player, Nation nation, List<CardInfo::CardType> cards) {
    player.currentNation = nation;
    player.decks = {};
    player.decks.Add(NameOf(nation), New<DecksDataShell>(List<Ref<DeckDataList>>{New<DeckDataList>(cards)}));
    player.nationCurrentDeck = {};
}

template <class Deck> static void Take(GetProfileServerArgs& player, const Ref<Deck>& deck) {
    auto hand = deck ? deck->cardsInHandByNation.Get(NameOf(deck->currentNation)) : nullptr;
    if (!hand) throw Refusal("he has no deck for this battle yet");
    Take(player, deck->currentNation, hand->cardsInHand);
}

Ref<GetProfileServerArgs> Player::For(BattleType battle) const {
    auto player = New<GetProfileServerArgs>(*this);
    if (battle == BattleType::RaidBattle) Take(*player, raid->raidDeck.Get(raid->raidId));
    if (battle == BattleType::TreasureBattle) Take(*player, treasure->treasureDeck);
    if (battle == BattleType::ClanBattle)
        Take(*player, currentNation, clan->userInClanDynamicData->clanWarUserDynamicData->cardsInHand);
    return player;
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
