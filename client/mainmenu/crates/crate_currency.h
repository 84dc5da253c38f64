#pragma once
#include "common/base_behaviour.h"
#include "engine/motion/moves.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// An amount of one currency in a loot. Its place stands in a row, and what is seen of it flies there.
class CrateCurrency : public BaseBehaviour {
public:
    CLASS(CrateCurrency, BaseBehaviour)
    FIELDS((Link<SceneObject>) item, (Link<Text>) countText)

    void Init(int amount) {
        countText->text = "+" + std::to_string(amount);
        object->SetActive(amount > 0);
        item->SetActive(false);
    }

    // From the middle of the row
    void Show() {
        auto place = object->LocalPosition();
        item->SetActive(true);
        Tween::StopAll(item);
        item->SetLocalPosition({-place.x, -place.y, 0});
        MoveLocal(item, {}, 0.35f, {.ease = Ease::OutBack, .delay = 0.1f});
    }
};

}
