#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// The shop's weekly pack of emoji.
class PanelShopEmoji : public BaseBehaviour {
public:
    CLASS(PanelShopEmoji, BaseBehaviour)

    // The packs that the player may still buy.
    virtual List<String> GetAllowPackList([[maybe_unused]] bool isCheater) { return {}; }
};

}
