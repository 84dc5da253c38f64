#pragma once
#include "client/deck/cards/deck_editor.h"
#include "client/ui/open_close_screen.h"
#include "client/ui/visuals_controller.h"
#include "common/base_behaviour.h"
#include "common/data/card_data.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class DeckBtn;
class DeckControllerReference;
class GeneralPassiveEffect;
class ICardFactory;
class Metric;
struct CardRarityData;
struct ShowUpgradeForDogTagsArgs;

PLAIN_ENUM(SortingType, byRarity, byArena, byPoints)

// The decks screen: the collection of cards, the decks put together from them, and upgrades. What the player changes is
// in his profile at once; the server is told, and its next profile is the truth.
//
// One source file per subject: collection.cpp, decks_and_nations.cpp, choosing.cpp, editing.cpp, rented_card.cpp,
// upgrades.cpp, commander.cpp.
class DeckController : public BaseBehaviour, public IOpenCloseScreen, public IDeckScreen {
public:
    CLASS(DeckController, BaseBehaviour)
    NEEDS(
        (class GlobalController*) _globalController,
        (class ProfileController*) _profileController,
        (class CardDataListController*) _cardDataListController,
        (class CardRarityController*) _cardRarityController,
        (class CardLooks*) _cardLooks,
        (class ClientRpcController*) _clientRpcController,
        (class Profile*) _profile,
        (class ServerRequests*) _server,
        (class ShopList*) _shopList,
        (class AnalyticsController*) _analyticsController,
        (class TriggerSystem*) _triggerSystem,
        (Reference<class ReferencesContainers>) _referencesContainers,
        (Reference<class HorizontalScrollSnap>) _pager,
        (Reference<class ShopController>) _shopController,
        (Reference<class CardInfoWindow>) _cardInfoWindow,
        (Reference<class MetricWindow>) _metricWindow,
        (Reference<class UpgradeWindow>) _upgradeWindow,
        (Reference<class NotificationWnd>) _notificationWnd,
        (Reference<class PointsFly>) _pointsFly,
        (Reference<class TutorialGeneralCard>) _tutorialGeneralCard)
    FIELDS(
        (Link<DeckControllerReference>) deckControllerReference,
        (Link<DeckEditor>) deckEditor,
        (Link<GeneralPassiveEffect>) generalPassiveEffect,
        (List<Link<DeckBtn>>) deckBtn,                        // by the deck's number
        (List<CardInfo::CardType>) cardAvailableSoon)         // announced, but not to be had yet
    CALLS(SetSorting)
    DeckController();
    ~DeckController() override;

    Event<> OnChangeDeckEvent;  // it is laid out anew
    Event<> OnPreOpen, OnPreClose;
    Event<int, int> OnUpdateCollectionCount;  // cards found, and all that there are
    Event<SortingType> OnUpdateFilter;

    CardInfo::Nation Nation = CardInfo::Nation::None;  // whose cards are shown: maybe not the one that he plays with

    void PreOpen() override;
    void PostOpen() override { _isOpened = true; }
    void PreClose() override;
    void PostClose() override;

    // The collection, and how it lies on the page
    void CreateCardsAndSetVisualParams();
    void SetNotFoundCardNation();
    void ChangeDeck(bool withAnim);
    void SetSorting();  // the next order

    void AddAnimators(const std::vector<Animator*>& animators) { _animatorsStateController.AddItems(animators); }

    // Nations and their decks
    void SetNationByButton(CardInfo::Nation newNation);
    void SetNation(CardInfo::Nation newNation, bool isNeedSave, bool isSetDeck);
    void SetDeckByButtonIndex(int indexDeck) { SetDeck(indexDeck, true, true); }
    void SetDeck(int indexDeck, bool isNeedSave, bool isNeedCheckPrevious);
    List<List<CardInfo::CardType>> GetCardsByNation(CardInfo::Nation targetNation) const;
    List<CardInfo::CardType> ShownDeck() const override;

    // All about a card
    void OnShowCardInfo(CardInfo::CardType cardType, Ref<struct ICardInfoWindowBtn> buttons, bool showExpToUpgrade);
    void ShowGeneralEffect(CardInfo::CardType commander);
    void ShowMetricWindow(Ref<CardData> cardInfo, int cardLevel, UpgradeStateCard isNeedUpgrade, const Metric& row,
                          String nameWindow);

    bool IsNeedOpenOnUseCardMode(CardInfo::CardType cardType) const;  // no deck has the card

