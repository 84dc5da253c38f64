#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class DependencyController;
class Squad;

// A rocket that finds its squad, or its point.
class HeadShotRocketObject : public BaseBehaviour {
public:
    CLASS(HeadShotRocketObject, BaseBehaviour)

    virtual void Init(const DependencyController&, WarringGroup /*shooter*/, Squad& /*target*/, float /*time*/) {}
    virtual void Init(const DependencyController&, WarringGroup /*shooter*/, Vector2 /*point*/, float /*time*/) {}
};

}
