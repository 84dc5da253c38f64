#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class DependencyController;
class Squad;

// How a squad ends: what stands here for most of them, and more for some.
class SquadFeaturesDestroyed : public BaseBehaviour {
public:
    CLASS(SquadFeaturesDestroyed, BaseBehaviour)

    void Init(const DependencyController& dependencies, Squad& squad);
    virtual void PhantomDestroyed() {}  // it is lost, but still stands there
    virtual void RecycleFlameMachines() {}
    virtual void Destroy();             // when all its combatants have gone

protected:
    const DependencyController* _dependencies = nullptr;
    Squad* _squad = nullptr;
};

// Burns for a while before it explodes.
class SquadFeaturesDestroyedRocketVehicle : public SquadFeaturesDestroyed {
public:
    CLASS(SquadFeaturesDestroyedRocketVehicle, SquadFeaturesDestroyed)

    void PhantomDestroyed() override;
    void RecycleFlameMachines() override;
    void Destroy() override;

private:
    std::vector<Link<SceneObject>> flameMachines;
};

}