    // Upgrades
    UpgradeStateCard CanUpgrade(CardInfo::CardType cardType) const override;
    void SetMetrics(const std::vector<Metric*>& upgradesMetric) { _upgradesMetric = upgradesMetric; }
    void HideUpgradeWindow();

    // The commander, and what he does for other cards
    void SetGeneralPassiveEffect(bool withAnim, bool forcible);
    void DeckBtnEnable(bool isEnable);
    void TutorialOpenDecksGeneral() { _isOpenDecksGeneral = true; }  // a tutorial will bring his card
    void ShowGeneralCard() { SetGeneralCardShown(true); }
    void HideGeneralCard() { SetGeneralCardShown(false); }
    void ShowTutorialGeneralEffect() { SetGeneralPassiveEffect(true, true); }

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;
    void OnBegin() override;

private:
    // Cards that the player has in the same way. One that he finds, or loses, changes its place and its look.
    struct Shelf {
        Map<CardType, Card*> cards;
        std::unique_ptr<ICardFactory> look;
    };
    struct Upgrade {
        CardType type;
        int level;         // that it brings
        int copies, ammo;  // that it took
    };

    DeckControllerReference& Page() const { return *deckControllerReference; }
    DeckCardReference& Hub() const;
    Card* Found(CardType cardType) const override { return _cardInStore.cards.Get(cardType); }
    Card* FindCard(CardType cardType) const;  // on whichever shelf, or none
    Ref<CardData> DataOf(CardType cardType) const;

    Shelf& ShelfOf(const CardData& card);
    Routine MakeCards();
    List<Ref<CardData>> CardsToFind() const;
    void Place(const Ref<CardData>& card);
    void LayOutDeck(const List<CardType>& deck);
    void LayOutCollection(const List<CardType>& deck);
    List<CardType> UseFilter(const List<CardType>& cards);
    void UpdateCollectionCount();
    void SetZonesActive(bool isActive);
    void Rebuild();

    void UpdateProfileNation(CardInfo::Nation newNation);
    void SaveCurrentNation();
    void SaveCurrentNationDeck();
    void ChangeButton();
    void OnChangeCardCount();
    void ShowEmoji();
    void OnHideEmoji();
    void OnUpdateEmojiPack(String pack, List<String> emoji);
    Routine OpenEmojiTab();

    void SetNewPanel(CardType cardType);
    void SeeNewCard(CardType cardType);

    bool HasRoomFor(const Card& card) const override;
    void OnPutCard(CardType newCard, CardType oldCard) override;
    void SaveNewDeck(CardType newCardInDeck, CardType oldCardInDeck);
    void SendInsertDeckAnalytics(CardType cardType, CardType oldCardType);

    void OnSendRentedCard();
    Routine UseRentedCard();
    void OnRemoveRentedCard();
    void CheckRentCard();

    Ref<CardRarityData> NextLevelOf(CardType cardType) const;
    void CardFill(CardType cardType);
    void FillAllCards();
    bool CanAskForUpgrade() const;
    void OnUpgradeCard();
    void UpgradeByAmmo();
    void UpgradeByDogTags();
    void SendUpgrade(CardType cardType, bool isForDogTags);
    void UpgradeIsRefused();
    void CheckUpgrades();
    void TellOfFailure();
    void OnUpgradeCardEnd();
    void ShowNotEnoughCristal();
    void OnShowUpgradeForDogTags(Ref<ShowUpgradeForDogTagsArgs> offer);

    void TutorialPreviewCardGeneralInit();
    void SetGeneralCardShown(bool isShown);

    Shelf _cardInStore, _cardInAvailableSoon, _cardInNotFound, _cardInUnlocksAt;
    // Of all cards: they run only while the screen is open.
    BehavioursStateController _animatorsStateController;
    ParticlesStateController _particlesStateController;
    SortingType _currentSortingType = SortingType::byRarity;
    bool _isOpened = false;
    bool _hasMoved = false;  // a card that has yet to be laid out

    CardType _typeUsedCard = CardType::None;  // has just replaced another in the deck

    bool _clickUpgrade = false;  // the server is yet to answer
    int _dogTags = 0;            // that it wants for an upgrade
    std::vector<std::shared_ptr<Upgrade>> _upgradesUnderWay;  // the oldest first
    int64_t _oldPoints = 0, _newPoints = 0;
    std::vector<Metric*> _upgradesMetric;  // that the next level changes

    bool _isOpenDecksGeneral = false;
};

}
