#pragma once
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

namespace Arena { class CardVisualizer; }

// What the finger does with a card of the hand: a tap chooses it, a drag takes it, and whoever holds it for a second
// reads what it can do.
class CardInputReader : public BaseBehaviour, public IPointerDown, public IPointerUp, public IBeginDrag, public IDrag,
                        public IEndDrag {
public:
    CLASS(CardInputReader, BaseBehaviour)
    NEEDS(
        (Reference<class AudioManager>) _audioManager,
        (Reference<class BottomPanelView>) _bottomPanelView,
        (Reference<class CardInfoPopup>) _cardInfoPopup,
        (Reference<class PlayerController>) _playerController)

    void OnPointerDown(PointerEvent*) override;
    void OnPointerUp(PointerEvent*) override;
    void OnBeginDrag(PointerEvent* event) override;
    void OnDrag(PointerEvent* event) override;
    void OnEndDrag(PointerEvent*) override;

    void OnWake() override;

private:
    bool IsPressed() const;  // and nothing has ended that since

    Arena::CardVisualizer* thisVisualizer = nullptr;
    bool isDown = false;
};

}
