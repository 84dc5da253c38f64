#pragma once
#include "common/data/card.h"
#include "common/data/card_profile.h"

namespace Kestrova::Common::Data {

MESSAGE(DeckDataList, (List<CardInfo::CardType>) cards);

// All decks of a nation: as they travel, and as the client keeps them.
MESSAGE(DecksDataShell, (List<Ref<DeckDataList>>) decksList);
struct DecksData : Shared { List<List<CardInfo::CardType>> cards = nullptr; };

// Cards with their levels, by the card type's name.
MESSAGE(DeckData, (Map<String, Ref<Client::CardProfile>>) deckData);
MESSAGE(DeckLinkedData, (Map<String, Ref<Client::CardProfile>>) deckData);
MESSAGE(DeckDataByRarity, (Map<String, Ref<DeckDataList>>) deckDataListMap);

}
