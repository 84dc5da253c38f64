#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A line of the clan's chat. It grows out of nothing when it comes.
class ClanChatMessage : public BaseBehaviour {
public:
    CLASS(ClanChatMessage, BaseBehaviour)

    virtual void Show(std::function<void(float seconds)> onShowing = nullptr);
    virtual void Hide();
    float Height() const;

    void OnWake() override { BuildUp(); }
};

}
