#pragma once
#include "base/log/log.h"
#include "common/base_behaviour.h"
#include "engine/input/pointer.h"

namespace Kestrova::Client {

// Writes down what a finger does to the commander's card.
class CardCommanderTarget : public BaseBehaviour, public IPointerDown, public IPointerUp, public IBeginDrag,
                            public IDrag, public IEndDrag {
public:
    CLASS(CardCommanderTarget, BaseBehaviour)

    void OnPointerDown(PointerEvent*) override { Log::Debug("~~[CardCommanderTarget] OnPointerDown"); }
    void OnPointerUp(PointerEvent*) override { Log::Debug("~~[CardCommanderTarget] OnPointerUp"); }
    void OnBeginDrag(PointerEvent*) override { Log::Debug("~~[CardCommanderTarget] OnBeginDrag"); }
    void OnDrag(PointerEvent*) override { Log::Debug("~~[CardCommanderTarget] OnDrag"); }
    void OnEndDrag(PointerEvent*) override { Log::Debug("~~[CardCommanderTarget] OnEndDrag"); }
};

}
