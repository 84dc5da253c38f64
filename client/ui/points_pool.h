#pragma once
#include "client/ui/points.h"

namespace Engine { class Template; }

namespace Kestrova::Client {

// The icons of one kind, made once. One that is taken counts as flying until it has landed.
class PointsPool {
public:
    void Fill(const Template& icon, int count, SceneObject* rest, Points::Action onEndFly);
    Points* Take();            // none while all of them fly
    bool Land(Points* point);  // true if no other flies now
    bool IsResting() const { return inFly.empty(); }

    std::vector<Points*> icons;

private:
    std::vector<Points*> inFly;
};

}
