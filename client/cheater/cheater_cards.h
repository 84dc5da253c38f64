#pragma once
#include "base/values/event.h"
#include "client/cheater/cheater_window.h"
#include "common/data/card.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Engine { class InputField; }

namespace Kestrova::Client {

// A card to tap on
class CheaterBtnCard : public BaseBehaviour {
public:
    CLASS(CheaterBtnCard, BaseBehaviour)
    FIELDS((Link<Image>) picture, (Link<Text>) name)

    void SetCardName(String text) { name->text = text; }

    CardInfo::CardType cardType = CardInfo::CardType::None;
};

// A window with cards, of which one is chosen.
class CheaterCardWindow : public CheaterWindow {
public:
    CLASS(CheaterCardWindow, CheaterWindow)
    NEEDS(
        (class CardDataListController*) _cardDataListController,
        (class ClientRpcController*) _clientRpcController,
        (class ProfileController*) _profileController,
        (Reference<class ReferencesContainers>) _referencesContainers)
    FIELDS((Link<CheaterBtnCard>) card)  // the model of all others

protected:
    CheaterBtnCard& AddCard(CardInfo::CardType type, SceneObject& list);  // named only where it has no picture
    static void Clear(SceneObject& list);
    virtual void ClickCard(CheaterBtnCard* card);

    Link<CheaterBtnCard> _currentClickedCard;
};

// Changes the deck of the running battle, and empties the hand so that it is dealt anew.
class CheaterChoiceCards : public CheaterCardWindow {
public:
    CLASS(CheaterChoiceCards, CheaterCardWindow)
    NEEDS((Reference<class BottomPanelView>) _bottomPanelView)
    FIELDS(
        (Link<SceneObject>) contentInHand,
        (Link<SceneObject>) contentAllCards,
        (Link<Button>) btnInHands,
        (Link<Button>) btnInAll)
    CALLS(InHands, InAll, ClickLeft, ClickRight, Save)

    void InHands() { MoveTo(*contentInHand); }
    void InAll() { MoveTo(*contentAllCards); }
    void ClickLeft() { Move(-1); }  // among its neighbours
    void ClickRight() { Move(+1); }
    void Save();

    void OnEnabled() override;

    // At most nine, with a commander among them if there is one.
    static List<CardInfo::CardType> Hand(List<CardInfo::CardType> chosen);

protected:
    void ClickCard(CheaterBtnCard* card) override;

private:
    void MoveTo(SceneObject& list);
    void Move(int places);

    List<CardInfo::CardType> _changedDeck = nullptr;  // that was sent last
};

// Adds copies of a card to the collection.
class CheaterAddCardsByPiece : public CheaterCardWindow {
public:
    CLASS(CheaterAddCardsByPiece, CheaterCardWindow)
    FIELDS(
        (Link<SceneObject>) contentCards,
        (Link<InputField>) inputCountCard,
        (Link<Image>) currentCardImage,
        (Link<Button>) btnAdd)
    CALLS(Add)

    void Add();

    void OnEnabled() override;

protected:
    void ClickCard(CheaterBtnCard* card) override;
};

class CheaterPowerCards : public CheaterWindow {
public:
    CLASS(CheaterPowerCards, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (ProfileController*) _profileController)
    FIELDS((Link<InputField>) count, (Link<Text>) log)
    CALLS(AddPowerCard)

    void AddPowerCard(CardInfo::CardRarity rarity);

    void OnEnabled() override { log->text = ""; }
};

class CheaterCardCrafting : public CheaterWindow {
public:
    CLASS(CheaterCardCrafting, CheaterWindow)
    NEEDS((ClientRpcController*) _clientRpcController, (ProfileController*) _profileController)
    FIELDS((Link<InputField>) inputShardsCount)
    CALLS(OnAddShards)

    void OnAddShards();
};

}
