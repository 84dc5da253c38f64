#include "client/tutorial/tutorial_panel.h"
#include "base/log/log.h"
#include "client/common/audio/audio_manager.h"
#include "client/tutorial/menu_tutorial_direct_control_properties.h"
#include "client/tutorial/tutorial_arrow.h"
#include "client/tutorial/tutorial_big_panel.h"
#include "client/tutorial/tutorial_flashlight.h"
#include "client/tutorial/tutorial_hand.h"
#include "client/tutorial/tutorial_indicators.h"
#include "client/tutorial/tutorial_popup.h"
#include "client/ui/lock_panel.h"
#include "common/camera_utils.h"
#include "engine/frame/frame.h"
#include "engine/motion/moves.h"
#include "engine/motion/sequence.h"

namespace Kestrova::Client {

using Mode = TutorialBuilder::Mode;

// Only a scene that has a tutorial to show gets here: in all others the overlay never catches a touch.
void TutorialPanel::Activate() {
    if (canvasGroup) return;
    BuildUp();
    canvasGroup = Get<GroupFader>();
    interactionZone->InteractionStarted.Add(this, &TutorialPanel::OnInteractionStarted);
}

Ref<TutorialBuilder> TutorialPanel::CreateBuilder(bool isMirrored) {
    Activate();
    return New<TutorialBuilder>(this, isMirrored);
}

void TutorialPanel::EnqueueBuilder(Ref<TutorialBuilder> builder) {
    builderQueue.push(builder);
    if (!currentBuilder) AdvanceBuilderQueue();
}

void TutorialPanel::AdvanceBuilderQueue() {
    if (currentBuilder) currentBuilder->pause = nullptr;  // whoever still looks at the screen doesn't hold the battle
    currentBuilder = nullptr;
    if (builderQueue.empty()) return;
    currentBuilder = builderQueue.front();
    builderQueue.pop();
    if (currentBuilder->showAfterWrongClick) ShowAfterWrongClick();
    else Show();
}

void TutorialPanel::ShowAfterWrongClick() {
    for (auto& one : {popup, popup2, dialog, popupAnimation, popupAnimationMirrored}) one->bubble->SetActive(false);
    arrow->Show({}, {});
    interactionZone->Show(currentBuilder->interactionZone);
    canvasGroup->isInteractable = canvasGroup->catchesHits = true;
}

void TutorialPanel::Show() {
    auto& screen = *currentBuilder;
    DoAfterDelay(0.5f, [touches = lockPanel->Hold()] {});
    if (!screen.target) screen.target = screen.interactionZone.lockedTarget;
    if (screen.target) targetPlace = GetScreenPosition(*screen.target);
    ShowElements();
    FadeIn();
    isShowing = true;
    PlaySound("common_tutorial_popup");
}

void TutorialPanel::ShowElements() {
    auto& screen = *currentBuilder;
    ShowPopups();
    darkback->SetActive(screen.isDarkBackEnable);
    interactionZone->Show(screen.interactionZone);
    arrow->Show(screen.arrow, screen.textPopup);
    hand->Show(screen.handAnimation);
    flashLight->Show(screen.flashLight);
    indicators->Show(screen.indicators);
    bigPanel->Show(screen.typeImageInPanel, screen.textBigPanel);
    tapToContinue->SetActive(screen.tapToContinue);
}

// An unfolded phone has everything in another place, and the game needs a moment to bring it there.
void TutorialPanel::OnEnabled() {
    Hear(Frame::onResize, [this] { DoAfterDelay(0.2f, [this] { FollowTarget(); }); });
}

void TutorialPanel::FollowTarget() {
    if (!isShowing || isHiding || !currentBuilder->target) return;
    auto& screen = *currentBuilder;
    auto place = GetScreenPosition(*screen.target), way = place - targetPlace;
    targetPlace = place;
    screen.interactionZone.position = screen.interactionZone.position + way;
    bool pointsThere = !screen.popupTagsAnimation.IsEmpty();  // otherwise it speaks from the middle of the screen
    if (pointsThere) screen.popupPositionAnimation = screen.popupPositionAnimation + way;
    for (auto& point : screen.handAnimation.points) point = point + way;
    if (screen.flashLight) screen.flashLight->position = screen.flashLight->position + way;
    ShowElements();
}

void TutorialPanel::ShowPopups() {
    auto& screen = *currentBuilder;
    auto mode = screen.mode;
    popup->bubble->SetActive(mode == Mode::SimplePopup || mode == Mode::MultyPopup || mode == Mode::Arrowed);
    popup->Set(screen.popupPosition, screen.textPopup, screen.popupTags);
    popup2->bubble->SetActive(mode == Mode::MultyPopup);
    popup2->Set(screen.popupPosition2, screen.textPopup2, {screen.popupTag2});
    popup2->bubble->rectangle->SetSize({screen.popupWidth2, SizeOf(*popup2->bubble).y});
    dialog->bubble->SetActive(mode == Mode::SimpleDialog);
    dialog->Set(screen.dialogPosition, screen.textDialog);
    if (mode == Mode::Arrowed || mode == Mode::ArrowOnly) arrow->text->object->SetActive(mode == Mode::ArrowOnly);

    auto& animated = screen.isMirrored ? popupAnimationMirrored : popupAnimation;
    for (auto& one : {popupAnimation, popupAnimationMirrored})
        one->bubble->SetActive(mode == Mode::SimplePopupAnimation && one == animated);
    animated->Set(screen.popupPositionAnimation, screen.textPopupAnimation, screen.popupTagsAnimation);
    DoAfterDelay(1.4f, [=] { animated->object->SetActive(true); });  // and there it stays for later screens
    if (screen.closeOnClick && screen.typeImageInPanel == "")  // the big panel says it itself
        DoAfterDelay(3.4f, [=, this, shown = currentBuilder] {
            animated->tapToContinue->SetActive(shown == currentBuilder);  // he may have found out
        });
}

void TutorialPanel::FadeIn() {
    canvasGroup->catchesHits = true;
    canvasGroup->opacity = 0;
    for (auto& one : {popup, popup2}) one->object->SetLocalScale({});
    panelFading = Sequence(this)
                      .Then(Fade(canvasGroup.Get(), 1, fadingDuration))
                      .With(ScaleTo(popup->object, 1, fadingDuration, {.ease = Ease::OutBack}))
                      .With(ScaleTo(popup2->object, 1, fadingDuration, {.ease = Ease::OutBack}))
                      .Start();
}

void TutorialPanel::FadeOut() {
    isHiding = true;
    if (panelFading) panelFading->Complete();
    canvasGroup->isInteractable = false;
    if (currentBuilder->unlockRaycastsImmediate) canvasGroup->catchesHits = false;
    panelFading = Sequence(this)
                      .Then(Fade(canvasGroup.Get(), 0, fadingDuration))
                      .With(ScaleTo(popup->object, 0, fadingDuration, {.ease = Ease::InBack}))
                      .With(ScaleTo(popup2->object, 0, fadingDuration, {.ease = Ease::InBack}))
                      .Start({.onComplete = [this] { AfterFadeOut(); }});
}

// Whoever hides a screen at once does the rest as well, so onClose only follows the fade.
void TutorialPanel::Hide(bool instantly) {
    Log::Debug("[TutorialPanel] Hide instantly {0}", instantly);
    if (!canvasGroup || (!instantly && (isHiding || !currentBuilder))) return;
    if (isHiding) return panelFading->Complete();
    hand->Hide();
    if (!instantly) return FadeOut();
    if (panelFading) panelFading->Complete();
    canvasGroup->opacity = 0;
    canvasGroup->catchesHits = isShowing = false;
    AdvanceBuilderQueue();
}

void TutorialPanel::AfterFadeOut() {
    canvasGroup->catchesHits = isShowing = isHiding = false;
    flashLight->object->SetActive(false);
    bigPanel->HidePictures();
    auto hidden = currentBuilder;
    AdvanceBuilderQueue();
    if (hidden->onClose) hidden->onClose();
}

void TutorialPanel::OnPointerClick(PointerEvent*) {
    if (interactionZone->ignoreInput) return;
    if (!currentBuilder) Hide(true);
    else if (currentBuilder->closeOnClick) Hide(false);
    PlaySound("common_light_click");
}

void TutorialPanel::OnInteractionStarted(InteractionZoneMode mode, SceneObject* handler) {
    auto screen = currentBuilder;
    if (screen && screen->onClick && !isHiding) {
        Log::Debug("[OnInteractionStarted] OnClick");
        screen->onClick(handler);
    }
    if (screen && screen == currentBuilder && screen->closeOnInteraction) Hide(false);
    if (mode == InteractionZoneMode::Click) PlaySound("common_simple_click");
}

void TutorialPanel::IgnoreInput(bool value) {
    interactionZone->ignoreInput = value;
    if (canvasGroup) canvasGroup->isInteractable = !value && !isHiding;
}

void TutorialPanel::Active(bool value) {
    if (canvasGroup) canvasGroup->catchesHits = value && isShowing;
}

void TutorialPanel::HandDeattach() { hand->Detach(); }
void TutorialPanel::ArrowDetach() { arrow->Detach(); }

Vector2 TutorialPanel::GetScreenPosition(const SceneObject& target) const {
    auto place = target.WorldPosition();
    for (auto* above = &target; above; above = above->Parent())
        if (auto* canvas = above->Get<Canvas>(); canvas && canvas->IsTop() && canvas->kind == Canvas::Kind::OnScreen)
            return GetScreenPositionByOverlay({place.x, place.y});
    return GetScreenPosition(place);
}

Vector2 TutorialPanel::GetScreenPosition(Vector3 worldPosition) const {
    if (auto* canvas = object->GetAbove<Canvas>()) return CameraUtils::GetScreenPosition(*canvas, worldPosition);
    Log::Error("[TutorialPanel][GetScreenPosition] Main canvas is null");
    return {worldPosition.x, worldPosition.y};
}

Vector2 TutorialPanel::GetScreenPositionByOverlay(Vector2 pixels) const {
    auto* canvas = object->GetAbove<Canvas>();
    return canvas ? PointOn(*canvas->object, pixels) : Vector2();
}

Vector2 TutorialPanel::canvasSize() const {
    auto* canvas = object->GetAbove<Canvas>();
    return canvas ? SizeOf(*canvas->object) : Vector2();
}

void TutorialPanel::LogoShow() {
    touches = lockPanel->Hold();
    logo->SetActive(true);
    DoAfterDelay(2, [this] {
        logo->SetActive(false);
        CharacterAppearShow();
    });
}

void TutorialPanel::CharacterAppearShow() {
    touches = lockPanel->Hold();
    character->object->SetActive(true);
    DoAfterDelay(1, [this] { DialogShow(); });
}

void TutorialPanel::DialogShow() {
    if (currentBuilder) characterDialog->text->text = currentBuilder->textDialog;
    characterDialog->object->SetActive(true);
    DoAfterDelay(0.4f, [this] { touches = nullptr; });
    DoAfterDelay(2, [this, screen = currentBuilder] {  // unless the player has found out by himself
        tapToContinue->SetActive(screen == currentBuilder && characterDialog->object->IsActive());
    });
}

void TutorialPanel::CharacterTargetingShow() {
    touches = lockPanel->Hold();
    characterDialog->object->SetActive(false);
    tapToContinue->SetActive(false);
    character->SetFlag("targeting", true);
    DoAfterDelay(1, [this] {
        if (currentBuilder) indicators->Show(currentBuilder->indicators);
        DialogShow();
    });
}

void TutorialPanel::CharacterHide() {
    character->object->SetActive(false);
    characterDialog->object->SetActive(false);
}

void TutorialPanel::DirectControlDisable() {
    bigPanel->GetBelow<MenuTutorialDirectControlProperties>(true)->pathLine->SetActive(false);
}

void TutorialPanel::ForceShowTextPopup() {
    if (!currentBuilder) return;
    popup->Set(currentBuilder->popupPosition, currentBuilder->textPopup, currentBuilder->popupTags);
    popup->bubble->SetActive(true);
    popup->object->SetLocalScale({});
    ScaleTo(popup->object, 1, fadingDuration, {.ease = Ease::OutBack});
}

void TutorialPanel::InitAsPopupWithHand() {
    arrow->simple->SetActive(false);
    popup2->bubble->SetActive(false);
    hand->pointer->SetActive(true);
    popup->bubble->SetActive(true);
}

void TutorialPanel::PlaySound(const String& key) {
    if (audioManager) audioManager->PlaySound(key);
}

}
