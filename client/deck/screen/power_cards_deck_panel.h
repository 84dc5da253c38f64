#pragma once
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// How many power cards of each rarity the player has, and the way to get more.
class PowerCardsDeckPanel : public BaseBehaviour {
public:
    CLASS(PowerCardsDeckPanel, BaseBehaviour)
    NEEDS(
        (class ProfileController*) _profileController,
        (Reference<class PowercardsExchangeWindow>) _powercardsExchangeWindow)
    FIELDS(
        (Link<Text>) txtCommon,
        (Link<Text>) txtRare,
        (Link<Text>) txtEpic,
        (Link<Text>) txtLegendary)
    CALLS(OnInfoButtonClick)

    void ChangePowerCards(CardInfo::CardRarity cardRarity, int cardCount);
    void OnChangePowerCard(CardInfo::CardRarity cardRarity, int addCardCount);
    void OnInfoButtonClick();

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    Text* TextOf(CardInfo::CardRarity cardRarity) const;
};

}
