#include "client/shop/powercards_exchange_window.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_container_size_reference.h"
#include "client/deck/cards/card_factory.h"
#include "client/deck/cards/card_looks.h"
#include "client/deck/deck_pool.h"
#include "client/rpc/profile/profile.h"
#include "client/rpc/profile/upgrades.h"
#include "client/rpc/server_requests.h"
#include "client/ui/popups/line_text_info_stack.h"
#include "common/lists/powercards_exchange_params.h"
#include "common/strings.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

using CardType = CardInfo::CardType;

void PowercardsExchangeWindow::OnWake() {
    WindowBehaviour::OnWake();
    for (auto& tab : powercardTypes) tab->OnChoose.Add(this, &PowercardsExchangeWindow::SelectRarity);
}

void PowercardsExchangeWindow::OnEnabled() {
    deckEditor->screen = this;
    Hear(_profileController->OnChangeCardCount, [this] { isShowing ? ShowDeck() : Reset(); });
    Hear(_profileController->OnChangePowerCard, [this](auto, int) { if (isShowing) UpdatePowercardsCount(); });
}

void PowercardsExchangeWindow::ShowWnd() {
    WindowBehaviour::ShowWnd();
    ShowRarity();
    cardContainerRef->ScrollToPosImmediately(0);
}

void PowercardsExchangeWindow::Hide() {
    WindowBehaviour::Hide();
    deckEditor->LetGo();
}

void PowercardsExchangeWindow::SelectRarity(CardInfo::CardRarity rarity) {
    _selectedCardRarity = rarity;
    _selectedCardType = CardType::None;
    ShowRarity();
    cardContainerRef->ScrollToUsedCard();
}

void PowercardsExchangeWindow::ShowRarity() {
    for (auto& tab : powercardTypes) {
        bool isChosen = tab->cardRarity == _selectedCardRarity;
        tab->chosen->SetActive(isChosen);
        tab->Get<Button>()->SetEnabled(!isChosen);
        if (isChosen) imgPowercard->picture = tab->object->Find("Icon")->Get<Image>()->picture;
    }
    UpdatePowercardsCount();
    ShowDeck();
}

void PowercardsExchangeWindow::ShowDeck() {
    deckEditor->LetGo();
    for (auto& [type, card] : _cardInStore) deckPool->GiveBack(*card);
    _cardInStore = {};
    CardFactoryPowercardsExchange look;
    CardContainerSizeReference::Cards shown;
    auto& profile = *_profileController->profileData;
    auto rented = _profileController->RentedCardOutsideDeck();
    for (auto& [type, owned] : profile.cards) {
        auto data = _cardDataListController->GetCardByType(type);
        if (!data || data->cardRarity != _selectedCardRarity || type == rented) continue;
        auto& card = deckPool->GetCard(data, *deckCardRef);
        look.SetCard(card);
        _cardLooks->FillProgress(*card.cardVisualizer, type);
        card.cardVisualizer->SetLevel(profile.GetCardLevel(type));
        CardCanChoose::Put<CardStateInExchanger>(card);
        _cardInStore.Add(type, &card);
        shown.push_back(card.object);
    }
    cardContainerRef->AddCardsInStoreSize(shown);
    cardContainerRef->ResizeContent();
    txtDeckHeader->text = Strings::Get(shown.empty() ? "str_deck_exchangecards_no_cards"
                                                     : "str_deck_exchangecards_deck_header");
    if (profile.cards.Contains(_selectedCardType)) ShowSelectedCard();
    else Reset();
}

void PowercardsExchangeWindow::SelectCardType(CardType cardType) {
    _selectedCardType = cardType;
    _powercardsToGetCount = 1;
    ShowSelectedCard();
}

void PowercardsExchangeWindow::ShowSelectedCard() {
    bool isChosen = _selectedCardType != CardType::None;
    cardToExchangeVisualizer->object->SetActive(isChosen);
    hint->SetActive(!isChosen);
    if (isChosen) _cardLooks->ShowOwned(*cardToExchangeVisualizer, _selectedCardType);
    cardToExchangeVisualizer->SetBackBlackActive(false);
    UpdateCounters();
}

void PowercardsExchangeWindow::AddToExchange() {
    ++_powercardsToGetCount;
    UpdateCounters();
}

void PowercardsExchangeWindow::SubFromExchange() {
    _powercardsToGetCount = std::max(_powercardsToGetCount - 1, 1);
    UpdateCounters();
}

void PowercardsExchangeWindow::UpdateCounters() {
    auto price = _powercardsExchangeParams->exchangeDataList.Get(_selectedCardRarity);
    auto& profile = *_profileController->profileData;
    bool isChosen = price && _selectedCardType != CardType::None;  // what has no price isn't exchanged
    int64_t count = isChosen ? _powercardsToGetCount : 0;
    int64_t cards = isChosen ? count * price->cardCurrency : 0, dogTags = isChosen ? count * price->dogtagCost : 0;
    bool hasCards = profile.GetCardCount(_selectedCardType) >= cards;
    bool hasDogTags = profile.dogTags >= dogTags;
    auto show = [&](Text& label, int64_t number, bool isEnough) {
        label.text = std::to_string(number);
        label.color = isEnough ? clrAllowExchange : clrDenyExchange;
    };
    show(*txtControlCount, _powercardsToGetCount, hasCards);
    show(*txtCardsToExchangeCount, cards, hasCards);
    show(*txtCardsToGetCount, count, hasCards);
    show(*txtDogtagsCost, dogTags, hasDogTags);
    btnExchange->interactable = isChosen && hasCards && hasDogTags;
}

void PowercardsExchangeWindow::UpdatePowercardsCount() {
    Stop(_counting);
    ScaleTo(imgPowercard->object, 1, 0.1f);
    auto& profile = *_profileController->profileData;
    txtSelectedPowercardCount->text = std::to_string(profile.GetPowerCards(_selectedCardRarity));
    for (auto& tab : powercardTypes) tab->txtCount->text = std::to_string(profile.GetPowerCards(tab->cardRarity));
}

void PowercardsExchangeWindow::Exchange() {
    int before = _profileController->profileData->GetPowerCards(_selectedCardRarity);
    Event<> exchanged;
    exchanged.Add([=, this] {
        _powercardsToGetCount = 1;
        UpdateCounters();
        _counting = Start(CountUp(before));
    });
    Event<> refused;
    refused.Add([this] { _lineTextInfoStack->Tell("str_deck_exchangecards_error"); });
    _server->Ask("profile", "exchangePowercards", New<ExchangePowercardsArgs>(_selectedCardType, _powercardsToGetCount),
                 {Answer(_profileController->OnExchangePowercardsSuccess, exchanged),
                  Answer(_profile->OnExchangePowercardsUnsuccess, refused)});
}

Routine PowercardsExchangeWindow::CountUp(int from) {
    int to = _profileController->profileData->GetPowerCards(_selectedCardRarity);
    float pause = to - from > 5 ? 0.04f : 0.2f;
    ScaleTo(imgPowercard->object, 1.1f, 0.2f);
    for (int count = from + 1; count <= to; ++count) {
        txtSelectedPowercardCount->text = std::to_string(count);
        co_await Seconds(pause);
    }
    ScaleTo(imgPowercard->object, 1, 0.1f);
}

}
