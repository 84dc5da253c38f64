#include "client/mainmenu/crates/crate_card_view.h"
#include "client/common/audio/audio_manager.h"
#include "client/common/profile/profile_controller.h"
#include "client/common/profile/profile_data.h"
#include "client/mainmenu/crates/crate_card_face.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/server_requests.h"
#include "client/ui/button_click_handler.h"
#include "engine/motion/moves.h"

namespace Kestrova::Client {

constexpr float MoveTime = 0.2f;

void CrateCardView::Init(Ref<SlotsCardData> slotsCardData, bool isInProfile) {
    BuildUp();
    WireButtons();
    _count = slotsCardData->count;
    _wantedBefore = -1;
    _cardType = slotsCardData->key;
    _alternativeForChoice = slotsCardData->alternativeForChoice;
    _changeableCard = slotsCardData->changeableCard;
    _surplus = isInProfile ? std::optional(slotsCardData->surplus) : std::nullopt;
    _startScale = 1;
    isTurned = false;
    ShowFaces();
    object->SetLocalAngles({0, 180, 0});
    closedCard->SetLocalAngles({0, 180, 0});
}

void CrateCardView::WireButtons() {
    if (std::exchange(isInit, true)) return;
    auto wire = [this](ButtonClickHandler& handler, void (CrateCardView::*onPressed)()) {
        handler.Init();
        handler.ButtonPressed.Add(this, onPressed);
    };
    wire(*button, &CrateCardView::OnButtonClick);
    wire(*changeButton, &CrateCardView::ChangeCard);
    wire(*openedCardMain->chooseButton, &CrateCardView::ChooseMainCard);
    wire(*openedCardAlternative->chooseButton, &CrateCardView::ChooseAlternativeCard);
}

void CrateCardView::ShowFaces() {
    FillFaces();
    openedCardMain->object->SetActive(true);
    openedCardAlternative->object->SetActive(HasChoice());
    float offset = HasChoice() ? choiceOffset : 0;
    openedCardMain->object->rectangle->anchoredPosition = {-offset, 0};
    openedCardAlternative->object->rectangle->anchoredPosition = {offset, 0};
    SetCanChoose(HasChoice());
    changeButton->object->SetActive(false);
    SetOpenState();
}

Ref<SlotsCardData> CrateCardView::LootOf(CardInfo::CardType type) const {
    return _profileController->openedChestTempCardData.Find([=](auto& card) { return card->key == type; });
}

void CrateCardView::FillFaces() {
    openedCardMain->Show(_cardType, _count, _surplus);
    if (!HasChoice()) return;
    auto same = LootOf(_alternativeForChoice);
    openedCardAlternative->Show(_alternativeForChoice, _count, {}, same ? same->count - same->surplus : 0);
    openedCardMain->ShowInfo();
    openedCardAlternative->ShowInfo();
}

void CrateCardView::ShowSides(bool isClosedShown, bool isOpenedShown) {
    closedCard->SetActive(isClosedShown);
    openedCard->SetActive(isOpenedShown);
}

void CrateCardView::SetInteractable(bool value) { button->object->SetActive(value); }

void CrateCardView::SetCanChoose(bool value) {
    for (auto& face : {openedCardMain, openedCardAlternative}) face->choice->SetActive(value);
}

void CrateCardView::SetPosition(Vector2 position) {
    object->rectangle->anchoredPosition = _startLocalPosition = position;
}

void CrateCardView::SetStartScale(float scale) {
    _startScale = scale;
    object->SetLocalScale({scale, scale, 1});
}

void CrateCardView::ShowWithoutAnim() {
    object->SetLocalAngles({});
    closedCard->SetLocalAngles({});
}

void CrateCardView::ShowOpeningAnimation() {
    if (animator) animator->SetTrigger("Show");
}

bool CrateCardView::IsNew() const { return openedCardMain->IsNew(); }

void CrateCardView::Invert(std::function<void()> onComplete) {
    _audioManager->PlaySound("menu_open_crate_card", true);
    Turn(object, {0, 90, 0}, MoveTime / 2, {.onComplete = [=, this] {
        SetOpenState();
        Turn(object, {}, MoveTime / 2, {.onComplete = onComplete});
    }});
}

void CrateCardView::Open(Vector2 newPosition, float newScale, std::function<void()> onOpenCard) {
    MoveAnchored(object, newPosition, MoveTime, {.ease = Ease::OutSine, .onComplete = onOpenCard});
    ScaleTo(object, newScale, MoveTime, {.ease = Ease::OutSine});
    Invert();
}

void CrateCardView::Return(std::function<void()> onComplete) {
    ScaleTo(object, _startScale, MoveTime, {.ease = Ease::InOutSine});
    MoveAnchored(object, _startLocalPosition, MoveTime, {.ease = Ease::InOutSine, .onComplete = onComplete});
}

// Whoever takes the card next from its pool finds it at rest.
void CrateCardView::OnHidden() { Tween::StopAll(object); }

void CrateCardView::ShowInfoMain() {
    FillFaces();  // an earlier choice may have brought copies
    _surplus ? openedCardMain->ShowFillAnimation() : openedCardMain->ShowInfo();
    changeButton->object->SetActive(HasChange());
}

void CrateCardView::ShowFillAnimationBothCards() {
    FillFaces();
    openedCardMain->ShowFillAnimation();
    openedCardAlternative->ShowFillAnimation();
}

void CrateCardView::OnButtonClick() {
    SetInteractable(false);
    Clicked(*this);
}

// If the line breaks after the server has heard of an exchange, the new profile has it, and the server does none again.
void CrateCardView::NoteCopies(CardInfo::CardType wanted) {
    if (_wantedBefore < 0) _wantedBefore = _profileController->profileData->GetCardCount(wanted);
}
bool CrateCardView::HasCome(CardInfo::CardType wanted) const {
    return _profileController->profileData->GetCardCount(wanted) > _wantedBefore;
}

// Until the server knows of it, nothing has changed, and the button stays.
void CrateCardView::ChangeCard() {
    if (!HasChange()) return changeButton->object->SetActive(false);
    NoteCopies(_changeableCard);
    _server->Deliver("profile", "changeCardInChest", New<ChangeCardInChestArgs>(_cardType, _changeableCard, _count),
                     this, &CrateCardView::ChangeCardEnd);
}

void CrateCardView::ChangeCardEnd() {
    if (!HasChange()) return;
    auto wanted = std::exchange(_changeableCard, CardInfo::CardType::None);
    if (!HasCome(wanted)) _profileController->ChangeCardInChest(_cardType, wanted, _count);
    _cardType = wanted;
    _surplus = _count - (_profileController->profileData->GetCardCount(wanted) - _wantedBefore);
    ShowFaces();
    ShowInfoMain();
}

void CrateCardView::ChooseMainCard() {
    SetCanChoose(false);
    ClickedMainCard(*this);
}

void CrateCardView::ChooseAlternativeCard() {
    NoteCopies(_alternativeForChoice);
    _server->Deliver("profile", "chooseCardInChest", New<ChooseCardInChestArgs>(_cardType, _alternativeForChoice, _count),
                     this, &CrateCardView::HaveAlternativeCard);
}

void CrateCardView::HaveAlternativeCard() {
    if (!HasChoice()) return;
    SetCanChoose(false);
    ClickedAlternativeCard(*this);
}

// He has seen these copies, or gives them back: where another card offers the same, they are no news any more.
void CrateCardView::ForgetLoot() { _profileController->openedChestTempCardData.Remove(LootOf(_cardType)); }

// What the player has is the main card. So nobody needs to hear of it.
void CrateCardView::ChooseMainCardEnd() {
    ForgetLoot();
    _alternativeForChoice = CardInfo::CardType::None;
    openedCardAlternative->object->SetActive(false);
    openedCardMain->ShowFinalFill();
    _wantedBefore = -1;
    MoveAnchored(openedCardMain->object, {}, MoveTime, {.onComplete = [this] {
        changeButton->object->SetActive(HasChange());
    }});
}

void CrateCardView::ChooseAlternativeCardEnd() {
    ForgetLoot();
    auto wanted = std::exchange(_alternativeForChoice, CardInfo::CardType::None);
    if (!HasCome(wanted)) _profileController->ChooseCardInChest(_cardType, wanted, _count);
    _cardType = wanted;
    openedCardMain->object->SetActive(false);
    openedCardAlternative->ShowFinalFill();
    MoveAnchored(openedCardAlternative->object, {}, MoveTime);
}

}
