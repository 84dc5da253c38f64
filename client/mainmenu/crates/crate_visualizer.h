#pragma once
#include "common/base_behaviour.h"
#include "common/data/chest.h"
#include "engine/draw/picture.h"
#include "engine/effects/particle_system.h"
#include "engine/ui/image.h"

namespace Kestrova::Client {

// A chest in parts that fall, shake and burst open as content/motions/crate says.
class CrateVisualizer : public BaseBehaviour {
public:
    CLASS(CrateVisualizer, BaseBehaviour)
    FIELDS(
        (Link<Image>) base,
        (Link<Image>) lid,
        (Link<Image>) light,
        (Link<ParticleSystem>) firstFx,
        (Link<ParticleSystem>) secondFx)

    // False for a type that has no crate.
    bool SetType(ChestType type) {
        auto part = [&](const char* name) { return FindPicture("crate_" + NameOf(type) + name); };
        base->picture = part("_base");
        lid->picture = part("_lid");
        light->picture = part("_light");
        return base->picture;
    }

    void PlayFirstFx(float delay) { Play(firstFx, delay); }
    void PlaySecondFx(float delay) { Play(secondFx, delay); }

private:
    void Play(Link<ParticleSystem> effect, float delay) {
        DoAfterDelay(delay, [effect] { effect->Play(); });
    }
};

}
