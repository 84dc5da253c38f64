#pragma once
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Explains the rules of a mode of the game, page by page.
class GuideWindow : public WindowBehaviour {
public:
    CLASS(GuideWindow, WindowBehaviour)
    MEMBER_PLAIN_ENUM(GuideType, Treasure, ClanWar, Raid, Build)

    void Show(GuideType) {}
};

}
