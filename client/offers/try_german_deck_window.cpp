#include "client/offers/try_german_deck_window.h"
#include "client/common/analytics/analytics_controller.h"
#include "client/common/cards/card_data_list_controller.h"
#include "client/common/params/parameter_lists.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/cards/card_looks.h"
#include "client/mainmenu/menu_battles.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/profile.h"
#include "client/ui/menu_timers.h"
#include "common/keyed_by_member.h"
#include "framework/rpc/time.h"

namespace Kestrova::Client {

constexpr float CountSize = 42;

void TryGermanDeckWindow::OnEnabled() {
    Hear(_profileController->OnBuyGermanDeckSuccessfully, [this](auto) { if (isShowing) Hide(); });
    Hear(timerEndOffer->OnTimerEnd, &TryGermanDeckWindow::EndOfferTryGermanDeckEnd);
    if (_profileController->profileData) SetEndOfferTryGermanDeck();
}

TryGermanDeckWindow::State& TryGermanDeckWindow::TheState() const {
    return _profileController->profileData->tryGermanDeckProfile->tryGermanDeckState;
}

void TryGermanDeckWindow::SetEndOfferTryGermanDeck() {
    if (TheState() == State::DontShow || TheState() == State::Hide) return;
    auto end = _profileController->profileData->tryGermanDeckProfile->endOfferTime;
    auto left = _time->Until(end);
    if (left.ticks < 0) EndOfferTryGermanDeckEnd();
    else timerEndOffer->StartTimer(end);
}

void TryGermanDeckWindow::Show(std::function<void()> actionClose) {
    _actionClose = std::move(actionClose);
    ShowDeck();
    tryGermanDeckButton->SetActive(IsBefore());
    whereToBuy->SetActive(!IsBefore());
    ammoText->text = std::to_string(_tryGermanDeckParamsList->tryGermanDeckParams->tryGermanDeckData->ammo);
    SetBlackBack(true);
    WindowBehaviour::Show();
    _analyticsController->SendWindow("offer", "opened");
}

// Each card has its place. The commander stands elsewhere, so his stays free.
void TryGermanDeckWindow::ShowDeck() {
    int place = -1;
    auto& deck = *_tryGermanDeckParamsList->tryGermanDeckParams->tryGermanDeckData->cards["Germany"];
    for (auto& view : cards) view->object->SetActive(false);
    for (auto& [type, card] : KeyedByMember<CardInfo::CardType>(deck.deckData)) {
        ++place;
        auto data = _cardDataListController->GetCardByType(type);
        if (!data) continue;  // the server has it no more
        if (data->isCommander) ShowCard(*commander, type, card->cardLevel, card->cardCount);
        else if (place < cards.Count()) ShowCard(*cards[place], type, card->cardLevel, card->cardCount);
    }
}

// Before the battle a card tells how good it is, afterwards how many copies there are.
void TryGermanDeckWindow::ShowCard(CardVisualizer& view, CardInfo::CardType cardType, int level, int count) {
    view.object->SetActive(true);
    _cardLooks->Show(view, cardType);
    if (IsBefore()) return view.SetLevel(level);
    view.SetLevel("X " + std::to_string(count));
    view.SetLevelTextFontSize(CountSize);
    view.cardLevelText->smallest = CountSize;  // though its plate is lower
}

void TryGermanDeckWindow::Hide() {
    WindowBehaviour::Hide();
    if (auto then = std::exchange(_actionClose, nullptr)) then();
}

void TryGermanDeckWindow::OnButtonClickTryGermanDeck() {
    if (!IsBefore()) return;
    _menuBattles->PlayTryGermanDeck();
    Hide();
}

void TryGermanDeckWindow::Close() {
    Hide();
    if (TheState() != State::PlayedShow) return;
    TheState() = State::PlayedShowSmall;
    _clientRpcController->Send("profile", "tryGermanDeckProfileSetPlayedShowSmall");
}

void TryGermanDeckWindow::EndOfferTryGermanDeckEnd() {
    if (isShowing) Hide();
    EndOfferTimer();
}

}
