#pragma once
#include <queue>
#include "client/tutorial/tutorial_interaction_zone.h"
#include "common/base_behaviour.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/ui/group_fader.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class TutorialArrow;
class TutorialBigPanel;
class TutorialFlashlight;
class TutorialHand;
class TutorialIndicators;
class TutorialPopup;

// The overlay of a scene on which every tutorial shows its screens, one after another. While one is up it catches all
// touches; only its interaction zone lets chosen ones through to the game.
//
// For half a second after a screen has come up the player's input is locked, so that he doesn't answer by mistake.
class TutorialPanel : public BaseBehaviour, public IPointerClick {
public:
    CLASS(TutorialPanel, BaseBehaviour)
    NEEDS(
        (Reference<class AudioManager>) audioManager,
        (Reference<class LockPanel>) lockPanel)
    FIELDS(
        (float, 0.3f) fadingDuration,  // seconds
        (Link<SceneObject>) darkback,
        (Link<TutorialPopup>) popup,
        (Link<TutorialPopup>) popup2,
        (Link<TutorialPopup>) popupAnimation,
        (Link<TutorialPopup>) popupAnimationMirrored,
        (Link<TutorialPopup>) dialog,
        (Link<TutorialInteractionZone>) interactionZone,
        (Link<TutorialArrow>) arrow,
        (Link<TutorialHand>) hand,
        (Link<TutorialFlashlight>) flashLight,
        (Link<TutorialIndicators>) indicators,
        (Link<TutorialBigPanel>) bigPanel,
        (Link<SceneObject>) tapToContinue,
        (Link<SceneObject>) logo,
        (Link<Animator>) character,
        (Link<TutorialPopup>) characterDialog)

    Ref<TutorialBuilder> CreateBuilder(bool isMirrored = false);
    void EnqueueBuilder(Ref<TutorialBuilder> builder);
    // Hides the present screen, fading out or at once. The next one follows, if any waits.
    void Hide(bool instantly);

    // Off while the player drags a card, so that the battlefield below feels the finger.
    void Active(bool value);
    // As long as the input is locked: neither the zone nor a button reacts.
    void IgnoreInput(bool value);

    // They stay where they are when that which they point at moves on.
    void HandDeattach();
    void ArrowDetach();

    // Where something lies on the overlay, from its middle.
    Vector2 GetScreenPosition(const SceneObject& target) const;  // of the interface or of the world
    Vector2 GetScreenPosition(Vector3 worldPosition) const;
    Vector2 GetScreenPositionByOverlay(Vector2 pixels) const;

    Vector2 canvasSize() const;

    // To be read only
    Ref<TutorialBuilder> currentBuilder;  // the present screen, also while it fades out
    bool isShowing = false;
    bool isHiding = false;

    // The officer who speaks to the player in the first battles, in the words of the present screen
    void LogoShow();  // the game's name comes first
    void CharacterAppearShow();
    void DialogShow();
    void CharacterTargetingShow();  // he points at the indicators
    void CharacterHide();

    void DirectControlDisable();  // takes the squad's way out of the picture of direct control

    void ForceShowTextPopup();   // the first bubble of the present screen grows anew, in whatever mode
    void InitAsPopupWithHand();  // only that bubble and the hand

    void OnEnabled() override;
    void OnPointerClick(PointerEvent*) override;

private:
    void Activate();
    void AdvanceBuilderQueue();
    void ShowAfterWrongClick();
    void Show();
    void ShowElements();
    void FollowTarget();
    void ShowPopups();
    void FadeIn();
    void FadeOut();
    void AfterFadeOut();
    void OnInteractionStarted(InteractionZoneMode mode, SceneObject* handler);
    void PlaySound(const String& key);

    std::queue<Ref<TutorialBuilder>> builderQueue;
    Link<GroupFader> canvasGroup;  // none before the first screen
    Ref<Tween> panelFading;
    Vector2 targetPlace;                  // of what the screen is about
    std::shared_ptr<void> touches;        // until the officer has spoken
};

}
