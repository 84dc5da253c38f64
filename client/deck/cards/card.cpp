#include "client/deck/cards/card.h"
#include "client/common/improvements/general_modification.h"
#include "client/common/improvements/improvement_lists.h"
#include "client/deck/cards/deck_card_reference.h"
#include "common/clamped.h"

namespace Kestrova::Client {

void Card::Init(DeckCardReference& reference, Ref<CardData> info, CardVisualizer& visualizer) {
    BuildUp();
    deckCardReference = &reference;
    cardInfo = info;
    cardVisualizer = &visualizer;
    m_AttachInfo = {};
}

void Card::OnClick() {
    OnClickCard(*this);
    if (m_CardState) m_CardState->OnClick(*this);
}

void Card::SetCanChange(bool isCanChange) {
    this->isCanChange = isCanChange;
    cardVisualizer->SetAnimator(isCanChange);
    if (!isCanChange) cardVisualizer->object->SetLocalAngles({});
}

void Card::AttachToUpContainer() { m_AttachInfo.Lift(object, deckCardReference->upContainer); }
void Card::AttachToPrevious() { m_AttachInfo.PutBack(object); }

void Card::SetGeneralEffect(CardInfo::CardType commander) {
    generalEffect = commander;
    cardVisualizer->SetPrice(Clamped(int64_t(cardInfo->price) - GetPriceModifier()));
}

int Card::GetPriceModifier() const {
    if (generalEffect == CardInfo::CardType::None) return 0;
    auto commander = _improvementGeneralListController->GetImprovementGeneralData(generalEffect);
    return GeneralModification(_cardToSquadController, _improvementSquadListController, commander)
        .GetPriceCardModification(NameOf(cardInfo->key));
}

}
