#pragma once
#include "base/values/list.h"
#include "common/base_behaviour.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A speech bubble of the tutorial.
class TutorialPopup : public BaseBehaviour {
public:
    CLASS(TutorialPopup, BaseBehaviour)
    FIELDS(
        (Link<SceneObject>) bubble,
        (Link<Text>) text,
        (Link<SceneObject>) tapToContinue,  // a last line of the bubble
        (Link<SceneObject>) tags)  // the bubble's tips lie below it

    static constexpr float TipAside = 166;  // from its middle to the outer tips

    void Set(Vector2 position, const String& words, const List<int>& shownTags = {});
};

}
