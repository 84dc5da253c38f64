#include "client/deck/cards/card_btn.h"
#include "client/deck/cards/deck_card_reference.h"

namespace Kestrova::Client {

constexpr Color Payable(1, 1, 1), TooDear(1, 0, 0);

void CardBtn::SetNewPosition(int indexShow) {
    object->rectangle->anchoredPosition = {firstPlace.x, firstPlace.y - step * indexShow};
}

void CardBtnInfo::OnClick() { deckCardReference->OnShowCardInfoStoreAndDeck(); }
void CardBtnUse::OnClick() { deckCardReference->OnUseCard(cardType); }

void CardBtnUpgrade::OnClick() {
    if (_isCanUpgrade) deckCardReference->OnUpgradeCard();
}

void CardBtnUpgrade::ShowBtn(Ref<UpgradePriceForMetric> price) {
    CardBtn::ShowBtn(price);
    textBtn->text = std::to_string(price->price);
    textBtn->color = price->inCanUpgrade ? Payable : TooDear;
}

void CardBtnUpgrade::SetUsable(bool isUsable) {
    _isCanUpgrade = isUsable;
    back->material = icon->material = isUsable ? nullptr : greyMaterial;
    ps->SetActive(isUsable);
}

CardBtn& CardBtnReference::GetBtn(CardBtnType type) const {
    return type == CardBtnType::use ? *useBtn : type == CardBtnType::upgarde ? *upgradeBtn : *infoBtn;
}

CardBtn& CardBtnReference::ShowBtn(CardBtnType type, Ref<UpgradePriceForMetric> price) {
    auto& button = GetBtn(type);
    button.ShowBtn(price);
    return button;
}

CardBtn& CardBtnReference::ShowBtn(CardBtnType type, int indexShow, Ref<UpgradePriceForMetric> price) {
    auto& button = ShowBtn(type, price);
    button.SetNewPosition(indexShow);
    return button;
}

void CardBtnReference::SetDeckCardRef(DeckCardReference& reference) {
    for (auto* button : {&infoBtn, &useBtn, &upgradeBtn})
        if (*button) (*button)->deckCardReference = &reference;
}

}
