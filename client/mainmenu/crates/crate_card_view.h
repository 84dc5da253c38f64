#pragma once
#include <optional>
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/loot.h"
#include "engine/motion/animator.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class ButtonClickHandler;
class CrateCardFace;

// A card of a loot, which lies face down until it is turned over. The loot may offer another card in its place:
// a choice between the two, or a change that the player can make once. widgets/crate_card is its look.
class CrateCardView : public BaseBehaviour {
public:
    CLASS(CrateCardView, BaseBehaviour)
    NEEDS(
        (Reference<class AudioManager>) _audioManager,
        (class ProfileController*) _profileController,
        (class ServerRequests*) _server)
    FIELDS(
        (Link<SceneObject>) closedCard,
        (Link<SceneObject>) openedCard,
        (Link<CrateCardFace>) openedCardMain,
        (Link<CrateCardFace>) openedCardAlternative,
        (Link<ButtonClickHandler>) button,  // the card itself
        (Link<ButtonClickHandler>) changeButton,
        (Link<Animator>) animator,
        (float) choiceOffset)  // of either card from the middle, while both lie there

    Event<CrateCardView&> Clicked, ClickedMainCard, ClickedAlternativeCard;  // the last one once the server knows of it

    // isInProfile: the player's profile counts these copies already, as it does for all that a server's loot holds.
    void Init(Ref<SlotsCardData> slotsCardData, bool isInProfile = true);

    void SetOpenState() { ShowSides(false, true); }
    void SetInvertState() { ShowSides(true, false); }  // as it lies whenever it appears
    void SetInvisibleState() { ShowSides(false, false); }
    void SetInteractable(bool value);

    void SetPosition(Vector2 position);  // its place from now on
    void SetStartScale(float scale);
    void ShowWithoutAnim();              // whichever side is up, without turning
    void ShowOpeningAnimation();

    // Each takes 0.2 s.
    void Invert(std::function<void()> onComplete = nullptr);
    void Open(Vector2 newPosition, float newScale, std::function<void()> onOpenCard);  // turns it on the way
    void Return(std::function<void()> onComplete = nullptr);

    void ShowInfoMain();  // its name, its copies and, once he has them, what they bring
    void ShowFillAnimationBothCards();
    void ChooseMainCardEnd();
    void ChooseAlternativeCardEnd();

    bool IsNew() const;
    bool HasChoice() const { return _alternativeForChoice != CardInfo::CardType::None; }
    bool HasChange() const { return _changeableCard != CardInfo::CardType::None; }
    CardInfo::CardType CardType() const { return _cardType; }
    int Count() const { return _count; }

    bool isTurned = false;  // for whoever lays it out

    void OnShown() override { SetInvertState(); }
    void OnHidden() override;

private:
    void WireButtons();
    Ref<SlotsCardData> LootOf(CardInfo::CardType type) const;  // what the opened chest held of it
    void ForgetLoot();
    void FillFaces();
    void ShowFaces();
    void ShowSides(bool isClosedShown, bool isOpenedShown);
    void SetCanChoose(bool value);
    void OnButtonClick();
    void NoteCopies(CardInfo::CardType wanted);
    bool HasCome(CardInfo::CardType wanted) const;
    void ChangeCard();
    void ChangeCardEnd();
    void ChooseMainCard();
    void ChooseAlternativeCard();
    void HaveAlternativeCard();

    CardInfo::CardType _cardType = CardInfo::CardType::None;
    CardInfo::CardType _alternativeForChoice = CardInfo::CardType::None;
    CardInfo::CardType _changeableCard = CardInfo::CardType::None;
    int _count = 0;
    std::optional<int> _surplus;  // of copies that the profile counts already
    int _wantedBefore = -1;  // copies of the card wanted instead, before it was first asked for
    bool isInit = false;
    Vector2 _startLocalPosition;
    float _startScale = 1;
};

}
