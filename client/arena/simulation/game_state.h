#pragma once
#include "client/arena/simulation/arenas_list.h"
#include "common/data/card_data.h"
#include "common/data/clan.h"
#include "common/data/deck.h"

namespace Kestrova::Client {

// The cards of one side: all that it owns, and its decks.
class PlayerDecks {
public:
    using Cards = Map<CardInfo::CardType, Ref<CardProfile>>;
    using Decks = Map<CardInfo::Nation, Ref<DecksData>>;
    // Without cards or decks: empty ones. Those that are given stay shared with their owner.
    PlayerDecks(Cards cards, Decks decks);

    void SetSelectedDeckIndex(int index);  // 1 to 3
    int GetSelectedDeckIndex() const { return selectedDeckIndex; }
    List<List<CardInfo::CardType>> GetCards(CardInfo::Nation nation) const { return decks[nation]->cards; }
    List<CardInfo::CardType> GetSelectedDeck() const;  // or the first with cards, if it has none
    CardInfo::CardType GetCommanderNameFromSelectedDeck(
        const Map<CardInfo::CardType, Ref<CardData>>& cardsList) const;  // or None
    int GetCardLevel(CardInfo::CardType card) const;  // 0 for a card that this side doesn't own

    Cards cards;
    Decks decks;
    CardInfo::Nation selectedDeckNation = CardInfo::Nation::USA;

private:
    int selectedDeckIndex = 1;
};

// What both sides of a simulated battle have, and who holds its flags. The one that is injected is that of the first
// battles. In a match it only counts what the player does, for the reports.
class GameState : public Object {
public:
    CLASS(GameState, Object)

    struct Player : Shared {
        explicit Player(WarringGroup side, PlayerDecks::Cards cards = nullptr, PlayerDecks::Decks decks = nullptr,
                        String name = "", int battlePoints = 0, String clan = "",
                        ClanInfo::BadgeType badge = ClanInfo::BadgeType::None)
            : playerType(side), playerName(name), playerDecks(cards, decks), playerBattlePoints(battlePoints),
              playerClan(clan), clanBadgeType(badge) {}

        WarringGroup playerType;
        String playerName;
        List<CardInfo::CardType> deck;  // for this battle
        List<CardInfo::CardType> hand;
        List<Ref<CardDeployInfo>> deploy;  // played, but not yet on the field
        int mobilizationPoints = 0;
        float refillPeriodModifier = 1;  // 0.5 brings them twice as fast
        CardInfo::CardType commanderCard = CardInfo::CardType::None;
        PlayerDecks playerDecks;
        int countCapturedFlag = 0;
        int countRadarUse = 0;  // how often he has lifted the fog of war
        int playerBattlePoints;
        String playerClan;
        ClanInfo::BadgeType clanBadgeType;
    };

    struct Flag : Shared {
        explicit Flag(const FlagInfo& info);

        BattleInfo::FlagType flagType;
        bool isPlayerBase;
        WarringGroup playerType;  // who holds it
        float captureLevel;       // ticks of its capture time; 0 for a flag that is nobody's
        WarringGroup capturingPlayerType = WarringGroup::Neutral;
        Vector2 position;
    };

    void InitPlayerState(Ref<Player> player);  // in place of an earlier one of that side
    void InitFlags(List<Ref<Flag>> newFlags) { flags = newFlags; }
    // None if there is none.
    Ref<Player> GetPlayer(WarringGroup side) const;
    Ref<Flag> GetFlag(BattleInfo::FlagType type) const;

    List<Ref<Player>> players;
    List<Ref<Flag>> flags;
};

}
