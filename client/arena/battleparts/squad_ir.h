#pragma once
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"

namespace Kestrova::Client {

class DependencyController;
class Squad;

// Feels fingers on a squad: whoever touches one sees its badge and how far it reaches.
class SquadIR : public BaseBehaviour, public IPointerDown, public IPointerUp {
public:
    CLASS(SquadIR, BaseBehaviour)

    void Init(const DependencyController& dependencies, Squad& squad);
    void OnPointerDown(PointerEvent* event) override;
    void OnPointerUp(PointerEvent* event) override;

protected:
    const DependencyController* _dependencies = nullptr;
    Link<Squad> thisSquad;
    bool _isPointerDown = false;
};

// A squad that the player leads: a drag sends it to a point, and two quick touches stop it.
class PlayerSquadIR : public SquadIR, public IBeginDrag, public IDrag, public IEndDrag {
public:
    CLASS(PlayerSquadIR, SquadIR)
    static constexpr float secondsToDoubleTouch = 0.5f;

    void OnPointerDown(PointerEvent* event) override;
    void OnPointerUp(PointerEvent* event) override;
    void OnBeginDrag(PointerEvent* event) override;
    void OnDrag(PointerEvent* event) override;
    void OnEndDrag(PointerEvent* event) override;
    void OnDestroyed() override;

private:
    void SetSquadControl(bool isHeld);  // tells the first battles, which run on the device
    bool IsLed() const;

    double _lastTouchTime = -1;  // longer ago than any first touch
};

}
