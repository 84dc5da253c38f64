#include "client/arena/simulation/game_state.h"
#include "base/values/or_empty.h"

namespace Kestrova::Client {

PlayerDecks::PlayerDecks(Cards cards, Decks decks)
    : cards(cards.IsNull() ? Cards() : cards), decks(decks.IsNull() ? Decks() : decks) {}

void PlayerDecks::SetSelectedDeckIndex(int index) {
    if (index < 1 || index > 3) throw RangeException("SelectedDeckIndex");
    selectedDeckIndex = index;
}

List<CardInfo::CardType> PlayerDecks::GetSelectedDeck() const {
    auto own = GetCards(selectedDeckNation);
    if (selectedDeckIndex < own.Count() && !own[selectedDeckIndex].IsEmpty()) return own[selectedDeckIndex];
    return OrEmpty(own.Find([](auto& deck) { return !deck.IsEmpty(); }));
}

CardInfo::CardType PlayerDecks::GetCommanderNameFromSelectedDeck(
    const Map<CardInfo::CardType, Ref<CardData>>& cardsList) const {
    for (auto card : GetSelectedDeck())
        if (auto data = cardsList.Get(card); data && data->isCommander) return card;
    return CardInfo::CardType::None;
}

int PlayerDecks::GetCardLevel(CardInfo::CardType card) const {
    auto profile = cards.Get(card);
    return profile ? profile->cardLevel : 0;
}

GameState::Flag::Flag(const FlagInfo& info)
    : flagType(info.flagType), isPlayerBase(info.isPlayerBase), playerType(info.playerType),
      captureLevel(info.playerType == WarringGroup::Neutral ? 0 : info.captureTime) {}

void GameState::InitPlayerState(Ref<Player> player) {
    int earlier = players.FindIndex([&](auto& other) { return other->playerType == player->playerType; });
    if (earlier < 0) players.Add(player);
    else players[earlier] = player;
}

Ref<GameState::Player> GameState::GetPlayer(WarringGroup side) const {
    return players.Find([&](auto& player) { return player->playerType == side; });
}

Ref<GameState::Flag> GameState::GetFlag(BattleInfo::FlagType type) const {
    return flags.Find([&](auto& flag) { return flag->flagType == type; });
}

}
