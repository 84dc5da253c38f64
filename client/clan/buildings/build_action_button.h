#pragma once
#include "client/ui/button_click_handler.h"
#include "client/ui/menu_timers.h"

namespace Kestrova::Client {

// What a member can do for the building under way, so many times a day. Then, in place of the price, a timer tells when he
// may again; its end is the moment to ask the server for the new day.
class BuildActionButton : public BaseBehaviour {
public:
    CLASS(BuildActionButton, BaseBehaviour)
    NEEDS((Time*) _time)
    FIELDS((Link<Text>) whatText, (Link<SceneObject>) price, (Link<Text>) priceText, (Link<ClanTimerRequestCard>) timer)

    void SetLimit(int count, int limit, int64_t periodEnd);
    bool IsInteractable() const { return Get<ButtonClickHandler>()->IsInteractable(); }

    void OnWake() override { BuildUp(); }
};

}
