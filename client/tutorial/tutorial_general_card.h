#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The commander's card that a tutorial brings into the deck.
class TutorialGeneralCard : public BaseBehaviour {
public:
    CLASS(TutorialGeneralCard, BaseBehaviour)
    virtual void Create() {}
};

}
