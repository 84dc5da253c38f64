#pragma once
#include "common/base_behaviour.h"
#include "common/data/battle.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

// What only some arenas can do.
class AArenaFeatures : public BaseBehaviour {
public:
    CLASS(AArenaFeatures, BaseBehaviour)
    NEEDS((Reference<class ParticlesController>) _particlesController)

    virtual void Init() { BuildUp(); }
    // That brings a squad. Where there are boats, whoever waits for one hears when it has landed.
    virtual void ShowBoat(BattleInfo::Lane, std::function<void()> /*onLanded*/ = nullptr) {}
};

// A harbour. Each lane has its boats; one that is out can't come again meanwhile.
class ArenaFeaturesFirstEvent : public AArenaFeatures {
public:
    CLASS(ArenaFeaturesFirstEvent, AArenaFeatures)
    FIELDS(
        (List<Link<SceneObject>>) assaultBoatLeft,
        (List<Link<SceneObject>>) assaultBoatCenter,
        (List<Link<SceneObject>>) assaultBoatRight)

    void Init() override;
    void ShowBoat(BattleInfo::Lane lane, std::function<void()> onLanded = nullptr) override;
};

}
