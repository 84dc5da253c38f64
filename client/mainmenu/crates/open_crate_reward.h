#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/loot.h"
#include "framework/injection/reference.h"

namespace Engine {
class Image;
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

        // A card may come before the others: a new one, or one with a choice
        (Link<Image>) dim,
        (Link<SceneObject>) cardChooseInfo,
        (Link<SceneObject>) zoom,  // holds it meanwhile

        // What a new one is
        (Link<SceneObject>) cardOpeningInfo,
        (Link<SceneObject>) newCardTitle,
        (Link<Text>) cardNameText,
        (Link<Text>) cardRarityText,
        (Link<Text>) cardCountText,
        (Link<SceneObject>) rareEffect,
        (Link<SceneObject>) epicEffect,
        (Link<SceneObject>) legendaryEffect,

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
    void CheckSoon(float pause = 0.3f);
    bool IsAllTurned() const;

    void OnCardClicked(CrateCardView& view);
    void TurnInPlace(CrateCardView& view, float pause = 0.3f);
    void BringForward(CrateCardView& view, float size, std::function<void()> onArrived = nullptr);
    void SendBack(CrateCardView& view, std::function<void()> onBack = nullptr);

    void ShowLarge(CrateCardView& view);
    void ShowCardInfo(const CrateCardView& view);
    bool HideLarge();  // false when there is none

    void ShowChoice(CrateCardView& view);
    void ClickedMainCard(CrateCardView& view);
    void ClickedAlternativeCard(CrateCardView& view);
    void EndChoice(CrateCardView& view);

    void OnCollectNextClick();
    void OnCollectAllClick();
    void OnContinueClick() { CollectAllClicked(); }

    std::vector<Link<CrateCardView>> _allCards;  // in the order in which they are turned
    Link<CrateCardView> _cardBefore;  // the others
    RoutineHandle _largeEnd = 0, _check = 0;
    int _cardsInFlight = 0;
    int _countAlternativeCards = 0;  // choices that are still open
};

}
