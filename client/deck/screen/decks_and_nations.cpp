// Whose cards are shown, and which of his decks.
#include "client/common/analytics/analytics_controller.h"
#include "client/common/global_controller.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/deck/screen/deck_btn.h"
#include "client/deck/screen/deck_controller.h"
#include "client/deck/screen/deck_controller_reference.h"
#include "client/deck/screen/nation_group.h"
#include "client/mainmenu/horizontal_scroll_snap.h"
#include "client/rpc/client_rpc_controller.h"
#include "client/rpc/profile/decks.h"
#include "client/ui/notification_wnd.h"
#include "engine/ui/button.h"

namespace Kestrova::Client {

List<List<CardInfo::CardType>> DeckController::GetCardsByNation(CardInfo::Nation targetNation) const {
    auto* decks = _profileController->profileData->decks.Find(targetNation);
    return decks ? (*decks)->cards : List<List<CardType>>();
}

// A deck that isn't full can be looked at and filled, but he goes on playing with the other nation's.
void DeckController::SetNationByButton(CardInfo::Nation newNation) {
    int current = _profileController->profileData->nationCurrentDeck[newNation];
    int missing = _globalController->maxSlots - GetCardsByNation(newNation)[current].Count();
    if (newNation != CardInfo::Nation::USA && missing > 0) {
        _notificationWnd->Show("not_enougth_card_to_play", false, false);
        _notificationWnd->SetTextDesc("str_notification_not_enougth_card_to_play_desc", missing);
        _notificationWnd->SetTextButton(Strings::Get("str_button_ok"), false);
    }
    if (newNation == CardInfo::Nation::Germany) _analyticsController->SendWindow("german_deck", "opened");
    SetNation(newNation, true, true);
}

void DeckController::SetNation(CardInfo::Nation newNation, bool isNeedSave, bool isSetDeck) {
    if (isNeedSave) UpdateProfileNation(newNation);
    Page().nationGroup->ChoosePanelVisual(Nation);
    SetNotFoundCardNation();
    ChangeButton();
    if (isSetDeck) ChangeDeck(false);
}

void DeckController::UpdateProfileNation(CardInfo::Nation newNation) {
    Nation = newNation;
    bool canPlay = newNation == CardInfo::Nation::USA || ShownDeck().Count() >= _globalController->maxSlots;
    if (canPlay) _profileController->profileData->currentNation = newNation;
    SaveCurrentNation();
}

void DeckController::SaveCurrentNation() {
    auto nation = _profileController->profileData->currentNation;
    _clientRpcController->Send("profile", "sendCurrentNation", New<SendCurrentNationArgs>(nation));
}

void DeckController::SetDeck(int indexDeck, bool isNeedSave, bool isNeedCheckPrevious) {
    auto& current = _profileController->profileData->nationCurrentDeck[Nation];
    if (isNeedCheckPrevious && indexDeck == current) return;
    current = indexDeck;
    ChangeButton();
    if (isNeedSave) SaveCurrentNationDeck();
    ChangeDeck(false);
}

void DeckController::SaveCurrentNationDeck() {
    Map<String, int> decks;
    for (auto& [nation, deck] : _profileController->profileData->nationCurrentDeck) decks.Add(NameOf(nation), deck);
    _clientRpcController->Send("profile", "sendNationCurrentDeck", New<SendNationCurrentDeckArgs>(decks));
}

void DeckController::ChangeButton() {
    int current = _profileController->profileData->nationCurrentDeck[Nation], decks = GetCardsByNation(Nation).Count();
    for (int i = 0; i < deckBtn.Count(); ++i) {
        deckBtn[i]->SetChosen(i == current);
        deckBtn[i]->Get<Button>()->interactable = i < decks;
    }
}

// What the player has chosen stays. A card that is new to him then waits until he comes back.
void DeckController::OnChangeCardCount() {
    if (!_isOpened) return;
    SaveCurrentNation();
    if (deckEditor->chosenCard || Hub().DragMode) FillAllCards();
    else Rebuild();
}

void DeckController::ShowEmoji() {
    for (auto& button : deckBtn) button->Hide();
    Page().cardGeneralCheckDrag->object->SetActive(false);
    deckEditor->LetGo();
    Page().ShowEmoji();
}

void DeckController::OnHideEmoji() {
    for (auto& button : deckBtn) button->Show();
    Page().cardGeneralCheckDrag->object->SetActive(true);
    Page().OnHideEmoji();
    UpdateCollectionCount();
}

void DeckController::OnUpdateEmojiPack(String, List<String>) {
    _pager->MoveToScreen(int(PanelScreenType::Deck));
    Start(OpenEmojiTab());
}

Routine DeckController::OpenEmojiTab() {
    co_await Until([this] { return _pager->currentScreen == int(PanelScreenType::Deck); });
    Page().nationGroup->ShowEmoji();
}

}
