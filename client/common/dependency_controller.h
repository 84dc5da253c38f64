#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

class CardToSquadController;
class ImprovementGeneralListController;
class ImprovementSquadListController;

// Hands out the battle's services to what is made while it runs, and so can't be injected.
class DependencyController : public BaseBehaviour {
public:
    CLASS(DependencyController, BaseBehaviour)
    NEEDS(
        (CardToSquadController*) cardToSquadController,
        (ImprovementSquadListController*) improvementSquadListController,
        (ImprovementGeneralListController*) improvementGeneralListController)
};

}
