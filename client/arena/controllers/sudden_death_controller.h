#pragma once
#include "common/base_behaviour.h"
#include "engine/scenes/template.h"
#include "framework/injection/reference.h"

namespace Kestrova::Client {

class Combatant;
struct GetMatchAddTimeArgs;

// The last stage of a match: both bases burn, a skull floats over each, and they suffer until one falls. It lies on the
// canvas, above the skulls.
class SuddenDeathController : public BaseBehaviour {
public:
    CLASS(SuddenDeathController, BaseBehaviour)
    NEEDS(
        (class BattleUser*) _battleUser,
        (class Profile*) _profile,
        (Reference<class AudioManager>) _audioManager,
        (Reference<class SquadsController>) _squadsController)
    FIELDS((const Template*) fire, (const Template*) skull)

    void OnGetMatchAddTime(Ref<GetMatchAddTimeArgs> args);  // a restored match calls it, too

    void OnWake() override { BuildUp(); }
    void OnEnabled() override;

private:
    Routine Hit(Link<Combatant> base, float damage, int times);
    void RemoveMarks();

    std::vector<Link<SceneObject>> _spawnObjects;
};

}
