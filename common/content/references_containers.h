#pragma once
#include "common/content/card_id_container.h"
#include "engine/objects/component.h"

namespace Kestrova::Client {

// Hands out the catalogues of what the server never sends: how things look and what they are called.
class ReferencesContainers : public Component {
public:
    CLASS(ReferencesContainers, Component)
    FIELDS((Ref<CardIdContainer>) cardIdContainer)
};

}
