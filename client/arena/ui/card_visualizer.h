#pragma once
#include "common/base_behaviour.h"
#include "common/data/card_data.h"
#include "engine/motion/animator.h"
#include "engine/scenes/template.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class BottomPanelView;
class CardController;
class CardTargetView;
class LockPanel;
class PlayerController;
class PrefabsController;
class ReferencesContainers;
class TutorialPanel;
class UIHandler;

namespace Arena {

// A card in the player's hand: what it costs, whether it can be paid and when, and how it follows the finger.
// CardInputReader on the same object tells it what the finger does, the drop zones where it was played.
class CardVisualizer : public BaseBehaviour {
public:
    CLASS(CardVisualizer, BaseBehaviour)
    NEEDS(
        (UIHandler*) _uiHandler,
        (Reference<BottomPanelView>) _bottomPanelView,
        (Reference<CardController>) _cardController,
        (Reference<CardTargetView>) _cardTargetView,
        (Reference<LockPanel>) _lockPanel,
        (Reference<PlayerController>) _playerController,
        (Reference<PrefabsController>) _prefabsController,
        (Reference<ReferencesContainers>) _referencesContainers,
        (Reference<TutorialPanel>) _tutorialPanel)
    FIELDS(
        (Link<Image>) backImage,
        (Link<Text>) priceText,
        (Link<SceneObject>) cardContentRoot,     // all that is hidden while the card aims at the arena
        (Link<SceneObject>) target,              // what is shown instead: the outline of what it builds
        (Link<SceneObject>) dragTransform,       // follows the finger
        (Link<SceneObject>) cardFlare,           // shown while it does; a commander's has none
        (const Template*) cardFade,              // stays behind for a moment where a squad's card was
        (Link<Image>) timerLeftImageMask,        // fills up until the card can be paid
        (Link<Image>) timerLeftImageSprite,
        (Ref<Material>) materialGrayScale,
        (Link<Animator>) cardAnimator)

    // To be read only
    Ref<CardData> cardInfo;  // its own copy: the price is already less what the deck's commander takes off
    bool canBePlayed = false;
    bool isDragging = false;
    bool isCommander = false;

    // The refill is that of the player's points: ticks for one, and how many have passed.
    virtual void Init(Ref<CardData> info, int timeToRefill, int currentTick);
    int Price() const;    // with all discounts
    bool IsPaid() const;  // by the points that the player has now
    void Pay();           // right before it is sent, so that the next one isn't paid by the same points

    void UpdateMobilPoints(int points, int timeToRefill, int currentTick);
    void ShowPrice();  // again, after a discount has changed
    void AnimReadyToPlay(bool isReady) { cardAnimator->SetFlag("readyToPlay", isReady); }
    void SetScale(float scale);
    void ChangeScale(float more);  // than SetScale said
    void SetShown(bool isShown);   // a hidden card can't be touched

    void ShowLine();  // the places where it can be played
    void HideLine();

    void BeginDragHandler(Vector2 pointer);
    void DragHandler(Vector2 pointer);
    void EndDragHandler() {
        if (isDragging) EndDragHandlerForce();
    }
    void EndDragHandlerForce() { EndDrag(false); }  // back into the hand, as if the finger had let go
    void ChangeToArena();  // shows what it would do there, if that can be shown
    void ChangeToUI();

    void PlayCard();  // it has been sent and leaves the hand; a commander's rests
    void BeforeDestroy();
    virtual void CommanderSetNotActive() {}

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

protected:
    void FillTimer(float from, float seconds);

private:
    void SetGrey(bool isGrey);
    void EndDrag(bool isPlayed);

    Link<SceneObject> _parentTransform;  // where it lay before the drag
    float _startScale = 1;
};

}

}
