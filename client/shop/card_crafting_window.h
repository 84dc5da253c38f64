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
        (Link<SceneObject>) newIcon,
        (Link<Animator>) animator)
    CALLS(Choose)

    Event<CraftingCardView&> Clicked;
    CardInfo::CardType cardType = CardInfo::CardType::None;

    void Init(CardInfo::CardType cardType, int count);
    void ShowOpeningAnimation() { animator->Play("Show"); }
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
        (Link<Animator>) frame,  // the card that is made; its states are called like the steps, the first one "Ghost"
        (Link<GroupFader>) pnlPreparationState,
        (Link<GroupFader>) pnlChooseState,
        (Link<GroupFader>) pnlOfferState,
        (Link<Image>) btnCraft,   // grey until there are enough shards
        (Link<Image>) btnChoose,  // and this one until a card is chosen
        (List<Link<Image>>) cardPieces,  // in rows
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
    void GoTo(CraftState state, bool shouldFade = true);
    void ShowPanel(CraftState state, bool shouldFade);
    void MoveFrame(float height, float size, float seconds, std::function<void()> then = nullptr);
    void SetReady(Image& button, bool isReady);
    void InitPreparationState();
    void InitCraftState();
    void InitChooseState();
    void InitOfferState(CardInfo::CardType card, float frameTime);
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
