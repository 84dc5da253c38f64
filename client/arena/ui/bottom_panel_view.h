#pragma once
#include <memory>
#include "client/common/improvements/general_modification.h"
#include "client/ui/edge_panel.h"
#include "common/data/battle.h"
#include "engine/scenes/template.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }
class CardCommanderVisualizer;
struct AddCardPriceModifierArgs;

// The player's hand in a battle: four cards, his commander, the points that pay for them, and the lanes.
//
// A card is chosen by a tap, and then the place on the arena; or it is taken, which means dragged there. One card at a
// time is touched: pressed, chosen or taken. However that ends, it ends in OnPutCard.
// bottom_panel_view.cpp keeps the hand, bottom_panel_points.cpp what cards cost and the player has.
class BottomPanelView : public BaseBehaviour {
public:
    CLASS(BottomPanelView, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class CardDataListController*) _cardDataListController,
        (class CardsList*) _cardList,
        (CardToSquadController*) _cardToSquadController,
        (ImprovementGeneralListController*) _improvementGeneralListController,
        (ImprovementSquadListController*) _improvementSquadListController,
        (class ProfileController*) _profileController,
        (class UIHandler*) _uiHandler,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class CardInfoPopup>) _cardInfoPopup,
        (Reference<class IEffectVisualizer>) _effectVisualizer,
        (Reference<class PredGeneralEffectAnim>) _predGeneralEffectAnim)
    FIELDS(
        (Link<EdgePanel>) rectTransformPanel,
        (List<Link<SceneObject>>) content,  // a place for each card
        (const Template*) cardPrefab,
        (const Template*) cardPrefabCommander,
        (const Template*) cardPredictPrefab,
        (Link<SceneObject>) commanderCardContainer,
        (Link<SceneObject>) commanderLockObject,
        (Link<SceneObject>) lanePanelObject,     // the places to play cards at
        (Link<SceneObject>) targetDropZoneObject,
        (Link<SceneObject>) targetDropArea,
        (Link<SceneObject>) targetDropBuildingZone,
        (Link<SceneObject>) leftLaneContainer,   // squads that wait to enter their lane
        (Link<SceneObject>) centerLaneContainer,
        (Link<SceneObject>) rightLaneContainer,
        (Link<Text>) mobPointsNumber,
        (List<Link<Image>>) mobilisationPoints,  // a cell for each
        (Link<SceneObject>) mobilisationPointsProgres,
        (Link<SceneObject>) mobilisationPointsBoost,
        (Link<Text>) waveCounterText,
        (Link<Image>) waveCounterImage,
        (Link<SceneObject>) spectatorOverlay)

    Event<Arena::CardVisualizer*> OnChooseCard, OnUnChooseCard;

    // To be read only
    Link<Arena::CardVisualizer> touchedCard, selectedCard, takenCard;
    Link<CardCommanderVisualizer> cardCommanderVisualizer;
    std::vector<CardInfo::CardType> cardsInHandList;  // by place, also those to come; None is free
    std::unique_ptr<GeneralModification> generalModification;  // none before the commander has come
    int mobilePoints = 0;

    bool isPointerOnArena = false;  // as the drop zones see it
    bool IsAnyZoneActive() const;   // for a card that the finger touches

    // A restored battle calls these, too.
    void ShowPanel() { rectTransformPanel->SlideIn(0.3f, 0.5f); }
    void SetWaveTime(float ticks);
    void SetWaveNumber(int number);
    void SetMobilPointsInitial(int start, int cap);
    void SetMobilPoints(int points, int timeToRefill, int currentTick, float modifier);
    void AddCardsToHand(List<CardInfo::CardType> cards, int currentTick);
    void AddCommanderCard(CardInfo::CardType commander);
    void ReleaseCards();
    void ReleaseCardCommander();

    std::vector<Arena::CardVisualizer*> GetListActiveCard() const;  // that can be played now
    float GetCardPriceModifier(CardInfo::CardType card) const;  // the discount on it
    void ResetCardPriceModifier(CardInfo::CardType card);  // which was used by this card
    void MobilisationPointsBoostEnable() { mobilisationPointsBoost->SetActive(true); }
    void MobilisationPointsBoostDisable() { mobilisationPointsBoost->SetActive(false); }
    void SetSpectatorParameters() { spectatorOverlay->SetActive(true); }
    void SpectatorCardCommander();

    void UnChooseCard();  // the finger lets go of the card that it touches, which goes back to its place

    // The guide hides all that can be played, to point at one.
    void ShowCards(bool areShown = true);

    // By the cards
    void OnDownCard(Arena::CardVisualizer& card);
    void ChooseCard(Arena::CardVisualizer& card);  // or not any longer, if it was
    void OnTakeCard(Arena::CardVisualizer& card);
    void OnPutCard(Arena::CardVisualizer& card, bool isPlayed);

    void OnWake() override;
    void OnEnabled() override;

private:
    void AddPredictCards(List<CardInfo::CardType> cards, int timeToWave);
    void AddCardToDeploy(Ref<CardDeployInfo> info);
    void RemoveCardFromHand(CardInfo::CardType card);
    void PlayCommanderCard(CardInfo::CardType commander, Vector2 pos, WarringGroup side);
    void AddCardPriceModifier(Ref<AddCardPriceModifierArgs> args);

    Ref<CardData> DataOf(CardInfo::CardType card) const;  // none, and a warning, for an unknown card
    SceneObject* TakePlace(CardInfo::CardType card);
    std::vector<Arena::CardVisualizer*> Cards() const;  // that lie in their places
    void AnimReadyToPlay(bool isReady);
    void ShowPrices();
    void ShowPointsOn(Arena::CardVisualizer& card);
    void ShowRefill(int timeToRefill, int currentTick);

    float _squadCardPriceModifier = 0, _tacticalCardPriceModifier = 0;
    int _mobilPointsCap = 0;
    int _timeToRefill = 0;
    double _pointSince = 0;  // when the present refill began
    float _waveTime = 0;
    bool _isFullMana = false;
};

}
