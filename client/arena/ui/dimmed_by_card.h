#pragma once
#include "common/base_behaviour.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// Lies over the field, and steps back while the player holds a card: that one needs the whole field.
class DimmedByCard : public BaseBehaviour {
public:
    CLASS(DimmedByCard, BaseBehaviour)
    NEEDS((Reference<class BottomPanelView>) _bottomPanelView)

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    void SetDimmed(bool isDimmed);
};

}
