#pragma once
#include "base/values/event.h"
#include "common/base_behaviour.h"
#include "common/data/card.h"
#include "engine/ui/group_fader.h"

namespace Kestrova::Client {

// The tab of a nation. The chosen one stands out.
class NationBtn : public BaseBehaviour {
public:
    CLASS(NationBtn, BaseBehaviour)
    FIELDS(
        (CardInfo::Nation, CardInfo::Nation::None) nation,
        (Link<SceneObject>) chosen,  // its look while it is the chosen one
        (float) raise)               // by how much it stands higher then
    CALLS(SetNation)

    Event<CardInfo::Nation> OnSetNation;

    void SetNation() { OnSetNation(nation); }
    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }
    void SetVisible(bool isVisible) {
        if (isVisible == chosen->IsActiveSelf()) return;
        chosen->SetActive(isVisible);
        Get<GroupFader>()->opacity = isVisible ? 1 : 0.7f;
        object->rectangle->anchoredPosition.y += isVisible ? raise : -raise;
    }
};

}
