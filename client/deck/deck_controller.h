#pragma once
#include "common/data/card_data.h"
#include "engine/objects/component.h"

namespace Kestrova::Client {

PLAIN_ENUM(UpgradeStateCard, canNotUpgrade, canUpgrade, maxLevel, noInfoNoUpgrade)

// The decks screen. Until it is built there is no card to upgrade.
class DeckController : public Component {
public:
    CLASS(DeckController, Component)

    UpgradeStateCard CanUpgrade(CardInfo::CardType) { return UpgradeStateCard::canNotUpgrade; }
    void ShowMetricWindow(Ref<CardData>, int /*level*/, UpgradeStateCard, int /*metric*/, String /*name*/) {}
};

}
