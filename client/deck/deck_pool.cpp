#include "client/deck/deck_pool.h"
#include "client/deck/cards/card_can_choose.h"
#include "common/content/references_containers.h"
#include "engine/scenes/object_pool.h"

namespace Kestrova::Client {

Card& DeckPool::GetCard(Ref<CardData> info, DeckCardReference& reference) {
    auto* object = ObjectPool::Take(card->Top(), spare);
    object->name = "Card_deck_" + NameOf(info->key);
    auto& one = *object->Get<Card>();
    auto& look = *object->GetBelow<CardVisualizer>(true);
    one.Init(reference, info, look);
    look.SetCard(*info, *_referencesContainers);
    look.SetGeneralPassiveEffectVisible(false, false);
    look.SetMaxLevel(false);  // which the card before may have reached
    look.SetSmallSize();
    look.object->SetLocalScale({1, 1, 1});  // it may have been given back in the middle of a motion
    one.SetGeneralEffect(CardInfo::CardType::None);
    return one;
}

void DeckPool::GiveBack(Card& card) {
    if (auto* state = card.Get<CardCanChoose>()) Destroy(state);
    card.SetICardState(nullptr);
    card.OnClickCard.Clear();
    ObjectPool::GiveBack(card.object);
}

}
