#pragma once
#include "client/common/improvements/upgrade_price.h"
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

class DeckCardReference;

PLAIN_ENUM(CardBtnType, info, use, upgarde)

// A button below a chosen card, or in the card's window.
class CardBtn : public BaseBehaviour {
public:
    CLASS(CardBtn, BaseBehaviour)
    FIELDS((Vector2) firstPlace, (float) step)  // of the buttons below one another
    CALLS(OnClick)

    virtual void ShowBtn(Ref<UpgradePriceForMetric>) { object->SetActive(true); }
    virtual void HideBtn() { object->SetActive(false); }
    virtual void OnClick() = 0;

    void SetNewPosition(int indexShow);

    Link<DeckCardReference> deckCardReference;
    CardInfo::CardType cardType = CardInfo::CardType::None;
};

class CardBtnInfo : public CardBtn {
public:
    CLASS(CardBtnInfo, CardBtn)
    void OnClick() override;
};

class CardBtnUse : public CardBtn {
public:
    CLASS(CardBtnUse, CardBtn)
    void OnClick() override;
};

// Grey, and deaf, while the player lacks copies.
class CardBtnUpgrade : public CardBtn {
public:
    CLASS(CardBtnUpgrade, CardBtn)
    FIELDS(
        (Link<Text>) textBtn,
        (Link<Image>) back,
        (Link<Image>) icon,
        (Link<SceneObject>) ps,  // shines while it can be used
        (Ref<Material>) greyMaterial)

    void ShowBtn(Ref<UpgradePriceForMetric> price) override;
    void OnClick() override;
    void SetGreyMaterial() { SetUsable(false); }
    void SetNotGreyMaterial() { SetUsable(true); }

private:
    void SetUsable(bool isUsable);

    bool _isCanUpgrade = true;
};

// The buttons of one card.
class CardBtnReference : public BaseBehaviour {
public:
    CLASS(CardBtnReference, BaseBehaviour)
    FIELDS(
        (Link<CardBtn>) infoBtn,  // none in the card's window
        (Link<CardBtn>) useBtn,
        (Link<CardBtn>) upgradeBtn)

    CardBtn& GetBtn(CardBtnType type) const;
    CardBtn& ShowBtn(CardBtnType type, Ref<UpgradePriceForMetric> price = nullptr);
    CardBtn& ShowBtn(CardBtnType type, int indexShow, Ref<UpgradePriceForMetric> price);  // as the so manieth, from 0
    void HideBtn(CardBtnType type) { GetBtn(type).HideBtn(); }
    void SetType(CardBtnType type, CardInfo::CardType cardType) { GetBtn(type).cardType = cardType; }
    void SetDeckCardRef(DeckCardReference& reference);
};

}
