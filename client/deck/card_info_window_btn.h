#pragma once
#include "client/deck/cards/card_btn.h"
#include "client/deck/upgrade_state.h"

namespace Kestrova::Client {

// Which buttons a card's window has, by where the card lies.
struct ICardInfoWindowBtn : Shared {
    virtual void ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade, Ref<UpgradePriceForMetric> price) = 0;
};

// In the deck
struct CardInfoWindowBtnFoundNotUse : ICardInfoWindowBtn {
    void ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade, Ref<UpgradePriceForMetric> price) override;
};

// In the collection
struct CardInfoWindowBtnFoundUse : CardInfoWindowBtnFoundNotUse {
    void ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade, Ref<UpgradePriceForMetric> price) override;
};

struct CardInfoWindowBtnNotFound : ICardInfoWindowBtn {
    void ShowBtn(CardBtnReference& buttons, UpgradeStateCard itsUpgrade, Ref<UpgradePriceForMetric> price) override;
};

}
