#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/loot.h"
#include "framework/injection/reference.h"

namespace Engine {
class GroupFader;
class Text;
}

namespace Kestrova::Client {

class ButtonClickHandler;
class CrateCardView;
class CrateCurrency;

// Lays a loot before the player: the currencies, and the cards face down. He turns them one by one, by a tap on a card
// or anywhere else, or all at once. A card that he never had comes forward first, and so does one that leaves him a
// choice. When all are turned he goes on, and CollectAllClicked is raised.
class OpenCrateReward : public BaseBehaviour {
public:
    CLASS(OpenCrateReward, BaseBehaviour)
    MEMBER_PLAIN_ENUM(ButtonType, HaseAlternativeAndHide, CollectAll, Continue, None)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<SceneObject>) pnlCards,
        (Link<CrateCardView>) card,  // each card is a copy of it
        (Link<SceneObject>) currencies,
        (Link<CrateCurrency>) ammo,
        (Link<CrateCurrency>) dogTags,
        (Link<CrateCurrency>) influencePoints,
        (Link<ButtonClickHandler>) collectAllButton,
        (Link<ButtonClickHandler>) continueButton,
        (Link<ButtonClickHandler>) collectNextButton,

        (Link<GroupFader>) dim,  // over the other cards, while one is before them

        // A new card in large
        (Link<SceneObject>) cardOpeningPanel,
        (Link<SceneObject>) cardOpeningZoom,  // holds it meanwhile
        (Link<GroupFader>) cardOpeningInfo,
        (Link<SceneObject>) newCardTitle,
        (Link<Text>) cardNameText,
        (Link<Text>) cardRarityText,
        (Link<Text>) cardCountText,
        (Link<SceneObject>) rareEffect,
        (Link<SceneObject>) epicEffect,
        (Link<SceneObject>) legendaryEffect,

        // A card with a choice
        (Link<SceneObject>) cardChoosePanel,
        (Link<SceneObject>) cardChooseZoom,
        (Link<SceneObject>) cardChooseInfo,

        (Link<SceneObject>) laterCard,
        (Link<SceneObject>) turnCards,  // tells him what to do
        (Link<SceneObject>) tapHint,
        (float, 185) spacingX,
        (Vector2, 0, 20) centralOffset,
        (Vector2, 0, 66) openCardOffset)

    Event<> CollectAllClicked;

    void Init(Ref<LootFromChestData> lootData);  // all of it hidden at first
    void Show();
    void ResetRewards();  // gives the cards back
    bool HasCards() const { return !_allCards.empty(); }
    bool HasChoice() const { return _countAlternativeCards > 0; }  // that the player has yet to make

    void OnWake() override;

private:
    void MakeCards(const LootFromChestData& loot);
    Routine FlyIn(Link<CrateCardView> view, float delay);
    void Land(CrateCardView& view);
    void UpdateButtons(ButtonType type);
    void CheckAllCollected();
    void CheckSoon();
    bool IsAllTurned() const;

    void OnCardClicked(CrateCardView& view);
    void TurnInPlace(CrateCardView& view);
    void ShowLarge(CrateCardView& view);
    void ShowCardInfo(const CrateCardView& view);
    void HideLarge();
    void PutBack(CrateCardView& view);
    bool FinishLarge();  // at once; false when there is none

    void ShowChoice(CrateCardView& view);
    void ClickedMainCard(CrateCardView& view);
    void ClickedAlternativeCard(CrateCardView& view);
    void EndChoice(CrateCardView& view);

    void OnCollectNextClick();
    void OnCollectAllClick();
    void OnContinueClick() { CollectAllClicked(); }

    std::vector<Link<CrateCardView>> _allCards;  // in the order in which they are turned
    Link<CrateCardView> _largeCard;
    RoutineHandle _largeEnd = 0;
    int _cardsInFlight = 0;
    int _countAlternativeCards = 0;  // choices that are still open
};

}
