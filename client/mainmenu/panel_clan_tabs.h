#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The tabs of the clan screen; the first is the chat.
class PanelClanTabs : public BaseBehaviour {
public:
    CLASS(PanelClanTabs, BaseBehaviour)

    int currentBtnIndex = -1;
};

}
