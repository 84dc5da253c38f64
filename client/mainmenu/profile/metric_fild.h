#pragma once
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Kestrova::Client {

// A line of a player's profile: what it tells, and how much of it he has.
class MetricFild : public Component {
public:
    CLASS(MetricFild, Component)
    FIELDS((Link<Text>) title, (Link<Text>) decription)
};

class MetricFildWithIcon : public MetricFild {
public:
    CLASS(MetricFildWithIcon, MetricFild)
    FIELDS((Link<Image>) icon)
};

}
