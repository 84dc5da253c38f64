#pragma once
#include "client/common/chests/loot.h"
#include "client/ui/window_behaviour.h"

namespace Kestrova::Client {

// Opens a chest before the player's eyes.
class OpenCrateWindow : public WindowBehaviour {
public:
    CLASS(OpenCrateWindow, WindowBehaviour)

    using WindowBehaviour::Show;
    void Show(ChestType, Ref<LootFromChestData>) {}  // a loot without a chest: ChestType::None

    Event<> HideOpenCrateWindow;
};

}
