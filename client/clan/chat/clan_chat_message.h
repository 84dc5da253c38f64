#pragma once
#include "base/values/date_time.h"
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// A line of the clan's chat. It grows out of nothing when it comes.
class ClanChatMessage : public BaseBehaviour {
public:
    CLASS(ClanChatMessage, BaseBehaviour)

    virtual void Show(std::function<void(float seconds)> onShowing = nullptr);
    virtual void Hide();
    virtual void ShowAge(TimeSpan) {}  // not each kind tells it
    float Height() const;

    void OnWake() override { BuildUp(); }

    int64_t messageTime = 0;  // since 1970, in milliseconds
};

}
