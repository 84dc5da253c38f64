#include "client/deck/general_passive_effect.h"
#include "client/common/improvements/general_modification.h"
#include "client/deck/cards/card.h"
#include "common/content/references_containers.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

constexpr float BetweenEffects = 0.3f, AfterEffects = 1.5f;

void GeneralPassiveEffect::Reset(const Cards& cards) {
    Stop(std::exchange(_showing, 0));
    for (auto* card : cards) {
        bool isCommander = card->cardInfo->isCommander;
        card->SetGeneralEffect(isCommander ? card->cardInfo->key : CardType::None);
        card->cardVisualizer->SetGeneralPassiveEffectVisible(false, false);
        if (isCommander && _referencesContainers->generalEffectContainer->Item(card->cardInfo->key))
            ShowOn(*card, card->cardInfo->key, false);
    }
}

bool GeneralPassiveEffect::Show(CardType commander, const Cards& cards, bool withAnim) {
    if (!_referencesContainers->generalEffectContainer->Item(commander)) return false;
    auto helped = GetCardForPassiveEffect(commander, cards);
    if (withAnim) _showing = Start(ShowOneByOne(helped, commander));
    else for (auto* card : helped) ShowOn(*card, commander, false);
    return withAnim;
}

void GeneralPassiveEffect::ShowOn(Card& card, CardType commander, bool withAnim) {
    auto effect = _referencesContainers->generalEffectContainer->Item(commander);
    card.cardVisualizer->SetGeneralPassiveEffect(effect->imagePassiveEffect);
    card.cardVisualizer->SetGeneralPassiveEffectVisible(true, withAnim);
    card.SetGeneralEffect(commander);
}

Routine GeneralPassiveEffect::ShowOneByOne(Cards cards, CardType commander) {
    for (auto* card : cards) {
        if (card->cardInfo->key != commander) ShowOn(*card, commander, true);
        co_await Seconds(BetweenEffects);
    }
    co_await Seconds(AfterEffects);
    OnShown();
}

GeneralPassiveEffect::Cards GeneralPassiveEffect::GetCardForPassiveEffect(CardType generalType, const Cards& cards) const {
    Cards helped;
    for (auto* card : cards)
        if (card->cardInfo->key == generalType || _inspector->IsCardForPassiveEffect(generalType, card->cardInfo))
            helped.push_back(card);
    return helped;
}

}
