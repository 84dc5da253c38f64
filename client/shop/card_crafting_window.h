#pragma once
#include "client/deck/cards/card_visualizer.h"
#include "client/ui/window_behaviour.h"
#include "common/data/card.h"
#include "engine/motion/animator.h"

namespace Kestrova::Client {

struct ChooseCardCraftingTypeSuccessArgs;
struct SetCardCraftingCardsForChooseArgs;
struct SetRestoreMainMenuDataArgs;

// A card that the player may choose
class CraftingCardView : public BaseBehaviour {
public:
    CLASS(CraftingCardView, BaseBehaviour)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class CardLooks*) _cardLooks,
        (class CardRarityController*) _cardRarityController,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<CardVisualizer>) cardVisualizer,
        (Link<Text>) nameText,
        (Link<Text>) countText,
        (Link<SceneObject>) newIcon)
    CALLS(Choose)

    Event<CraftingCardView&> Clicked;
    CardInfo::CardType cardType = CardInfo::CardType::None;

    void Init(CardInfo::CardType cardType, int count);
    void SetSelectedState(bool isSelected);

private:
    void Choose() { Clicked(*this); }
};

// Shards from clan battles become a card of the player's choice, which an offer then holds.
class CardCraftingWindow : public WindowBehaviour {
public:
    CLASS(CardCraftingWindow, WindowBehaviour)
    MEMBER_PLAIN_ENUM(CraftState, Preparation, Craft, Choose, Offer)
    NEEDS(
        (class CardCraftingParamsList*) _cardCraftingParamsList,
        (CardDataListController*) _cardDataListController,
        (CardLooks*) _cardLooks,
        (class Profile*) _profile,
        (ProfileController*) _profileController,
        (class ServerRequests*) _server,
        (Reference<class LineTextInfoStack>) _lineTextInfoStack,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<ReferencesContainers>) _referencesContainers)
    FIELDS(
        (Link<Animator>) animator,  // its states are called like the steps, the first one "Ghost"
        (Link<SceneObject>) pnlPreparationState,
        (Link<SceneObject>) pnlChooseState,
        (Link<SceneObject>) pnlOfferState,
        (Link<Image>) btnCraft,   // grey until there are enough shards
        (Link<Image>) btnChoose,  // and this one until a card is chosen
        (Link<Image>) fillShards,
        (Link<Text>) txtShardsCount,
        (List<Link<CraftingCardView>>) cardViews,
        (Link<CardVisualizer>) cardVisualizer,
        (Link<Text>) txtCardName,
        (Link<Text>) txtCardCount,
        (Link<Text>) txtAmmoCount,
        (float, 4.4f) craftTime)
    CALLS(ShowOffer, OnBtnCraft, OnBtnChoose)

    void ShowWnd() override;
    void ShowOffer();
    void Hide() override;
    void OnBtnCraft();
    void OnBtnChoose();
    bool HasEnoughShards() const;

    void OnWake() override;
    void OnEnabled() override;

private:
    void GoTo(CraftState state);
    void SetReady(Image& button, bool isReady);
    void InitPreparationState();
    void InitCraftState();
    void InitOfferState(CardInfo::CardType card);
    void OnSetCardsForChoose(Ref<SetCardCraftingCardsForChooseArgs> args);
    void OnCardViewClick(CraftingCardView& view);
    void OnChooseCardCraftingTypeSuccess(Ref<ChooseCardCraftingTypeSuccessArgs> args);
    void OnChooseCardCraftingTypeUnsuccess();
    void OnRestoreMainMenuData(Ref<SetRestoreMainMenuDataArgs> args);

    CraftState _currentState = CraftState::Preparation;
    CardInfo::CardType _chosenCardType = CardInfo::CardType::None;
    RoutineHandle _crafting = 0;
};

// The menu's button to it, with the player's shards. It is there from the first arena with crafting on.
class CardCraftingPanel : public BaseBehaviour {
public:
    CLASS(CardCraftingPanel, BaseBehaviour)
    NEEDS(
        (ProfileController*) _profileController,
        (CardCraftingParamsList*) _cardCraftingParamsList,
        (Reference<CardCraftingWindow>) _cardCraftingWindow)
    FIELDS((Link<SceneObject>) panel, (Link<Text>) txtShardsCount, (Link<SceneObject>) mark)
    CALLS(Open)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void Check();
    void Open();
};

}
