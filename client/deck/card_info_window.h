#pragma once
#include "client/deck/card_info_window_btn.h"
#include "client/deck/cards/card_visualizer.h"
#include "client/deck/metrics/general_passive_effect_metric.h"
#include "client/deck/metrics/metric_content.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card_profile.h"

namespace Kestrova::Client {

// All about one card: what it is, its numbers at its level, and what the player can do with it.
class CardInfoWindow : public WindowBehaviour {
public:
    CLASS(CardInfoWindow, WindowBehaviour)
    NEEDS(
        (Reference<class DeckController>) _deckController,
        (class ProfileController*) _profileController,
        (class CardToSquadController*) _cardToSquadController,
        (class ImprovementSquadListController*) _improvementSquadListController,
        (Reference<ReferencesContainers>) _referencesContainers,
        (class CardRarityController*) _cardRarityController,
        (class CardDataListController*) _cardDataListController)
    FIELDS(
        (Link<CardVisualizer>) cardVisualizer,
        (Link<Text>) nameCard,
        (Link<Text>) cardDescription,
        (Link<Image>) typeCard,  // in the colour of the rarity
        (Link<Text>) typeCardRarity,
        (Link<Text>) typeCardType,
        (Link<CardBtnReference>) cardBtn,
        (Link<MetricContent>) metricContent,
        (Link<GeneralPassiveEffectMetric>) generalPassiveEffectMetric,
        (Link<SceneObject>) panel,  // grows with the rows
        (float, 722) startSize,
        (float, 104) stepSize,
        (Link<SceneObject>) pnlUpgradeGives,  // experience
        (Link<Text>) txtUpgradeGives)
    CALLS(ShowGeneralEffect)

    void Init() override;
    using WindowBehaviour::Show;
    // With the commander who acts on the card, or None. Without cardSave it says nothing of upgrades.
    void Show(DeckCardReference& reference, CardInfo::CardType cardType, CardInfo::CardType generalEffect,
              UpgradeStateCard isNeedUpgrade, Ref<CardProfile> cardSave, Ref<ICardInfoWindowBtn> buttons);
    void Hide() override;
    void ShowGeneralEffect();
    bool IsAbout(CardInfo::CardType card) const { return isShow && cardBtn->useBtn->cardType == card; }
    bool IsRentedCardInfo() const { return cardVisualizer->IsRentedCard(); }
    SceneObject* UpgradeCardButton() const { return cardBtn->upgradeBtn->object; }

    bool isShow = false;

private:
    String TypeOf(const CardData& card) const;
    int ShowExperience(const CardData& card, UpgradeStateCard isNeedUpgrade);  // gives the level whose numbers are shown

    CardInfo::CardType _generalEffect = CardInfo::CardType::None;
};

}
