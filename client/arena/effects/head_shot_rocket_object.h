#pragma once
#include "common/base_behaviour.h"
#include "common/content/pfx_type.h"
#include "common/data/battle.h"

namespace Kestrova::Client {

class DependencyController;
class Squad;

// A rocket that finds its squad, or its point, in the time that it is given. It explodes then, wherever it is.
class HeadShotRocketObject : public BaseBehaviour {
public:
    CLASS(HeadShotRocketObject, BaseBehaviour)
    FIELDS((PfxType, PfxType::Empty) deathFxType)

    void Init(const DependencyController& arena, WarringGroup shooter, Squad& target, float timeToDie);
    void Init(const DependencyController& arena, WarringGroup shooter, Vector2 target, float timeToDie);

    void OnFrame() override;

private:
    void Begin(const DependencyController& arena, WarringGroup shooter, float timeToDie);

    Link<Squad> _targetSquad;  // none when it flies to a point, or when the squad has gone
    Vector3 _targetPos;
    float _timeToDie = 0;
};

}
