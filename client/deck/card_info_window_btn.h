#pragma once
#include "client/deck/cards/card_btn.h"
#include "client/deck/upgrade_state.h"

namespace Kestrova::Client {

// Which buttons a card's window has, by where the card lies.
struct ICardInfoWindowBtn : Shared {
    virtual void ShowBtn(CardBtnReference& buttons, Ref<UpgradePriceForMetric> price) = 0;
};

// In the deck
struct CardInfoWindowBtnFoundNotUse : ICardInfoWindowBtn {
    explicit CardInfoWindowBtnFoundNotUse(UpgradeStateCard isCanUpgrade) : isCanUpgrade(isCanUpgrade) {}
    void ShowBtn(CardBtnReference& buttons, Ref<UpgradePriceForMetric> price) override;

    const UpgradeStateCard isCanUpgrade;
};

// In the collection
struct CardInfoWindowBtnFoundUse : CardInfoWindowBtnFoundNotUse {
    using CardInfoWindowBtnFoundNotUse::CardInfoWindowBtnFoundNotUse;
    void ShowBtn(CardBtnReference& buttons, Ref<UpgradePriceForMetric> price) override;
};

struct CardInfoWindowBtnNotFound : ICardInfoWindowBtn {
    void ShowBtn(CardBtnReference& buttons, Ref<UpgradePriceForMetric> price) override;
};

}
