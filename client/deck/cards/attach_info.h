#pragma once
#include "client/deck/cards/card_container_size.h"

namespace Kestrova::Client {

// Lifts an object above its grid, and puts it back to its old place.
class AttachInfo {
public:
    void Lift(SceneObject* object, SceneObject* upContainer) {
        container = object->GetAbove<CardContainerSize>();
        indexChildren = object->Order();
        object->SetParent(upContainer, true);
    }
    void PutBack(SceneObject* object) {
        auto grid = std::exchange(container, nullptr);
        if (!grid) return;
        object->SetParent(grid->object, true);
        object->SetLocalScale({1, 1, 1});
        object->SetOrder(indexChildren);
    }

private:
    Link<CardContainerSize> container;  // none while it lies there
    int indexChildren = -1;
};

}
