#pragma once
#include "client/ui/window_behaviour.h"

namespace Engine { class Text; }
namespace Kestrova::Common::Data { struct BattlePassRewardSlot; }

namespace Kestrova::Client {

PLAIN_ENUM(SlotInfoType, None, Powercard, Emoji, Autoopen, Goldname)

// Tells what a reward is good for that isn't a chest.
class BattlePassSlotInfoWindow : public WindowBehaviour {
public:
    CLASS(BattlePassSlotInfoWindow, WindowBehaviour)
    FIELDS(
        (Link<Text>) header,
        (Link<Text>) info,
        (List<Link<SceneObject>>) icons)  // "powercard" and so on, of which one is shown

    using WindowBehaviour::Init;
    void Init(SlotInfoType type);

    static SlotInfoType TypeOf(const BattlePassRewardSlot& reward);
};

// What every player gets at the start of a season.
class BattlePassLevel0 : public WindowBehaviour {
public:
    CLASS(BattlePassLevel0, WindowBehaviour)
    FIELDS((Link<Text>) medals, (Link<Text>) raid, (Link<Text>) treasure)

    void OnWake() override;
};

}
