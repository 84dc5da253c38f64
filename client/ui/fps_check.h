#pragma once
#include "engine/objects/component.h"

namespace Kestrova::Client {

// Writes the frames a second into the text of its object: green from 20 on, yellow from 10 on, else red.
class FpsCheck : public Component {
public:
    CLASS(FpsCheck, Component)
    FIELDS((String, "") labelText, (float, 0.5f) updateInterval)

    void OnBegin() override;
    void OnFrame() override;

private:
    float timeleft = 0, accum = 0;
    int frames = 0;
};

}
